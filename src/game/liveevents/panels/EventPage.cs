using ProductReward;
using Quillon;
using Quillon.UI;
using Reward = ProductReward.RewardData;

namespace Lyr.LiveEvents;

/// <summary>What the panels of the events have in common.</summary>
static class EventPage
{
    public const float BannerHeight = 400;

    /// <summary>What the texts of a reward's card take of it.</summary>
    public const float Words = 250;

    const float CardRadius = 68;

    /// <summary>Bands of places that a race can tell of.</summary>
    public const int MostPrizes = 3;

    /// <summary>How far below a page's upper edge its first thing stands, which the head covers in a portrait window.</summary>
    public static float Top => Page.IsWide ? 12 : Heads.EventRadius + 30;

    /// <summary>A list that scrolls away under the head.</summary>
    public static ScrollView PageList(this Node page, float spacing = 24)
    {
        var list = page.ScrollList("List", spacing);
        var column = list.Content!.Get<ColumnLayout>()!;
        list.Node.Arranged(() => column.Padding = new Insets(Places.Margin, Top, Places.Margin, 90));
        EveningBelow.AddTo(list);
        return list;
    }

    /// <summary>
    /// Lays out texts with a reward at their right. In a landscape window they are a card, on which the reward stands over hills in
    /// the sun's place.
    /// </summary>
    /// <param name="node">Holds both.</param>
    /// <param name="height">What the texts take.</param>
    /// <param name="texts">Reach from side to side of the room that they get.</param>
    /// <param name="reward">Keeps its size in a portrait window.</param>
    /// <returns>The hills.</returns>
    public static Vista AsRowOrCard(this Node node, float height, Node texts, Node reward)
    {
        const float Side = 32, Larger = 3;
        var size = reward.Rect.Size;
        var ground = node.Get<Shape>()!;
        var (color, radius, shadow) = (ground.Color, ground.Radius, ground.ShadowColor);
        var scene = node.AddChild("Scene").Stretch()
            .Add(new Vista { Radius = CardRadius, Words = Words, Sun = 0.46f, Horizon = 0.82f, Light = 0.4f });
        scene.OnlyWide().Node.MoveToBack();
        node.Arranged(
            upright: () =>
            {
                (ground.Color, ground.Radius, ground.ShadowColor) = (color, radius, shadow);
                texts.Band(Anchor.Bottom, 0, height).LocalScale = Vector3.One;
                texts.Rect.OffsetMax -= new Vector2(size.X + Side, 0);
                reward.Place(Anchor.Right, -Side, 0, size.X, size.Y).LocalScale = Vector3.One;
            },
            wide: () =>
            {
                (ground.Color, ground.Radius, ground.ShadowColor) = (Color.Clear, CardRadius, Color.Clear);

                // The texts are enlarged with their margins, which the narrower room has to give.
                float half = height / Words / 2;
                texts.Rect.Set(new(0.5f - half, 0), new(0.5f + half, 0), new(0.5f, 0), default, new(0, height));
                texts.LocalScale = new Vector3(Words / height);
                var sun = new Vector2(0.5f, 1 - scene.Sun);
                reward.Rect.Set(sun, sun, new(0.5f), new(0, scene.Sun * Words), size);
                reward.LocalScale = new Vector3(Larger);
            });
        return scene;
    }

    /// <summary>Lays out the texts of a card: what is to be done in a line of its own, and below it how far that is.</summary>
    /// <param name="height">What the texts take where they are no card.</param>
    public static void ArrangeOnCard(float height, UITextLocalize task, Bar bar, Label count)
    {
        const float Side = 50, Top = 42, Line = 72, BarTop = 144, BarHeight = 38;
        float unit = height / Words;
        SetSize(task.Node.Get<Label>()!, 48);

        // Else the next change of language would bring the old size back.
        task.GetAllValues();
        SetSize(count, 46);
        task.Stretch(unit * Side, unit * Top, unit * Side, height - unit * (Top + Line));
        float width = Layout.PreferredWidth(count.Node);
        bar.Stretch(unit * Side, unit * BarTop, unit * (Side + 26) + width, height - unit * (BarTop + BarHeight));
        count.Place(Anchor.TopRight, -unit * Side, unit * ((Line - BarHeight) / 2 - BarTop), width, unit * Line);

        void SetSize(Label label, float size) => label.Format = label.Format with { Size = unit * size };
    }

    /// <summary>Gives a card an evening before which its reward stands out: gems on deep blue, gold on pink, bronze on violet.</summary>
    public static void LightUp(this Vista scene, Color reward) => (scene.High, scene.Low) = Hues.Of(reward) switch
    {
        > 90 or < -90 => (Color.Hex(0x1D35B8), Color.Hex(0x2F7BF0)),
        > 30 => (Color.Hex(0xC81E78), Color.Hex(0xFF6A3D)),
        _ => (Color.Hex(0x5A2BD0), Color.Hex(0xC93FC0)),
    };

    /// <summary>The same hue, as bright as it gets: before a bright sky bronze would look dull.</summary>
    public static Color Brighten(Color color)
    {
        float most = Math.Max(color.R, Math.Max(color.G, color.B));
        return new Color(color.R / most, color.G / most, color.B / most);
    }

    /// <summary>Puts a round mark into the upper left corner of a card.</summary>
    public static void PlaceInCorner(this Node mark)
    {
        const float Side = 36, Size = 64, Larger = 1.4f;
        mark.Place(Anchor.TopLeft, Side, -Side, Size, Size).LocalScale = new Vector3(Larger);
    }

    /// <summary>Lets a part of a reward stand out from the light behind it.</summary>
    public static void Raise(this Node part)
    {
        var shadow = part.Add(new Shadow { Color = Palette.Night.WithAlpha(0.4f), Offset = new Vector2(0, -5) });
        part.Arranged(() => shadow.Enabled = Page.IsWide);
    }

    /// <summary>Puts the event's picture on the head. Until it is there, or has failed, nothing else stands in its place.</summary>
    public static void ShowPicture(this EventHead head, string? address)
    {
        if (string.IsNullOrEmpty(address)) return;
        head.Sign.Node.Active = false;
        APIManager.instance.DownloadAndSaveInLocalImage(address, "", picture =>
        {
            if (head != null) head.Show(picture);
        });
    }

    /// <summary>A wide picture in a column, if the event has one there, with a sentence at its left.</summary>
    public static void Banner(this Node column, string? address, string? text = null)
    {
        if (string.IsNullOrEmpty(address)) return;
        var picture = column.Art("Banner", 68).Sized(-1, BannerHeight);
        ImageHelper.SetImage(address, picture);
        picture.Node.Words("Text", text ?? "", TextStyle.Heading.Sized(50).Left.Wrapped with { LineSpacing = 1.15f })
            .Stretch(48, 40, 520, 40);
    }

    /// <summary>Counts down to the event's end, and then says that it is over.</summary>
    public static void ShowTimeLeft(this Pill pill, EventData live)
    {
        var words = pill.Label.Node.Get<UITextLocalize>()!;
        var countdown = pill.Label.Node.Add<Countdown>();
        if (live.Traits.IsRace) countdown.Form = BaseEventHudItem.FormatTime;
        countdown.CountTo(live.eventDownTime, () => words.Show("ID_DAILY_EVENT_ENDED"));
    }

    /// <summary>Says where the player stands in a race. Off line that may not be known, and then it says nothing.</summary>
    public static void ShowRank(this UITextLocalize text, string eventId)
    {
        int rank = EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(eventId)
            ?.GetPlayerEventLeaderBoardRank() ?? 0;
        text.Show(
            rank > 0 ? "ID_EVENTSHELP_REAWARDTXT1" : NetworkUtils.IsConnected ? "ID_EVENTS_NORANK" : "", $"{rank}");
    }

    /// <summary>Whoever comes behind its first place is in it.</summary>
    public static bool IsOpen(this LeaderBoardReward band) => band.maxPosition == -1;

    /// <summary>"1", or "6-20".</summary>
    public static string PlacesText(this LeaderBoardReward band) =>
        band.minPosition == band.maxPosition ? $"{band.minPosition}"
        : band.IsOpen() ? $"{band.minPosition}+"
        : $"{band.minPosition}-{band.maxPosition}";

    /// <summary>A reward in one line: its icon and how much of it.</summary>
    public static RowLayout ShowReward(this Node parent, List<Reward>? reward, float size = 60)
    {
        var row = parent.Row("Reward", 0.25f * size).Place(Anchor.Centre, 0, 0, 4 * size, 1.4f * size);
        row.Node.Icon("Icon", "gift", size).ShowPicture(reward);
        row.Node.Text("Amount", $"×{Look(reward).Amount}", TextStyle.Number.Sized(0.7f * size));
        return row;
    }

    public static void Show(this RewardTile tile, List<Reward>? reward)
    {
        tile.Icon.ShowPicture(reward);
        tile.Amount.Show($"×{Look(reward).Amount}");
    }

    /// <summary>The drawing of its kind stands there until the reward's own picture has come, and stays when none comes.</summary>
    /// <param name="icon">Takes both.</param>
    /// <param name="reward">What is given.</param>
    /// <param name="isWanted">Whether the icon still stands for it. Only in rows that change this has to be asked.</param>
    public static void ShowPicture(this Image icon, List<Reward>? reward, Func<bool>? isWanted = null)
    {
        var (drawing, color, _) = Look(reward);
        (icon.Sprite, icon.Color) = (Icon.Named(drawing), color);
        if (reward is not [{ rewardProductInfo.imgUrl: [_, ..] address }]) return;
        APIManager.instance.DownloadImage(address, picture =>
        {
            if (picture == null || icon == null || isWanted?.Invoke() == false) return;
            (icon.Sprite, icon.Color) = (new Sprite(picture), Color.White.WithAlpha(icon.Alpha));
        });
    }

    /// <summary>Shows how far rewards of the event are, and lets the player collect them when they are due.</summary>
    /// <param name="tile">Their tile.</param>
    /// <param name="rewards">Rewards that are earned together; usually one.</param>
    /// <param name="taken">Called when the player has collected them.</param>
    public static void Offer(this RewardTile tile, List<EventRewardsPojo> rewards, Action? taken = null)
    {
        tile.Show([.. rewards.SelectMany(reward => reward.rewardData ?? [])]);
        ShowState();
        tile.Collect.Reacts(-1, () => EventRewards.Collect(
            tile.Collect, rewards.FindAll(reward => reward.rewardStatus == EventRewardStatus.RECEIVED), () =>
            {
                ShowState();
                taken?.Invoke();
            }));

        void ShowState() => tile.State =
            rewards.Exists(reward => reward.rewardStatus == EventRewardStatus.RECEIVED) ? RewardState.Ready
            : rewards.TrueForAll(reward => reward.rewardStatus == EventRewardStatus.CLAIMED) ? RewardState.Taken
            : RewardState.Locked;
    }

    /// <summary>Several things together count as a package.</summary>
    public static (string Icon, Color Color, int Amount) Look(List<Reward>? reward) =>
        reward is [{ rewardProductInfo: { } only }] && only.Item() is { } item ? (item.drawing, item.color, only.ShownQuantity())
        : ("gift", Palette.Pink, reward?.Sum(each => each.rewardProductInfo?.quantity ?? 0) ?? 0);
}
