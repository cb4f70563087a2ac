namespace Quillon;

/// <summary>The tag by which friends find the player, with a button that copies it.</summary>
public sealed class ProfileTag : Component
{
    /// <summary>Seconds that the pill says "Copied".</summary>
    const float NoticeSeconds = 1;

    UITextLocalize words = null!;
    Button copy = null!;

    /// <summary>The player's own tag.</summary>
    public static string Own => Constants.AlphaNumericEncode(AppNetController.Getuserid);

    public static ProfileTag AddTo(Node parent, string name)
    {
        var pill = parent.Glass(name).Place(Anchor.Centre, 0, 0, 620, 76);
        var tag = new ProfileTag
        {
            words = pill.Node.Words("Tag", "ID_PROFILE_TAG", TextStyle.Name.Sized(32).In(Palette.SoftText), Own)
                .Stretch(28, 0, 74),
        };
        tag.copy = pill.Node.RoundButton("CopyCodeBtn", "copy", 60).Place(Anchor.Right, -8);
        tag.copy.OnClick.AddFixed(tag.CopyOwn);
        return pill.Node.Add(tag);
    }

    /// <summary>Has another button copy the tag, which says so in words.</summary>
    public void CopyBy(Button button)
    {
        copy.Node.Active = false;
        words.Stretch(28, 0, 28);
        button.OnClick.AddFixed(CopyOwn);
    }

    /// <summary>Puts the tag, or a text around it, on the clipboard, and says so.</summary>
    public void CopyText(string text)
    {
        Clipboard.Text = text;
        words.Show("ID_PROFILE_COPIED");
        CancelCalls(Show);
        After(NoticeSeconds, Show);
    }

    protected override void OnEnabled() => Show();

    void CopyOwn() => CopyText(Own);

    void Show() => words.Show("ID_PROFILE_TAG", Own);
}
