/*
 * Checks the encryption between game and server from both sides: TokenGenerator seals requests and
 * opens answers, while ServerCipher opens requests and seals answers. Keys depend on the date, so
 * the tests pass a fixed moment and do not read the clock.
 */
namespace Quillon.Tests;

public class CipherTests
{
    private static readonly DateTime Noon = new(2024, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void The_wire_format_matches_its_check_values()
    {
        const string secret = "0123456789abcde";
        Assert.Equal("bfbc647e428286ff66e22a7eef82d8bf", TokenGenerator.GetSecretHashedKey(Noon, secret));
        Assert.Equal(
            "Qo8wiptsNtGNb03frK8EIjIUBbG7POi0le4aepj+8SOwiMsTbHGVUKklXQKo+l/8MuHdQnMVtSK2fPidaggcQKkQCz/85CEp2tC16b4C+KI=",
            TokenGenerator.GetToken("""{"packetType":35}""", Noon, secret));
        // The text is Noon in Unix milliseconds.
        Assert.Equal("92EVBziUs6X2MNC7m3NmaQ==", TokenGenerator.Encrypt("1704110400000", "timekey"));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, true)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_server_opens_requests_of_the_neighbouring_days(int daysOff, bool opens)
    {
        // The name contains the delimiter, so the server cannot simply cut the token at the first
        // one it meets.
        const string json = """{"name":"a:::b"}""";
        var body = TokenGenerator.GetToken(json, Noon.AddDays(daysOff));
        Assert.Equal(opens, ServerCipher.TryOpenRequest(body, Noon, out var opened));
        Assert.Equal(opens ? json : null, opened);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("{}:::1")]
    [InlineData("{}:::1:::00000000000000000000000000000000")]
    public void A_request_without_its_digest_is_refused(string token)
    {
        // The key is the right one for the day, so the refusal has to come from what the token
        // holds.
        var body = TokenGenerator.Encrypt(token, TokenGenerator.GetSecretHashedKey(Noon));
        Assert.False(ServerCipher.TryOpenRequest(body, Noon, out _));
    }

    [Fact]
    public void A_wrong_key_never_yields_a_text()
    {
        var body = TokenGenerator.Encrypt("""{"status":0,"packetType":35,"message":null}""", "the right key");
        // One wrong key could be turned away by luck, so 2000 different ones are tried.
        Assert.DoesNotContain(Enumerable.Range(0, 2000), key => TokenGenerator.TryDecrypt(body, $"{key}", out _));
        // "AAAA" is valid Base64, but only three bytes long.
        Assert.All(new[] { null, "", "<html>", "AAAA" }, text => Assert.False(TokenGenerator.TryDecrypt(text, "key", out _)));
    }

    [Theory]
    [InlineData(":::")]
    [InlineData("a::::b")]
    [InlineData("::::::::")]
    public void An_answer_never_holds_the_delimiter(string name)
    {
        // Runs of three, four and eight colons have to be broken up in the JSON in a way that
        // reading undoes, so that the name comes back unchanged.
        var body = ServerCipher.SealAnswer(Json.Write(new UserDetails { userName = name }), Noon);
        var json = TokenGenerator.DecryptServerMsg(body, Noon);
        Assert.DoesNotContain(":::", json);
        Assert.Equal(name, Json.Read<UserDetails>(json).userName);
    }

    [Fact]
    public void A_players_tag_turns_back_into_the_id()
    {
        // Holds the first and last of the small letters, capitals and digits, where a shift has to
        // wrap around. The pattern below shows that each character keeps its kind.
        const string id = "azAZ0189mM5";
        var tag = AlphaNumericConverter.Encode(id);
        Assert.Matches("^[a-z]{2}[A-Z]{2}[0-9]{4}[a-z][A-Z][0-9]$", tag);
        Assert.NotEqual(id, tag);
        Assert.Equal(id, AlphaNumericConverter.Decode(tag));
    }
}
