namespace Kite;

/// <summary>How an image covers its rectangle.</summary>
public enum ImageKind
{
    Plain,

    /// <summary>The sprite's border keeps its size and the middle stretches.</summary>
    Sliced,

    /// <summary>Only the part given by the fill amount shows.</summary>
    Filled,
}

/// <summary>Where the filled part of an image grows from.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>Round the centre from twelve o'clock.</summary>
    Clockwise,
    Anticlockwise,
}

/// <summary>What happens when picture and rectangle differ in shape.</summary>
public enum PictureFit
{
    Stretch,

    /// <summary>All of the picture shows, with room beside it.</summary>
    Inside,

    /// <summary>All of the rectangle is covered, and the picture is cut.</summary>
    Cover,

    /// <summary>All of the picture shows, and its edges go on over what is left of the rectangle: in a high one, below it.</summary>
    Whole,
}
