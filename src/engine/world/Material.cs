namespace Kite;

/// <summary>Named values that say how something is drawn. A number that was never set is 0.</summary>
public sealed class Material
{
    public const string ColorName = "_Color";
    public const string EmissionName = "_EmissionColor";
    public const string BaseMapName = "_BaseMap";

    Dictionary<string, float> numbers = [];
    Dictionary<string, Color> colors = [];
    Dictionary<string, Texture?> textures = [];

    public Color Color
    {
        get => GetColor(ColorName);
        set => SetColor(ColorName, value);
    }

    /// <summary>Light of its own, added to the shaded colour.</summary>
    public Color Emission
    {
        get => colors.GetValueOrDefault(EmissionName);
        set => SetColor(EmissionName, value);
    }

    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => numbers[name] = value;

    /// <summary>White if it was never set.</summary>
    public Color GetColor(string name) => colors.GetValueOrDefault(name, Color.White);

    public void SetColor(string name, Color value) => colors[name] = value;

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name).OrNull();

    public void SetTexture(string name, Texture? value) => textures[name] = value;

    public Material Clone() => new() { numbers = new(numbers), colors = new(colors), textures = new(textures) };
}
