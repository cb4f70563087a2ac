namespace Quillon;

#pragma warning disable CS8981 // The names are part of the cards' interface.
/// <summary>What a card's preview is doing.</summary>
public enum PlayState { idle, loading, playing }
