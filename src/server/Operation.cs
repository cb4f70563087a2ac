using System.Reflection;

namespace Quillon.Server;

/// <summary>
/// Marks the static method that answers a packet. It takes the <see cref="Call"/> and, if it needs it, the request record.
/// What it does to the player is not saved.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
class AnswersAttribute(params Packet[] packets) : Attribute
{
    public Packet[] Packets => packets;
}

/// <summary>Marks an operation that changes something: the player is saved, and a repeated request takes effect once.</summary>
sealed class AppliesAttribute(params Packet[] packets) : AnswersAttribute(packets);

/// <summary>One entry of the table of operations, which is gathered from the marked methods.</summary>
sealed record Operation(MethodInfo Method, Type RequestType, bool Changes)
{
    public static readonly IReadOnlyDictionary<Packet, Operation> All = (
        from type in typeof(Operation).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        from mark in method.GetCustomAttributes<AnswersAttribute>()
        from packet in mark.Packets
        let request = method.GetParameters() is [_, var own] ? own.ParameterType : typeof(Envelope)
        select KeyValuePair.Create(packet, new Operation(method, request, mark is AppliesAttribute))).ToDictionary();

    public IBaseResponseDefination Run(Call call, object request)
    {
        object[] arguments = RequestType == typeof(Envelope) ? [call] : [call, request];
        return Method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null) as IBaseResponseDefination
            ?? new EmptyResponse();
    }
}

/// <summary>What every request has.</summary>
sealed class Envelope : BaseRequest<Envelope>;
