using System.Buffers;
using System.Net.Sockets;

namespace Holm.Game;

/// <summary>
/// What connections over TCP and WebSocket share. Their operations run in the background and touch nothing here:
/// Update looks which of them have ended.
/// </summary>
public abstract class ClientSocket(int sendBuffSize, int recvBuffSize) : IClientSocket
{
    private readonly RingBuffer m_appRecvBuff = new(recvBuffSize, false);
    private readonly Queue<ArraySegment<byte>> m_appSendBuff = [];
    private int m_appSendLen;

    // One connection and what is under way on it. All of it is dropped together, so that nothing late reaches the next one.
    private CancellationTokenSource m_life = new();
    private Task<Stream>? m_connecting;
    private Stream? m_stream;
    private Task? m_sending;
    private byte[]? m_sent;
    private ValueTask<int>? m_recving;
    private int m_received;
    private byte[] m_sockRecvBuffer = [];

    public event Action<ClientSocketEventType>? SocketEvent;

    public bool IsConnected => m_stream != null;
    public SocketError LastSockError { get; private set; }
    public string LastErrDesc { get; private set; } = "";

    /// <summary>Opens a stream in the background. Attempts count from 0.</summary>
    protected abstract Task<Stream> Open(string server, int port, int attempt, CancellationToken giveUp);

    public void Connect(string server, int port, int iTimeout, int retryNum)
    {
        Close();
        m_connecting = Connect(server, port, iTimeout, retryNum, m_life.Token);
    }

    public void Close()
    {
        m_life.Cancel();
        m_life = new CancellationTokenSource();
        // An attempt that succeeds all the same must not leave the server with a connection that nobody uses.
        m_connecting?.ContinueWith(static late => late.Result.DisposeAsync(), TaskContinuationOptions.OnlyOnRanToCompletion);
        // A WebSocket says goodbye and waits for the answer; nobody here does.
        _ = m_stream?.DisposeAsync();
        m_connecting = null;
        m_stream = null;
        m_sending = null;
        m_recving = null;
        (m_sent, m_received) = (null, 0);
        m_appRecvBuff.Clear();
        m_appSendBuff.Clear();
        m_appSendLen = 0;
    }

    public bool Send(byte[] data, int offset, int len)
    {
        if (m_appSendLen + len > sendBuffSize)
        {
            BLogger.Warning("socket send buffer overflow, currsize[{0}], SendSize[{1}]", m_appSendLen, len);
            return false;
        }
        var copy = new ArraySegment<byte>(ArrayPool<byte>.Shared.Rent(len), 0, len);
        data.AsSpan(offset, len).CopyTo(copy);
        m_appSendBuff.Enqueue(copy);
        m_appSendLen += len;
        return true;
    }

    public int Recv(byte[] buf, int iOffset, int maxSize) => m_appRecvBuff.FetchData(buf, iOffset, maxSize);

    public void Update()
    {
        if (m_connecting is { IsCompleted: true } connecting)
            EndConnect(connecting);
        ProcessSend();
        ProcessRecv();
    }

    public void LateUpdate() => ProcessSend();

    private async Task<Stream> Connect(string server, int port, int iTimeout, int retryNum, CancellationToken giveUp)
    {
        for (var attempt = 0; ; attempt++)
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(giveUp);
            if (iTimeout > 0)
                limit.CancelAfter(TimeSpan.FromSeconds(iTimeout));
            try
            {
                return await Open(server, port, attempt, limit.Token);
            }
            catch (OperationCanceledException) when (!giveUp.IsCancellationRequested)
            {
                BLogger.Warning("connect timeout: {0} need retry:{1}", iTimeout, attempt + 1 < retryNum);
                if (attempt + 1 >= retryNum)
                    throw new SocketException((int)SocketError.TimedOut);
            }
        }
    }

    private void EndConnect(Task<Stream> connecting)
    {
        m_connecting = null;
        if (!connecting.IsCompletedSuccessfully)
        {
            Fail(connecting, ClientSocketEventType.EventConnectFail);
            return;
        }
        m_stream = connecting.Result;
        m_sockRecvBuffer = new byte[m_appRecvBuff.GetCapacity()];
        SocketEvent?.Invoke(ClientSocketEventType.EventConnected);
    }

    // Each message is written as a whole: a WebSocket's peer sees where it ends.
    private void ProcessSend()
    {
        while (m_stream != null && m_sending is not { IsCompleted: false })
        {
            if (m_sending is { IsCompletedSuccessfully: false })
            {
                Fail(m_sending, ClientSocketEventType.EventDisconnected);
                return;
            }
            if (m_sent != null)
                ArrayPool<byte>.Shared.Return(m_sent);
            m_sent = null;
            if (!m_appSendBuff.TryDequeue(out var message))
                return;
            m_appSendLen -= message.Count;
            m_sent = message.Array;
            m_sending = m_stream.WriteAsync(message).AsTask();
        }
    }

    private void ProcessRecv()
    {
        if (m_stream == null || m_recving is { IsCompleted: false })
            return;
        // A read is no task, which would be one more object for each message. Its end can be asked for only once.
        if (m_recving is { } ended)
        {
            m_recving = null;
            var end = Task.CompletedTask;
            // One that has failed can pass for completed successfully until it is asked.
            try
            {
                m_received = ended.Result;
            }
            catch (Exception e)
            {
                end = Task.FromException(e);
            }
            if (m_received == 0)
            {
                Fail(end, ClientSocketEventType.EventDisconnected);
                return;
            }
        }
        // What finds no room waits, and the server with it.
        if (m_received > 0 && !m_appRecvBuff.PushData(m_sockRecvBuffer, 0, m_received))
            return;
        m_received = 0;
        m_recving = m_stream.ReadAsync(m_sockRecvBuffer);
    }

    private void Fail(Task ended, ClientSocketEventType type)
    {
        var error = ended.Exception?.InnerException?.GetBaseException();
        LastSockError = error == null ? SocketError.Shutdown : (error as SocketException)?.SocketErrorCode ?? SocketError.SocketError;
        LastErrDesc = $"errcode:{LastSockError}, err: {error?.Message ?? "close by peer"}";
        Close();
        SocketEvent?.Invoke(type);
    }
}
