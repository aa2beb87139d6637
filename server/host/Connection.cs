using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Threading.Channels;

namespace Holm.Server;

/// <summary>A game client, over TCP or a WebSocket. Reading and writing go on beside the game thread, so no client can hold that up.</summary>
internal sealed class Connection
{
    // A client with so much unread has stopped reading: even a long history of talks is half of that.
    private const int MostUnsent = 2 << 20,
        MostUnsentToStranger = 1 << 16;

    // Nothing that a stranger has to say is longer.
    private const int SmallBufferSize = 4096,
        FramePadding = 32;

    private readonly Stream m_stream;
    private readonly PacketFrame m_incoming,
        m_outgoing;
    private readonly Channel<ReadOnlyMemory<byte>> m_unsent = Channel.CreateUnbounded<ReadOnlyMemory<byte>>(new() { SingleReader = true });
    private readonly CancellationTokenSource m_closing = new();
    private int m_unsentBytes;
    private volatile int m_idleSeconds;
    private volatile bool m_isReplaced;

    public Connection(ulong id, Stream stream, string key, Visitor? visitor = null)
    {
        Id = id;
        m_stream = stream;
        Visitor = visitor;
        (m_incoming, m_outgoing) = (new PacketFrame(key), new PacketFrame(key));
        m_incoming.SetSimpleEncKey(SimpleKey);
        m_outgoing.SetSimpleEncKey(SimpleKey);
    }

    public ulong Id { get; }

    /// <summary>Enciphers what the server sends once the account is in.</summary>
    public uint SimpleKey { get; } = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(4));
    public bool HasAccount { get; private set; }

    /// <summary>Null in a rehearsal.</summary>
    public Visitor? Visitor { get; }

    /// <summary>The account plays over another one.</summary>
    public bool IsReplaced => m_isReplaced;

    /// <summary>In which all texts are sent that the server has in several.</summary>
    public string Language { get; set; } = Multilingual.own;

    public void OnAccount()
    {
        HasAccount = true;
        m_isReplaced = false;
        SetPlayer(true);
    }

    /// <summary>Another connection has taken its place. There is time to hear why.</summary>
    public void OnReplaced()
    {
        m_isReplaced = true;
        SetPlayer(false);
    }

    /// <summary>Closes a line that has died without a sign, and one over which nobody signs in.</summary>
    public void OnSecond(ServerLimits limits)
    {
        if (++m_idleSeconds > (Visitor is { IsPlayer: true } ? limits.SecondsOfSilence : limits.SecondsToSignIn))
            Close();
    }

    public void Send(int command, byte[] message)
    {
        var frame = new byte[PacketFrame.HeadSize + message.Length + FramePadding];
        var size =
            HasAccount && command != Cmd.ActLoginRes
                ? m_outgoing.EncSimpleMsgBuff(message, message.Length, frame)
                : m_outgoing.EncMsgBuff(message, message.Length, frame);
        if (Interlocked.Add(ref m_unsentBytes, size) > (HasAccount ? MostUnsent : MostUnsentToStranger))
            Close();
        else
            m_unsent.Writer.TryWrite(frame.AsMemory(0, size));
    }

    public void Close() => _ = m_closing.CancelAsync();

    /// <summary>Hands on one request at a time until the client goes, talks nonsense, or has no business here.</summary>
    public async Task Serve(Func<CSPkg, Task<bool>> answer)
    {
        Task[] halves = [Quietly(Read(answer)), Quietly(Write())];
        await Task.WhenAny(halves);
        Close();
        await Quietly(m_stream.DisposeAsync().AsTask());
        await Task.WhenAll(halves);
    }

    private async Task Read(Func<CSPkg, Task<bool>> answer)
    {
        var (buffer, length) = (new byte[SmallBufferSize], 0);
        while (true)
        {
            var frame = m_incoming.Check(buffer, length);
            if (frame.State == FrameState.Accepted)
            {
                if (Unpack(buffer, frame.PkgLen) is not { } packet || !await answer(packet))
                    return;
                length -= frame.PkgLen;
                buffer.AsSpan(frame.PkgLen, length).CopyTo(buffer);
                if (length == 0 && buffer.Length > SmallBufferSize)
                    buffer = new byte[SmallBufferSize];
                continue;
            }

            // The buffer grows with what has come, and not with what is promised.
            var isLong = frame.State == FrameState.BadLength && frame.PkgLen >= buffer.Length && frame.PkgLen < Records.MostBytes;
            if (frame.State != FrameState.Incomplete && !(isLong && HasAccount))
                return;
            if (length == buffer.Length)
                Array.Resize(ref buffer, 2 * length);

            var count = await m_stream.ReadAsync(buffer.AsMemory(length), m_closing.Token);
            if (count == 0)
                return;
            length += count;
            if (Visitor is { IsPlayer: true })
                m_idleSeconds = 0;
        }
    }

    private void SetPlayer(bool isPlayer)
    {
        Visitor?.IsPlayer = isPlayer;
        m_idleSeconds = 0;
    }

    private static CSPkg? Unpack(byte[] buffer, int length)
    {
        var packet = new CSPkg();
        var code = packet.unpack(new PbReadBuf(buffer, length) { position = PacketFrame.HeadSize }, 0, new PbStack());
        return code == PbError.ErrorType.PB_NO_ERROR && CSPkgBody.IsCommand(packet.Head.Cmd) ? packet : null;
    }

    private async Task Write()
    {
        await foreach (var frame in m_unsent.Reader.ReadAllAsync(m_closing.Token))
        {
            await m_stream.WriteAsync(frame, m_closing.Token);
            Interlocked.Add(ref m_unsentBytes, -frame.Length);
        }
    }

    // Players come back by themselves when they can.
    private static async Task Quietly(Task work)
    {
        try
        {
            await work;
        }
        catch (Exception e) when (e is IOException or OperationCanceledException or WebSocketException or ObjectDisposedException) { }
    }
}
