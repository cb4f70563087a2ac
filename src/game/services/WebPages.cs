namespace Quillon;

/// <summary>Shows pages in the player's browser, those of the game's own server in the player's language.</summary>
static class WebPages
{
    /// <param name="address">A page of the server needs no more than its path.</param>
    public static void Open(string? address)
    {
        if (!string.IsNullOrEmpty(address)
            && Uri.TryCreate(AppNetController.config.configURL, UriKind.Absolute, out var server)
            && Uri.TryCreate(server, address, out var page) && page.Authority == server.Authority)
            address = $"{page.GetLeftPart(UriPartial.Path)}?language={LocalizationManager.Instance.GetCurrentLnaguage()}";
        Device.OpenAddress(address);
    }

    /// <summary>Lets the player open by hand what the system has no program for.</summary>
    public static void Offer(string place)
    {
        Clipboard.Text = place;
        Constants.ShowError(new("ID_POP_NOTOPENED", "ID_POP_NOTOPENED_DES"), InfoIconType.APIFailed);
    }
}
