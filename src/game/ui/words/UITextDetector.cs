/// <summary>Finds the id of a tip that was written into its label in English, so that it gets translated.</summary>
public sealed class UITextDetector : Component
{
    const float DelaySeconds = 0.5f;

    public Label? textfield;

    public void TryAssignKey()
    {
        if (textfield != null && LocalizationManager.Instance.GetLocalKey(textfield.Text, "tooltip") is { } id)
            Node.Get<UITextLocalize>()?.UpdateKeyword(id, true);
    }

    protected override void OnWake() => textfield = Node.Get<Label>();

    protected override void OnEnabled() => After(DelaySeconds, TryAssignKey);
}
