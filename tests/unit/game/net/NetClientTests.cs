/*
 * Runs bytes from a MemorySocket through NetClient and GameClient to a registered handler. The
 * test class is its own client factory: the GameClient gets its NetClient from here, and the test
 * keeps that instance to call Update itself. The handler notes the number of each push in m_heard,
 * which shows order, loss and how many came in one Update.
 */
namespace Holm.Game.Tests.Net;

/// <summary>What becomes of received bytes, from the frame to the handler.</summary>
public sealed class NetClientTests : IDisposable, IGameClientFactory
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly LogCatcher m_log = new();
    private readonly MemorySocket m_socket = new();
    private readonly List<uint> m_heard = [];
    private readonly GameClient m_game;
    private NetClient m_client = null!;

    public NetClientTests()
    {
        TestGame.Start();
        // The factory has to be known before the GameClient is made, or m_client would stay null.
        DGameClientFactory.RegistImp(this);
        m_game = new GameClient();
        m_game.RegCmdHandle(MemorySocket.Push, (_, msg) => m_heard.Add(msg!.Head.SvrTime));
    }

    public void Dispose()
    {
        DGameClientFactory.RegistImp(null);
        m_log.Dispose();
        m_engine.Dispose();
    }

    NetClient IGameClientFactory.CreateTcpClient(IGameClientEventHandle owner, NetClientConfig config) =>
        m_client = new NetClient(owner, m_socket, config);

    void IGameClientFactory.FreeClient(NetClient client) { }

    [Fact]
    public void Messages_arrive_whole_and_in_order_and_no_more_than_100_at_a_time()
    {
        var random = new Random(5);
        m_socket.Add(250);
        while (m_socket.Left > 0)
        {
            // From 1 to 199,999 bytes at a time, so that reads end within frames or bring more
            // messages than one Update may pass on. The seed keeps the run repeatable.
            m_socket.Limit = random.Next(1, 200_000);
            var before = m_heard.Count;
            m_client.Update();
            Assert.InRange(m_heard.Count - before, 0, 100);
        }
        // The socket is empty, but messages may still wait in the client. Even at one per call,
        // 250 calls are enough.
        for (var i = 0; i < 250; i++)
            m_client.Update();
        Assert.Equal(Enumerable.Range(0, 250), m_heard.Select(time => (int)time));
    }

    [Fact]
    public void What_would_make_a_frame_long_waits_for_the_next()
    {
        // A second handler for the same push uses up the frame's share of time. One message per
        // Update is then all that gets through, though three lie ready.
        m_game.RegCmdHandle(MemorySocket.Push, static (_, _) => UseUpShare());
        m_socket.Add(3);
        for (var i = 1; i <= 3; i++)
        {
            m_client.Update();
            Assert.Equal(i, m_heard.Count);
        }

        static void UseUpShare()
        {
            var share = new FrameShare();
            while (!share.isOver) { }
        }
    }

    [Fact]
    public void A_handler_may_end_the_connection_and_hears_no_more_of_it()
    {
        m_game.RegCmdHandle(MemorySocket.Push, (_, _) => m_game.Shutdown());
        m_socket.Add(10);
        for (var i = 0; i < 3; i++)
            m_client.Update();
        // The first message shuts the game client down, and the other nine must not arrive.
        Assert.Equal([0u], m_heard);
        m_socket.Add(1);
        m_client.Update();
        // Add counts from 0 again, so the second 0 is the new message: the handler is still
        // registered after the shutdown.
        Assert.Equal([0u, 0u], m_heard);
        Assert.Empty(m_log.Exceptions);
    }

    [Fact]
    public void A_message_on_its_way_to_its_handler_allocates_nothing()
    {
        // Otherwise the growth of this list would be counted as an allocation.
        m_heard.EnsureCapacity(1000);
        m_socket.Add(300);
        // The first messages let buffers and pools fill up. The measured Update then has to bring
        // the rest, which the count of 300 confirms.
        while (m_heard.Count < 200)
            m_client.Update();
        var before = GC.GetAllocatedBytesForCurrentThread();
        m_client.Update();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(300, m_heard.Count);
    }
}
