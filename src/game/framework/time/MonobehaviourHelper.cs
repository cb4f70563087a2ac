/// <summary>A scene object that outlives scenes, for classes that want to run a routine and keep hold of it.</summary>
public sealed class MonobehaviourHelper : SingleTon<MonobehaviourHelper>
{
    protected override void OnWake() => DoNotDestroyOnLoad = true;
}
