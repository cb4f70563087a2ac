/*
 * Pins the edge cases of small static helpers for number texts, asset paths, times, angles, loose
 * comparison, ground geometry, component copying and log filtering. Most tests are plain calls
 * with literal results. Those that touch the clock, stored values, nodes or the log run inside
 * Isolated.Run, since they change state that outlives a single call.
 */
using Lyr;

namespace Quillon.Tests;

public class HelperTests
{
    /// <summary>
    /// Shortening keeps one decimal and sends an exact half to the even digit: 12250 gives 12.2k
    /// and 12350 gives 12.4k. The suffix is chosen before rounding, so 999999 becomes 1000k and not
    /// 1M. T is the largest suffix reached, and the negative -20000 stays as it is.
    /// </summary>
    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(-20000, "-20000")]
    [InlineData(10000, "10k")]
    [InlineData(12250, "12.2k")]
    [InlineData(12345, "12.3k")]
    [InlineData(12350, "12.4k")]
    [InlineData(999999, "1000k")]
    [InlineData(1000000, "1M")]
    [InlineData(1000000000, "1G")]
    [InlineData(1000000000000000, "1000T")]
    public void Counters_are_shortened_from_ten_thousand(long value, string shown) =>
        Assert.Equal(shown, NumberDescriptor.ShortenValue(value));

    /// <summary>
    /// A forward slash wins over a backslash, even one further right: "a/b\c" splits after "a". The
    /// backslash counts only when there is no forward slash, and a path with neither has an empty
    /// bundle name.
    /// </summary>
    [Theory]
    [InlineData("a/b/c", "a/b", "c")]
    [InlineData(@"a/b\c", "a", @"b\c")]
    [InlineData(@"a\b", "a", "b")]
    [InlineData("alone", "", "alone")]
    public void Asset_paths_split_at_their_last_separator(string path, string bundle, string asset) =>
        Assert.Equal((bundle, asset), (path.GetBundleName(), path.GetAssetName()));

    [Fact]
    public void Time_stamps_survive_the_way_there_and_back()
    {
        // A leap day with 999 milliseconds shows that stamps count milliseconds since 1970 and
        // lose none of them. RoundToSecond, in contrast, cuts: 7.999 s becomes 7 and not 8.
        var moment = new DateTime(2024, 2, 29, 15, 30, 7, 999, DateTimeKind.Utc);
        Assert.Equal(1709220607999, moment.ToTimeStamp());
        Assert.Equal(1709220607999, DateTimeUtils.UnixTimeStampToDateTime(1709220607999).ToTimeStamp());
        Assert.Equal(new DateTime(2024, 2, 29, 15, 30, 7), moment.RoundToSecond());
    }

    [Fact]
    public void A_stored_time_in_the_future_counts_as_now_once_and_for_all() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        Device.DataFolder = folder.Path;
        NetworkUtils.IsGlobalTimeFetched = true;
        var now = Time.UtcNow;
        // A year ahead stands for a value saved while the clock was wrong. Reading it must yield
        // the present moment instead.
        ExtensionMethod.SaveDateTime("gift", now.AddYears(1));
        Assert.Equal(now, ExtensionMethod.GetDateTime("gift").ToUniversalTime(), TimeSpan.FromSeconds(5));

        // With the clock four hours on, a second read still gives the first moment. The first read
        // must therefore have replaced the stored value; merely capping it on each read would now
        // return four hours more.
        Time.ClockOffset = TimeSpan.FromHours(4);
        Assert.Equal(now, ExtensionMethod.GetDateTime("gift").ToUniversalTime(), TimeSpan.FromSeconds(5));
        // A key that was never saved reads as the default DateTime.
        Assert.Equal(default, ExtensionMethod.GetDateTime("never"));
    });

    /// <summary>
    /// The angle is wrapped to the half turn around zero before it is clamped. So 350 becomes -10,
    /// and 200 becomes -160 and ends at the lower limit 0, where clamping alone would give 90.
    /// </summary>
    [Theory]
    [InlineData(350, -10, 10, -10)]
    [InlineData(200, 0, 90, 0)]
    [InlineData(-370, -45, 45, -10)]
    [InlineData(30, -45, 45, 30)]
    public void Angles_are_brought_into_their_range(float angle, float min, float max, float clamped) =>
        Assert.Equal(clamped, EngineExtensions.ClampAngle(angle, min, max));

    [Fact]
    public void Values_are_read_and_compared_loosely()
    {
        // The second colour has alpha 0 and still matches, so alpha plays no part. On a scale of
        // 255 the reds are about 128, 129 and 133, which puts the third outside a tolerance of 1.
        Color red = new(0.501f, 0, 0), other = new(0.507f, 0, 0, 0), third = new(0.52f, 0, 0);
        Assert.Equal((true, true, false), (red.ColorCompare(other), red.ColorCompare(other, 1), red.ColorCompare(third, 1)));
        // Both helpers work in thousandths. The negative value gives -1234 and not -1235, so it is
        // not rounded down.
        Assert.Equal((1234, -1234, 1.234f),
            (Utils.ConvertFloatToInt(1.2345f), Utils.ConvertFloatToInt(-1.2345f), Utils.CropDecimalsToThreeDecimals(1.2345f)));
        // The last matching key wins, "userid" is not mistaken for "id", and a missing key gives
        // an empty text.
        Assert.Equal(("7", ""), (Value("id=3;userid=5;id=7"), Value("name=5")));
        // Names are matched without regard to case, but a number is refused and leaves the
        // default, unlike Enum.TryParse, which would accept "4".
        Assert.Equal((true, LogFilter.GameEvent), (EngineExtensions.EnumTryParse("gameEVENT", out LogFilter found), found));
        Assert.Equal((false, LogFilter.Default), (EngineExtensions.EnumTryParse("4", out found), found));

        static string Value(string data) => EngineExtensions.GetValueFromString(data, "id", ';', '=');
    }

    [Fact]
    public void Lines_have_distances_and_crossings_on_the_ground()
    {
        // The third point lies past the end of the segment and 5 above it. The finite version
        // stops at the end, x = 10, while the endless line goes on to x = 12.
        Vector3 origin = Vector3.Zero, far = new(10, 0, 0), above = new(12, 5, 0);
        Assert.Equal((far, new Vector3(12, 0, 0)),
            (PhysicsUtils.NearestPointOnFiniteLine(origin, far, above), PhysicsUtils.NearestPointOnLine(origin, far, above)));
        // The first distance includes height and is 5. The second drops it and leaves 12 squared.
        Assert.Equal((5, 144), (PhysicsUtils.GetDistPointToLine(origin, Vector3.UnitX, above),
            PhysicsUtils.SquareDistanceInXZPlane(origin, above)));

        // Half a unit off the line still counts as lying on it, so small deviations do not give a
        // turn.
        Assert.Equal(0, PhysicsUtils.Orientation(origin, new(1, 0, 0), new(1, 0, 0.5f)));
        // Height is ignored: the crossing segment starts 9 above the ground. The next cases are an
        // overlap on the same line, a gap on the same line, and a segment that ends 2 short of the
        // line.
        Assert.True(PhysicsUtils.DoIntersect(origin, far, new(5, 9, -5), new(5, 0, 5)));
        Assert.True(PhysicsUtils.DoIntersect(origin, far, new(5, 0, 0), new(20, 0, 0)));
        Assert.False(PhysicsUtils.DoIntersect(origin, far, new(11, 0, 0), new(20, 0, 0)));
        Assert.False(PhysicsUtils.DoIntersect(origin, far, new(5, 0, 2), new(5, 0, 9)));
    }

    [Fact]
    public void A_component_takes_over_the_settings_of_another_of_its_class() => Isolated.Run(() =>
    {
        var source = new Node().Add(new RowLayout { Spacing = 7, Alignment = Anchor.Top });
        var copy = new Node().Add<RowLayout>().GetCopyOf(source)!;
        Assert.Equal((7, Anchor.Top), (copy.Spacing, copy.Alignment));
        Assert.Equal(0.5f, new Node().Add<Slider>().GetCopyOf(new Node().Add(new Slider { Value = 0.5f }))!.Value);

        var column = new Node().Add<ColumnLayout>();
        // Row and column share the base LineLayout, yet copying between them is refused with null
        // and the target keeps its spacing.
        Assert.Null(column.GetCopyOf<LineLayout>(source));
        Assert.Equal(0, column.Spacing);
    });

    [Theory]
    [InlineData(LogFilter.Default, "Default")]
    [InlineData(LogFilter.UI, "Default UI")]
    [InlineData(LogFilter.Data, "Default UI Network Data")]
    public void A_trace_line_passes_when_all_bits_of_its_category_are_in_the_mask(
        LogFilter mask, string passed) => Isolated.Run(() =>
    {
        // Logging before Initialize must neither throw nor reach the sink that is set afterwards.
        Log.Error("dropped: there is no sink yet");
        var sink = new Sink();
        Log.Initialize(sink, mask);
        // Each category is printed as its own message, so the collected lines spell out what
        // passed. The Data mask also lets UI and Network through but not Game, which means its
        // bits include theirs.
        foreach (var category in new[] { LogFilter.Default, LogFilter.UI, LogFilter.Game, LogFilter.Network, LogFilter.Data })
            Log.Print(category, category);
        // Warnings are not subject to the mask and arrive under each of the three.
        Log.Warning("warning");
        Assert.Equal($"{passed} warning", string.Join(' ', sink.Lines));
    });

    /// <summary>
    /// Keeps what it receives without looking at the filter, so a missing line was held back before
    /// it got here.
    /// </summary>
    sealed class Sink : Lyr.Engine.EngineLogger
    {
        public readonly List<object?> Lines = [];

        public override void Print(object? message, LogFilter filter) => Lines.Add(message);

        public override void Warning(object? message) => Lines.Add(message);
    }
}
