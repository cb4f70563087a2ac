/*
 * Builds the shield sheet and shows or hides it together with what depends on it. AddTo leaves the
 * sheet inactive and hands its nodes to the new component, whose other methods fill ShieldContent
 * and open the sheet through ShowShields once a shield is ready.
 */
namespace Quillon;

public sealed partial class PowerUpUIScreen
{
    const float SheetHeight = 797;

    /// <summary>What stays free above the sheet for the pause button.</summary>
    const float Top = 250;

    /// <summary>Takes the shields.</summary>
    Node ShieldContent = null!;

    Node shieldSelectionScreen = null!;
    Button closeButton = null!, activateButton = null!;
    UITextLocalize title = null!, saves = null!;

    public static PowerUpUIScreen AddTo(Node root)
    {
        var node = root.AddChild("PowerUps").Stretch();
        var screen = node.AddChild("ShieldSelection").Stretch(top: Top);
        screen.Add<PointerArea>();
        var sheet = screen.RisingSheet("Sheet", SheetHeight);
        var activate = sheet.PrimaryButton("activateButton", "ID_SHIELD_ACTIVATE").Band(Anchor.Bottom, 88, 168, Places.Margin);
        // Nothing is chosen yet; ApplyShield makes it pressable.
        activate.Interactable = false;
        // Only the sheet's own node is hidden. The component sits on the node above, so it still
        // steps, and a booster added there can show without the sheet.
        screen.Active = false;
        var head = sheet.SheetHead("Head", PowerupKind.shield.Traits().Title);
        var shields = sheet.Row("Shields", 19).Band(Anchor.Top, -178, ShieldItem.Height, Places.Margin);
        shields.ShareEqually = shields.StretchAcross = true;
        return node.Add(new PowerUpUIScreen
        {
            shieldSelectionScreen = screen,
            ShieldContent = shields.Node,
            title = head.Title,
            closeButton = head.HeadButton("closeButton", "x"),
            activateButton = activate,
            saves = sheet.Words("Saves", "", TextStyle.Small.Sized(34)).Band(Anchor.Top, -476, 50, Places.Margin),
        });
    }

    void ShowShields(bool shown)
    {
        // ReportShield waits while this flag is true, so flag and sheet must change together.
        Constants.IsPowerUpScreenActive = shieldSelectionScreen.Active = shown;
        GameHUDScreen.Instance!.ShowStartHelp(!shown);
    }
}
