namespace Kite;

/// <summary>Overrules whether a component's field or property comes along into a copy.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CopiedAttribute(bool comesAlong = true) : Attribute
{
    public bool ComesAlong => comesAlong;
}
