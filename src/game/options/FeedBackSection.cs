/// <summary>A question of the questionnaire, and what it offers for an answer.</summary>
public sealed class FeedBackSection
{
    public string? questionid;

    /// <summary>This and the answers are ids of the text table, or plain texts.</summary>
    public string? question;

    public List<string>? options;

    /// <summary>Whether the player may also write something.</summary>
    public bool commentsuggest;
}
