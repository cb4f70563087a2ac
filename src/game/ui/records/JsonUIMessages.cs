using Lyr.Engine.UI;

namespace Lyr.Events
{
    /// <summary>New data has been stored under the name.</summary>
    public sealed record OnJsonDataPacketRecived(string jsonDataNodeName) : GameEvent;

    /// <summary>Asks for a record on the screen for each element of the named data. The pool keeps them for the next time.</summary>
    public sealed record PrepareUIDisplayRecords(string jsonDataNodeName, JsonUIDataType jsonDataType,
        JsonUIRecordTemplate? template, List<JsonUIRecordTemplate?>? objectsPool) : GameEvent;

    /// <summary>Answered at once; with null if there is no such data.</summary>
    public sealed record GetJsonDataOfPacketType(string jsonDataNodeName, Action<JsonUIDataPair?> callback) : GameEvent;
}

namespace Lyr.GameEvents
{
    /// <summary>Tells how many names the member's enumeration has.</summary>
    public sealed record UIControllerDataPairsEnumCountEvent(Enum member) : GameEvent
    {
        public readonly int enumsCount = Enum.GetNames(member.GetType()).Length;
    }
}
