using Lyr.Net.Interceptor;

namespace Lyr.Net.Transactions;

/// <summary>
/// Makes an operation's answer when the server cannot be asked and nothing stored fits. It sees no live answer.
/// </summary>
public interface IBaseResponeOperatorDefination
{
    IBaseResponseDefination? GetResponse(string? request);

    ProcessedTransaction? GetRecentTransaction(List<ProcessedTransaction> transactions);

    /// <summary>The class that keeps this operation's answers in the history.</summary>
    Type? GetResponseFetcher();
}

/// <summary>What all operators share: canned answers, or a method of a generator.</summary>
public abstract class ResponseOperator : IBaseResponeOperatorDefination
{
    public const string NoMethod = "None";

    public List<IBaseResponseDefination> defaultResponses = [];
    public string targetMethod = NoMethod;
    public string targetFetcher = typeof(ReleventResponseFetcher).FullName!;

    public abstract IGenerator DataGenerator { get; }

    /// <summary>The answer to what cannot be done without the server. It reads as a refusal of any operation.</summary>
    public static EmptyResponse Refusal() =>
        new() { status = ResponseStatus.Failed, message = "This needs a connection to the game server." };

    public IBaseResponseDefination? GetResponse(string? request)
    {
        if (targetMethod != NoMethod) return DataGenerator.methodRegistry.GetValueOrDefault(targetMethod)?.Invoke(request);
        return defaultResponses.Count == 0 ? null : defaultResponses[Random.Shared.Next(defaultResponses.Count)];
    }

    public ProcessedTransaction? GetRecentTransaction(List<ProcessedTransaction> transactions) =>
        transactions.MaxBy(transaction => transaction.saveDate);

    public Type? GetResponseFetcher() => FetcherHolder.GetType(targetFetcher);
}

/// <summary>The operator of one kind of answer.</summary>
public abstract class BaseResponseOperatorDefination<TSelf, TResponse> : ResponseOperator
    where TResponse : IBaseResponseDefination, new()
{
    public override IGenerator DataGenerator => new BaseDataGenerator<TResponse>();
}
