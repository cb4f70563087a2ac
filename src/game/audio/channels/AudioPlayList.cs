namespace Lyr.Audio;

/// <summary>The clips of an audio system: one entry for each <see cref="AudioChannelType"/>.</summary>
public sealed record AudioPlayList(AudioChannel[] audioChannels);

/// <summary>The sounds of one channel. Callers play a sound by its index.</summary>
public sealed record AudioChannel(string name, AudioClip?[] clipsInfo);
