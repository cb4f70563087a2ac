/*
 * Runs CSV text through the parser and the table builder together and compares the result, written
 * out as one line.
 */
namespace Quillon.Tests.Words;

public class CsvTests
{
    /// <summary>
    /// The mixed line endings each end a row, and a row without an id is dropped. A repeated id
    /// keeps its first place but takes the later row whole, so B is gone.
    /// </summary>
    [Theory]
    [InlineData("ID,A", "")]
    [InlineData("ID,\"A\"\r\nx,1\n\ry,2\rz,3\n\n,4", "x:A=1 y:A=2 z:A=3")]
    [InlineData("ID,A,B\nx,\"one, two\",a\\b,beyond", "x:A=one, two;B=ab")]
    [InlineData("ID,A,B\nx,\"say \"\"hi\"\" now\",\"say \"\"hi\"\"\"", "x:A=say \"\"hi\"\" now;B=say \"\"hi")]
    [InlineData("ID,A,B,C,D,E\n0123,007, 42 ,1.50,3.0,NaN", "123:A=7;B=42;C=1.5;D=3;E=NaN")]
    [InlineData("ID,A,B\nx,first,b\ny,\nx,second", "x:A=second y:A=")]
    [InlineData("Name,A\nx,1", "")]
    public void A_text_becomes_a_table(string text, string expected)
    {
        var table = LocalizationManager.ConvertToDictionary(CSVReader.Parse(text));
        Assert.Equal(expected, string.Join(' ',
            table.Select(row =>
                $"{row.Key}:{string.Join(';', row.Value.Select(cell => $"{cell.Key}={CSVReader.TextOf(cell.Value)}"))}")));
    }
}
