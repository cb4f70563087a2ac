using System.Text.RegularExpressions;

namespace Quillon;

/// <summary>What players tell of themselves, and their picture.</summary>
public sealed partial class EditProfileInfo : Component
{
    const int LongestText = 20, YoungestAge = 13;

    /// <summary>As the server keeps them, in the order of the buttons.</summary>
    static readonly string[] genders = ["Male", "Female", "Other", "none"];

    /// <summary>Something differs from the stored profile.</summary>
    public bool IsProfileEdited => Edited() is var edited && (edited.name, edited.age, edited.location, edited.gender) !=
        (stored.userName, AgeOf(stored), stored.location ?? "", stored.gender);

    public bool IsValid => isNameValid && isPlaceValid && isAgeValid;

    UserProfileState stored = new();
    string? gender;
    bool isNameValid = true, isPlaceValid = true, isAgeValid = true;

    /// <summary>
    /// Tells the server; only what it has taken over becomes part of the profile. The picture is not told with it: a new one may
    /// still be on its way.
    /// </summary>
    public void UpdatePlayerDetails(Action<bool> done)
    {
        var request = Edited();
        Constants.CallApi<EmptyResponse>(request, answer =>
        {
            if (answer.Succeeded)
            {
                UserStates.Change<UserProfileState>(profile =>
                {
                    (request.imageUrl, request.isSocialLoginImage) = (profile.profileUrl, profile.hasSocialImage);
                    profile.OnUpdateUserDetailsRequest(request);
                });
                Prefs.SetText(AppNetController.userName, request.name);
            }
            else Constants.ShowError(answer, null);
            done(answer.Succeeded);
        });
    }

    protected override void OnEnabled()
    {
        stored = UserStates.Read<UserProfileState>();
        nameInput.SetSilently(stored.userName);
        locationInput.SetSilently(stored.location);
        ageInput.SetSilently(AgeOf(stored));
        SetGender(stored.gender);
        OnNameChanged(nameInput.Text);
        OnLocationChanged(locationInput.Text);
        OnAgeChanged(ageInput.Text);
    }

    /// <summary>The welcome asks for a decade, which is no age.</summary>
    static string AgeOf(UserProfileState profile) => int.TryParse(profile.age, out int years) && years > 0 ? $"{years}" : "";

    /// <summary>The name may be one that the rules of today refuse, and stays allowed while it is not touched.</summary>
    void OnNameChanged(string text)
    {
        bool isOld = text == stored.userName;
        string name = text, hint = "";
        isNameValid = isOld || UserNameValidator.Validate(ref name, out hint, shouldLocalize: true);
        ShowHint(nameTextHint, hint, isNameValid);
    }

    void OnLocationChanged(string text)
    {
        isPlaceValid = text == (stored.location ?? "") || PlainText().IsMatch(text);
        bool isFull = text.Length >= LongestText;
        ShowHint(locationTextHint, !isPlaceValid ? "ID_EDITPROFILE_LOCATIONNAME2" : isFull ? "ID_EDITPROFILE_LOCATIONNAME1" : "",
            isPlaceValid);
    }

    void OnAgeChanged(string text)
    {
        isAgeValid = text == "" || int.TryParse(text, out int years) && years >= YoungestAge;
        ShowHint(ageTextHint, isAgeValid ? "" : "ID_EDITPROFILE_AGEHINT1", isAgeValid);
    }

    void SetGender(string? chosen)
    {
        gender = chosen;
        genderBtns.Show(Array.IndexOf(genders, chosen));
    }

    UpdateUserDetailsRequest Edited() => new()
    {
        name = nameInput.Text.TrimEnd(),
        location = locationInput.Text.Trim(),
        age = ageInput.Text,
        gender = gender,
    };

    static void ShowHint(UITextLocalize hint, string text, bool isValid)
    {
        hint.Show(text);
        hint.Node.Get<Label>()!.Color = isValid ? Palette.SoftText : Palette.Coral;
    }

    [GeneratedRegex(@"^[a-zA-Z0-9\s]*$")]
    private static partial Regex PlainText();
}
