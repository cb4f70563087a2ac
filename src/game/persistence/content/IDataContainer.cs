namespace Lyr.Data;

/// <summary>
/// A source of content that answers requests on the bus for as long as the <see cref="DataController"/> holds it.
/// </summary>
public abstract class IDataContainer
{
    /// <summary>The bundle in which its data may lie; empty for one that has none.</summary>
    public virtual string AssetBundleKey => "";

    /// <summary>Takes its data from the bundle, once at its beginning, or from what is built in.</summary>
    public virtual void ReadAssetBundle(Bundle bundle) { }

    public virtual void ReadLocal() { }

    public abstract void RegisterListners();

    public abstract void DeRegisterListners();
}
