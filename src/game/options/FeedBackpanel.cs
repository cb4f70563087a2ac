/*
 * Shows a questionnaire and sends what was answered. The questions are read from a content file
 * when the panel is enabled, and each becomes a FeedBackItem in the scrolling list. An item
 * reports changes through its Changed event, and the panel then decides whether the send button
 * may be pressed. Submitting turns the answered items into FeedBackData and passes them to a
 * request. Disabling the panel only hides the items, so their answers are still there at the next
 * opening.
 */
using Quillon;

/// <summary>A few questions about the game. The player's answers stay on the page until the program ends.</summary>
public sealed class FeedBackpanel : Component
{
    const string Questions = "FeedBackcontet/FeedBackInfo";

    /// <summary>The questions, as the file has them.</summary>
    public List<FeedBackSection> feedbacksection = [];

    public Node contentparent = null!;
    public List<FeedBackItem> feedbackitems = [];

    Button send = null!;

    /// <summary>The questions stand on the page.</summary>
    bool activePool;

    public static FeedBackpanel Build(Node page)
    {
        var form = page.AddChild("Form");
        var list = form.ScrollList("Questions", 24).Stretch(top: Heads.BelowTitle, bottom: 240);
        page.PictureBeside(form, 1190, Heads.BelowTitle, foot: 50).About("chat-circle-dots", Candy.Mint);
        return page.Add(new FeedBackpanel
        {
            contentparent = list.Content!,
            send = form.PrimaryButton("Feedback_Submit_btn", "ID_FEEDBACK_SEND").Place(Anchor.Bottom, 0, 50, 760, 160),
        });
    }

    public void SubmitBtnClick() => SendFeedBackDetails(
    [
        .. from item in feedbackitems
           where item.IsAnswered
           select new FeedBackData
           {
               // With the third option chosen and "more songs" written, optionid is "2" and the
               // attribute sent becomes "2 more songs". With words alone optionid is empty, and
               // Trim takes off the space left in front.
               questionid = item.GetAnswetid(), optionid = item.answerindex, suggestion = item.GetSuggestion(),
           },
    ]);

    /// <summary>The answers travel as attributes, question by question: the request itself never writes its list.</summary>
    public void SendFeedBackDetails(List<FeedBackData> answers) => Constants.CallApi(new UserFeedbackRequest
    {
        feedBackData = answers,
        attributes = answers.ConvertAll(
            answer => new Attributes(answer.questionid!, $"{answer.optionid} {answer.suggestion}".Trim())),
    });

    public void ResetFeedBackPanel() => feedbackitems.ForEach(item => item.Node.Active = false);

    protected override void OnEnabled()
    {
        // activePool is set only after a successful read, so a failed one is tried again at the
        // next opening, while a good one never builds the items or joins their events twice.
        if (!activePool && Json.TryRead(Content.Load<string>(Questions), out List<FeedBackSection>? known))
        {
            feedbacksection = known;
            feedbackitems = known.ConvertAll(question => FeedBackItem.Build(contentparent, question));
            feedbackitems.ForEach(item => item.Changed += AllowSending);
            activePool = true;
        }
        // Undoes the hiding by ResetFeedBackPanel when the panel was last disabled.
        feedbackitems.ForEach(item => item.Node.Active = true);
        AllowSending();
    }

    protected override void OnDisabled() => ResetFeedBackPanel();

    void AllowSending() => send.Interactable = feedbackitems.Exists(item => item.IsAnswered);
}
