/*
 * Talks to a LocalServer as a player's client would: the constructor asks over HTTP for an account
 * and a world, then connects to that world by TCP. Request packs and sends a message and hands
 * over to WaitFor, which reads packets until the answer is there. Unread bytes stay in m_received
 * between calls, with m_length as their count. LogIn must come before other requests, and Enter
 * does it together with making or choosing the role. Calls block, so one client belongs to one
 * thread at a time.
 */
using System.Net.Sockets;
using System.Text.Json;

namespace Holm.Server.Tests;

/// <summary>A game client without a game: it speaks the real protocol and waits for each answer.</summary>
internal sealed class TestClient : IDisposable
{
    /// <summary>
    /// Milliseconds: a server that stays silent makes Receive throw after 20 seconds instead of
    /// hanging the test.
    /// </summary>
    private const int Patience = 20_000;

    private readonly Socket m_socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = Patience };
    private readonly PacketFrame m_frame = new(ServerTests.Key);
    /// <summary>
    /// Must hold the largest packet whole, since a packet is taken out only when it is complete.
    /// </summary>
    private readonly byte[] m_received = new byte[1 << 20];
    private readonly byte[] m_sent = new byte[1 << 19];
    private int m_length;

    public TestClient(LocalServer server, string name = "mara", string password = "secret")
    {
        Account = Ask(server, $"/auth?uuid={name}&passwd={password}");
        // After a refusal World stays unset and the socket unconnected, so Account is all that a
        // test may look at.
        if (Account.GetProperty("ret").GetInt32() != 0)
            return;
        World = Ask(server, $"/servers?uin={Uin}").GetProperty("world_list")[0];
        m_socket.Connect(World.GetProperty("conn_ip").GetString()!, World.GetProperty("conn_port").GetInt32());
    }

    public JsonElement Account { get; }
    public JsonElement World { get; }
    public uint Uin => Account.GetProperty("uin").GetUInt32();

    public CSActLoginRes LogIn(string? key = null, bool reconnect = false)
    {
        var reply = Request(
            2001,
            body =>
                (body.ActLoginReq.Uin, body.ActLoginReq.SvrID, body.ActLoginReq.LoginKey, body.ActLoginReq.Reconnect) = (
                    Uin,
                    World.GetProperty("world_id").GetInt32(),
                    key ?? Account.GetProperty("loginkey").GetString()!,
                    (byte)(reconnect ? 1 : 0)
                )
        ).ActLoginRes;
        // The reply brings the key for the messages that follow, so it must be set before the next
        // request is sent.
        m_frame.SetSimpleEncKey(reply.SimpleEncKey);
        return reply;
    }

    /// <summary>Logs in with the account's role, which is made if there is none.</summary>
    public CSRoleData Enter()
    {
        var login = LogIn();
        var role = login.UinInfo.RoleID;
        // An account without a role gets one first, and the id from either answer is then used to
        // enter.
        if (login.IsHaveRole == 0)
            role = Request(
                2003,
                static body => (body.RoleCreateReq.RoleName, body.RoleCreateReq.BodyType) = ("Mara", 2)
            ).RoleCreateRes.RoleID;
        return Request(2005, body => body.RoleLoginReq.RoleID = role).RoleLoginRes.RoleData;
    }

    public CSPkgBody Request(int command, Action<CSPkgBody>? fill = null, uint? echo = null)
    {
        var request = ProtoUtil.BuildCSMsg(command);
        request.Head.Echo = echo ?? request.Head.Echo;
        fill?.Invoke(request.Body);
        var message = new PbWriteBuf(1 << 19);
        Assert.Equal(PbError.ErrorType.PB_NO_ERROR, request.pack(message, 0, new PbStack()));
        m_socket.Send(m_sent, m_frame.EncMsgBuff(message.beginPtr!, message.position, m_sent), SocketFlags.None);
        // The answer to a command has the next number, as 2002 for 2001. Whatever arrives before
        // it is dropped, so a message that a test wants to see must come after the answer.
        return WaitFor(command + 1);
    }

    /// <summary>The next message of a command; others are passed over.</summary>
    public CSPkgBody WaitFor(int command)
    {
        while (true)
        {
            // Checked before receiving, because the last read may have brought several packets and
            // waiting for more could then block for nothing.
            var frame = m_frame.Check(m_received, m_length);
            if (frame.State == FrameState.Incomplete)
            {
                // New bytes go behind the unread ones. A count of 0 means that the other side has
                // closed the connection.
                var count = m_socket.Receive(m_received, m_length, m_received.Length - m_length, SocketFlags.None);
                Assert.True(count > 0, "the server has hung up");
                m_length += count;
                continue;
            }
            Assert.Equal(FrameState.Accepted, frame.State);
            // A new packet each time, so a body handed out earlier is not overwritten by later
            // messages.
            var pkg = new CSPkg();
            pkg.unpack(new PbReadBuf(m_received, frame.PkgLen) { position = PacketFrame.HeadSize }, 0, new PbStack());
            m_length -= frame.PkgLen;
            // Moves the rest to the front: of 100 bytes with a packet of 60, the last 40 move to
            // the start. CopyTo copes with the overlap.
            m_received.AsSpan(frame.PkgLen, m_length).CopyTo(m_received);
            if (pkg.Head.Cmd == command)
                return pkg.Body;
        }
    }

    public void Dispose() => m_socket.Dispose();

    private static JsonElement Ask(LocalServer server, string target)
    {
        using var http = new HttpClient();
        using var reply = http.PostAsync(server.Address + target, null).Result;
        // The document is not disposed, because its elements live on in Account and World and
        // would throw once it was.
        return JsonDocument.Parse(reply.Content.ReadAsStringAsync().Result).RootElement;
    }
}
