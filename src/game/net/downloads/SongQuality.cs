/// <summary>The qualities of a song's audio. Their names are the keys under which the server lists the addresses.</summary>
public enum SongQuality { high, mid, low }
