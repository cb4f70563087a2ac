/// <summary>A key and a value: what a record has no member for travels in a list of these.</summary>
public sealed class Attributes
{
    public string? key;
    public string? value;

    public Attributes() { }

    public Attributes(string? key, string? value) => (this.key, this.value) = (key, value);
}
