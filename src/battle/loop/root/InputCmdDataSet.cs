namespace Holm.Battle;

/// <summary>Every command that a battle ran, by player and frame.</summary>
public sealed class InputCmdDataSet
{
    public List<InputCmdDataPlayerSet> m_allPlayerSet = [];
    public uint TotalRunFrameCount;

    public void BeginFrameInput(uint frame, uint playerID) => throw new NotImplementedException();
    public void AddCmd(BattleCmdRun cmdRun) => throw new NotImplementedException();
    public void EndFrameInput() => throw new NotImplementedException();
    public bool ToSerilizeData(PbWriteBuf writeBuff) => throw new NotImplementedException();
    public void GetCurrStepSerilizeData(uint frameId, PbWriteBuf writeBuff) => throw new NotImplementedException();
    public List<int> GetFrameDataCnt() => throw new NotImplementedException();
    public int GetMaxFrameCmdCnt() => throw new NotImplementedException();

    /// <summary>The record of a battle that was played elsewhere, ready to be replayed.</summary>
    public static InputCmdDataSet FromSaveData(InputFrameSaveData data) => throw new NotImplementedException();
}
