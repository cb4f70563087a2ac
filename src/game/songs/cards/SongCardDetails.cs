/// <summary>A card that was written in the editor: it only shows its song's name.</summary>
public sealed class SongCardDetails : Component
{
    public int songId, stars;
    public string songName = "", songImageURL = "";
    public Label songNameTxt = null!;

    protected override void OnStart() => songNameTxt.Text = songName;
}
