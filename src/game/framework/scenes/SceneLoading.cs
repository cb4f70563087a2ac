using System.Collections;

/// <summary>Loads the game's second scene behind a panel with a bar, when somebody runs its routine.</summary>
public sealed class SceneLoading : Component
{
    const int Next = 1;

    public Slider? _progressBar;
    public Node? loadingpanel;

    public IEnumerator LoadAsyncOperation()
    {
        loadingpanel?.Active = true;
        yield return null;
        var load = Scenes.Load(Scenes.NameOf(Next)!);
        for (; !load.IsDone; _progressBar.OrNull()?.Value = load.Progress) yield return Wait.EndOfFrame;
    }
}
