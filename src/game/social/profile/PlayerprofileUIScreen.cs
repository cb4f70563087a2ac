/*
 * Shows the player's own profile with the board of best players beneath it, and carries out the
 * screen's buttons. Enabling the screen starts listening for changed data, fills the texts from
 * stored states, then draws the board already known and asks for a newer one. Answers come later
 * through callbacks and events, when the screen may have changed or closed. The player's row is
 * remembered between boards, so a changed profile can redraw the place without fetching again.
 */
using Lyr;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The player's own profile, with the best of all players below it.</summary>
[Screen(MainMenuScreenType.ProfileUI)]
public sealed partial class PlayerprofileUIScreen : BaseScreenUI<MainMenuScreenType>
{
    const int PicturesAhead = 50;
    const string UseAccountPicture = "ID_PROFILESCREEN_USESOCIALIMAGE";

    UserLeaderboard? userLBData;
    /// <summary>
    /// Even an empty board sets it: it says that a board has been shown, not that the list has
    /// rows.
    /// </summary>
    bool hasRows;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "CloseButton": OnBackKeyPressed(); break;
            // This guarded case must stand before the plain one: offline it shows a notice, online
            // the guard fails and the next case opens the editor.
            case "Edit_Button" when !NetworkUtils.IsConnected: Constants.ShowNotAvailable(null); break;
            case "Edit_Button": SwitchScreen((int)MainMenuScreenType.EditProfilePanel); break;
            case "Songs": SwitchScreen((int)MainMenuScreenType.SongCollectionPanel); break;
            case "SwapPicture": SwapPicture(); break;
            case "SongLanguages": RequestLanguages(); break;
            case "ShareBtn": SharePlayerTagToSocial(); break;
        }
    }

    /// <summary>Closes the languages; else goes back to the screen over which the profile was opened.</summary>
    public override void OnBackKeyPressed()
    {
        if (languageEditor.ActiveAndEnabled) languageEditor.Closepopup();
        else base.OnBackKeyPressed();
    }

    /// <summary>Shows the stored profile anew, after something has changed it.</summary>
    public void GetUserDetails()
    {
        var profile = UserStates.Read<UserProfileState>();
        playerNameTxt.Text = profile.userName;
        playerLevelTxt.Text = $"{profile.userVenue}";
        totalStars.Text = $"{profile.Stars}";
        playerDetailTxt.Text = Describe(profile);
        profileTag.Place(Anchor.Top, 0, playerDetailTxt.Text == "" ? -618 : -656);
        swapPicButton.Node.Active = !AccountLink.IsOpen && !profile.hasSocialImage && SocialPictureUrl is not null;
        ShowOwnPlace();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(on: true);
        shareBtn.Node.Active = Constants.EnableFriendsActivity;
        GetUserDetails();
        var songs = SongSelectionUIScreen.Getavailablesongs(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        totalSongs.Text = $"{songs?.Count(song => song.owned) ?? 0}";
        var used = UserStates.Read<SelectedBallState>().selectedProduct ?? BallController.SelectDefault();
        ball.Show(used?.assetPath);
        ballName.Show(used?.TitleId() ?? "");
        Utils.EventAsync(new GetDecoData(DecoImagesType.PROFILEBANNER, ShowBanner));
        Constants.CallUserSession(nameof(EventScreen.GlobalLeaderboard), canCallFireBaseEvent: true);
        ShowBoard();
    }

    protected override void OnDisabled()
    {
        languageEditor.Closepopup();
        Listen(on: false);
        Constants.RemoveProgressingTutorial(nameof(EventScreen.UserProfile), endTutorial: false);
    }

    static string? SocialPictureUrl => Prefs.GetText(Constants.socialLoginPicKey) is { Length: > 0 } address ? address : null;

    /// <summary>"Female  25 yrs · Lisbon", as far as the player has told.</summary>
    static string Describe(UserProfileState profile)
    {
        string gender = profile.gender switch
        {
            "Male" => Text("ID_EDITPROFILE_MALE"),
            "Female" => Text("ID_EDITPROFILE_FEMALE"),
            _ => "",
        };
        // The age is stored as text: "25" gives the years, while null, "", "abc" and "0" give an
        // empty part, which the join below drops.
        string age = int.TryParse(profile.age, out int years) && years > 0
            ? LocalizationManager.Instance.Format(Text("ID_PROFILE_YEARS"), [years])
            : "";
        string person = string.Join("  ", new[] { gender, age }.Where(part => part != ""));
        return string.Join(" · ", new[] { person, profile.location }.Where(part => !string.IsNullOrEmpty(part)));

        static string Text(string id) => LocalizationManager.Instance.GetMultiLangText(id) ?? "";
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<SetUserDetailsEvent>(ReloadUserData, on);
        Utils.EM.Listen<SetDecoData>(OnDecoration, on);
    }

    void ReloadUserData(SetUserDetailsEvent message) => GetUserDetails();

    /// <summary>A link can open the profile before its banner has come.</summary>
    void OnDecoration(SetDecoData message)
    {
        if (message.decoType == DecoImagesType.PROFILEBANNER) ShowBanner(message.Image);
    }

    void ShowBanner(Texture? banner)
    {
        if (banner != null) profileBanner.Texture = banner;
    }

    void ShowBoard()
    {
        // The known board goes up first, so the list need not stay blank while the request runs.
        // It also sets hasRows, so offline the notice comes only if no board was ever shown. A
        // failed fetch leaves the rows as they are.
        if (GlobalBoard.Known is { } known) InitalizeList(known);
        if (!NetworkUtils.IsConnected)
        {
            if (!hasRows) Constants.ShowNotAvailable(null, "Id_Pop_LeaderboardNotAvailable");
            return;
        }
        GlobalBoard.Fetch(this, answer =>
        {
            if (answer.Succeeded) InitalizeList(answer);
        });
    }

    void InitalizeList(GlobalLeadboardResponse board)
    {
        var rows = board.global ?? [];
        // A board without the player's row keeps the earlier one, so the player's place stays on
        // show.
        userLBData = rows.Find(LeaderBoardItem.IsOwn) ?? userLBData;
        // The player's row is left out of the list when its rank is negative; ShowOwnPlace still
        // shows it, with a percentage. Other rows stay whatever their rank.
        var shown = rows.FindAll(row => row != userLBData || row.rank >= 0);
        if (hasRows) globaldataContainer.Refresh(shown);
        else globaldataContainer.Initialization(shown);
        hasRows = true;
        boardTitle.Show(shown.Count > 0 ? "ID_TAB_LEADERBOARD" : "");
        ShowOwnPlace();
        APIManager.instance.RefreshLeaderboardUserImages(shown.Take(PicturesAhead));
    }

    void ShowOwnPlace()
    {
        ownRow.Node.Active = userLBData is not null;
        if (userLBData is not null) ownRow.AssignOwn(userLBData);
        // With no row known the text is empty; rank 7 shows as 7; a rank below 1 falls back to the
        // percentage, raised to at least 1, so rank -1 with 0 percent shows 1.
        if (userLBData is null) localPlayerRankTxt.Show("");
        else if (userLBData.rank >= 1) localPlayerRankTxt.Show("ID_PROFILE_TOP", userLBData.rank);
        else localPlayerRankTxt.Show("ID_TOP_PERC", Math.Max(1, userLBData.topPercentage));
        long score = UserStates.Read<UserProfileState>().totalScore;
        localPlayerScoreTxt.Show("ID_PROFILE_SCORE", score > 0 ? NumberDescriptor.ShortenValue(score) : "--");
    }

    /// <summary>Takes the picture of the account with which the player is signed in.</summary>
    void SwapPicture()
    {
        if (SocialPictureUrl is not { } address) return;
        // Stays off until End runs, so a second press cannot start another download. A failed
        // download and the answer of SetProfileIcon both lead to End.
        swapPicButton.Interactable = false;
        swapPicText.Show("ID_SWAPPING_SOCIALIMAGE");
        APIManager.instance.DownloadAndSaveInLocalImage(address, "/socialLoginProfileImages/", picture =>
        {
            if (picture != null) ProfilePicture.SetProfileIcon(picture, address, AvatarSetup.Social, End);
            else
            {
                Constants.ShowNetworkError(null);
                End(false);
            }
        });

        void End(bool succeeded)
        {
            if (this == null) return;
            swapPicButton.Interactable = true;
            swapPicText.Show(UseAccountPicture);
            // After a success the profile already has hasSocialImage set, so this hides the
            // button; after a failure it stays for another try.
            GetUserDetails();
        }
    }

    /// <summary>Opens the song languages. Once it has them, the editor keeps them, whatever becomes of the line.</summary>
    void RequestLanguages()
    {
        languageEditor.Node.Active = true;
        if (languageEditor.HasLanguages) return;
        this.CallApi<NewLanguageResponce>(new LanguageRequest(), answer =>
        {
            // Closing and reopening the editor before the answer comes sends a second request. The
            // first good answer fills the editor, and later ones stop here.
            if (languageEditor.HasLanguages) return;
            if (answer is { HasResponseSucceeded: true, languages: { Count: > 0 } languages })
                languageEditor.Setdata(this, languages);
            else if (languageEditor.ActiveAndEnabled)
            {
                // A failure, which includes an empty list, is reported only while the editor is
                // still open.
                languageEditor.Closepopup();
                Constants.ShowNetworkError(null, answer);
            }
        });
    }

    void SharePlayerTagToSocial() =>
        profileTag.CopyText($"Hey This is my Quillon PlayerId: {ProfileTag.Own} , Lets be Friends and Play Together!");
}
