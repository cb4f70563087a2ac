namespace Lyr.Net.Transactions;

/// <summary>Makes an answer from the text of its request.</summary>
public delegate IBaseResponseDefination? GeneratorMethod(string? request);

/// <summary>The ways in which an operator can compute an answer, by name.</summary>
public interface IGenerator
{
    Dictionary<string, GeneratorMethod> methodRegistry { get; }
}

/// <summary>A generator lives for one answer. This one can only make a blank success.</summary>
public class BaseDataGenerator<T> : IGenerator where T : IBaseResponseDefination, new()
{
    public virtual Dictionary<string, GeneratorMethod> methodRegistry => new() { [nameof(Excute)] = Excute };

    public virtual IBaseResponseDefination Excute(string? request) => new T();
}
