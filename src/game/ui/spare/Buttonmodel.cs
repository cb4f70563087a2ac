/// <summary>An item of the list that shows a whole section of songs.</summary>
public sealed class Buttonmodel
{
    public Node? Button;
}
