/// <summary>A card that only shows its song's name. No screen has one yet.</summary>
public sealed class SongCardDetails : Component
{
    public int songId, stars;
    public string songName = "", songImageURL = "";
    public Label songNameTxt = null!;

    protected override void OnStart() => songNameTxt.Text = songName;
}
