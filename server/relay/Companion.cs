/*
 * Plays one role of a stage through the relay, on a thread of its own, while Companions keeps the
 * list of such players. Run advances the iterator Play by one step a frame, and AwaitTurn says
 * when. If the server ticks by itself, a frame comes about every 15 milliseconds; otherwise Tick
 * and the thread hand each other the turn through two semaphores. Dispose raises m_isDismissed,
 * wakes the thread and waits for it to end.
 */
using System.Net;
using Holm.Battle;

namespace Holm.Server;

/// <summary>
/// A made-up player in one stage for two: a client of the relay like any other, without a screen.
/// The simulation keeps its state by the thread, so he has one of his own.
/// </summary>
internal sealed class Companion : IDisposable
{
    private const int StackBytes = 16 << 20,
        FrameMilliseconds = 15,
        SpeedUp = 15;

    // In frames of the battle: slow enough to be watched, and for a command to have come back.
    private const uint Pause = 12,
        LongestPacking = 20 * BattleClientConfig.Fps;

    private readonly ServerOptions m_options;
    private readonly CSLevelNotifyEnterStage m_stage;
    private readonly int m_logicType;
    private readonly ulong m_role;
    /// <summary>
    /// Both start empty: Tick and Dispose release the first for the thread, and the thread releases
    /// the second for Tick.
    /// </summary>
    private readonly SemaphoreSlim m_turn = new(0),
        m_turnTaken = new(0);
    private readonly Thread m_thread;
    /// <summary>
    /// Each is written by one thread and read by another without a lock, hence volatile.
    /// </summary>
    private volatile bool m_isDismissed,
        m_isDone;

    public Companion(ServerOptions options, CSLevelNotifyEnterStage stage, int logicType, ulong role)
    {
        m_options = options;
        m_stage = stage;
        m_logicType = logicType;
        m_role = role;
        m_thread = new Thread(Run, StackBytes) { IsBackground = true, Name = "companion" };
        // Run reads the fields at once, so they must all be set before this.
        m_thread.Start();
    }

    public ulong Campaign => m_stage.BattleGID;
    public bool IsDone => m_isDone;

    /// <summary>Where the server doesn't tick by itself: lets him have one frame, and returns after it.</summary>
    public void Tick()
    {
        if (m_options.TicksByItself || m_isDone)
            return;
        m_turn.Release();
        m_turnTaken.Wait();
    }

    public void Dispose()
    {
        // The flag goes up before the release, so the woken thread sees it and plays no further
        // frame. Join then returns only after the client is closed.
        m_isDismissed = true;
        m_turn.Release();
        m_thread.Join();
    }

    private void Run()
    {
        // Made outside the try, so that it can be closed below after a failure too.
        var client = new BattleClient();
        try
        {
            var driver = new HeadlessDriver(m_options);
            // Must happen on this thread, and before Play creates the battle.
            BattleCoreMgr.RegDriver(driver);
            // Leaving the try disposes the iterator, which runs Play's finally. So a dismissal in
            // mid-battle still destroys the battle, and does so before the client is closed.
            using var frames = Play(client).GetEnumerator();
            while (AwaitTurn() && frames.MoveNext())
            {
                driver.Frame++;
                if (!m_options.TicksByItself)
                    m_turnTaken.Release();
            }
        }
        catch (Exception e)
        {
            m_options.LogError($"server: a made-up player's battle: {e}");
        }
        client.Close(CSRelayClientCloseReason.CS_RELAY_CLOSE_BATTLE_FIN);
        // Set before the last release: a Tick that is waiting returns, and the next one sees the
        // flag and doesn't wait for a thread that has ended.
        m_isDone = true;
        m_turnTaken.Release();
    }

    private bool AwaitTurn()
    {
        // The result is ignored, since running out of time is the normal turn when the server
        // ticks by itself. A release by Dispose cuts that wait short.
        m_turn.Wait(m_options.TicksByItself ? FrameMilliseconds : Timeout.Infinite);
        return !m_isDismissed;
    }

    private IEnumerable<object?> Play(BattleClient client)
    {
        var (room, frames) = (m_stage.RelayRoomInfo, new RelayFrameDataSet(BattleClientConfig.Fps));
        // A server that listens on all addresses has none here to connect to, so the room's host
        // is used; otherwise the one address it listens on.
        var host =
            m_options.Address.Equals(IPAddress.Any) || m_options.Address.Equals(IPAddress.IPv6Any)
                ? room.RelaySvrHost
                : m_options.Address.ToString();
        client.Connect(0, frames, host, room.RelaySvrPort, room.RoomID, room.RoomSeq, m_role, timeout: 2, SpeedUp);
        for (; client.Status == BattleClientStatus.StatusConnecting; client.Update())
            yield return null;
        if (!client.IsConnected)
            yield break;

        var (input, step) = (new BattleRelayInput(), new BattleRelayStep());
        input.BindSource(client, frames);
        step.BindSource(client, frames);
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(BattleClientConfig.Fps, m_stage.RandSeed))!;
        try
        {
            if (!battle.StartLevel(HeadlessDriver.ToStartParam(m_stage, m_logicType), input, step))
                yield break;
            client.SendReadyBattleData(0);
            for (var nextMove = Pause; !battle.HasBattleProcessFinish && client.Status != BattleClientStatus.StatusFinish; )
            {
                yield return null;
                client.Update();
                client.TryReReadyFromOffline();
                // Steps through all frames that have arrived, so a late batch is caught up within
                // one turn.
                while (!battle.HasBattleProcessFinish && frames.CanRunNextFrame(step.CurrFrameId + 1))
                    step.StepNext();
                if (step.CurrFrameId < nextMove || battle.Context.IsBattleFinish)
                    continue;
                // Counted from the frame reached, not from the one planned: if catching up led
                // from 10 to 30, the next move comes at 42 or later, and missed ones aren't made
                // up.
                nextMove = step.CurrFrameId + Pause;
                Move(battle.Context.playerMgr.GetPlayerByRoleID(m_role)!, input, step.CurrFrameId);
            }
        }
        finally
        {
            BattleCoreMgr.DestroyBattle(battle);
        }
    }

    private static void Move(BattlePlayer player, BattleRuntimeInput input, uint frame)
    {
        // A choice uses up this move. Nothing is done during a fight, or once ReadyStage is no
        // longer 0.
        if (BagBot.Choose(player, input) || input.Context.logic.IsFightStage() || player.ReadyStage != 0)
            return;
        if (frame < LongestPacking)
            BagBot.Move(player, input);
        else
            BagBot.Finish(player, input);
    }
}

/// <summary>All of them. Any thread may call.</summary>
internal sealed class Companions : IDisposable
{
    private readonly List<Companion> m_all = [];

    public void Add(Companion companion)
    {
        lock (m_all)
        {
            // Those who are done have closed their clients already, so they are dropped without
            // Dispose.
            m_all.RemoveAll(earlier => earlier.IsDone);
            m_all.Add(companion);
        }
    }

    public void Dismiss(ulong campaign) => Dismiss(companion => companion.Campaign == campaign);

    public void Tick()
    {
        // The lock is held while they play their frames one after another, so Add and Dismiss wait
        // for the whole round.
        lock (m_all)
            m_all.ForEach(companion => companion.Tick());
    }

    public void Dispose() => Dismiss(static _ => true);

    private void Dismiss(Predicate<Companion> which)
    {
        lock (m_all)
        {
            // Joins each thread while holding the lock, so a companion's own thread must not call
            // in here: both would wait forever.
            m_all.FindAll(which).ForEach(companion => companion.Dispose());
            m_all.RemoveAll(which);
        }
    }
}
