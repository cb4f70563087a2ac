/*
 * Builds a dialog for one ball and lets the player ask for its next video. SetBallData keeps the
 * ball and opens the dialog; a press sends that ball over the bus as a PurchaseClickEvent, and
 * GetAdOrGemUseStatusEvent brings the button up to date. The count changes only with another call
 * of SetBallData.
 */
using Lyr.UI;
using Quillon.UI;

namespace Quillon;

/// <summary>Offers the next of several videos that a ball costs, right after one was watched.</summary>
public sealed class InGameBallPopUp : Component
{
    SelfClosingDialog dialog = null!;
    BallView picture = null!;
    UITextLocalize ballName = null!;
    Steps steps = null!;
    Label watchAdCountTxt = null!;
    Button watchadBtn = null!;
    ProductInfo? offered;

    public static InGameBallPopUp AddTo(Node screen)
    {
        var dialog = SelfClosingDialog.OnCard(screen, "BallOffer");
        var collar = dialog.Card.Box("Medallion", Palette.Panel, Picture.Round).Edged(4).Sized(288, 288).OnTheRim().Node;
        return dialog.Node.Add(new InGameBallPopUp
        {
            dialog = dialog,
            picture = BallView.Build(collar, "Ball", 210),
            ballName = dialog.Card.Words("Name", "", TextStyle.Title),
            steps = dialog.Card.Steps("Steps", 0, 1),
            watchAdCountTxt = dialog.Card.Text("Count", "", TextStyle.Name.In(Palette.SoftText)),
            watchadBtn = dialog.Card.PrimaryButton("WatchAd", "ID_WATCH_AD", "film-slate"),
        });
    }

    /// <summary>Opens for a ball, or shows how far it has come.</summary>
    public void SetBallData(ProductInfo ball)
    {
        offered = ball;
        // All is the highest number left that was ever stored for this ball: if 5 were left at
        // first and 3 are now, this gives 2 and 5, shown as 2/5.
        var (watched, all) = BallPrice.VideosOf(ball);
        picture.Show(ball.assetPath);
        ballName.Show(ball.TitleId());
        steps.Show(watched, all);
        watchAdCountTxt.Text = $"{watched}/{all}";
        dialog.Open();
    }

    public void Close() => dialog.Close();

    protected override void OnWake() => UIUtil.AddButtonListener(watchadBtn, _ =>
    {
        if (offered is not null) Utils.EventAsync(new PurchaseClickEvent(offered));
        // Asked right after the order, so that the button waits as soon as the sale is under way.
        ShowState();
    });

    protected override void OnEnabled() => Utils.EM.AddListener<GetAdOrGemUseStatusEvent>(OnSettled);

    protected override void OnDisabled() => Utils.EM.RemoveListener<GetAdOrGemUseStatusEvent>(OnSettled);

    /// <summary>
    /// The message names no ball, so the state of the offered one is looked up anew.
    /// </summary>
    void OnSettled(GetAdOrGemUseStatusEvent message) => ShowState();

    void ShowState() => watchadBtn.Wait(offered is not null && Sale.IsUnderWay(offered));
}
