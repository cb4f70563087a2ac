namespace Kite;

public enum WebResult
{
    InProgress,
    Success,

    /// <summary>No whole answer came: no connection, a broken one, a time-out, an abort, or a web page in its place.</summary>
    ConnectionError,

    /// <summary>The server answered with a status of 400 or more.</summary>
    ProtocolError,

    /// <summary>The answer came, but is not what was asked for.</summary>
    DataError,
}
