using Lyr;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI;

/// <summary>Announces a better mastery medal: the old one small and grey, the new one large.</summary>
public sealed class MedalAlert : Component
{
    const float VanishingSeconds = 0.2f;

    public Action? onAcknowledged;

    SelfClosingDialog dialog = null!;
    Image prevMedalImg = null!, curMedalImg = null!;
    UITextLocalize curMedalTxt = null!, songTxt = null!;

    public static MedalAlert AddTo(Node menu) => Template.Build(() =>
    {
        var dialog = SelfClosingDialog.OnCard(menu, "MedalAlert");
        dialog.Node.Rays("Rays").Place(Anchor.Centre, 0, 60).Node.SiblingIndex = 1;
        var medals = dialog.Card.Row("Medals", 40).Sized(-1, 280).Node;
        var alert = new MedalAlert
        {
            dialog = dialog,
            prevMedalImg = medals.Icon("Former", "medal", 120),
        };
        medals.Icon("Arrow", "arrow-right", 72, Palette.SoftText);
        alert.curMedalImg = medals.Icon("Medal", "medal", 260);
        alert.curMedalTxt = dialog.Card.Words("Name", "", TextStyle.Title).Sized(-1, 100);
        alert.songTxt = dialog.Card.Words("Song", "", TextStyle.Body.Sized(48)).Sized(-1, 72);
        dialog.Card.PrimaryButton("Continue", "ID_CONTINUE").Sized(-1, 168).OnClick.Add(dialog.Close);
        dialog.Closed += alert.ClosePanel;
        return dialog.Node.Add(alert);
    });

    /// <summary>Says for which song the medal is.</summary>
    public MedalAlert For(SongDetails song)
    {
        songTxt.ShowTitleOf(song);
        return this;
    }

    public void Initialize(string previous, string current, Action? acknowledged)
    {
        onAcknowledged = acknowledged;
        prevMedalImg.Node.Active = SongMasteryConfig.ColorOf(previous) is not null;
        prevMedalImg.Node.Parent!.At("Arrow")!.Active = prevMedalImg.Node.Active;
        prevMedalImg.Color = Palette.FaintText;
        curMedalImg.Color = SongMasteryConfig.ColorOf(current) ?? Palette.Gold;
        curMedalTxt.Show($"ID_MEDAL_{current.ToUpperInvariant()}");
        dialog.Open();
        Utils.EventAsync(new UnlockItemEvent());
    }

    void ClosePanel()
    {
        SequenceOrganizer.SequenceComplete?.Invoke(SequenceOrganizer.SequenceOrder.MedalChangeAlert);
        onAcknowledged?.Invoke();
        Node.Destroy(VanishingSeconds);
    }
}
