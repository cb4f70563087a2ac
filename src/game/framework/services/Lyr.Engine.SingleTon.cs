namespace Lyr.Engine;

/// <summary>The framework's name for <see cref="global::SingleTon{T}"/>.</summary>
public abstract class SingleTon<T> : global::SingleTon<T> where T : SingleTon<T>, new();
