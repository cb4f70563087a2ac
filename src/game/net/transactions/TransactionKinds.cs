namespace Lyr.Net.Transactions;

/// <summary>An operation that posts a request record.</summary>
public abstract class BaseTransactionDefination<TRequest, TResponse, TOperator, TSelf> : Transaction
    where TOperator : ResponseOperator, new()
{
    public TOperator responseOperator = new();

    public override Type RequestType => typeof(TRequest);
    public override Type ResponseType => typeof(TResponse);
    public override ResponseOperator Operator => responseOperator;
}

/// <summary>An operation that puts a request record.</summary>
public abstract class BasePutTransactionDefination<TRequest, TResponse, TOperator, TSelf>
    : BaseTransactionDefination<TRequest, TResponse, TOperator, TSelf> where TOperator : ResponseOperator, new();

/// <summary>An operation that gets an address. It has no request record and so nothing to queue.</summary>
public abstract class BaseURLTransactionDefination<TResponse, TOperator, TSelf>
    : BaseTransactionDefination<string, TResponse, TOperator, TSelf> where TOperator : ResponseOperator, new()
{
    public override bool IsQueueable => false;
}

/// <summary>An operation that deletes at an address.</summary>
public abstract class BaseDeleteTransactionDefination<TResponse, TOperator, TSelf>
    : BaseURLTransactionDefination<TResponse, TOperator, TSelf> where TOperator : ResponseOperator, new();
