using Lyr;

namespace Quillon.Journeys;

public class ProfileJourney
{
    [Fact]
    public void Players_change_their_name_picture_and_decorations() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Tap("ProfileButton");
        game.Tap("Edit_Button");
        game.Wait(1);
        game.Picture("edit-profile");
        game.Tap("ChooseAvatar");
        game.Wait(2);
        game.Picture("avatars");
        game.Tap("Avatar2");
        game.Wait(0.3);
        game.Tap("AvatarDone");
        game.Wait(1);
        game.Picture("avatar-chosen");
        string photo = Path.Combine(Device.DataFolder, "photo.PNG");
        var texture = Texture.Paint(1200, 800, canvas =>
        {
            canvas.Clear(SkiaSharp.SKColors.SkyBlue);
            canvas.DrawCircle(400, 400, 300, new SkiaSharp.SKPaint { Color = SkiaSharp.SKColors.Orange });
        });
        File.WriteAllBytes(photo, texture.ToPng());
        UploadPictureGallery.Picker = answer => answer(photo);
        game.Tap("ChoosePhoto");
        game.Wait(1);
        game.Picture("crop");
        game.Tap("CropDone");
        game.Until(() => !game.Shows("Crop"));
        game.Wait(0.5);
        game.Tap("DecoBtn");
        game.Wait(1.5);
        game.Picture("decorations");
    }));
}
