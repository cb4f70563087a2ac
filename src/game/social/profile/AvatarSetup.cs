/*
 * Gives the profile page two buttons, one for the drawn avatars and one for a picture from the
 * player's gallery. OpenAvatars builds the sheet at its first use and acts as the source of its
 * recycled list, whose cells report presses to selectAvatar and missing pictures to Forget. Done
 * then passes the choice to ProfilePicture. A gallery picture goes to CropImage instead, which
 * uploads the framed part itself.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>Lets players give themselves a picture: one of the drawn avatars, or one of their own.</summary>
public sealed class AvatarSetup : Component, IListSource
{
    /// <summary>The kinds of picture that a player can have.</summary>
    public const string Avatar = "avatar", Gallery = "gallery", Social = "socialpic";

    const int Avatars = 69, Columns = 4;
    const float Height = 1290, PreviewSize = 350;
    const string KindKey = "AvType", OpenedKey = "avtrOpened";

    Node screen = null!;
    Button photo = null!;
    Count news = null!;
    SelfClosingDialog? gameDpsPanel;
    RecycledList list = null!;
    RawImage preview = null!;
    Button done = null!;

    /// <summary>Those whose pictures can be had.</summary>
    readonly List<int> avatars = [.. Enumerable.Range(0, Avatars)];

    /// <summary>
    /// The avatar's number, not its position in the list; -1 when none is marked.
    /// </summary>
    int selectedAvIdx = -1;
    Texture? chosenPicture;

    public static string SelectedType { get => Prefs.GetText(KindKey, "none"); set => Prefs.SetText(KindKey, value); }

    /// <param name="head">Takes the two buttons, at its sides.</param>
    /// <param name="screen">What the avatars and the frame lie over.</param>
    public static AvatarSetup AddTo(Node head, Node screen)
    {
        var choose = head.SecondaryButton("ChooseAvatar", "ID_EDITPROFILE_AVATAR", "smiley", 38)
            .Place(Anchor.Left, 0, 8, 330, 116);
        var photo = head.SecondaryButton("ChoosePhoto", "ID_EDITPROFILE_PHOTO", "camera", 38)
            .Place(Anchor.Right, 0, 8, 330, 116);
        var setup = new AvatarSetup { screen = screen, photo = photo, news = choose.Node.Count("New") };
        choose.OnClick.AddFixed(setup.OpenAvatars);
        photo.OnClick.AddFixed(setup.OpenGallery);
        return head.Add(setup);
    }

    public int GetItemCount() => avatars.Count;

    public void SetCell(Node cell, int index)
    {
        // Position and number part ways once an avatar is forgotten: without avatar 3, index 3
        // holds number 4.
        int number = avatars[index];
        cell.Get<AvatarCell>()!.Show(number, number == selectedAvIdx, AddressOf(number), this);
    }

    /// <summary>An avatar that the server does not have leaves no gap.</summary>
    internal void Forget(int number)
    {
        // Remove is false for a number already gone, which spares a needless reload. Nothing puts
        // a number back, so it stays out for as long as this component lives.
        if (avatars.Remove(number)) list.Reload();
    }

    internal void selectAvatar(int number, Texture? picture)
    {
        (selectedAvIdx, chosenPicture) = (number, picture);
        // A cell can be pressed before its picture has come. It is marked then, but the preview
        // stays and Done is disabled until a press brings a picture.
        if (picture != null) preview.Texture = picture;
        done.Interactable = picture != null;
        // Reloading runs SetCell again, which moves the ring and tick to the new choice.
        list.Reload();
    }

    protected override void OnEnabled() => news.ShowDot(Prefs.GetInt(OpenedKey) == 0);

    static string AddressOf(int number) => Constants.GetIconBaseUrl($"{number}");

    void OpenAvatars()
    {
        Prefs.SetInt(OpenedKey, 1);
        news.ShowDot(false);
        gameDpsPanel ??= BuildSheet();
        string? present = UserStates.Read<UserProfileState>().profileUrl;
        // Finds the avatar in use by comparing addresses. A player with a photo, or with an avatar
        // that was forgotten, matches none and gets -1.
        selectedAvIdx = avatars.FindIndex(number => AddressOf(number) == present) is >= 0 and var at ? avatars[at] : -1;
        // The present avatar is marked but needs no saving. This also keeps a chosenPicture left
        // from an earlier opening from being taken.
        done.Interactable = false;
        Lyr.Utils.EventAsync(new AppEvents.GetProfilePicEvent(picture => preview.Texture = picture.OrNull() ?? Portraits.Face));
        gameDpsPanel.Open();
        // Done at every opening, after BuildSheet has set the list and selectedAvIdx is known,
        // since the cells read both the numbers and the mark.
        list.Initialize(this);
    }

    SelfClosingDialog BuildSheet() => Template.Build(() =>
    {
        var sheet = SelfClosingDialog.OnSheet(screen, "Avatars", "ID_EDITPROFILE_AVATAR", Height);
        var portrait = sheet.Node.Portrait("Preview", PreviewSize);
        // Placed inside Arranged because its height over the sheet depends on whether the page is
        // wide.
        portrait.Node.Arranged(() => portrait.Place(Anchor.Top, 0, Page.IsWide ? -80 : -214));
        preview = portrait.Art;
        list = sheet.Card.LongList("List", AvatarCell.AddTo, Columns, 26).Stretch(top: 176, bottom: 230);
        list.Padding = new Insets(Places.Margin, 14, Places.Margin, 30);
        sheet.Card.FootVeil("Veil", 230);
        done = sheet.Card.PrimaryButton("AvatarDone", "ID_DONE").Band(Anchor.Bottom, 40, 160, 200);
        done.OnClick.Add(TakeAvatar);
        return sheet;
    });

    void TakeAvatar()
    {
        gameDpsPanel!.Close();
        // The picture cannot be null here, because selectAvatar enables Done only together with
        // one.
        ProfilePicture.SetProfileIcon(chosenPicture!, AddressOf(selectedAvIdx), Avatar);
    }

    void OpenGallery()
    {
        // Keeps the button waiting until the picker answers. The answer releases it even when no
        // picture was picked.
        photo.Wait();
        UploadPictureGallery.OpenFileExplorer(picture =>
        {
            if (this == null) return;
            photo.Wait(false);
            // The page may have been hidden while the picker was open, and the crop view must not
            // appear over another screen. CropImage owns the picture from here and destroys it
            // when it closes.
            if (picture != null && ActiveAndEnabled) CropImage.Open(screen, picture);
        });
    }
}
