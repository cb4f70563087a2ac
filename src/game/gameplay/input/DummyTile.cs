namespace Quillon;

/// <summary>Marks the bare surface of a strip.</summary>
public sealed class DummyTile : Component
{
    public int trackId;
}
