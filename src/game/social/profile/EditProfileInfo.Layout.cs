/*
 * Builds the profile form and fits it to the window's shape. AddTo makes the scrolling column, has
 * Build fill it with picture, fields, gender strip and links, and adds the component last, since
 * OnEnabled fills those inputs from the stored profile. Typing runs through the On...Changed
 * handlers, which set the validity flags and the hints below the fields. The callbacks given to
 * Arranged read Page.IsWide and set sizes and places for either shape; the head even changes its
 * parent there.
 */
namespace Quillon;

public sealed partial class EditProfileInfo
{
    /// <summary>
    /// A line of 206 holds a caption of 44, the field from 48 to 160 and a hint from 160 to 200.
    /// </summary>
    const float FieldHeight = 112, LineHeight = 206, CaptionHeight = 52;

    TextInput nameInput = null!, locationInput = null!, ageInput = null!;
    UITextLocalize nameTextHint = null!, locationTextHint = null!, ageTextHint = null!;
    TabStrip genderBtns = null!;
    Node head = null!;
    Portrait portrait = null!;

    /// <summary>The player, above the form or in the picture beside it.</summary>
    internal OwnPortrait Player = null!;

    /// <param name="parent">Takes the form.</param>
    /// <param name="screen">What the choosers of a picture lie over.</param>
    /// <param name="name">The form's.</param>
    /// <param name="picture">Beside the form in a landscape window.</param>
    public static EditProfileInfo AddTo(Node parent, Node screen, string name, Vista picture)
    {
        var view = parent.ScrollList(name, 0);
        view.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 0, Places.Margin, 30);
        var info = new EditProfileInfo();
        info.Build(view.Content!, screen);
        info.StandIn(picture);
        return view.Node.Add(info);
    }

    void Build(Node column, Node screen)
    {
        head = column.AddChild("Picture").Prefer(height: 300);
        portrait = head.Portrait("Portrait", 220).Place(Anchor.Top, 0, -30);
        Player = OwnPortrait.AddTo(portrait);
        AvatarSetup.AddTo(head, screen);

        (nameInput, nameTextHint) = AddField(column.AddChild("Name").Prefer(height: LineHeight), "ID_EDITPROFILE_NAME");
        var line = column.AddChild("PlaceAndAge").Prefer(height: LineHeight);
        (locationInput, locationTextHint) = AddField(line.AddChild("Place").Stretch(right: 330), "ID_EDITPROFILE_PLACE");
        (ageInput, ageTextHint) = AddField(line.AddChild("Age").Place(Anchor.TopRight, 0, 0, 300, LineHeight), "ID_EDITPROFILE_AGE");
        (nameInput.CharacterLimit, locationInput.CharacterLimit, ageInput.CharacterLimit) = (LongestText, LongestText, 3);
        // Digits still let through an age that is too low: OnAgeChanged refuses "12", while "13"
        // and an empty field pass.
        ageInput.Accepts = InputKind.Digits;
        nameInput.OnValueChanged.AddFixed(OnNameChanged);
        locationInput.OnValueChanged.AddFixed(OnLocationChanged);
        ageInput.OnValueChanged.AddFixed(OnAgeChanged);

        var choice = column.AddChild("Genders");
        choice.Words("Question", "ID_GENDER", Caption).Band(Anchor.Top, 0, 44, 12).OnlyWide();
        genderBtns = choice.Chips("Gender");
        // The order must match the genders array, as the index of a chip is looked up there: chip
        // 1 stores "Female", the last one "none".
        foreach (string caption in (string[])["ID_EDITPROFILE_MALE", "ID_EDITPROFILE_FEMALE", "ID_GENDER_OTHER",
            "ID_EDITPROFILE_SECRET"]) genderBtns.Chip(caption, caption);
        genderBtns.Chosen += index => SetGender(genders[index]);

        var offer = LinkOffer.AddTo(column, "Link");
        offer.Node.Prefer(height: LinkOffer.Height);
        var privacy = column.AddChild("Privacy");
        // EditProfileUIScreen.OnClick knows this button by its node name, so the two must change
        // together.
        privacy.Words("ProfilePrivacyBtn", "ID_EDITPROFILE_WHOSEES", TextStyle.Small.Sized(36).In(Palette.Sky))
            .Place(Anchor.Centre, 0, 0, 640, 80).Node.Pressable();
        column.Arranged(() =>
        {
            // A landscape window has room to say what belongs where.
            float above = Page.IsWide ? CaptionHeight : 0;
            choice.Prefer(height: above + (Page.IsWide ? 116 : 100));
            // In a landscape window the strip starts 52 down, below the question, and ends at 128
            // of 168; upright it fills 0 to 76 of 100. The negative inset cancels the column's
            // side padding.
            genderBtns.Band(Anchor.Top, -above, 76, -Places.Margin);
            privacy.Prefer(height: Page.IsWide ? 80 : 110);
            ShowExample(locationInput, "ID_EDITPROFILE_PLACE_DES");
            ShowExample(ageInput, $"{YoungestAge}+");
        });
    }

    /// <summary>In a landscape window the player is the sun of the picture beside the form.</summary>
    void StandIn(Vista picture)
    {
        const float Width = 330, Height = 116, Foot = 56, Gap = 40;
        (picture.Words, picture.Sun) = (230, 0.4f);
        // Taken before the first move, because later the head's parent may be the picture.
        var column = head.Parent!;
        Node[] buttons = [head.Find("ChooseAvatar")!, head.Find("ChoosePhoto")!];
        picture.Node.Parent!.Arranged(() =>
        {
            head.SetParent(Page.IsWide ? picture.Node : column);
            // With a picture size of 275 and a portrait 220 wide the scale is 1.6 * 275 / 220 = 2.
            portrait.Node.LocalScale = new Vector3(Page.IsWide ? 1.6f * picture.Size / portrait.Node.Rect.Width : 1);
            // Two buttons and three gaps must fit the width: 780 gives (780 - 120) / 2 / 330 = 1,
            // and from 1110 on the limit of 1.5 holds.
            float larger = Page.IsWide ? Math.Min(1.5f, (picture.Rect.Width - 3 * Gap) / 2 / Width) : 1;
            foreach (var (i, button) in buttons.Index())
            {
                button.LocalScale = new Vector3(larger);
                // The scale enlarges a button about its place, so the distance counts the scaled
                // width: at scale 1 the offsets are -185 and 185, which leaves the gap of 40
                // between them.
                if (Page.IsWide) button.Place(Anchor.Bottom, (i - 0.5f) * (larger * Width + Gap), Foot, Width, Height);
                else button.Place(i == 0 ? Anchor.Left : Anchor.Right, 0, 8, Width, Height).PivotAt(Anchor.Centre);
            }
            if (Page.IsWide)
            {
                head.Stretch();
                portrait.InSunOf(picture);
                return;
            }
            // Build made the head the column's first row, and after its return from the picture it
            // has to stand above the name again.
            head.MoveToBack();
            // Repeats the place from Build, which InSunOf replaces in a landscape window.
            portrait.Place(Anchor.Top, 0, -30);
        });
    }

    static void ShowExample(TextInput field, string text) => field.Placeholder!.Get<UITextLocalize>()!.Show(Page.IsWide ? text : "");

    static TextStyle Caption => TextStyle.Small.Sized(32).Left;

    static (TextInput, UITextLocalize) AddField(Node line, string caption)
    {
        line.Words("Caption", caption, Caption).Band(Anchor.Top, 0, 44, 12);
        var field = line.Field("Field", "").Band(Anchor.Top, -48, FieldHeight);
        return (field, line.Words("Hint", "", TextStyle.Small.Sized(28).Left).Band(Anchor.Top, -48 - FieldHeight, 40, 12));
    }
}
