namespace Quillon;

/// <summary>A list of songs.</summary>
public sealed class SongContainer
{
    public List<SongDetails> SongDetailContainer = [];
}

/// <summary>The songs of a box.</summary>
public sealed class BoxSongsList
{
    public SongContainer? boxsongsAvailable;
}

/// <summary>The songs of a special box of the music library.</summary>
public sealed class MLBoxSongData
{
    public SongContainer? specialsongsAvailable;
}

/// <summary>The songs of all the music library's boxes.</summary>
public sealed class MLBoxSongPopulatedData
{
    public List<BoxSongsList>? mlBoxsongsAvailable;
}

/// <summary>A special offer of the music library: what the player lacks of a group of songs.</summary>
public sealed class SpecialSongDetail
{
    /// <summary>Those that he gets.</summary>
    public SongContainer? availableSongs;

    /// <summary>When it ends, as a date with its time.</summary>
    public string? refreshTime;

    public string? offerTitle;

    /// <summary>How many songs of the group he has, and how many there are.</summary>
    public int currentlyOpenedBoxes, availableBoxesToOpen;

    public int songOffered;
    public int gemsOffered;

    /// <summary>In the currency of <see cref="productDetails"/>, whatever the name says.</summary>
    public int priceInRupee;

    public ProductDetails? productDetails;
}

/// <summary>The special offers that are shown together.</summary>
public sealed class SpecialGroupDetail
{
    public List<SpecialSongDetail>? specialSongDetails;
}

/// <summary>The songs of all the special boxes.</summary>
public sealed class RSpecialSongDetail
{
    public List<MLBoxSongData>? specialboxSongs;
}
