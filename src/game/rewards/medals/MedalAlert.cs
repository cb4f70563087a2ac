/*
 * Builds and runs the dialog for improved medals. AddTo lays out the card with blank texts; Tell
 * takes a list such as MedalModel.News gives, shows its first entry large, groups the rest into
 * lines and notes them all as known. Initialize then colours the medals and opens the dialog.
 * However it is closed, ClosePanel lets the menu's sequence go on and destroys it.
 */
using Lyr;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI;

/// <summary>Announces better mastery medals: the best one large, beside the old one small and grey, and below it the others.</summary>
public sealed class MedalAlert : Component
{
    const float VanishingSeconds = 0.2f, LineHeight = 84, MedalSize = 400, LandingSeconds = 0.5f;

    public Action? onAcknowledged;

    SelfClosingDialog dialog = null!;
    Image prevMedalImg = null!, curMedalImg = null!;
    RawImage glow = null!;
    /// <summary>
    /// Carries the glow, the medal and the star, so that scaling this one node lands them together.
    /// </summary>
    Node stand = null!;
    UITextLocalize curMedalTxt = null!, songTxt = null!;
    ColumnLayout others = null!;

    public static MedalAlert AddTo(Node menu) => Template.Build(() =>
    {
        var dialog = SelfClosingDialog.OnCard(menu, "MedalAlert");
        dialog.Node.Rays("Rays").Place(Anchor.Centre, 0, 60).Node.SiblingIndex = 1;
        var medals = dialog.Card.AddChild("Medals").Prefer(height: MedalSize);
        var alert = new MedalAlert
        {
            dialog = dialog,
            prevMedalImg = medals.Icon("Former", "medal", 120).Place(Anchor.Centre, -310),
        };
        medals.Icon("Arrow", "arrow-right", 64, Palette.SoftText).Place(Anchor.Centre, -212);
        var stand = alert.stand = medals.AddChild("Stand").Place(Anchor.Centre, 0, 0, MedalSize, MedalSize);
        alert.glow = stand.AddChild("Glow").Stretch(-200, -200, -200, -200).Add(new RawImage { Texture = Texture.Glow });
        alert.curMedalImg = stand.Icon("Medal", "medal", MedalSize);
        stand.Icon("Star", "star", 140, Palette.Plum.WithAlpha(0.7f)).Place(Anchor.Centre, 0, 50);
        dialog.Node.Confetti("Confetti");
        alert.curMedalTxt = dialog.Card.Words("Name", "", TextStyle.Title).Sized(-1, 100);
        alert.songTxt = dialog.Card.Words("Song", "", TextStyle.Body.Sized(48)).Sized(-1, 72);
        alert.others = dialog.Card.Column("Others", 12);
        dialog.Card.PrimaryButton("Continue", "ID_CONTINUE").Sized(-1, 168).OnClick.Add(dialog.Close);
        dialog.Closed += alert.ClosePanel;
        // The alert sits on the dialog's own node, so destroying Node in ClosePanel removes the
        // whole dialog.
        return dialog.Node.Add(alert);
    });

    /// <param name="news">At least one song, with the medal that it had.</param>
    public void Tell(List<(SongDetails Song, MedalType Former)> news)
    {
        // Relies on the order of the list: News sorts by present medal, best first. An empty list
        // would throw here.
        var (best, former) = news[0];
        songTxt.ShowTitleOf(best);
        AddLines(others.Node, news.Skip(1).Select(each => each.Song));
        // Saved before the dialog opens, so the same medals are not announced again even if the
        // player leaves without closing it. The former medals are already held in the list and are
        // not lost by this.
        MedalModel.Remember(news.Select(each => each.Song));
        Initialize($"{former}", best.achievedMedal!, null);
    }

    public void Initialize(string previous, string current, Action? acknowledged)
    {
        onAcknowledged = acknowledged;
        // A former medal without a colour of its own is not drawn, and the arrow that leads from
        // it goes too.
        prevMedalImg.Node.Active = SongMasteryConfig.ColorOf(previous) is not null;
        prevMedalImg.Node.Parent!.At("Arrow")!.Active = prevMedalImg.Node.Active;
        prevMedalImg.Color = Palette.FaintText;
        var metal = SongMasteryConfig.ColorOf(current) ?? Palette.Gold;
        // The stops run light, metal, light, metal, dark, which gives the look of a sheen.
        // Lit(0.8f) lies 80 percent of the way from the metal to white, and the last stop 35
        // percent of the way to plum.
        curMedalImg.Fill = ShapeFill.Diagonal(Lit(0.8f), metal, Lit(0.7f), metal, Color.Lerp(metal, Palette.Plum, 0.35f));
        glow.Color = metal.WithAlpha(0.5f);
        curMedalTxt.Show($"ID_MEDAL_{current.ToUpperInvariant()}");
        dialog.Open();
        stand.LocalScale = new Vector3(0.2f);
        stand.ScaleTo(1, LandingSeconds).Eased(Ease.OutBack);
        Utils.EventAsync(new UnlockItemEvent());

        Color Lit(float share) => Color.Lerp(metal, Color.White, share);
    }

    /// <summary>Adds a line for each kind of medal, with the songs that have got it.</summary>
    static void AddLines(Node column, IEnumerable<SongDetails> songs)
    {
        // Groups keep the order in which their first song appears, so a list sorted best first
        // gives lines from the best metal down. With gold for A and B and silver for C, A is shown
        // large, followed by one line for B and one for C.
        foreach (var alike in songs.GroupBy(song => song.achievedMedal!))
        {
            var line = column.Row("Medal", 24).Sized(-1, LineHeight);
            line.StretchAcross = true;
            line.Node.Icon("Icon", "medal", LineHeight, SongMasteryConfig.ColorOf(alike.Key) ?? Palette.Gold);
            string metal = LocalizationManager.Instance.GetMultiLangText($"ID_MEDAL_{alike.Key.ToUpperInvariant()}") ?? alike.Key;
            line.Node.Text("Songs", $"{metal}: {string.Join(", ", alike.Select(SongTitles.Shown))}", TextStyle.Body);
        }
        column.Active = column.ChildCount > 0;
    }

    void ClosePanel()
    {
        // Each alert has to report its end, or the sequence would go on waiting for this step.
        SequenceOrganizer.SequenceComplete?.Invoke(SequenceOrganizer.SequenceOrder.MedalChangeAlert);
        onAcknowledged?.Invoke();
        Node.Destroy(VanishingSeconds);
    }
}
