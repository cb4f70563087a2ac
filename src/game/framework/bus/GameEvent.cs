namespace Lyr;

/// <summary>The base of every message on the bus. A message reaches the listeners of its exact type only.</summary>
public abstract record GameEvent;
