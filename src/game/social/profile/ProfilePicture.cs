using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The player's own picture. A new one shows everywhere at once; if the server does not get it, the old one comes back
/// everywhere, and the profile has never named another.
/// </summary>
static class ProfilePicture
{
    const string Folder = "/ProfilePictures/";
    const float UploadPatience = 60;

    /// <summary>The address of the picture on show.</summary>
    static string? shown;

    static Texture? Present
    {
        get
        {
            Texture? present = null;
            Utils.EventAsync(new GetProfilePicEvent(picture => present = picture));
            return present.OrNull();
        }
    }

    /// <summary>Fetches the picture that the profile names, unless it shows already.</summary>
    public static void SetProfileUsingUrl()
    {
        string? address = UserStates.Read<UserProfileState>().profileUrl;
        if (string.IsNullOrEmpty(address) || (address == shown && Present != null)) return;
        APIManager.instance.DownloadAndSaveInLocalImage(address, Folder, picture =>
        {
            if (address != UserStates.Read<UserProfileState>().profileUrl) return;
            if (picture != null) Show(picture, address);
            else if (Present == null && address == Constants.ProfilePic) UpdatePic();
        });
    }

    /// <summary>Shows the picture that was kept for the time without a connection.</summary>
    static void UpdatePic()
    {
        if (File.Exists(MainMenuUIScreen.PictureFile)) Show(Texture.FromFile(MainMenuUIScreen.PictureFile), address: null);
    }

    /// <summary>Takes a picture that has an address already.</summary>
    /// <param name="picture">What it looks like.</param>
    /// <param name="address">Where others find it.</param>
    /// <param name="kind">One of the kinds in <see cref="AvatarSetup"/>.</param>
    /// <param name="done">Told whether it is the player's picture now.</param>
    public static void SetProfileIcon(Texture picture, string address, string kind, Action<bool>? done = null)
    {
        var (former, formerAddress) = (Present, shown);
        Show(picture, address);
        SaveImageUrl(address, kind, succeeded => End(succeeded, former, formerAddress, done));
    }

    /// <summary>Gives the server a picture of the player's own.</summary>
    public static void UploadImageToServer(Texture picture, Action<bool> done)
    {
        var (former, formerAddress) = (Present, shown);
        Show(picture, formerAddress);
        var body = WebRequest.FileBody("file", "profileimg.png", picture.ToPng(), "image/png");
        var upload = WebRequest.Post(Constants.UploadPicUrl + AppNetController.Getuserid, body, UploadPatience);
        upload.Finished += answer =>
        {
            if (!answer.Succeeded || !Json.TryRead(answer.Text, out GetDpResponse? stored) || string.IsNullOrEmpty(stored.URl))
            {
                End(false, former, formerAddress, done);
                return;
            }
            SaveImageUrl(stored.URl, AvatarSetup.Gallery, succeeded =>
            {
                if (succeeded) shown = stored.URl;
                End(succeeded, former, formerAddress, done);
            });
        };
        upload.Send();
    }

    static void Show(Texture? picture, string? address)
    {
        shown = address;
        Utils.EventAsync(new SetProfilePicEvent(picture));
    }

    static void SaveImageUrl(string address, string kind, Action<bool> done)
    {
        // Nothing else: a new name may be on its way too, and the later request would bring back the old one.
        var request = new UpdateUserDetailsRequest { imageUrl = address, isSocialLoginImage = kind == AvatarSetup.Social };
        Constants.CallApi<EmptyResponse>(request, answer =>
        {
            if (answer.Succeeded)
            {
                UserStates.Change<UserProfileState>(profile =>
                    (profile.profileUrl, profile.hasSocialImage) = (address, request.isSocialLoginImage));
                (Constants.ProfilePic, AvatarSetup.SelectedType) = (address, kind);
            }
            done(answer.Succeeded);
        });
    }

    static void End(bool succeeded, Texture? former, string? formerAddress, Action<bool>? done)
    {
        if (!succeeded)
        {
            Show(former, formerAddress);
            Constants.ShowError(
                new Lyr.Events.UIPopUPEvent("Id_Pop_uploadfail", "ID_EDITPROFILE_OLDPICTURE", null), InfoIconType.ConnectionError);
        }
        else if (Present is { } picture) MainMenuUIScreen.instance.OrNull()?.SaveUpdatedProfilePicInLocalFile(picture);
        done?.Invoke(succeeded);
    }
}
