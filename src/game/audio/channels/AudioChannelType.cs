namespace Lyr;

/// <summary>The channels of an audio system, in the order in which a playlist lists them.</summary>
public enum AudioChannelType { Music, SFX, Voice }
