/*
 * Checks how MsgDispatcher matches messages with waiting requests and with listeners. Ask
 * registers a handler for a sequence number that expects command 2015, Answer hands in a message
 * with an echo number, and both leave their trace in m_heard. Time moves only through Frame, which
 * steps the engine before it updates the dispatcher.
 */
namespace Holm.Game.Tests.Net;

public sealed class MsgDispatcherTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly MsgDispatcher m_dispatcher = new() { Timeout = 5 };
    private readonly List<string> m_heard = [];

    public MsgDispatcherTests()
    {
        TestGame.Start();
        GameTime.StartFrame();
    }

    public void Dispose() => m_engine.Dispose();

    [Fact]
    public void A_request_ends_once_with_its_reply_or_because_a_newer_one_takes_its_place_or_in_time()
    {
        // Both numbers are multiples of 256. The second request ends the first at once, though no
        // time has passed.
        Ask(256);
        Ask(512);
        Assert.Equal(["256 MsgTimeOut"], m_heard);
        // A late reply to the ended request, a reply with the wrong command and a second reply all
        // go unheard; only the first 2015 for 512 counts.
        Answer(256, 2015);
        Answer(512, 2013);
        Answer(512, 2015);
        Answer(512, 2015);
        Assert.Equal(["256 MsgTimeOut", "512 NoError"], m_heard);

        Ask(3);
        // After the full 5 seconds the request still waits, and a tenth more ends it.
        PassTime(5);
        Assert.Equal(2, m_heard.Count);
        PassTime(0.1f);
        Assert.Equal("3 MsgTimeOut", m_heard[2]);
        PassTime(10);
        Assert.Equal(3, m_heard.Count);
    }

    [Fact]
    public void A_reply_that_lies_ready_after_a_stall_of_the_game_still_counts()
    {
        Ask(4);
        // One frame of 12 seconds is longer than the timeout, yet the request has to survive its
        // Update.
        Frame(12);
        Answer(4, 2015);
        Assert.Equal(["4 NoError"], m_heard);
    }

    [Fact]
    public void A_listener_that_comes_or_goes_while_its_message_is_told_does_so_for_the_next_one()
    {
        CSMsgDelegate guest = (_, _) => m_heard.Add("guest");
        // Declared first, because the lambda has to name itself to be removed.
        CSMsgDelegate? host = null;
        host = (_, _) =>
        {
            m_heard.Add("host");
            m_dispatcher.RegCmdHandle(2015, guest);
            m_dispatcher.RmvCmdHandle(2015, host!);
            // A nested notification for another command must not disturb the round that is
            // running.
            m_dispatcher.NotifyCmdError(2013, null);
        };
        m_dispatcher.RegCmdHandle(2015, host);
        m_dispatcher.RegCmdHandle(2015, (_, _) => m_heard.Add("other"));
        Answer(0, 2015);
        Answer(0, 2015);
        Assert.Equal(["host", "other", "other", "guest"], m_heard);
    }

    private void Ask(uint seq) => m_dispatcher.RegSeqHandle(seq, 2015, (result, _) => m_heard.Add($"{seq} {result}"));

    private void Answer(uint echo, ushort cmd) => m_dispatcher.NotifyMsg(new CSPkg { Head = { Cmd = cmd, Echo = echo } });

    /// <summary>
    /// Ten short frames, since a single long one counts as a stall and ends no request.
    /// </summary>
    private void PassTime(float seconds)
    {
        for (var i = 0; i < 10; i++)
            Frame(seconds / 10);
    }

    private void Frame(float seconds)
    {
        m_engine.Step(seconds);
        GameTime.StartFrame();
        m_dispatcher.Update();
    }
}
