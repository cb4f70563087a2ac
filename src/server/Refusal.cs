using System.Diagnostics.CodeAnalysis;

namespace Quillon.Server;

/// <summary>Ends an operation without any effect. The message goes to the game, which may show it.</summary>
class Refusal(string message, ResponseStatus status = ResponseStatus.Failed, Exception? cause = null)
    : Exception(message, cause)
{
    public ResponseStatus Status => status;

    public static void Unless([DoesNotReturnIf(false)] bool allowed, string message)
    {
        if (!allowed) throw new Refusal(message);
    }
}

/// <summary>The claim needs an ad whose report has not arrived, or not yet.</summary>
sealed class AdNotReported() : Refusal("No watched ad was reported for this.");
