/*
 * Makes three answers from no more than the request: a failed sign-in, a fixed name and an event
 * board without rows. Each operator hands out a new generator through DataGenerator, and the
 * generator's registry maps a method's name to a delegate that turns the request's text into an
 * answer. Nothing is stored or shared between calls.
 */
using Lyr.Net.Transactions;
using Quillon;

/// <summary>Refuses a sign-in that neither the server nor the history can answer.</summary>
public sealed class LoginResponseOperator : BaseResponseOperatorDefination<LoginResponseOperator, LoginResponse>
{
    public override IGenerator DataGenerator => new LoginDataGenerator();

    public sealed class LoginDataGenerator : BaseDataGenerator<LoginResponse>
    {
        /// <summary>
        /// Copies the base's entries first, so an entry of the same name is replaced and the others
        /// stay. The user id is the request's own, or null when its text cannot be read.
        /// </summary>
        public override Dictionary<string, GeneratorMethod> methodRegistry => new(base.methodRegistry)
        {
            ["LoginResponseGenerator"] = request => new LoginResponse
            {
                status = ResponseStatus.Failed,
                packetType = (int)GamePacketType.Login,
                userId = Json.TryRead(request, out LoginRequest? login) ? login.userId : null,
            },
        };
    }
}

/// <summary>Suggests a name without the server.</summary>
public sealed class PlaceHolderNameResponseOperator
    : BaseResponseOperatorDefination<PlaceHolderNameResponseOperator, PlaceHolderNameResponse>
{
    public override IGenerator DataGenerator => new PlaceHolderNameDataGenerator();

    public sealed class PlaceHolderNameDataGenerator : BaseDataGenerator<PlaceHolderNameResponse>
    {
        /// <summary>
        /// The request is ignored, so each call suggests the same name.
        /// </summary>
        public override Dictionary<string, GeneratorMethod> methodRegistry => new()
        {
            ["CreatePlaceHolder"] = _ =>
                new PlaceHolderNameResponse { placeHolderName = "Master02", packetType = (int)GamePacketType.PlaceholderName },
        };
    }
}

/// <summary>Answers for an event whose board was never fetched.</summary>
public sealed class EventLeaderboardResponseOperator
    : BaseResponseOperatorDefination<EventLeaderboardResponseOperator, EventLeaderboardResponse>
{
    public override IGenerator DataGenerator => new EventLeaderboardResponseDataGenerator();
}

/// <summary>Makes a board without rows.</summary>
public sealed class EventLeaderboardResponseDataGenerator : BaseDataGenerator<EventLeaderboardResponse>
{
    /// <summary>
    /// The list is empty rather than null, so a reader can go through it.
    /// </summary>
    public override Dictionary<string, GeneratorMethod> methodRegistry => new()
    {
        ["GenerateEventLeaderboardResponse"] = _ => new EventLeaderboardResponse { users = [] },
    };
}
