namespace Quillon;

/// <summary>A shield, or whatever else a run can be begun with.</summary>
public sealed class ShieldItem : Component
{
    public const float Height = 286;

    const float Dull = 0.4f;

    /// <summary>The entry of the catalogue that it stands for.</summary>
    public Powerup powerup = null!;

    public PowerupTraits traits = null!;

    Button currentButton = null!;
    Shape currentOutline = null!;
    Label availableShieldCount = null!;
    CanvasGroup looks = null!;

    public string currentShieldName => powerup.name ?? "";

    public static ShieldItem AddTo(Node row, Powerup shield, PowerupTraits traits)
    {
        var node = row.Plate($"Shield{shield.id}").Sized(0, Height).Node;
        var outline = node.Box("Outline", Palette.Gold.WithAlpha(0.1f), 56).Edged(6, Palette.Gold).Hidden();
        var looks = node.AddChild("Looks").Stretch();
        looks.Icon("Icon", traits.Icon, 116, PowerUpsHandler.ColorOf(shield.name ?? "")).Place(Anchor.Top, 0, -34);
        looks.Words("Tier", $"ID_MEDAL_{shield.tier}", TextStyle.Name.Sized(32)).Band(Anchor.Bottom, 82, 46, 12);
        return node.Add(new ShieldItem
        {
            powerup = shield,
            traits = traits,
            currentOutline = outline,
            availableShieldCount = looks.Text("Count", "", TextStyle.Number.Sized(46)).Band(Anchor.Bottom, 22, 60, 12),
            looks = looks.Add<CanvasGroup>(),
            currentButton = node.PivotAt(Anchor.Centre).Pressable(),
        });
    }

    public void OutlineStatus(bool isChosen) => currentOutline.Node.Active = isChosen;

    /// <summary>One of which there is none left, or that rests, can be seen but not chosen.</summary>
    public void ShowTotalShieldCount(int count, bool isReady)
    {
        availableShieldCount.SetNumber(count);
        currentButton.Interactable = count > 0 && isReady;
        looks.Alpha = currentButton.Interactable ? 1 : Dull;
    }
}
