public sealed partial class MessagePanelUIScreen : Component
{
    /// <summary>
    /// Both are false until something sets them, as in any new component.
    /// </summary>
    public bool IsTutorialActive, IsStartUpToolTipEnabled;
}
