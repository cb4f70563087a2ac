namespace Kite;

public enum LoadMode { Replace, Add }

/// <summary>A scene on its way. Its progress stands at 0.9 for a whole frame before it is done.</summary>
public sealed class SceneLoad(string scene, LoadMode mode) : IWaitable
{
    public const float Ready = 0.9f;

    public string Scene => scene;

    public LoadMode Mode => mode;

    public float Progress { get; internal set; }

    public bool IsDone => Progress >= 1;
}
