/*
 * Keeps one player's commands for recording, replay and sending. Recording calls BeginFrameInput,
 * then AddCmd for each command, then EndFrameInput; the frame's entry is made only at the first
 * AddCmd. Frames must be added in ascending order, because the latest is read from the end of the
 * list and PopFrameData takes from the front.
 */
using System.Text;

namespace Holm.Battle;

/// <summary>The commands of one player, by frame; frames without any are left out.</summary>
public sealed class InputCmdDataPlayerSet(uint playerID)
{
    private uint m_currFrameId;
    private InputCmdFrameData? m_currFrame;

    public readonly List<InputCmdFrameData> m_frameData = [];
    /// <summary>
    /// Counts what was added; PopFrameData doesn't lower it.
    /// </summary>
    public int m_cmdCnt;

    public uint m_playerID { get; } = playerID;
    /// <summary>
    /// The last frame's number plus one, not the number of entries: with commands in frames 3 and
    /// 10 only, this gives 11 while the list holds 2.
    /// </summary>
    public uint TotalHasDataFrameCount => m_frameData.Count == 0 ? 0 : m_frameData[^1].m_frameId + 1;

    public void BeginFrameInput(uint frame) => (m_currFrameId, m_currFrame) = (frame, null);

    public void EndFrameInput() => BeginFrameInput(0);

    public void AddCmd(BattleCmdRun cmdRun)
    {
        var cmd = new BattleFrameCmd();
        // Packs a copy, so the record doesn't depend on a runner that goes back to its pool.
        cmdRun.PackData(cmd);
        AddCmd(cmd);
    }

    /// <summary>
    /// Keeps the given object itself, so the caller must not change it afterwards.
    /// </summary>
    public void AddCmd(BattleFrameCmd cmd)
    {
        if (m_currFrame == null)
            m_frameData.Add(m_currFrame = new InputCmdFrameData { m_frameId = m_currFrameId });
        m_currFrame.AddCmd(cmd);
        m_cmdCnt++;
    }

    /// <summary>Takes the next frame out of the record, unless it is still to come.</summary>
    public InputCmdFrameData? PopFrameData(uint frameId)
    {
        // An overdue frame is handed out too, one for each call: with entries for 3 and 5, asking
        // for 4 returns 3, and asking for 5 then returns 5.
        if (m_frameData.Count == 0 || m_frameData[0].m_frameId > frameId)
            return null;
        var frame = m_frameData[0];
        m_frameData.RemoveAt(0);
        return frame;
    }

    /// <summary>The commands of that frame if it is the latest; the first ten of them.</summary>
    public void GetCurrStepInputData(uint frameId, BattleStepFrameOnePlayer onePlayerData)
    {
        onePlayerData.ActorID = m_playerID;
        onePlayerData.CmdCount = 0;
        if (m_frameData.Count == 0 || m_frameData[^1].m_frameId != frameId)
            return;
        // Take keeps the index within the array, and CmdCount ends as the number of commands
        // copied.
        foreach (var cmd in m_frameData[^1].m_listCmd.Take(onePlayerData.CmdData.Length))
            FProtoUtil.Copy(cmd, onePlayerData.CmdData[onePlayerData.CmdCount++]);
    }

    public bool ToSerializeData(InputFrameOnePlayerData onePlayerData)
    {
        onePlayerData.FrameCount = 0;
        onePlayerData.ActorID = m_playerID;
        foreach (var frame in m_frameData)
        {
            foreach (var cmd in frame.m_listCmd)
            {
                // FrameCount counts commands, not frames: two frames with three commands each fill
                // six entries. When the array is full, the entries written so far stay and false
                // tells that the rest is missing.
                if (onePlayerData.FrameCount >= onePlayerData.FrameData.Length)
                {
                    BLogger.Warning("Invalid frame count: {0}", frame.m_listCmd.Count);
                    return false;
                }
                var entry = onePlayerData.FrameData[onePlayerData.FrameCount++];
                entry.FrameID = frame.m_frameId;
                FProtoUtil.Copy(cmd, entry.CmdData);
            }
        }
        return true;
    }

    /// <summary>How often each type of command occurs, in the order in which they first do.</summary>
    public string CountCmdTypes()
    {
        var text = new StringBuilder();
        // Three commands of type 10 and then one of type 11 give "10|3、11|1、", with the separator
        // after the last one as well.
        foreach (var type in m_frameData.SelectMany(frame => frame.m_listCmd).GroupBy(cmd => cmd.Type))
            text.Append($"{type.Key}|{type.Count()}、");
        return text.ToString();
    }
}

public sealed class InputCmdFrameData
{
    public uint m_frameId;
    public List<BattleFrameCmd> m_listCmd = [];

    public void AddCmd(BattleFrameCmd cmdData) => m_listCmd.Add(cmdData);
}
