/*
 * Fixes the JSON form of the records that game and server exchange, mostly by writing a record,
 * reading it back and comparing the texts. It also covers what counts as unreadable, and how two
 * answers turn their raw settings into values.
 */
using Lyr.Net.Transactions;

namespace Quillon.Tests;

public class RecordTests
{
    [Fact]
    public void A_request_is_its_fields_and_the_envelope()
    {
        // One second after the epoch is written as 1000, so times travel in milliseconds.
        var request = new DeductDiamondsRequest(5) { TimeStamp = DateTime.UnixEpoch.AddSeconds(1) };
        Assert.Equal(
            """{"diamonds":5,"attributes":null,"userId":"","packetType":29,"packetCounterId":0,"buildVersion":0,"""
            + "\"timeStamp\":1000,\"isOffline\":false,\"waitForResponse\":false}",
            Json.Write(request));
    }

    [Fact]
    public void A_stored_answer_carries_its_views_and_reads_back_the_same()
    {
        var text =
            Json.Write(new LoginResponse { status = ResponseStatus.Failed, packetType = 1, isCached = true, message = "no" });
        var members = Json.Tree(text)!;
        // The capitalised members are views worked out from the fields. They are written along
        // with them, and must not disturb reading the text back.
        Assert.Equal((true, false), ((bool)members["IsCached"]!, (bool)members["HasResponseSucceeded"]!));
        Assert.False(members.ContainsKey("IsOffline"));
        Assert.Equal(text, Json.Write(Json.Read<LoginResponse>(text)));
    }

    /// <summary>
    /// A missing status counts as success, and unknown members are passed over.
    /// </summary>
    [Theory]
    [InlineData("{}", true)]
    [InlineData("""{"status":1}""", false)]
    [InlineData("""{"status":"Failed","unknown":[1]}""", false)]
    public void The_status_is_read_as_a_number_or_a_name(string text, bool succeeded) =>
        Assert.Equal(succeeded, Json.Read<EmptyResponse>(text).HasResponseSucceeded);

    /// <summary>
    /// Besides texts that are no object, this covers one that breaks off, a number too large for
    /// its field and a map key that is a word. TryRead answers false to each and does not throw.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("<html>")]
    [InlineData("""{"userBalance":{"COINS":1""")]
    [InlineData("""{"level":99999999999999999999999}""")]
    [InlineData("""{"starSongsCount":{"three":1}}""")]
    public void What_is_no_record_is_not_read(string text) => Assert.False(Json.TryRead<UserDetails>(text, out _));

    [Fact]
    public void Maps_keep_their_numbers_and_texts_their_spelling()
    {
        // JSON has only texts as keys, so the number 3 is written as "3", and "7" is read back as
        // a number.
        Assert.Contains("\"usedPowerups\":{\"3\":2}", Json.Write(new UpdateScoreRequest { usedPowerups = { [3] = 2 } }));
        Assert.Equal(500, Json.Read<CollectLobbyRewardsResponse>("""{"rewardsCollected":{"7":500}}""").rewardsCollected![7]);

        // Taken for a date, the text could come back in another spelling or time zone.
        const string dated = """{"unlockTs":"2024-01-01T10:00:00+02:00"}""";
        Assert.Equal(dated, Json.Write(Json.Tree(dated)));
    }

    [Fact]
    public void Every_record_survives_being_written_and_read()
    {
        // Found by reflection, so a new public record with an empty constructor is covered without
        // being listed here.
        var records = typeof(Json).Assembly.GetExportedTypes()
            .Where(type => type is { IsClass: true, ContainsGenericParameters: false } && type.GetConstructor([]) is not null);
        Assert.All(records, type =>
        {
            // Comparing texts works without the types defining equality. The records hold only
            // their defaults here.
            var text = Json.Write(Activator.CreateInstance(type));
            Assert.Equal(text, Json.Write(Json.Read(text, type)));
        });
    }

    [Fact]
    public void Test_cases_are_taken_from_the_sign_in_answer()
    {
        // Each entry is a name and a value joined by an underscore. "store_a_old" gives store=a
        // without its third part, the empty entry and "broken" are skipped, and the second "ads"
        // loses to the first.
        var tests = new LoginResponse { abConfig = "ads_b,,store_a_old,broken,ads_c" }.GetConfigDictionary();
        Assert.Equal(["ads=b", "store=a"], tests.Select(test => $"{test.Key}={test.Value.value}"));
        Assert.Empty(new LoginResponse().GetConfigDictionary());
    }

    [Fact]
    public void A_global_rule_falls_back_only_when_it_is_missing()
    {
        var rules =
            new GlobalConfigResponse { configValues = [new() { key = "A", value = "x" }, new() { key = "A", value = "2" }] };
        // The first "A" counts although "x" is no number, which gives 0 and neither 2 nor 9. Keys
        // are case-sensitive, so "a" is missing and gets the 9.
        Assert.Equal((0, 9), (rules.GetInteger("A", 9), rules.GetInteger("a", 9)));
    }
}
