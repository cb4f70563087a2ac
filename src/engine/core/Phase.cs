namespace Kite;

/// <summary>The places in a frame at which a module can join it, in their order.</summary>
public enum Phase
{
    /// <summary>After the answers of background work: devices hand over what they have.</summary>
    Input,

    /// <summary>Pointer events are sent. Scene loads, starts, steps, routines and delayed calls follow.</summary>
    Pointer,
    Tweens,
    Animators,
    Particles,

    /// <summary>Twice a frame: before the late steps and before drawing.</summary>
    Layout,
    EndOfFrame,

    /// <summary>Once, when the program ends and all nodes are gone.</summary>
    Shutdown,
}
