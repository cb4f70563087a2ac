using Lyr.LiveEvents;
using Quillon;
using Quillon.UI;

/// <summary>A sheet that explains an event: how it is played, and what the first places win.</summary>
public sealed class EventHelpPanelUIScreen : Component
{
    const float Top = 180, Line = 140, PrizeLine = 112, Gap = 18, PrizesHead = 84, Foot = 230;

    /// <summary>The air above and below a row's text, which can take three lines.</summary>
    const float TextAir = 22;

    SelfClosingDialog sheet = null!;
    Node column = null!;
    float height;

    /// <param name="parent">What the sheet lies over.</param>
    /// <param name="live">The event as the server described it.</param>
    public static EventHelpPanelUIScreen AddTo(Node parent, LiveEventData live)
    {
        var lines = live.eventPlayInfoKey ?? [];

        // A race can have a picture of its prizes in place of the list.
        string? banner = live.hasLeaderBoard ? live.rewardsBanner : live.eventBanner;
        bool hasBanner = !string.IsNullOrEmpty(banner);
        var prizes = hasBanner ? [] : (live.leaderboardRewards ?? []).Take(EventPage.MostPrizes).ToList();
        float height = Top + (hasBanner ? EventPage.BannerHeight + Gap : 0) + lines.Count * (Line + Gap)
            + (prizes.Count > 0 ? PrizesHead + prizes.Count * (PrizeLine + Gap) : 0) + Foot;
        var sheet = SelfClosingDialog.OnSheet(parent, "EventHelp", "ID_EVENTS_HOWTOPLAY", height);
        var column = sheet.Card.Column("Lines", Gap).Stretch(Places.Margin, Top, Places.Margin, Foot).Node;

        column.Banner(banner, live.hasLeaderBoard ? null : live.dialogsProgeressData?.eventDescription1Key);
        var widget = new EventWidget("") { eventBgColors = live.eventWidgetData?.eventBgColors };
        foreach (var (picture, text) in lines)
        {
            var row = AddRow(column, "HowTo", text);
            var disc = row.Box("Disc", Color.White, Picture.Round).Place(Anchor.Left, 28, 0, 92, 92);
            disc.Fill = widget.Fill;
            ImageHelper.SetImage(picture, disc.Node.AddChild("EventsIcon").Stretch(20, 20, 20, 20).Add(new Image()));
        }
        if (prizes.Count > 0) column.Words("Prizes", "ID_EVENTS_PRIZES", TextStyle.Heading.Sized(48).Left)
            .Sized(-1, PrizesHead - Gap);
        foreach (var band in prizes)
        {
            var row = AddRow(column, "Prize", "ID_EVENTSHELP_REAWARDTXT1", band.PlacesText());
            row.Words("Name", band.rewardNameKey ?? band.rewardName ?? "", TextStyle.Small.Sized(34).Right)
                .Stretch(400, 10, 320, 10);
            row.ShowReward(band.rewardData).Place(Anchor.Right, -36, 0);
        }
        sheet.Card.PrimaryButton("Ok", "ID_BUTTON_OK").Band(Anchor.Bottom, 50, 150, 200).Reacts(-1, sheet.Close);
        return parent.AddChild("Help").Add(new EventHelpPanelUIScreen { sheet = sheet, column = column, height = height });
    }

    /// <summary>Only now is the language of the texts sure: rows with long ones grow, and the sheet with them.</summary>
    public void Open()
    {
        sheet.Open();
        Layout.Now(column);
        float more = 0;
        foreach (var row in column.Children)
        {
            if (row.Name != "HowTo" || row.At("InfoTxt") is not { } text) continue;
            float wanted = Math.Max(Line, Layout.PreferredHeight(text, text.Rect.Width) + 2 * TextAir);
            row.Prefer(-1, wanted);
            more += wanted - Line;
        }
        sheet.SetSheetHeight(height + more);
    }

    static Node AddRow(Node column, string name, string text, params object?[] arguments)
    {
        bool isPrize = arguments.Length > 0;
        var row = column.Plate(name, 48).Sized(-1, isPrize ? PrizeLine : Line).Node;
        row.Words("InfoTxt", text, TextStyle.Name.Sized(38).Left.Wrapped with { LineSpacing = 1.15f }, arguments)
            .Stretch(isPrize ? 44 : 148, 10, isPrize ? 620 : 32, 10);
        return row;
    }
}
