using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text.Json;
using Holm.Core;
using Holm.Proto;
using ResDef;

namespace Holm.Server.Tests;

/// <summary>A game client without a game: it speaks the real protocol and waits for each answer.</summary>
internal sealed class TestClient : IDisposable
{
    public const string Key = "the key of these tests";

    private const int Patience = 60_000;

    private static readonly HttpClient s_http = new();

    private readonly PacketFrame m_frame = new(Key);
    private readonly byte[] m_received = new byte[Records.MostBytes];
    private readonly string m_address,
        m_name;
    private Stream? m_stream;
    private CSPkg? m_onlyPacket;
    private JsonElement? m_world;
    private int m_length;
    private uint m_echo;

    public TestClient(string address, string name, string password)
    {
        (m_address, m_name) = (address, name);
        Account = Web($"/auth?uuid={name}&passwd={password}");
    }

    public JsonElement Account { get; }
    public uint Uin => Account.GetProperty("uin").GetUInt32();
    public string LoginKey => Account.GetProperty("loginkey").GetString()!;

    /// <summary>What web addresses want of who is signed in.</summary>
    public string WebKey => $"uin={Uin}&loginkey={LoginKey}";
    public ulong RoleId { get; private set; }
    public bool UsesWebSocket { get; set; }

    /// <summary>Another of this machine's addresses, from which it plays.</summary>
    public IPAddress? From { get; init; }

    /// <summary>The role's own record, as last told.</summary>
    public CSRoleBaseData Base { get; private set; } = new();

    /// <summary>All that has come, in its order, since the last request was sent.</summary>
    public List<IMessage> Heard { get; } = [];

    private JsonElement World => m_world ??= Web($"/servers?{WebKey}").GetProperty("world_list")[0];
    private Stream Stream => m_stream ??= UsesWebSocket ? OpenWebSocket() : OpenSocket();

    public JsonElement Web(string target) =>
        JsonDocument.Parse(s_http.Send(new HttpRequestMessage(HttpMethod.Post, m_address + target)).Content.ReadAsStream()).RootElement;

    public CSActLoginRes LogIn(string? key = null, bool reconnect = false, int battleVersion = 0) =>
        Try<CSActLoginRes>(
            new CSActLoginReq
            {
                Uin = Uin,
                SvrID = World.GetProperty("world_id").GetInt32(),
                LoginKey = key ?? LoginKey,
                Reconnect = reconnect.ToFlag(),
                BattleVersion = battleVersion,
            }
        );

    /// <summary>Logs in with the account's role, which is made if there is none.</summary>
    public CSRoleData Enter()
    {
        var login = LogIn();
        RoleId =
            login.IsHaveRole == 1
                ? login.UinInfo.RoleID
                : Ask<CSRoleCreateRes>(new CSRoleCreateReq { RoleName = m_name, BodyType = 2 }).RoleID;
        return Ask<CSRoleLoginRes>(new CSRoleLoginReq { RoleID = RoleId }).RoleData;
    }

    public void Gm(params string[] lines)
    {
        foreach (var line in lines)
            if (Try<CSGMRes>(new CSGMReq { input = line }).msg is var said && said.StartsWith("error"))
                throw new InvalidOperationException($"{line}: {said}");
    }

    /// <summary>A request that must succeed.</summary>
    public T Ask<T>(IMessage request)
        where T : IMessage
    {
        var reply = Try<T>(request);
        return reply is IReply { Result.Ret: not 0 and var why }
            ? throw new InvalidOperationException($"{request} is refused: {(TextDefine)why}")
            : reply;
    }

    /// <summary>Why a request is refused; none when it isn't.</summary>
    public TextDefine Refusal<T>(IMessage request)
        where T : IReply => (TextDefine)Try<T>(request).Result.Ret;

    /// <summary>The reply, once all that the request has caused is heard.</summary>
    public T Try<T>(IMessage request, uint? echo = null)
        where T : IMessage
    {
        Heard.Clear();
        var reply = WaitFor<T>(Send(request, echo));
        if (reply is not CSActLoginRes { Result.Ret: not 0 })
            Listen();
        return reply;
    }

    /// <summary>Hears what has been pushed meanwhile.</summary>
    public void Listen() => WaitFor<CSHeatBeatRes>(Send(new CSHeatBeatReq()));

    /// <summary>The newest message of a class among those heard.</summary>
    public T Last<T>()
        where T : IMessage => Heard.OfType<T>().LastOrDefault() ?? throw new InvalidOperationException($"no {typeof(T).Name} has come");

    /// <param name="spoil">Changes the packed request, to what no game would send.</param>
    public uint Send(IMessage request, uint? echo = null, Action<byte[]>? spoil = null)
    {
        var packet = ProtoUtil.BuildCSMsg(request);
        packet.Head.Echo = echo ?? ++m_echo;
        var message = Records.Pack(packet);
        spoil?.Invoke(message);
        var frame = new byte[message.Length + 64];
        Stream.Write(frame, 0, m_frame.EncMsgBuff(message, message.Length, frame));
        return packet.Head.Echo;
    }

    /// <summary>The reply to a request, or with 0 the next push of a class. Throws when the server hangs up.</summary>
    public T WaitFor<T>(uint echo = 0)
        where T : IMessage
    {
        while (true)
        {
            var packet = Read();
            var message = (IMessage)packet.Body.Find(packet.Head.Cmd)!;
            Note(message);
            if (packet.Head.Echo == echo && message is T wanted)
                return wanted;
        }
    }

    /// <summary>From now on a message is overwritten by the next of its class, since making them costs a crowd of clients more than all else.</summary>
    public void ReuseMessages(CSPkg packet) => m_onlyPacket = packet;

    /// <summary>The next request goes over a new connection.</summary>
    public void HangUp()
    {
        Dispose();
        (m_stream, m_length) = (null, 0);
    }

    public void Dispose() => m_stream?.Dispose();

    private void Note(IMessage message)
    {
        if (message is not CSHeatBeatRes)
            Heard.Add(message);
        if (message is CSActLoginRes { Result.Ret: 0 } login)
            m_frame.SetSimpleEncKey(login.SimpleEncKey);
        if (((message as CSRoleLoginRes)?.RoleData ?? (message as CSNotifyRoleDataDirty)?.RoleData) is { HaveBaseData: 1 } role)
            Base = role.BaseData;
    }

    private CSPkg Read()
    {
        FrameCheck frame;
        while ((frame = m_frame.Check(m_received, m_length)).State == FrameState.Incomplete)
            m_length += Stream.ReadAtLeast(m_received.AsSpan(m_length), 1);

        var packet = m_onlyPacket ?? new CSPkg();
        var code = packet.unpack(new PbReadBuf(m_received, frame.PkgLen) { position = PacketFrame.HeadSize }, 0, new PbStack());
        if (frame.State != FrameState.Accepted || code != PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidDataException($"the server sent nonsense: {frame.State}, {code}");
        m_length -= frame.PkgLen;
        m_received.AsSpan(frame.PkgLen, m_length).CopyTo(m_received);
        return packet;
    }

    private NetworkStream OpenSocket()
    {
        var (world, socket) = (
            World,
            new Socket(SocketType.Stream, ProtocolType.Tcp)
            {
                ReceiveTimeout = Patience,
                ReceiveBufferSize = 1 << 17,
                NoDelay = true,
            }
        );
        if (From != null)
            socket.Bind(new IPEndPoint(From, 0));
        socket.Connect(world.GetProperty("conn_ip").GetString()!, world.GetProperty("conn_port").GetInt32());
        return new NetworkStream(socket, ownsSocket: true);
    }

    private WebSocketStream OpenWebSocket()
    {
        var socket = new ClientWebSocket();
        socket.ConnectAsync(new Uri(m_address.Replace("http:", "ws:")), CancellationToken.None).Wait();
        return WebSocketStream.Create(socket, WebSocketMessageType.Binary, ownsWebSocket: true);
    }
}
