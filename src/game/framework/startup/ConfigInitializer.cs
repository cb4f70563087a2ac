/// <summary>Initialises configuration assets, in their order, when it wakes.</summary>
public sealed class ConfigInitializer : Component
{
    public List<BaseConfig> configs = [];

    protected override void OnWake() => configs.ForEach(config => config.Initialize());
}

/// <summary>A configuration asset that has to prepare something before it is used.</summary>
public abstract class BaseConfig
{
    public abstract void Initialize();
}
