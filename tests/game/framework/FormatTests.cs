/*
 * Checks that a validator accepts a delimited line only when its parts fit the fields declared for
 * its key. One static validator holds the hand-made formats, and each theory row sends it a key
 * and a line and states the verdict. The rows share those formats, so changing one changes the
 * meaning of the rows that name its key.
 */
using Lyr;

namespace Quillon.Tests;

public class FormatTests
{
    /// <summary>
    /// An INT_FOR field reads a count and repeats as many following fields as its last argument
    /// says. In "rows" the outer count spans three fields and the inner one spans the tag, so
    /// "1,101,1,slow" reads as one row, id 101, one tag, "slow".
    /// </summary>
    static readonly FormatValidator Formats = new()
    {
        config = new()
        {
            formatData =
            [
                new("pair", ",;", [new("number", DataType.INT), new("name", DataType.STRING)]),
                new("flags", "|", [new("on", DataType.BOOL), new("share", DataType.FLOAT), new("exact", DataType.DOUBLE)]),
                new("list", ",", [new("count", DataType.INT_FOR, 1), new("each", DataType.INT)]),
                new("rows", ",",
                [
                    new("rows", DataType.INT_FOR, 3), new("id", DataType.INT), new("tags", DataType.INT_FOR, 1),
                    new("tag", DataType.STRING),
                ]),
                new("mute", "", []),
            ],
        },
    };

    /// <summary>
    /// A count of 2147483647 with a single value behind it must simply be refused, without overflow
    /// or an endless loop.
    /// </summary>
    [Theory]
    [InlineData("pair", "5,abc", true)]
    [InlineData("pair", "x,abc", false)]
    [InlineData("pair", "5", false)]
    [InlineData("pair", "5;abc", false)]
    [InlineData("pair", "5,abc,7", false)]
    [InlineData("pair", "", false)]
    [InlineData("flags", "true|0.5|1e300", true)]
    [InlineData("flags", "0|0.5|7", true)]
    [InlineData("flags", "yes|0.5|7", false)]
    [InlineData("list", "2,7,8", true)]
    [InlineData("list", "2,7,x", false)]
    [InlineData("list", "3,7,8", false)]
    [InlineData("list", "2147483647,7", false)]
    [InlineData("rows", "1,101,1,slow", true)]
    [InlineData("rows", "1,101,x,slow", false)]
    [InlineData("mute", "5", false)]
    [InlineData("unknown", "5", false)]
    public void A_line_is_good_when_each_part_is_of_its_kind(string key, string line, bool isGood) =>
        Assert.Equal(isGood, Formats.Validate(key, line));
}
