/*
 * Plays a GameClient against a LocalGameServer through login, requests, heartbeats, broken frames
 * and lost connections. Frame moves both sides on by one step: the server, then the engine's
 * clock, then the client. Until repeats frames of no length, so waiting for the network costs no
 * game time and timeouts run only where a test asks for seconds. Most tests call Connect and then
 * LogIn, whose reply makes OnLogin mark the client as entered. Results are read from the client's
 * status, its events and the log.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Net;

/// <summary>The connection to a server on this machine, in frames as long as a test says: game time passes only then.</summary>
public sealed class GameClientTests : IDisposable
{
    /// <summary>
    /// Seconds and counts that the constructor puts into the config table, so that the tests can
    /// reckon with them.
    /// </summary>
    private const int HeartbeatEvery = 5,
        HeartbeatsMissed = 2,
        SilentReconnects = 2,
        ReplyWithin = 5;
    private const string TipFailed = "WARNING id:20020019",
        TipClosed = "WARNING id:20020020",
        TipNotConnected = "WARNING id:20020051";

    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly TableFiles m_files;
    private readonly LogCatcher m_log = new();
    private readonly LocalGameServer m_server = new();
    /// <summary>
    /// One entry for each connection made: false for the first, true for one that came back.
    /// </summary>
    private readonly List<bool> m_connected = [];
    private readonly List<int> m_givenUp = [];
    private readonly GameClient m_client;

    public GameClientTests()
    {
        TestGame.Start();
        DGameClientFactory.RegistImp(GameClientFactoryImp.Instance);
        // Without texts, tips show their ids.
        m_files = new TableFiles();
        m_files.Put(
            Row(FuncIdDef.GameClientHeatBeatDurTime, HeartbeatEvery),
            Row(FuncIdDef.GameClientHeatBeatRetryCount, HeartbeatsMissed),
            Row(FuncIdDef.GameClientAutoReconnectCount, SilentReconnects),
            Row(FuncIdDef.GameClientMsgTimeout, ReplyWithin)
        );
        m_client = new GameClient();
        // Both ends need the same key to read each other's packages.
        m_client.SetEncryptKey(LocalGameServer.Key);
        m_client.ServerConnected += m_connected.Add;
        m_client.ReconnectGivenUp += m_givenUp.Add;
        // Takes the part of the game's own login code: without this handler the client would
        // connect but not count as entered.
        m_client.RegCmdHandle(2002, OnLogin);
    }

    public void Dispose()
    {
        // The client goes first, so the end of the server does not reach it as a lost connection.
        m_client.Shutdown();
        m_server.Dispose();
        m_log.Dispose();
        m_files.Dispose();
        m_engine.Dispose();
    }

    [Fact]
    public void Only_the_login_is_sent_before_the_server_lets_the_account_in()
    {
        var calls = 0;
        bool AskForName() => m_client.SendCSMsg(ProtoUtil.BuildCSMsg(2014), 2015, (_, _) => calls++, true);

        Connect();
        Assert.False(AskForName());
        Assert.False(AskForName());
        // Each refused send shows the player a tip, but the error for the same command is logged
        // once.
        Assert.Equal(2, CountLog(TipNotConnected));
        Assert.Equal(1, CountLog("ERROR GameClient not connected, send msg failed, CmdId[2014]"));

        LogIn();
        Assert.True(AskForName());
        Until(() => calls == 1);
        // The two refused requests are not kept and sent after the login: the server has seen a
        // single 2014.
        Assert.Equal([2001, 2014], m_server.Received);
    }

    [Fact]
    public void A_reply_reaches_all_that_listen_and_then_its_request()
    {
        var (heard, waits) = (new List<string>(), new List<uint>());
        // Held in variables because the same delegates are needed to remove the listeners from the
        // static GameEvent at the end.
        Action<uint> onWait = waits.Add,
            onWaited = seq => waits.Remove(seq);
        GameEvent.AddListener(ICommUI_Event.ShowWaitUI, onWait);
        GameEvent.AddListener(ICommUI_Event.FinWaitUI, onWaited);
        Connect();
        LogIn();
        m_client.RegCmdHandle(2015, (_, msg) => heard.Add(msg!.Body.QueryRandNameRes.Name));

        var request = ProtoUtil.BuildCSMsg(2014);
        m_client.SendCSMsg(request, 2015, (_, msg) => heard.Add($"reply to {msg!.Head.Echo}"), true);
        // The wait display opens within the send itself, under the request's echo number, and has
        // to close under the same one.
        Assert.Equal([request.Head.Echo], waits);
        Until(() => heard.Count == 2);
        Assert.Empty(waits);

        // A push that answers no request reaches the listener but not the old callback, so each of
        // the two packages from here on adds one line, not two.
        m_server.Send(2015, fill: static body => body.QueryRandNameRes.Name = "Bo");
        var mini = new CSMiniPkg { Head = { Cmd = 2015 } };
        mini.create();
        mini.Body.QueryRandNameRes.Name = "Cy";
        m_server.Send(mini);
        Until(() => heard.Count == 4);
        Assert.Equal(["Ada", $"reply to {request.Head.Echo}", "Bo", "Cy"], heard);
        GameEvent.RemoveListener(ICommUI_Event.ShowWaitUI, onWait);
        GameEvent.RemoveListener(ICommUI_Event.FinWaitUI, onWaited);
    }

    [Fact]
    public void A_request_with_too_long_a_text_fails_and_nothing_else()
    {
        Connect();
        LogIn();
        var (request, result) = (ProtoUtil.BuildCSMsg(2026), CSMsgResult.NoError);
        // Too long to be packed, so the send fails on this side. The callback hears of it before
        // SendCSMsg returns, as no frame runs in between.
        request.Body.SetPersonalSignReq.Sign = new string('好', 2000);
        Assert.False(m_client.SendCSMsg(request, 2027, (code, _) => result = code, true));
        Assert.Equal((CSMsgResult.InternalError, true), (result, m_client.IsEntered));
    }

    [Fact]
    public void A_heartbeat_measures_the_way_to_the_server_and_back()
    {
        Connect();
        LogIn();
        // One second more than the interval, so a heartbeat falls due in this frame.
        Frame(HeartbeatEvery + 1);
        // The only game time that passes after the heartbeat: 0.25 seconds make a ping of exactly
        // 250 ms, however long the network really takes. Ping stays below 0 until an answer has
        // come.
        Frame(0.25f);
        Until(() => m_client.Ping >= 0);
        Assert.Equal(250, m_client.Ping);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_silent_server_is_given_up_unless_anything_at_all_comes_from_it(bool sends)
    {
        var pushes = 0;
        m_client.RegCmdHandle(2028, (_, _) => pushes++);
        Connect();
        LogIn();
        // Otherwise a client that gave up would begin to reconnect and not stay closed.
        m_client.SetWatchReconnect(false);
        // Heartbeats get no answer any more, while the test can still send pushes itself. In the
        // second case those alone must keep the connection for 30 seconds, far longer than two
        // missed heartbeats of 5 seconds allow.
        m_server.IsMute = true;
        for (var second = 1; second <= 30; second++)
        {
            Frame(1);
            if (!sends)
                continue;
            m_server.Send(2028);
            Until(() => pushes == second);
        }
        Assert.Equal(sends ? GameClientStatus.StatusEnter : GameClientStatus.StatusClose, m_client.Status);
    }

    /// <summary>
    /// The first two bytes are the magic: 0x3244 is the 12868 of the message. The other frames
    /// begin with 0x3246, pass that check and fail at later ones.
    /// </summary>
    [Theory]
    [InlineData("32440000001600000000000000", "invalid pkg magic: 12868")]
    [InlineData("3246000000210000000000000000000000000000000000000000000000000000FF", "invalid pkg enc body len: 27")]
    [InlineData("32460000002200000000000000000000000000000000000000000000000000000000", "Simple Pkg Crc not match")]
    public void A_wrong_frame_ends_the_connection_once(string frame, string problem)
    {
        Connect();
        LogIn();
        m_client.SetWatchReconnect(false);
        m_server.Send(Convert.FromHexString(frame));
        Until(() => !m_client.IsEntered);
        // Further frames would bring a second tip or exception if the broken package were handled
        // again.
        for (var i = 0; i < 3; i++)
            Frame();
        Assert.Equal((GameClientStatus.StatusClose, 3), (m_client.Status, m_client.LastNetErrCode));
        Assert.Equal(1, CountLog(TipClosed));
        Assert.Single(m_log.Exceptions, line => line.Contains(problem));
    }

    [Fact]
    public void A_lost_connection_comes_back_by_itself_until_the_player_has_to_decide()
    {
        Connect();
        LogIn();
        m_server.Cut();
        Until(() => m_connected.Count == 2);
        // A connection that has come back is not yet let in, so the login has to be repeated.
        LogIn();
        Assert.Equal([false, true], m_connected);

        // With the server gone, each new attempt fails and shows a tip.
        m_server.Dispose();
        // Three failures in all: two silent retries and one more. The event must not have come
        // before any of them.
        for (var attempt = 1; attempt <= SilentReconnects + 1; attempt++)
        {
            Assert.Empty(m_givenUp);
            Until(() => CountLog(TipFailed) == attempt);
            // 1.3 * 5 = 6.5 seconds, so the wait for a reply is over within a single frame.
            Frame(1.3f * ReplyWithin);
            Frame();
        }
        Assert.Equal([2], m_givenUp);
        // 300 seconds of game time bring no further attempt: after giving up, the client stays
        // closed until Reconnect is called.
        for (var i = 0; i < 3; i++)
            Frame(100);
        Assert.Equal(GameClientStatus.StatusClose, m_client.Status);

        m_client.Reconnect();
        Assert.Equal(GameClientStatus.StatusReconnect, m_client.Status);
    }

    private static FuncParamConfig Row(FuncIdDef id, float value) => new() { FuncID = (int)id, FuncVal = value };

    /// <summary>
    /// Compares whole lines, so the constants must match the log to the letter.
    /// </summary>
    private int CountLog(string line) => m_files.Log.Count(line.Equals);

    private void Connect()
    {
        m_client.Connect("localhost", m_server.Port, false);
        Until(() => m_connected.Count == 1);
    }

    private void LogIn()
    {
        Assert.True(m_client.SendCSMsg(ProtoUtil.BuildCSMsg(2001), 2002, null, true));
        Until(() => m_client.IsEntered);
    }

    private void OnLogin(CSMsgResult result, CSPkg? msg)
    {
        m_client.Status = GameClientStatus.StatusEnter;
        // Switched on at each login, so a test that wants a closed client to stay closed has to
        // switch it off after LogIn.
        m_client.SetWatchReconnect(true);
        m_client.SetSimpleEncKey(msg!.Body.ActLoginRes.SimpleEncKey);
    }

    /// <summary>
    /// Frames of 0 seconds let packages through without bringing any timeout nearer.
    /// </summary>
    private void Until(Func<bool> isDone) => Wait.Until(isDone, () => Frame());

    private void Frame(float seconds = 0)
    {
        m_server.Update();
        m_engine.Step(seconds);
        m_client.OnUpdate();
    }
}
