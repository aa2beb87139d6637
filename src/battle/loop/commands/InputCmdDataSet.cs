/*
 * Records the commands that players give during a battle and turns them into records that can be
 * packed, or builds itself again from such a record. During play the calls come in a fixed order:
 * BeginFrameInput picks the player, AddCmd appends to that player, EndFrameInput lets go of it.
 * Each player's commands live in an InputCmdDataPlayerSet, made the first time that player has
 * input. ToSerilizeData packs the whole battle, GetCurrStepSerilizeData a single frame, and both
 * use the same m_stack.
 */
namespace Holm.Battle;

/// <summary>Every command that a battle ran, by player and frame.</summary>
public sealed class InputCmdDataSet
{
    /// <summary>As many commands of a player can be saved.</summary>
    public const int MaxFrameCmdCnt = 500;

    private const int Version = 1;

    /// <summary>
    /// Filled anew by each call of GetCurrStepSerilizeData, which saves allocating a record per
    /// frame.
    /// </summary>
    private readonly BattleStepFrameInputData m_stepFrameInputData = new();
    private readonly PbStack m_stack = new();
    private uint m_currFrameId;
    /// <summary>
    /// Set only between BeginFrameInput and EndFrameInput; null means that no player is taking
    /// commands.
    /// </summary>
    private InputCmdDataPlayerSet? m_currPlayerSet;

    public List<InputCmdDataPlayerSet> m_allPlayerSet = [];

    /// <summary>The latest frame that was recorded.</summary>
    public uint TotalRunFrameCount;

    /// <summary>The record of a battle that was played elsewhere, ready to be replayed.</summary>
    public static InputCmdDataSet FromSaveData(InputFrameSaveData data)
    {
        var set = new InputCmdDataSet { TotalRunFrameCount = data.TotalRunFrameCount };
        foreach (var player in data.PlayerData.Take(data.PlayerCount))
        {
            var playerSet = new InputCmdDataPlayerSet(player.ActorID);
            set.m_allPlayerSet.Add(playerSet);
            var entries = player.FrameData.Take(player.FrameCount);
            // Groups come in the order in which their frame ids first appear. Entries with ids 7,
            // 7 and 9 give one BeginFrameInput(7) with two commands, then BeginFrameInput(9) with
            // one.
            foreach (var frame in entries.GroupBy(entry => entry.FrameID))
            {
                playerSet.BeginFrameInput(frame.Key);
                foreach (var entry in frame)
                    playerSet.AddCmd(FProtoUtil.Copy(entry.CmdData, null)!);
            }
        }
        return set;
    }

    public void BeginFrameInput(uint frame, uint playerID)
    {
        m_currFrameId = frame;
        m_currPlayerSet = FindPlayerSet(playerID);
        if (m_currPlayerSet == null)
            m_allPlayerSet.Add(m_currPlayerSet = new InputCmdDataPlayerSet(playerID));
        m_currPlayerSet.BeginFrameInput(frame);
    }

    public void AddCmd(BattleCmdRun cmdRun)
    {
        // A command outside a begin and end pair belongs to no player and is dropped without a
        // message.
        if (m_currPlayerSet == null)
            return;
        m_currPlayerSet.AddCmd(cmdRun);
        // The test is for equality, so the report comes at a count of exactly 500 and not at 499.
        if (m_currPlayerSet.m_cmdCnt == MaxFrameCmdCnt)
            ReportFull(m_currPlayerSet, cmdRun.CmdType);
    }

    public void EndFrameInput()
    {
        m_currPlayerSet?.EndFrameInput();
        m_currPlayerSet = null;
    }

    public bool ToSerilizeData(PbWriteBuf writeBuff)
    {
        // Room for a thousand commands: worth keeping.
        var data = FSingleton<InputFrameSaveData>.Instance;
        // The record has a fixed number of player slots. This must come before the loop, which
        // would otherwise index past the array.
        if (m_allPlayerSet.Count > data.PlayerData.Length)
            return false;
        data.Version = Version;
        data.TotalRunFrameCount = TotalRunFrameCount;
        data.PlayerCount = (byte)m_allPlayerSet.Count;
        for (var i = 0; i < m_allPlayerSet.Count; i++)
            if (!m_allPlayerSet[i].ToSerializeData(data.PlayerData[i]))
                return false;
        // Check returns true for a failed pack, hence the false here. The shared record has been
        // overwritten by then, whatever the outcome.
        if (FProtoUtil.Check(data.pack(writeBuff, 0, m_stack)))
            return false;
        BLogger.Info("RunFrame:{0} HasDataFrame:{1} size: {2}", TotalRunFrameCount, GetFrameDataCnt().Sum(), writeBuff.position);
        return true;
    }

    /// <summary>The commands of the frame that has just run, for a battle that runs beside this one.</summary>
    public void GetCurrStepSerilizeData(uint frameId, PbWriteBuf writeBuff)
    {
        var data = m_stepFrameInputData;
        data.FrameID = m_currFrameId;
        data.PlayerCount = (byte)m_allPlayerSet.Count;
        for (var i = 0; i < m_allPlayerSet.Count; i++)
            m_allPlayerSet[i].GetCurrStepInputData(frameId, data.PlayerData[i]);
        data.pack(writeBuff, 0, m_stack);
    }

    /// <summary>How many commands each player has given.</summary>
    public List<int> GetFrameDataCnt() => m_allPlayerSet.ConvertAll(set => set.m_cmdCnt);

    public int GetMaxFrameCmdCnt() => MaxFrameCmdCnt;

    // Every frame asks: no delegates here.
    private InputCmdDataPlayerSet? FindPlayerSet(uint playerID)
    {
        foreach (var set in m_allPlayerSet)
            if (set.m_playerID == playerID)
                return set;
        return null;
    }

    private static void ReportFull(InputCmdDataPlayerSet set, int cmdType)
    {
        var text =
            $"[InputCmdDataSet warning]:PlayerID: {set.m_playerID}, otherFrameCnt: {set.m_cmdCnt}, maxCnt: {MaxFrameCmdCnt}, "
            + $"FrameID: {set.TotalHasDataFrameCount}, CmdRun: {cmdType}, m_dicCmdTypeCnt: {set.CountCmdTypes()}";
        BattleContext.Driver.ReportException(text, Environment.StackTrace);
        BLogger.Warning("{0}", text);
        BLogger.EditorFatal("{0}", text);
    }
}
