using Lyr.Net.Transactions;

/// <summary>The base of every request record; T is the record's own class.</summary>
public class BaseRequest<T> : BaseRequestDefination<T>
{
    public List<Attributes>? attributes;
}

/// <summary>The base of every response record; T is the record's own class.</summary>
public class BaseResponse<T> : BaseResponseDefination<T>
{
    public List<Attributes>? attributes;
}

/// <summary>An answer that has only its envelope.</summary>
public sealed class EmptyResponse : BaseResponse<EmptyResponse>;
