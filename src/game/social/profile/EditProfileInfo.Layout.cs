namespace Quillon;

public sealed partial class EditProfileInfo
{
    const float FieldHeight = 112, LineHeight = 206;

    TextInput nameInput = null!, locationInput = null!, ageInput = null!;
    UITextLocalize nameTextHint = null!, locationTextHint = null!, ageTextHint = null!;
    TabStrip genderBtns = null!;

    public static EditProfileInfo AddTo(Node parent, string name)
    {
        var view = parent.ScrollList(name, 0);
        view.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 0, Places.Margin, 30);
        var info = new EditProfileInfo();
        info.Build(view.Content!, parent);
        return view.Node.Add(info);
    }

    void Build(Node column, Node screen)
    {
        var head = column.AddChild("Picture").Prefer(height: 300);
        OwnPortrait.AddTo(head.Portrait("Portrait", 220).Place(Anchor.Top, 0, -30));
        AvatarSetup.AddTo(head, screen);

        (nameInput, nameTextHint) = AddField(column.AddChild("Name").Prefer(height: LineHeight), "ID_EDITPROFILE_NAME");
        var line = column.AddChild("PlaceAndAge").Prefer(height: LineHeight);
        (locationInput, locationTextHint) = AddField(line.AddChild("Place").Stretch(right: 330), "ID_EDITPROFILE_PLACE");
        (ageInput, ageTextHint) = AddField(line.AddChild("Age").Place(Anchor.TopRight, 0, 0, 300, LineHeight), "ID_EDITPROFILE_AGE");
        (nameInput.CharacterLimit, locationInput.CharacterLimit, ageInput.CharacterLimit) = (LongestText, LongestText, 3);
        ageInput.Accepts = InputKind.Digits;
        nameInput.OnValueChanged.AddFixed(OnNameChanged);
        locationInput.OnValueChanged.AddFixed(OnLocationChanged);
        ageInput.OnValueChanged.AddFixed(OnAgeChanged);

        genderBtns = column.AddChild("Genders").Prefer(height: 100).Chips("Gender").Band(Anchor.Top, 0, 76, -Places.Margin);
        foreach (string caption in (string[])["ID_EDITPROFILE_MALE", "ID_EDITPROFILE_FEMALE", "ID_GENDER_OTHER",
            "ID_EDITPROFILE_SECRET"]) genderBtns.Chip(caption, caption);
        genderBtns.Chosen += index => SetGender(genders[index]);

        var offer = LinkOffer.AddTo(column, "Link");
        offer.Node.Prefer(height: LinkOffer.Height);
        var privacy = column.AddChild("Privacy").Prefer(height: 110)
            .Words("ProfilePrivacyBtn", "ID_EDITPROFILE_WHOSEES", TextStyle.Small.Sized(36).In(Palette.Sky));
        privacy.Place(Anchor.Centre, 0, 0, 640, 80).Node.Pressable();
    }

    static (TextInput, UITextLocalize) AddField(Node line, string caption)
    {
        line.Words("Caption", caption, TextStyle.Small.Sized(32).Left).Band(Anchor.Top, 0, 44, 12);
        var field = line.Field("Field", "").Band(Anchor.Top, -48, FieldHeight);
        return (field, line.Words("Hint", "", TextStyle.Small.Sized(28).Left).Band(Anchor.Top, -48 - FieldHeight, 40, 12));
    }
}
