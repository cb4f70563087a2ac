namespace Lyr.LiveEvents;

/// <summary>Marks on a task's bar where the task gives something, and what.</summary>
public sealed class RewardPin : Component
{
    const float Size = 52;

    Image iconImg = null!;

    public static RewardPin AddTo(Bar bar)
    {
        var disc = bar.Node.Box("Pin", Palette.Night, Picture.Round).Place(Anchor.Left, 0, 0, Size, Size);
        return disc.Node.Add(new RewardPin { iconImg = disc.Node.Icon("Icon", "gift", 32) });
    }

    /// <summary>Several things at once show as a gift.</summary>
    public void SetData(ProgressRewards rewards, BaseTask task)
    {
        string kind = (rewards.progressRewards is [var only] ? only.reward.GetType() : typeof(GiftBox)).FullName!;
        string icon = RewardIconConfig.data[kind];
        (iconImg.Sprite, iconImg.Color) = (Icon.Named(icon), Palette.Of(icon));
        var place = new Vector2((float)rewards.progress / Math.Max(1, task.TaskTarget), 0.5f);
        (Node.Rect.AnchorMin, Node.Rect.AnchorMax, Node.Rect.Pivot, Node.Rect.AnchoredPosition) = (place, place, new(0.5f), default);
    }
}
