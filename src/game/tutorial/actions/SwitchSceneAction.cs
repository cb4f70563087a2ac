namespace Lyr;

/// <summary>Loads a scene in place of the present one.</summary>
public sealed class SwitchSceneAction : BaseAction
{
    public string sceneName = "";

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) => sceneName = row.Message;

    public override void OnEnter() => Scenes.Load(sceneName);
}
