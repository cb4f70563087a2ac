using Lyr;

namespace Quillon.Tests;

public class HelperTests
{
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
    public void CountersAreShortenedFromTenThousand(long value, string shown) =>
        Assert.Equal(shown, NumberDescriptor.ShortenValue(value));

    [Theory]
    [InlineData("a/b/c", "a/b", "c")]
    [InlineData(@"a/b\c", "a", @"b\c")]
    [InlineData(@"a\b", "a", "b")]
    [InlineData("alone", "", "alone")]
    public void AssetPathsSplitAtTheirLastSeparator(string path, string bundle, string asset) =>
        Assert.Equal((bundle, asset), (path.GetBundleName(), path.GetAssetName()));

    [Fact]
    public void TimeStampsSurviveTheWayThereAndBack()
    {
        var moment = new DateTime(2024, 2, 29, 15, 30, 7, 999, DateTimeKind.Utc);
        Assert.Equal(1709220607999, moment.ToTimeStamp());
        Assert.Equal(1709220607999, DateTimeUtils.UnixTimeStampToDateTime(1709220607999).ToTimeStamp());
        Assert.Equal(new DateTime(2024, 2, 29, 15, 30, 7), moment.RoundToSecond());
    }

    [Fact]
    public void AComponentTakesOverTheSettingsOfAnotherOfItsClass() => Isolated.Run(() =>
    {
        var source = new Node().Add(new RowLayout { Spacing = 7, Alignment = Anchor.Top });
        var copy = new Node().Add<RowLayout>().GetCopyOf(source)!;
        Assert.Equal((7, Anchor.Top), (copy.Spacing, copy.Alignment));
        Assert.Equal(0.5f, new Node().Add<Slider>().GetCopyOf(new Node().Add(new Slider { Value = 0.5f }))!.Value);

        var column = new Node().Add<ColumnLayout>();
        Assert.Null(column.GetCopyOf<LineLayout>(source));
        Assert.Equal(0, column.Spacing);
    });

    [Theory]
    [InlineData(LogFilter.Default, "Default")]
    [InlineData(LogFilter.UI, "Default UI")]
    [InlineData(LogFilter.Data, "Default UI Network Data")]
    public void ATraceLinePassesWhenAllBitsOfItsCategoryAreInTheMask(LogFilter mask, string passed) => Isolated.Run(() =>
    {
        Log.Error("dropped: there is no sink yet");
        var sink = new Sink();
        Log.Initialize(sink, mask);
        foreach (var category in new[] { LogFilter.Default, LogFilter.UI, LogFilter.Game, LogFilter.Network, LogFilter.Data })
            Log.Print(category, category);
        Log.Warning("warning");
        Assert.Equal($"{passed} warning", string.Join(' ', sink.Lines));
    });

    sealed class Sink : Lyr.Engine.EngineLogger
    {
        public readonly List<object?> Lines = [];

        public override void Print(object? message, LogFilter filter) => Lines.Add(message);

        public override void Warning(object? message) => Lines.Add(message);
    }
}
