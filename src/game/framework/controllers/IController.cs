namespace Lyr;

/// <summary>A long-lived piece of logic that is no scene object: it listens on the bus and gets a step every frame.</summary>
public interface IController
{
    void Initialize();

    /// <summary>Adds the controller's listeners. An application controller is asked again after every scene change.</summary>
    void RegisterListener();

    void UnRegisterListener();

    void Update();

    void Release();
}
