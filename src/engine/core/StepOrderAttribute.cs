namespace Kite;

/// <summary>Components with lower numbers start and step first; those without the attribute have 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StepOrderAttribute(int order) : Attribute
{
    public int Order => order;
}
