namespace Holm.Game;

/// <summary>Hears how a request ended, or that a message came. Only NoError brings a packet, which the next one of its command overwrites.</summary>
public delegate void CSMsgDelegate(CSMsgResult result, CSPkg? msg);

/// <summary>
/// Brings each received packet to all that listen to its command, then to the request that it answers.
/// A handler that throws is logged and stops nothing else.
/// </summary>
public sealed class MsgDispatcher
{
    // A request waits in the slot that the low byte of its number names.
    private readonly PendingRequest[] m_slots = new PendingRequest[256];
    private readonly Dictionary<int, CSMsgDelegate?> m_mapCmdHandle = [];
    private readonly CSPkg m_fullPkg = new();
    private byte m_dwLastCheckIndex;
    private int m_handleLoops;

    /// <summary>Seconds that a request waits for its reply.</summary>
    public float Timeout { get; set; } = 5;

    internal bool IsDeaf { get; set; }

    internal IEnumerable<(int command, float since)> AwaitedReplies =>
        m_slots.Where(static slot => slot.Handler != null).Select(static slot => (slot.ResCmd, slot.Since));

    /// <summary>Has the handler called once: with the reply to the request of that number, or when none came.</summary>
    public void RegSeqHandle(uint dwMsgSeqID, int iResCmdID, CSMsgDelegate msgDelegate)
    {
        ref var slot = ref m_slots[(byte)dwMsgSeqID];
        var older = slot;
        slot = new PendingRequest(msgDelegate, dwMsgSeqID, iResCmdID, GameTime.unscaledTime);
        if (older.Handler != null)
            End(older, CSMsgResult.MsgTimeOut, null);
    }

    /// <summary>Ends requests that wait for too long: none later than the sign that the game waits, or whoever presses in between would pay twice.</summary>
    public void Update()
    {
        // After a stall of the whole game a reply may lie ready, and be read only in the next frame.
        if (Time.unscaledDeltaTime > Timeout / 2)
            return;
        for (var i = 0; i < m_slots.Length; i++)
        {
            ref var slot = ref m_slots[++m_dwLastCheckIndex];
            if (slot.Handler == null || GameTime.unscaledTime <= slot.Since + Timeout)
                continue;
            DLogger.Error("msg timeout, resCmdID[{0}], reqSeq[{1}]", slot.ResCmd, slot.Seq);
            End(Free(ref slot), CSMsgResult.MsgTimeOut, null);
        }
    }

    /// <summary>The connection is lost, and what was asked on it is answered no more.</summary>
    public void GiveUp()
    {
        foreach (ref var slot in m_slots.AsSpan())
            if (slot.Handler != null)
                End(Free(ref slot), CSMsgResult.NetworkError, null);
    }

    public void NotifyMsg(CSPkg msg)
    {
        NotifyCmdHandle(msg.Head.Cmd, CSMsgResult.NoError, msg);
        ref var slot = ref m_slots[(byte)msg.Head.Echo];
        if (slot.Handler != null && slot.Seq == msg.Head.Echo && slot.ResCmd == msg.Head.Cmd)
            End(Free(ref slot), CSMsgResult.NoError, msg);
    }

    /// <summary>A short packet answers no request; its listeners get a full one without a number.</summary>
    public void NotifyMiniMsg(CSMiniPkg msg)
    {
        m_fullPkg.Head.Magic = msg.Head.Magic;
        m_fullPkg.Head.Cmd = msg.Head.Cmd;
        m_fullPkg.Head.PkgLen = msg.Head.PkgLen;
        m_fullPkg.Body = msg.Body;
        NotifyCmdHandle(msg.Head.Cmd, CSMsgResult.NoError, m_fullPkg);
    }

    /// <summary>Tells of a request that was never sent: first its own handler, then all that listen to the reply.</summary>
    public void NotifyCmdError(int iCmdID, CSMsgDelegate? handler)
    {
        if (handler != null)
            Call(handler, iCmdID, CSMsgResult.InternalError, null);
        NotifyCmdHandle(iCmdID, CSMsgResult.InternalError, null);
    }

    /// <summary>Listens to every message of a command, until it is removed.</summary>
    public void RegCmdHandle(int iCmdID, CSMsgDelegate msgDelegate)
    {
        var handlers = m_mapCmdHandle.GetValueOrDefault(iCmdID);
        foreach (var known in Delegate.EnumerateInvocationList(handlers))
            if (known == msgDelegate)
                DLogger.Error("-------------repeat RegCmdHandle:{0}-----------", iCmdID);
        m_mapCmdHandle[iCmdID] = handlers + msgDelegate;
    }

    public void RmvCmdHandle(int iCmdID, CSMsgDelegate msgDelegate)
    {
        if (m_handleLoops > 0)
            DLogger.Error("-------------remove cmd handle on loop:{0}-----------", iCmdID);
        m_mapCmdHandle[iCmdID] = m_mapCmdHandle.GetValueOrDefault(iCmdID) - msgDelegate;
    }

    // The list in hand never changes: a handler that comes or goes meanwhile does so for the next message.
    private void NotifyCmdHandle(int cmdID, CSMsgResult result, CSPkg? pkg)
    {
        if (IsDeaf)
            return;
        m_handleLoops++;
        foreach (var handler in Delegate.EnumerateInvocationList(m_mapCmdHandle.GetValueOrDefault(cmdID)))
            Call(handler, cmdID, result, pkg);
        m_handleLoops--;
    }

    // A slot is free before its handler runs, so that one that throws isn't called again.
    private static PendingRequest Free(ref PendingRequest slot)
    {
        var request = slot;
        slot = default;
        return request;
    }

    private static void End(PendingRequest request, CSMsgResult result, CSPkg? msg)
    {
        // The number 0 stands for all wait screens.
        if (request.Seq != 0)
            GameEvent.Get<ICommUI>().FinWaitUI(request.Seq);
        Call(request.Handler!, request.ResCmd, result, msg);
    }

    private static void Call(CSMsgDelegate handler, int cmdID, CSMsgResult result, CSPkg? msg)
    {
        try
        {
            handler(result, msg);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"handler of message {cmdID}");
        }
    }

    private readonly record struct PendingRequest(CSMsgDelegate? Handler, uint Seq, int ResCmd, float Since);
}
