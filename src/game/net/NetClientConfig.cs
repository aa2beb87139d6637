namespace Holm.Game;

public sealed record NetClientConfig
{
    /// <summary>Most bytes that wait to be sent, and most that are received but not yet read.</summary>
    public int m_sendBuffSize { get; init; } = 102400;
    public int m_recvBuffSize { get; init; } = 102400;

    /// <summary>Seconds that one attempt to connect may take, and number of attempts.</summary>
    public int connTimeout { get; init; } = 5;
    public int connRetryMaxNum { get; init; } = 3;

    /// <summary>Key of the frames until another one is set.</summary>
    public string encKey { get; init; } = "";
}
