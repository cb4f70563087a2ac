namespace Quillon.UI.Kit;

public enum RewardState
{
    /// <summary>Only told of, not to be had here.</summary>
    Shown,

    Locked,

    /// <summary>Waits to be collected.</summary>
    Ready,

    Taken,
}

/// <summary>A reward and how far away it is.</summary>
public sealed class RewardTile : Component
{
    public Shape Ground = null!;
    public Image Icon = null!;

    /// <summary>Behind the icon of a large tile.</summary>
    public Shape Light = null!;

    public UITextLocalize Amount = null!;

    /// <summary>The reward's name, in tiles that have one.</summary>
    public UITextLocalize? Detail;

    /// <summary>Shown while the reward is ready.</summary>
    public Button Collect = null!;

    public Shape Ring = null!;
    public Node Lock = null!;
    public Node Tick = null!;

    /// <summary>Without a ground of its own. The reward's button then lies below it and takes none of its room.</summary>
    [Copied]
    public bool IsOpen
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Show();
        }
    }

    /// <summary>The icon fills it, in a disc of light. Where a page has few tiles, they would look empty else.</summary>
    [Copied]
    public bool IsLarge
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Show();
        }
    }

    [Copied]
    public RewardState State
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Show();
        }
    }

    protected override void OnEnabled() => Show();

    void Show()
    {
        bool ready = State == RewardState.Ready, taken = State == RewardState.Taken;
        (Ring.Node.Active, Collect.Node.Active) = (ready && !IsOpen, ready);
        Ground.Enabled = !IsOpen;
        (Lock.Active, Tick.Active) = (State == RewardState.Locked, taken);
        Detail?.Node.Active = !ready;
        Light.Node.Active = IsLarge && !ready;
        Icon.Alpha = Amount.Node.Get<Label>()!.Alpha = taken ? 0.5f : 1;

        // The icon stands above the amount, or beside it when the button needs the lower half.
        if (ready && !IsOpen)
        {
            Put(Icon, -0.15f, 0.2f, 0.3f, 0.38f);
            Put(Amount, 0.18f, 0.2f, 0.42f, 0.24f);
        }
        else if (IsLarge)
        {
            float round = Node.Rect.Height / Node.Rect.Width;
            Put(Light, 0, 0.12f, 0.66f * round, 0.66f);
            Put(Icon, 0, 0.12f, 0.8f, 0.5f);
            Put(Amount, 0, -0.33f, 0.9f, 0.24f);
        }
        else
        {
            Put(Icon, 0, Detail is null ? 0.1f : 0.19f, 0.8f, Detail is null ? 0.41f : 0.46f);
            Put(Amount, 0, Detail is null ? -0.21f : -0.18f, 0.9f, 0.24f);
        }
    }

    /// <summary>Places a part round the middle, in fractions of the tile.</summary>
    void Put(Component part, float x, float y, float width, float height)
    {
        var tile = Node.Rect.Size;
        part.Place(Anchor.Centre, x * tile.X, y * tile.Y, width * tile.X, height * tile.Y);
    }
}
