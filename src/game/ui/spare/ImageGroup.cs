/// <summary>Images that are changed together.</summary>
public sealed class ImageGroup
{
    public List<Image> targetImages = [];
}
