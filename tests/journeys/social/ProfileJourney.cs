/*
 * Tests the player's profile from the edit page to the server: name, place and age, pictures,
 * decorations and linked accounts. The steps go through the interface, and then compare up to
 * three things: what is shown, what the device has stored, read by Stored, and what the server
 * says, asked by AskLive. Trouble on the way is made by holding, losing or editing messages, and
 * some tests open the server's database directly to prepare or check players. The helpers at the
 * end make photos whose pixels or turning mark are known, so that the cut and the turn can be
 * checked.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.UI.Kit;
using SkiaSharp;

namespace Quillon.Journeys;

public class ProfileJourney
{
    static Texture? Shown
    {
        get
        {
            // The event carries a callback, and what it has set when EventAsync returns is the
            // result. It is null as long as no picture is there, which is why tests wait for it
            // with Until.
            Texture? shown = null;
            Utils.EventAsync(new GetProfilePicEvent(picture => shown = picture));
            return shown;
        }
    }

    [Fact]
    public void What_players_tell_of_themselves_is_checked_kept_and_shown() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.Wait(1);
        game.Picture("profile-guest");
        game.Tap("Edit_Button");
        Type("Name/Field", "Mi");
        // Two letters are too few for a name, so saving must be off. The next step adds "ra" to
        // make "Mira".
        Assert.False(game.Find("SaveBtn").Get<Button>()!.Interactable);
        Type("Name/Field", "ra");
        Type("Place/Field", "New Lisbon ");
        Type("Age/Field", "12");
        game.UntilSeen("13 or older");
        // The text is added to what the field holds: 12 is refused as too young, and the 0 turns
        // it into 120, which is accepted.
        Type("Age/Field", "0");
        game.Tap("ID_EDITPROFILE_FEMALE");
        game.Wait(0.5);
        game.Picture("edit-profile");

        // Leaving asks first; who stays and saves is led to the profile after all.
        game.Tap("DecoBtn");
        game.Wait(0.5);
        game.Picture("edit-unsaved");
        game.PressBack();
        game.Wait(0.5);
        game.Tap("SaveBtn");
        game.Until(() => game.Shows("Edit_Button"));
        game.Wait(0.5);
        game.Picture("profile");
        // The place was typed with a blank at its end, but is shown and stored without it.
        Assert.True(game.Sees("Mira") && game.Sees("Female  120 yrs · New Lisbon"));
        var stored = game.AskLive<UserDetails>(new UserProfileRequest());
        Assert.Equal(("Mira", "120", "New Lisbon", "Female"), (stored.userName, stored.age, stored.location, stored.gender));

        // A place that is refused must not hide what else has changed.
        game.Tap("Edit_Button");
        game.Tap("ID_EDITPROFILE_MALE");
        // The sign makes the place one that is refused. Together with the changed gender, the page
        // must still notice that there is something to lose.
        Type("Place/Field", "!");
        game.PressBack();
        game.Find("DiscardBtn");

        // What is typed before the question is not for the field behind it.
        Headless.Type("zz");
        Assert.Equal("New Lisbon!", game.Find("Place/Field").Get<TextInput>()!.Text);
        game.Tap("DiscardBtn");

        // The other ways out ask as well: an account, and the bar, which marks where the player still is.
        game.Tap("Edit_Button");
        Type("Place/Field", " 2");
        game.Tap("GoogleLogin");
        // The question stands in front of the account chooser, which opens once the changes are
        // discarded. The field then has to hold the stored place again.
        game.Tap("DiscardBtn");
        game.Find("AccountChooser");
        game.Wait(0.5);
        game.PressBack();
        Assert.Equal("New Lisbon", game.Find("Place/Field").Get<TextInput>()!.Text);
        Type("Place/Field", " 2");
        game.Tap("SongColl_grp");
        game.Find("DiscardBtn");
        // The strip must still mark the first tab while the question is open, because the player
        // has not left yet.
        Assert.Equal(0, game.Find("Bottom_hud").Get<TabStrip>()!.Current);
        // This answer saves the change and then goes on to the page that was asked for, as the
        // stored place shows.
        game.Tap("KeepBtn");
        game.Find("ProfileBtn");
        game.Wait(0.5);
        Assert.Equal("New Lisbon 2", UserStates.Read<UserProfileState>().location);
        game.PressBack();
        game.Find("SaveBtn");
        game.PressBack();

        game.Tap("Edit_Button");
        // An empty text only puts the focus on the field. Nothing has changed, so the decorations
        // must open without a question.
        Type("Age/Field", "");
        game.Tap("DecoBtn");
        game.Wait(1);
        game.Picture("decorations");
        Assert.Equal(960, game.Find("ChosenBanner").Get<RawImage>()!.Texture!.Width);
        game.Tap("CloseBtn");
        game.Tap("CloseButton");
        game.Until(() => Scenes.Find<MainMenuUIScreen>() is { ActiveAndEnabled: true });

        void Type(string field, string text)
        {
            game.Wait(0.3);
            var input = game.Find(field).Get<TextInput>()!;
            // Only the first typing clears the field, to get rid of the name that the guest came
            // with. Later texts are added to what is there.
            if (field == "Name/Field" && text == "Mi") input.Text = "";
            input.Focus();
            Headless.Type(text);
            game.Wait(0.1);
        }
    }));

    [Fact]
    public void Picture_and_decorations_outlast_a_run() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Loading may take a while, so the test waits here until the picture and the decorations
        // have all come.
        game.Until(() => Shown != null && Decorations().All(picture => picture != null));
        game.LeaveBy("Play");
        game.ReachStartTiles();
        // There is no waiting this time: the textures must still be there when the run begins, not
        // be fetched again.
        Assert.True(Shown != null && Decorations().All(picture => picture != null));

        static List<Texture?> Decorations()
        {
            List<Texture?> shown = [];
            // Asks for each kind of decoration in turn and collects the answers. A texture that is
            // not there is kept as null, so that the checks on the list fail.
            foreach (var type in Enum.GetValues<DecoImagesType>()) Utils.EventAsync(new GetDecoData(type, shown.Add));
            return shown;
        }
    }));

    [Fact]
    public void A_picture_shows_everywhere_or_the_old_one_comes_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => Shown != null);
        game.Tap("ProfileButton");
        game.Tap("Edit_Button");
        game.Tap("ChooseAvatar");
        game.Wait(1.5);
        game.Tap("Avatar2");
        game.Wait(0.3);
        game.Picture("avatars");
        game.Tap("AvatarDone");
        game.Until(() => Stored.profileUrl!.EndsWith("profilePic/2.png"));
        // Kept as the very object, so that a failed upload can be told from one that loads the
        // same picture again.
        var avatar = Shown;

        // Puts a file into the folder of this game's device and returns its path, for the picker
        // to choose.
        string Make(string name, byte[] bytes)
        {
            string path = Path.Combine(Device.DataFolder, name);
            File.WriteAllBytes(path, bytes);
            return path;
        }

        byte[] photo = Drawn();
        // Each file fails for one reason: a good picture with the wrong ending, one byte more than
        // 10 MB (10 << 20 is 10,485,760), a picture cut in half, and text that is named as a
        // picture.
        foreach (var (name, bytes, text) in ((string, byte[], string)[])
        [
            ("notes.txt", photo, "JPG or PNG"), ("large.png", new byte[(10 << 20) + 1], "10 MB"),
            ("cut.png", photo[..(photo.Length / 2)], "can’t be opened"), ("text.jpg", "Hello"u8.ToArray(), "can’t be opened"),
        ])
        {
            string path = Make(name, bytes);
            // The picker answers at once with the path of this round, in place of a dialog in
            // which somebody chooses a file.
            UploadPictureGallery.Picker = answer => answer(path);
            game.Tap("ChoosePhoto");
            game.UntilSeen(text, 10);
            game.Wait(0.5);
            game.PressBack();
            game.Until(() => !game.Sees(text));
        }

        // The ending in capitals must be accepted like the small one.
        string good = Make("photo.PNG", photo);
        UploadPictureGallery.Picker = answer => answer(good);
        // Only the upload is lost, while other requests get through. The picture has been read and
        // cut by then, so the failure comes at the last step.
        game.OnTheLine = (request, send) =>
            request.Url.Contains("uploadimage") ? throw new HttpRequestException("Lost.") : send();
        game.Tap("ChoosePhoto");
        game.Wait(0.5);
        game.Drag("Crop/Window", new(200, 0));
        game.Picture("crop");
        game.Tap("CropDone");
        game.UntilSeen("old picture");
        // Both the texture shown and the stored address must be those from before the try.
        Assert.Same(avatar, Shown);
        Assert.EndsWith("profilePic/2.png", Stored.profileUrl);
        game.Wait(0.5);
        game.PressBack();

        game.OnTheLine = null;
        game.Tap("ChoosePhoto");
        game.Wait(0.5);
        game.Tap("CropDone");
        // A picture of one's own gets an address under uploads, which tells it from the avatars
        // under profilePic.
        game.Until(() => Stored.profileUrl!.Contains("/uploads/"));
        Assert.NotSame(avatar, Shown);
        Assert.Equal(Stored.profileUrl, game.AskLive<UserDetails>(new UserProfileRequest()).profileUrl);
        game.Until(() => !game.Shows("Crop"));
        game.PressBack();
        game.Wait(0.5);
        game.Picture("profile-photo");
    }));

    [Fact]
    public void A_name_and_a_picture_that_travel_together_both_arrive() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.Tap("Edit_Button");
        game.Tap("ChooseAvatar");
        game.Wait(1.5);
        // Keeps the request with the avatar waiting until the name is saved, so that the later
        // change overtakes the earlier one.
        var isSaved = new TaskCompletionSource();
        game.OnTheLine = async (request, send) =>
        {
            if (request.Is(GamePacketType.UpdateUserDetails))
            {
                // The hook removes itself before it waits. The next update, the one with the name,
                // therefore goes straight to the server.
                game.OnTheLine = null;
                await isSaved.Task;
            }
            await send();
        };
        game.Tap("Avatar2");
        game.Wait(0.3);
        game.Tap("AvatarDone");
        game.Wait(0.5);
        game.Find("Name/Field").Get<TextInput>()!.Text = "Mira";
        game.Tap("SaveBtn");
        game.Until(() => game.Shows("Edit_Button"));
        // The name is on the server by now, and only then does the older request with the picture
        // follow.
        isSaved.SetResult();
        game.Until(() => Stored.profileUrl!.EndsWith("profilePic/2.png"));
        var stored = game.AskLive<UserDetails>(new UserProfileRequest());
        // The late request must bring the picture without putting back the old name, on the device
        // and on the server alike.
        Assert.Equal(("Mira", "Mira", Stored.profileUrl), (Stored.userName, stored.userName, stored.profileUrl));
    }));

    /// <summary>On which sides cameras put the first row and the first column of a picture, by the mark that they add.</summary>
    static readonly (string Row, string Column)[] CameraMarks =
    [
        ("top", "left"), ("top", "right"), ("bottom", "right"), ("bottom", "left"),
        ("left", "top"), ("right", "top"), ("right", "bottom"), ("left", "bottom"),
    ];

    [Fact]
    public void A_photo_stands_upright_and_is_cut_as_it_was_framed() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.Tap("Edit_Button");
        string path = Path.Combine(Device.DataFolder, "photo.jpg");
        UploadPictureGallery.Picker = answer => answer(path);
        // The place in CameraMarks counts: entry 0 belongs to mark 1 and entry 7 to mark 8, hence
        // index + 1 below.
        foreach (var (index, (row, column)) in CameraMarks.Index())
        {
            File.WriteAllBytes(path, Marked(index + 1, Texture.Paint(120, 80, canvas =>
            {
                foreach (var (x, y) in ((int, int)[])[(0, 0), (1, 0), (0, 1), (1, 1)])
                {
                    // Each quarter is coloured by where it belongs in the upright picture: red
                    // stands for the top and green for the left. With mark 6 the first row belongs
                    // on the right and the first column at the top, so the stored upper left
                    // quarter is red without green.
                    string[] sides = [y == 0 ? row : Opposite(row), x == 0 ? column : Opposite(column)];
                    canvas.DrawRect(60 * x, 40 * y, 60, 40, new SKPaint
                    {
                        Color = new SKColor((byte)(sides.Contains("top") ? 255 : 0), (byte)(sides.Contains("left") ? 255 : 0), 0),
                    });
                }
            })));
            Texture? photo = null;
            UploadPictureGallery.OpenFileExplorer(read => photo = read);
            game.Until(() => photo != null);
            // Marks 1 to 4 only mirror the picture or turn it by half, so it stays 120 by 80.
            // Marks 5 to 8 swap width and height.
            Assert.Equal(index < 4 ? (120, 80) : (80, 120), (photo!.Width, photo.Height));
            // Samples the middle of each quarter, at 0.25 and 0.75. Here y counts from the bottom,
            // so y = 1 is the top and must be red, while x = 0 is the left and must be green.
            foreach (var (x, y) in ((int, int)[])[(0, 0), (1, 0), (0, 1), (1, 1)])
                AssertClose(new Color(y, 1 - x, 0), At(photo, new(0.25f + x * 0.5f, 0.25f + y * 0.5f)), $"mark {index + 1}");
        }

        // Two fingers move apart by a third of the window and one of them goes on alone.
        File.WriteAllBytes(path, Marked(6, Texture.FromPixels(600, 400, [.. Enumerable.Range(0, 600 * 400)
            .Select(i => new Color(i % 600 / 600f, i / 600 / 400f, 0.5f))])));
        // The photo is a gradient in red and green, so that each place has a colour of its own and
        // a cut that is moved or scaled wrongly shows in the samples. Its mark 6 means that the
        // turn has to be right too.
        game.Tap("ChoosePhoto");
        var window = game.Find("Crop/Window").ScreenBox();
        float third = window.Width / 3;
        var zoom = game.Find("Crop/Zoom").Get<Slider>()!;
        // The first finger has no number given and stays in the centre during the pinch. The steps
        // between the touches give the game frames in which to notice each of them.
        Headless.Press(window.Center);
        Headless.Press(window.Center + new Vector2(third, 0), finger: 1);
        game.Step(2);
        Headless.Move(window.Center + new Vector2(2 * third, 0), finger: 1);
        game.Step(2);
        // The slider has to follow the pinch, so it is read while both fingers are still down.
        Assert.Equal(1 + 1 / 6f, zoom.Value, 0.01);
        Headless.Release(window.Center + new Vector2(2 * third, 0), finger: 1);
        game.Step(2);
        // With the second finger gone, the first one moves the picture. Going from two fingers to
        // one must not upset the cut, which the samples below would show.
        Headless.Move(window.Center + new Vector2(60, 100));
        game.Step(2);
        Headless.Release(window.Center + new Vector2(60, 100));
        game.Step(2);
        game.Picture("crop-pinched");

        // The screen is captured before CropDone is tapped, as the window is gone afterwards.
        var framed = Headless.Capture();
        // The places are shares of the crop window and lie off its edges. They are not
        // symmetrical, so a mirrored or turned result would not match.
        Vector2[] places = [new(0.5f, 0.5f), new(0.2f, 0.3f), new(0.8f, 0.3f), new(0.3f, 0.8f), new(0.75f, 0.75f)];
        var whole = Rect.Between(new(Renderer.Left, 0), new(Renderer.Right, Screen.Height));
        // Turns a place in the window into a share of the whole captured screen. The query runs
        // only when it is zipped below, but it reads the capture already taken, so it still yields
        // what was framed.
        var seen = places.Select(place => At(framed, (window.Min + place * window.Size - whole.Min) / whole.Size));
        game.Tap("CropDone");
        game.Until(() => Stored.profileUrl!.Contains("/uploads/"));
        // The uploaded picture must show at each place the colour that was seen there in the
        // window.
        foreach (var (place, color) in places.Zip(seen)) AssertClose(color, At(Shown!, place), $"{place}");

        static string Opposite(string side) =>
            side switch { "top" => "bottom", "bottom" => "top", "left" => "right", _ => "left" };

        // Both from the bottom left, as a share of the whole.
        static Color At(Texture picture, Vector2 place) =>
            picture.GetPixels()[(int)(place.Y * picture.Height) * picture.Width + (int)(place.X * picture.Width)];

        // JPEG and scaling change colours a little, so the three differences together may come to
        // just under 0.08, about 20 steps of 255. Alpha is not compared.
        static void AssertClose(Color expected, Color color, string where) => Assert.True(
            Math.Abs(expected.R - color.R) + Math.Abs(expected.G - color.G) + Math.Abs(expected.B - color.B) < 0.08f,
            $"{color} in place of {expected} at {where}");
    }));

    [Fact]
    public void A_decoration_counts_once_the_server_has_taken_it() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        relay.Edit = (type, answer) =>
        {
            // Only the answer on its way to the game is changed. The game thus offers borders that
            // the server still holds to be locked, and so will refuse.
            if (type == GamePacketType.DecoImages)
                foreach (var border in answer["allProfileBorders"]!) border["isLocked"] = false;
        };
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.Tap("Edit_Button");
        game.Tap("DecoBtn");
        game.Wait(1);
        game.Tap("PROFILEBORDER1");
        game.Tap("SaveBtn");
        game.UntilSeen("Please try again");
        game.Wait(0.5);
        game.PressBack();
        game.Wait(0.5);
        // After the refusal the choice must be back at what was stored, which leaves nothing to
        // save.
        Assert.False(game.Find("SaveBtn").Get<Button>()!.Interactable);

        // Raises the level in the server's own database, so that the same border is now allowed
        // there as well. The block closes the database before the game asks again.
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            player.Level = 1;
            database.Save(player);
        }
        game.Tap("PROFILEBORDER1");
        game.Tap("SaveBtn");
        game.Until(() => game.Shows("Edit_Button"));
        game.Wait(0.5);
        game.Picture("profile-decorated");
        // This is the answer that the game keeps on the device. It must have taken over the new
        // border too, or an old one would come back from it.
        var kept = ResponseInterceptor.instance!.Stored<DecoResponse>(new DecoImagesRequest())!;
        var stored = game.AskLive<DecoResponse>(new DecoImagesRequest());
        // Entry 1 of the borders is the one that was tapped, and the server must now give its
        // address as the border worn.
        Assert.Equal(stored.allProfileBorders![1].imageUrl, stored.profileBorder);
        Assert.Equal(stored.profileBorder, kept.profileBorder);
    }));

    [Fact]
    public void What_a_new_level_unlocks_can_be_worn_at_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Assert.False(Open());
        game.Picture("profile-deco-locked");
        // Open leaves the page of decorations standing, so two steps back are needed before the
        // menu can be reached.
        game.PressBack();
        game.PressBack();
        game.ReachMenu();
        // Nine stars are enough for the level that unlocks the border. The page must know of it
        // without the game being started again.
        game.WinStars(9);
        Assert.True(Open());
        game.Tap("PROFILEBORDER1");
        game.Wait(0.5);
        game.Picture("profile-deco-unlocked");
        game.Tap("SaveBtn");
        game.Until(() => game.Shows("Edit_Button"));

        // Walks from the menu to the decorations and tells whether the first border can be chosen.
        // It stays on that page, so the border can be tapped right after the second call.
        bool Open()
        {
            game.Tap("ProfileButton");
            game.Tap("Edit_Button");
            game.Tap("DecoBtn");
            game.Wait(1);
            return game.Find("PROFILEBORDER1").Get<Button>()!.Interactable;
        }
    }));

    [Fact]
    public void A_guest_who_links_an_account_keeps_everything() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string player = AppNetController.Getuserid;
        game.Tap("ProfileButton");
        game.Tap("GoogleLogin");
        game.Wait(1);
        game.PressBack();
        game.Wait(1);
        // Going back from the account chooser must change neither the kind of login nor the
        // player.
        Assert.Equal((LoginType.Guest, player), (NameEntryUI.SavedLogin, AppNetController.Getuserid));

        // The answer loads the menu anew, so until it comes nobody may get away to a run.
        var late = game.HoldAnswers(request => request.Is(GamePacketType.Login));
        int patience = Headless.Patience;
        // With no patience the frames go on although an answer is being held, so the test can act
        // in the meantime. The old value is put back before the answer is let go.
        Headless.Patience = 0;
        game.Tap("GoogleLogin");
        game.OpenAccount("Asha");
        game.Wait(1);
        game.PressBack();
        game.Wait(1);
        game.Picture("profile-linking");
        // The step back was tried while the login was under way, and the player must still be on
        // the profile.
        Assert.True(game.Shows("GoogleLogin"));
        Headless.Patience = patience;
        late.SetResult();
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        game.Find("OkBtn");
        game.Tap("OkBtn");
        game.Claim();
        // Linking adds an account to the guest, so the id stays the same and everything tied to it
        // is kept.
        Assert.Equal(player, AppNetController.Getuserid);
        game.Tap("ProfileButton");
        game.Find("Edit_Button");
        game.Wait(1);
        game.Picture("profile-linked");
        Assert.False(game.Shows("GoogleLogin"));

        // The account's picture can be had back after another was chosen.
        var ofAccount = Shown;
        string address = Stored.profileUrl!;
        // The account's own picture is worn now, so there is nothing to swap back to. The button
        // must appear only after an avatar was chosen.
        Assert.False(game.Shows("SwapPicture"));
        game.Tap("Edit_Button");
        game.Tap("ChooseAvatar");
        game.Wait(1.5);
        game.Tap("Avatar2");
        game.Tap("AvatarDone");
        game.Until(() => Stored.profileUrl!.EndsWith("profilePic/2.png"));
        game.Wait(0.3);
        game.PressBack();
        game.Find("SwapPicture");
        game.Wait(0.5);
        game.Picture("profile-swap");
        game.Tap("SwapPicture");
        game.Until(() => Stored.profileUrl == address);
        game.Until(() => !game.Shows("SwapPicture"));
        game.Wait(0.5);
        game.Picture("profile-swapped");
        // The picture may have been loaded anew after the swap, so its pixels are compared and not
        // the object. The object now shown is then kept for the comparison by reference further
        // down.
        Assert.Equal(ofAccount!.GetPixels(), Shown!.GetPixels());
        ofAccount = Shown;

        // What is chosen on another device stays when this one signs in again.
        game.AskLive<EmptyResponse>(new UpdateUserDetailsRequest { imageUrl = Constants.GetIconBaseUrl("3") });
        var details = game.AskLive<UserDetails>(new UserProfileRequest());
        // The game's own state learns of the change only here, when it is handed the server's
        // answer, as if it had been made elsewhere.
        UserStates.Change<UserProfileState>(profile => profile.OnUserProfileResponse(details));
        game.PressBack();
        game.Until(() => Shown != ofAccount);
        game.Wait(1);
        var chosen = Shown;
        bool isIn = false;
        // Signing in again with the account brings its picture along, which must not replace the
        // one chosen since. The flag is set only for an answer that is not null.
        APIManager.instance.loginHandler.Login(LoginType.Google, answer => isIn = answer is not null, "");
        game.Until(() => isIn);
        game.Wait(1);
        // The same object must still be shown a second after the login, so the picture was neither
        // replaced nor loaded again.
        Assert.Same(chosen, Shown);
    }));

    [Fact]
    public void After_a_refusal_the_guest_may_choose_another_account() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        game.Tap("ProfileButton");
        relay.Edit = (type, answer) =>
        {
            // The answer is turned into a refusal on its way to the game. The hook is taken off
            // again before the second account is tried.
            if (type == GamePacketType.Login) answer["status"] = (int)ResponseStatus.Failed;
        };
        game.Tap("GoogleLogin");
        game.OpenAccount("Asha");
        game.Tap("CloseBtn");
        relay.Edit = null;
        game.Tap("GoogleLogin");
        game.OpenAccount("Ben");
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
    }));

    /// <summary>A player who has an account, which is known on this device.</summary>
    static string AddAsha()
    {
        using var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        // Three things have to fit together: the account in the chooser, the saved player, and the
        // row in links that joins a hash of the account's id to the player's id. Logging in with
        // this account then finds Asha instead of linking the guest.
        string account = new AccountServices(database).Open("google", "Asha")!.id;
        var player = new Player { Id = Accounts.NewId() };
        player.Profile.Name = "Asha";
        database.Save(player);
        database.Run($"INSERT INTO links VALUES ({"google/" + TokenGenerator.ConvertStringTOHash(account)}, {player.Id})");
        return player.Id;
    }

    static void ChooseAsha(Journey game)
    {
        // AddAsha must have run before, or the name is not in the chooser. It ends with the
        // question open, and the caller answers it with YESButton or NOButton.
        game.Tap("GoogleLogin");
        game.UntilSeen("Asha");
        game.Wait(0.5);
        // The label only shows the name, so the node above it, which is the entry itself, is
        // tapped by its own name.
        game.Tap(Scenes.FindAll<Label>().First(label => label.Text == "Asha").Node.Parent!.Name);
        game.UntilSeen("Switch account?");
        game.Wait(0.5);
    }

    [Fact]
    public void A_guest_is_asked_before_another_player_takes_over() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string guest = AppNetController.Getuserid, other = AddAsha();
        game.Tap("ProfileButton");
        ChooseAsha(game);
        game.Picture("profile-switch");
        game.Tap("NOButton");
        game.Wait(1);
        // Saying no must leave both the player and the kind of login as they were, and the
        // question can be asked again.
        Assert.Equal((guest, LoginType.Guest), (AppNetController.Getuserid, NameEntryUI.SavedLogin));

        ChooseAsha(game);
        game.Tap("YESButton");
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        // This account already has a player, so the id changes to Asha's, unlike when a new
        // account is linked.
        Assert.Equal(other, AppNetController.Getuserid);
        game.SettleInMenu();
    }));

    [Fact]
    public void Another_player_takes_over_when_a_run_and_its_results_are_left() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string guest = AppNetController.Getuserid, other = AddAsha();
        game.Tap("ProfileButton");
        ChooseAsha(game);
        // Set before the yes, so that the answer to this login is held and can be let go in the
        // middle of a run.
        var gate = game.HoldAnswers(request => request.Is(GamePacketType.Login));
        game.Tap("YESButton");

        // The answer is so late that the guest plays on. Nor do the frames wait for it.
        int patience = Headless.Patience;
        Headless.Patience = 5;
        var player = game.PlayUntilGems(game.StartSong("101"), 1);
        gate.SetResult();
        Headless.Patience = patience;
        // Notes the song's time when the answer is let go and plays one second beyond it, so that
        // the answer comes in while the run is still going.
        double come = Playing.Clock.timer;
        game.PlayUntil(player, () => Playing.Clock.timer > come + 1);
        game.Quit(player);
        Assert.Equal(Playing.Run.gemsCollectedCurrentTrack, game.ReadResults().Gems);
        // The results must belong to the run that was just played and to the guest who played it,
        // although the answer has long arrived.
        Assert.Equal(("Ode to Joy", guest), (game.TextOf("Results/Title"), AppNetController.Getuserid));
        game.LeaveBy("Retrybutton");
        game.Quit(game.StartRun());
        game.ReadResults();
        // Playing again from the results does not go through the menu, so the change of player has
        // to wait for the second run as well.
        Assert.Equal(guest, AppNetController.Getuserid);

        game.LeaveBy("nextBtn");
        game.SettleInMenu();
        // Leaving the results for the menu is the point at which the other player takes over.
        Assert.Equal((other, "Asha"), (AppNetController.Getuserid, UserStates.Read<UserProfileState>().userName));
        using var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        // Both runs must be counted for the guest who played them, and none for Asha.
        Assert.Equal((2, 0), (database.LoadPlayer(guest)!.Song("101").Plays, database.LoadPlayer(other)!.Song("101").Plays));
    }));

    [Fact]
    public void Every_page_fits_in_every_language() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Check("Medal", "mastery");
        game.Tap("Info");
        Check("", "mastery-help");
        game.PressBack();
        game.Wait(0.5);
        game.PressBack();
        Check("ProfileButton", "profile");
        Check("Edit_Button", "edit");
        Check("ProfilePrivacyBtn", "privacy");
        game.PressBack();
        Check("ChooseAvatar", "avatars");
        game.PressBack();
        Check("DecoBtn", "decorations");
        game.PressBack();
        game.Tap("CloseButton");
        Check("LeaderBoard_grp", "board");

        void Check(string button, string name)
        {
            // An empty button means that the page is already open, as with the help that the Info
            // button has opened just before.
            if (button != "") game.Tap(button);
            game.Wait(0.8);
            foreach (string language in Enum.GetNames<Languages>())
            {
                LocalizationManager.Instance.SelectLanguage(language, true);
                game.Wait(0.1);
                if (language is "Tamil" or "Malayalam") game.Picture($"words-{name}-{language}".ToLowerInvariant());
                // The message names the page, the language and the text, so a failure shows which
                // translation is too long or missing.
                Assert.All(Scenes.FindAll<Label>().Where(label => label.Enabled && label.Text != ""), label =>
                    Assert.True(label.Fits && !label.Text.StartsWith("ID_"), $"{name}, {language}: {label.Text}"));
            }
            // Set back after each page, so that the walk to the next one and its first picture
            // start from English.
            LocalizationManager.Instance.SelectLanguage("English", true);
            game.Wait(0.1);
        }
    }));

    /// <summary>
    /// What the device holds, read anew at each use. It can differ from the server while a change
    /// is still on its way, so tests ask AskLive for the other side.
    /// </summary>
    static UserProfileState Stored => UserStates.Read<UserProfileState>();

    /// <summary>The picture as a camera stores it, with the mark that tells how to turn it.</summary>
    static byte[] Marked(int mark, Texture picture)
    {
        byte[] jpeg = picture.Image.Encode(SKEncodedImageFormat.Jpeg, 95).ToArray();
        // The 34 is the length of the segment: the two bytes of the length itself and the 32 that
        // follow it. Whoever adds or removes a byte has to change it as well. The mark, from 1 to
        // 8, takes a single byte.
        byte[] head =
            [0xFF, 0xE1, 0, 34, .. "Exif\0\0II*\0"u8, 8, 0, 0, 0, 1, 0, 0x12, 1, 3, 0, 1, 0, 0, 0, (byte)mark, 0, 0, 0, 0, 0, 0, 0];
        // A JPEG has to begin with its two-byte start marker, so the segment goes right behind it
        // and the rest of the picture follows unchanged.
        return [.. jpeg[..2], .. head, .. jpeg[2..]];
    }

    static byte[] Drawn() => Texture.Paint(1200, 800, canvas =>
    {
        canvas.Clear(SKColors.SkyBlue);
        canvas.DrawCircle(400, 400, 300, new SKPaint { Color = SKColors.Orange });
        // The points are spread by the remainders: point 200 lands at 1400 % 1200 = 200 and 6200 %
        // 800 = 600. The largest colour added, 499 * 7919, stays below 0x1000000, so all points
        // remain opaque.
        for (int i = 0; i < 500; i++) canvas.DrawPoint(i * 7 % 1200, i * 31 % 800, new SKColor((uint)(0xFF000000 + i * 7919)));
    }).ToPng();
}
