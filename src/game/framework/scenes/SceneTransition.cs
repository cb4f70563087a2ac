/// <summary>Adds another scene to the one that it stands in.</summary>
public sealed class SceneTransition : Component
{
    public string sceneName = "DemoScene";

    protected override void OnStart() => Scenes.Load(sceneName, LoadMode.Add);
}
