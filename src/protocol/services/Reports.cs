using Newtonsoft.Json;

/// <summary>Reports where the logs that the server asked for were put.</summary>
public sealed class IssueLogFileRequest : BaseRequest<IssueLogFileRequest>
{
    public int logReqId;

    /// <summary>The archive's address; empty when there were no logs.</summary>
    public string? fileName;

    public IssueLogFileRequest() => packetType = (int)GamePacketType.IssueFileInfo;
}

/// <summary>Reports what went wrong on the device.</summary>
public sealed class IssuesInfoReq : BaseRequest<IssuesInfoReq>
{
    public List<PotentiallIssuesPojo>? issuesPojoList;

    public IssuesInfoReq() => packetType = (int)GamePacketType.PotentialIssues;
}

/// <summary>Something that went wrong on the device.</summary>
public sealed class PotentiallIssuesPojo
{
    public string? deviceId;
    public string? scenario;
    public string? issuesInfo;

    /// <summary>Unix milliseconds.</summary>
    public long issueTS;
}

/// <summary>The answer to the upload of a file.</summary>
public sealed class GetDpResponse : BaseRequest<GetDpResponse>
{
    public int status;

    /// <summary>Where the file can now be fetched.</summary>
    public string? URl;
}

/// <summary>The player's answers to the questionnaire, as attributes by question: the list itself is never written.</summary>
public sealed class UserFeedbackRequest : BaseRequest<UserFeedbackRequest>
{
    [JsonIgnore] public List<FeedBackData>? feedBackData;

    public UserFeedbackRequest() => packetType = (int)GamePacketType.UserFeedback;
}

/// <summary>The answer to <see cref="UserFeedbackRequest"/>.</summary>
public sealed class UserFeedbackResponse : BaseResponse<UserFeedbackResponse>;

/// <summary>The answer to a question of the questionnaire.</summary>
public sealed class FeedBackData
{
    public string? questionid;
    public string? optionid;
    public string? suggestion;
}

/// <summary>Tests the line.</summary>
public sealed class TestAPIRequest : BaseRequest<TestAPIRequest>
{
    public int some;

    public TestAPIRequest() => packetType = (int)GamePacketType.TestAPI;

    public TestAPIRequest(int some) : this() => this.some = some;
}

/// <summary>The answer to <see cref="TestAPIRequest"/>.</summary>
public sealed class TestAPIResponse : BaseResponse<TestAPIResponse>
{
    public string? thing;
}
