/// <summary>Scenery that fades to its next version at every change of colour.</summary>
public sealed class TajMahalThemeElement : TrackThemeElement
{
    const int None = -1;

    public List<Node> themeVersions = [];
    public int currentVersion;
    public int perviousVersion = None;

    public override void SetColor(Color color)
    {
        base.SetColor(color);
        ShowNextVersion();
    }

    protected override void OnWake()
    {
        foreach (var version in themeVersions) version.Active = false;
        currentVersion = perviousVersion = None;
        ShowNextVersion();
    }

    void ShowNextVersion()
    {
        if (themeVersions.Count == 0) return;
        (perviousVersion, currentVersion) = (currentVersion, (currentVersion + 1) % themeVersions.Count);
        themeVersions[currentVersion].Active = true;
        if (perviousVersion != None && perviousVersion != currentVersion)
        {
            // It is the version that faded which goes: when changes follow fast, another is the previous one by then.
            int leaving = perviousVersion;
            FadeSprites(leaving, 0, () => themeVersions[leaving].Active = leaving == currentVersion);
        }
        FadeSprites(currentVersion, 1, null);
    }

    void FadeSprites(int version, float alpha, Action? done)
    {
        var fade = Tween.Sequence(this);
        foreach (var sprite in themeVersions[version].AllInChildren<Drawable>(hiddenToo: false))
            fade.Insert(0, Tween.To(sprite, () => sprite.Alpha, value => sprite.Alpha = value, alpha, duration));
        if (done is not null) fade.OnComplete(done);
    }
}
