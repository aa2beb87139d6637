/*
 * Builds a second battle from the running battle's recorded start data and steps it in lockstep
 * with that one. The constructor either starts this second battle or leaves it null, and then
 * StepNext does nothing. StepNext expects consecutive frame numbers: it passes the main battle's
 * commands for the frame through a reused buffer, steps the second battle and compares the two.
 * Mismatches are logged, and the first one also saves the battle's record.
 */
namespace Holm.Game;

using Holm.Battle;
using Holm.Exchange;

/// <summary>
/// For developers: plays the same battle a second time beside the first, frame by frame from the recorded commands, and finds the first frame in
/// which the two differ.
/// </summary>
public sealed class BattleNativeStepDebugger
{
    private readonly byte[] m_stepInputBuff = new byte[1024];
    private readonly BattleStepInput m_stepInput = new();
    private readonly Battle? m_debugBattle;

    // The second battle has the one; the other shows whether it leaves that alone.
    private readonly StartLevelParam? m_debugStartParam,
        m_startParamClone;
    private bool m_haveSaveRecord;
    private bool m_stepLastFrame;

    public BattleNativeStepDebugger(Battle battle)
    {
        var record = new CSBattleLevelStartParam();
        if (!BattleCoreSys.Instance.FillCsInputData(record))
            return;
        var param = BattleHelper.CreateBattleParam(record);
        // The flag is true only while the copy is compared with the running battle's parameters.
        // Both copies have it off before the second battle starts.
        param.m_needRecordInputSet = true;
        var difference = "";
        if (!ZavObjectCompare.Compare(BattleCoreSys.Instance.StartParam, param, new PbStack(), ref difference))
        {
            DLogger.EditorFatal("start param copy failed: {0}", difference);
            return;
        }
        param.m_needRecordInputSet = false;
        (m_debugStartParam, m_startParamClone) = (param, BattleHelper.CreateBattleParam(record));
        m_startParamClone.m_needRecordInputSet = false;
        var context = BattleCoreMgr.CreateContext(battle.Context.fps, record.RandomSeed);
        m_debugBattle = BattleCoreMgr.CreateBattle(context);
        context.isStepDebugBattle = true;
        // A failed start clears the field, so that StepNext returns early. Had no battle been
        // created, the left side would be null, which does not equal false, and the field stays
        // null anyway.
        if (m_debugBattle?.StartLevel(param, m_stepInput, new BattleStep()) == false)
            m_debugBattle = null;
    }

    public void StepNext(Battle mainBattle, uint frameId)
    {
        if (m_stepLastFrame || m_debugBattle == null)
            return;
        // Read after the check above, so the frame in which the main battle finishes is still
        // stepped and compared; only later calls are turned away.
        m_stepLastFrame = mainBattle.Context.IsBattleFinish;
        // With the second battle at frame 41 only 42 is accepted. A call with 43 is logged and
        // dropped, and the second battle stays at 41.
        var next = m_debugBattle.BattleStep.CurrFrameId + 1;
        if (frameId != next)
        {
            DLogger.Error("step next failed, frameId not match: {0}, {1}", next, frameId);
            return;
        }
        var written = new PbWriteBuf(m_stepInputBuff, m_stepInputBuff.Length);
        mainBattle.InputSet.GetCurrStepSerilizeData(frameId, written);
        // Only the bytes just written count: the buffer is reused and may still hold the tail of a
        // longer frame.
        m_stepInput.SetFrameInputData(new PbReadBuf(m_stepInputBuff, written.position));
        m_debugBattle.BattleStep.StepNext();

        var difference = "";
        if (!ZavObjectCompare.Compare(m_debugStartParam, m_startParamClone, new PbStack(), ref difference))
            DLogger.EditorFatal("start param check failed: {0}", difference);
        var result = BattleDebugerCheck.CheckBattleSync(mainBattle, m_debugBattle);
        if (result == BattleDebugerCheckResult.CheckOK)
            return;
        if (!m_haveSaveRecord)
            BattleCoreSys.Instance.SaveCurBattleRecord();
        m_haveSaveRecord = true;
        DLogger.EditorFatal("check battle failed: {0}", result);
    }
}
