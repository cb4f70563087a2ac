using ProductReward;

/// <summary>The player whom the server signed in.</summary>
public sealed class LoginResponse : BaseResponse<LoginResponse>
{
    public string? userId;
    public string? age;
    public string? gender;
    public bool isTutorialCompleted;
    public bool isLanguageSelected;
    public int socialLoginDiamondsReward;

    /// <summary>The player's test cases, as "test_case,test_case".</summary>
    public string? abConfig;

    public string? gameLanguage;
    public Dictionary<string, long>? socialLoginRewards;
    public RewardData? rewardData;

    /// <summary>The test cases by test. A piece without a case is skipped; of two with one test the first holds.</summary>
    public Dictionary<string, Attributes> GetConfigDictionary()
    {
        var tests = new Dictionary<string, Attributes>();
        foreach (var piece in (abConfig ?? "").Split(','))
        {
            if (piece.Split('_') is [var test, var testCase, ..])
                tests.TryAdd(test, new Attributes(test, testCase));
        }
        return tests;
    }
}
