/*
 * Completes the step when a scene with exactly the given name has loaded. It listens only from
 * OnEnter to OnExit; without the removal, the static event would keep this listener alive and
 * still call it.
 */
namespace Lyr;

/// <summary>Waits for a scene.</summary>
public sealed class SceneChangedListener : EndActionListener
{
    public string sceneName = "";

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) => sceneName = row.Message;

    public override void OnEnter()
    {
        base.OnEnter();
        Scenes.Loaded += OnLoaded;
    }

    public override void OnExit() => Scenes.Loaded -= OnLoaded;

    void OnLoaded(string scene, LoadMode mode)
    {
        if (scene == sceneName) CompleteAction();
    }
}
