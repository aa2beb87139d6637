using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server;

/// <summary>How a stage ended on the server.</summary>
/// <param name="IsOver">False when the record stops before the battle does.</param>
internal sealed record Replayed(bool IsWon, bool IsOver, CSBattleRunCheckData End)
{
    public CSBattlePlayerRunData Of(ulong roleId) => End.PlayerRunData.Take(End.PlayerCount).First(player => player.RoleID == roleId);
}

/// <summary>Plays a stage again from what the clients did in it.</summary>
internal sealed class BattleReplay(ServerOptions options)
{
    // Ten minutes are the longest battle. In the bag it stands still when nothing is done for ten seconds, so this holds every record.
    private const int Fps = 30,
        MostFrames = Fps * (600 + 10 * InputCmdDataSet.MaxFrameCmdCnt);

    private readonly HeadlessDriver m_driver = new(options);

    /// <summary>Null when the record makes no sense. A victory counts only when the report is what the commands lead to.</summary>
    public Replayed? Play(CSLevelNotifyEnterStage stage, int logicType, CSLevelFinStageClientData report)
    {
        BattleCoreMgr.RegDriver(m_driver);
        var saved = new InputFrameSaveData();
        if (
            saved.unpack(new PbReadBuf(report.InputData.Data, report.InputData.DataSize), 0, new PbStack()) != PbError.ErrorType.PB_NO_ERROR
            || saved.TotalRunFrameCount > MostFrames
        )
            return null;
        var record = InputCmdDataSet.FromSaveData(saved);
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(Fps, stage.RandSeed));
        if (battle == null)
            return null;
        try
        {
            var (input, step) = (new BattleSimulateInput(), new BattleStep());
            input.BindRelayData(record);
            if (!battle.StartLevel(HeadlessDriver.ToStartParam(stage, logicType), input, step))
                return null;
            while (!battle.HasBattleProcessFinish && step.CurrFrameId < record.TotalRunFrameCount)
                step.StepNext();

            var end = new CSBattleRunCheckData();
            BattleHelper.ConvSnap2Cs(battle.GetCurrSnap(), end);
            var isWon =
                battle.IsBattleWin
                && BattleHelper.CheckResult(battle, record, report.PlayerRunCheckData, true) == CSBattleCheckResult.CS_BATTLE_CHECK_OK;
            return new Replayed(isWon, battle.Context.IsBattleFinish, end);
        }
        finally
        {
            BattleCoreMgr.DestroyBattle(battle);
        }
    }
}
