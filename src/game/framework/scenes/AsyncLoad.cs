using System.Collections;

namespace Quillon;

/// <summary>
/// Loads a scene behind a panel of its own instead of the loading scene, after a pause in which the panel is read.
/// </summary>
public sealed class AsyncLoad : Component
{
    const float Pause = 3;

    public static AsyncLoad? instance;

    public string sceneName = "";
    public Node? loadingPanel;
    public Slider? loadingbar;

    protected override void OnWake() => instance = this;

    /// <summary>Loads the scene at once; without a name, ends the program.</summary>
    public static void OnLoadBackScene(string? name)
    {
        if (string.IsNullOrEmpty(name)) Engine.Quit();
        else Scenes.LoadNow(name);
    }

    public void OnStartMyScene()
    {
        loadingPanel?.Active = true;
        LoadCurrentScene();
    }

    public void LoadCurrentScene() => Run(LoadSceneAsyncByName(sceneName));

    IEnumerator LoadSceneAsyncByName(string name)
    {
        yield return Wait.Seconds(Pause);
        var load = Scenes.Load(name);
        while (!load.IsDone)
        {
            loadingbar?.Value = load.Progress >= SceneLoad.Ready ? 1 : load.Progress;
            yield return null;
        }
    }
}
