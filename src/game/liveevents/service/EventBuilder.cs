/*
 * Turns each LiveEventData into an EventData in LiveEventsData.Data, and its dialogs and widget
 * into entries in the tables of EventDialogsData.Instance. LiveEventService.Start calls Build
 * before it picks the events to run, because that step reads Data. For one event, Define checks
 * and converts the description, going down through task groups, tasks and rewards; AddLooks then
 * fills the tables, and the definition is stored last. A definition holds only the ids of its
 * looks, and the same ids are the keys in the tables.
 */
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>Makes the game's events out of the server's descriptions.</summary>
static class EventBuilder
{
    /// <summary>Replaces all events and their looks. One that is damaged is left out, and harms no other.</summary>
    public static void Build(List<LiveEventData> events)
    {
        // Both stores are emptied before the loop, so nothing of an earlier load survives: an
        // event that is now missing or damaged is gone, and an empty list leaves no events.
        EventDialogsData.Instance.ResetEventsTables();
        LiveEventsData.Data = [];
        foreach (var described in events)
        {
            try
            {
                // Define comes first because it writes to no table; a description that fails here
                // leaves nothing behind.
                var definition = Define(described);
                // The first event with an id wins. The check stands before AddLooks so that a
                // repeated id adds no looks either.
                if (LiveEventsData.Data.ContainsKey(definition.eventID)) throw new FormatException("The id is taken.");
                // The looks go in before the definition, so an event whose looks fail does not get
                // into Data.
                AddLooks(described);
                LiveEventsData.Data.Add(definition.eventID, definition);
            }
            catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
            {
                // FormatException comes from the checks and from times that are no numbers,
                // OverflowException from numbers too big for a long. ArgumentException also covers
                // a missing time and a date beyond what DateTime can hold. Other exceptions end
                // the whole build.
                Log.Error($"The event {described.eventId} is left out: {error.Message}");
            }
        }
    }

    static EventData Define(LiveEventData e)
    {
        if (string.IsNullOrEmpty(e.eventId)) throw new FormatException("It has no id.");
        if (Named.Find<EventKind>(e.eventType) is null) throw new FormatException($"There is no kind \"{e.eventType}\".");
        // AddLooks relies on this check when it reads these four without testing for null.
        if (e.introDialogData is null || e.dialogsProgeressData is null || e.endDialogData is null || e.eventWidgetData is null)
            throw new FormatException("It does not say how it looks.");
        // Times arrive as text in Unix milliseconds: "86400000" gives an eventDownTime of 2
        // January 1970, UTC. Start and end are parsed and written back as text, so a malformed one
        // rejects the event here and not later, when the requirements are validated.
        return new EventData
        {
            eventID = e.eventId,
            eventType = e.eventType!,
            eventTitle = e.eventName,
            eventTitleKey = e.eventNameKey,
            eventBanner = e.eventBanner,
            rewardsBanner = e.rewardsBanner,
            timerPosition = e.timerPosition,
            eventPlayInfo = e.eventPlayInfo,
            eventPlayInfoKey = e.eventPlayInfoKey,
            isEnabled = e.isEnabled,
            isSeen = e.isEventSeen,
            endScreenSeen = e.endScreenSeen,
            isRepeatable = e.isRepeatable,
            isIntroDialogRequired = e.isIntroDialogRequired,
            isEndDialogRequired = e.isEndDialogRequired,
            eventStatus = e.eventStatus,
            repeatCount = e.repeatCount,
            eventLength = e.eventLength,
            leaderBoardRewards = e.leaderboardRewards,
            hasLeaderBoard = e.hasLeaderBoard,
            eventDownTime = DateTime.UnixEpoch.AddMilliseconds(long.Parse(e.eventEndTime!)),
            filterRequirements =
            [
                new(nameof(StartDateRequirement), $"{long.Parse(e.eventStartTime!)}"),
                new(nameof(EndDateRequirement), $"{long.Parse(e.eventEndTime!)}"),
            ],
            eventIntroDialogID = e.introDialogData.dialogId,
            eventProgressDialogID = e.dialogsProgeressData.dialogId,
            eventEndDialogID = e.endDialogData.dialogId,
            eventWidgetID = e.eventWidgetData.widgetId,
            isOfflineAvailable = Constants.IsEventAvailableInOffline(e.eventType),
            taskGroups = (e.taskGroups ?? []).ConvertAll(Define),
        };
    }

    /// <summary>
    /// Anything but SERIES becomes PARALLEL. Missing tasks or rewards become empty lists, and the
    /// keys of the rewards are dropped.
    /// </summary>
    static TaskGroupData Define(TaskGroupData_QL group) => new()
    {
        taskGroupID = group.taskGroupID ?? "",
        taskExecutionType = group.taskExecutionType == TaskExecutionType.SERIES ? TaskType.SERIES : TaskType.PARALLEL,
        tasks = (group.tasks ?? []).ConvertAll(Define),
        taskGroupRewards = [.. (group.taskGroupRewards ?? []).Values.Select(Define)],
    };

    /// <summary>
    /// Missing optionalIDs must become "", since LiveEventService takes that to mean that any song
    /// counts. Rewards are grouped by the progress that earns them, in rising order, free before
    /// VIP: free ones at 10 and 5 and a VIP one at 10 give step 5 with one reward and step 10 with
    /// two.
    /// </summary>
    static EventTaskData Define(TaskData_QL task) => new()
    {
        taskId = task.taskId ?? "",
        task = typeof(CollectionTask).FullName!,
        element = task.element ?? "",
        elementKey = task.elementKey,
        taskTitle = task.taskId,
        taskTarget = task.taskTarget,
        optionalIDs = task.optionalIds ?? "",
        freeSongIds = task.freeSongIds ?? "",
        rewardTask = task.rewardTask,
        rewards =
        [
            .. from reward in (task.rewardsMap?.free ?? []).Concat(task.rewardsMap?.VIP ?? [])
               group Define(reward) by reward.progressToReward into step
               orderby step.Key
               select new ProgressRewardsData(step.Key, [.. step]),
        ],
    };

    static RewardData Define(Reward_QL reward) => new(reward.rewardType ?? "", $"{reward.rewardAmount}");

    /// <summary>
    /// Call it only with a description that Define has accepted.
    /// </summary>
    static void AddLooks(LiveEventData e)
    {
        var tables = EventDialogsData.Instance;
        var (progress, intro, end, widget) = (e.dialogsProgeressData!, e.introDialogData!, e.endDialogData!, e.eventWidgetData!);
        // The names do not line up here: the background is the banner image, while bgUrl and
        // dialogBgUrl dress the progress bar.
        tables.eventProgressDialogsTable.Add(progress.dialogId!, new(progress.dialogId!)
        {
            dialogTitle = progress.dialogTitle,
            dialogTitleKey = progress.dialogTitleKey,
            eventDescription1 = progress.eventDescription1,
            eventDescription1Key = progress.eventDescription1Key,
            eventDescription2 = progress.eventDescription2,
            eventDescription3 = progress.eventDescription3,
            backgroundImageUrl = progress.eventBannerImageUrl,
            leaderboardBtnBgUrl = progress.leaderboardBtnBgUrl,
            scrollBgUrl = progress.scrollBgUrl,
            taskCardBgUrl = progress.taskCardBgUrl,
            progressForegroundUrl = progress.bgUrl,
            progressBackroundUrl = progress.dialogBgUrl,
            taskProgressColor = progress.taskProgressColour,
            collectButtonBgUrl = progress.collectBtnBgUrl,
            closeButtonImgUrl = progress.closeBtnImgUrl,
            continueButtonBgUrl = progress.continueBtnBgUrl,
            continueButtonText = progress.continueBtnText,
            continueButtonTextKey = progress.continueBtnTextKey,
            canShowClose = progress.canShowClose,
        });
        tables.eventIntroDialogsTable.Add(intro.dialogId!, Look(intro));

        // An end dialog titles itself by how the event went.
        var last = Look(end);
        (last.dialogTitle, last.dialogTitleKey, last.continueButtonTextKey) = (null, null, null);
        (last.eventDescription2Key, last.eventDescription3Key) = (null, null);
        // Look made a separate object for the end, so clearing these fields leaves the intro as it
        // was. The description texts, the first description's key and the button's text remain.
        tables.eventEndDialogsTable.Add(end.dialogId!, last);
        // The timer shows for "1" and for "true" in any letter case; "0", "yes" or null hide it.
        // Milestone progress is on whatever the server says.
        tables.eventWidgetsTable.Add(widget.widgetId!, new(widget.widgetId!)
        {
            eventIconUrl = widget.eventIconUrl,
            eventHighImgUrl = widget.eventHighImgUrl,
            eventMediumImgUrl = widget.eventMediumImgUrl,
            eventLowImgUrl = widget.eventLowImgUrl,
            eventBgColors = widget.eventBgColors,
            btnBgUrl = widget.btnBgUrl,
            progressForegroundUrl = widget.foregroundProgressImgUrl,
            progressBackroundUrl = widget.backgroundProgressImgUrl,
            progressbarColor = widget.progressBarColour,
            canShowProgress = widget.canShowProgress,
            canShowMileStoneProgress = true,
            canShowTimer = widget.showTimer is "1" || bool.TryParse(widget.showTimer, out bool shows) && shows,
        });
    }

    /// <summary>
    /// Serves both the intro and the end dialog, and returns a new object at each call, which the
    /// caller may change.
    /// </summary>
    static EventDialogData Look(EventDialogData_QL dialog) => new(dialog.dialogId!)
    {
        dialogTitle = dialog.dialogTitle,
        dialogTitleKey = dialog.dialogTitleKey,
        eventDescription1 = dialog.eventDescription1,
        eventDescription1Key = dialog.eventDescription1Key,
        eventDescription2 = dialog.eventDescription2,
        eventDescription2Key = dialog.eventDescription2Key,
        eventDescription3 = dialog.eventDescription3,
        eventDescription3Key = dialog.eventDescription3Key,
        foregroundImageUrl = dialog.dialogForegroundUrl,
        backgroundImageUrl = dialog.dialogueBgUrl,
        closeButtonImgUrl = dialog.closeBtnImgUrl,
        continueButtonBgUrl = dialog.continueBtnBgUrl,
        continueButtonText = dialog.continueBtnText,
        continueButtonTextKey = dialog.continueBtnTextKey,
        canShowClose = dialog.canShowClose,
    };
}
