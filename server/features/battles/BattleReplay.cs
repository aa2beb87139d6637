using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server;

/// <summary>How a stage ended on the server.</summary>
internal sealed record Replayed(bool IsWon, CSBattleRunCheckData End)
{
    public CSBattlePlayerRunData Of(ulong roleId) => End.PlayerRunData.Take(End.PlayerCount).First(player => player.RoleID == roleId);
}

/// <summary>Plays a stage again from what the clients did in it.</summary>
internal sealed class BattleReplay(ServerOptions options) : IBattleCoreDriver
{
    // Ten minutes are the longest battle; this leaves room for pauses in the bag.
    private const int Fps = 30,
        MostFrames = Fps * 3600;

    private readonly Dictionary<string, int> m_layers = [];

    /// <summary>Null when the record makes no sense. A victory counts only when the report is what the commands lead to.</summary>
    public Replayed? Play(CSLevelNotifyEnterStage stage, int logicType, CSLevelFinStageClientData report)
    {
        BattleCoreMgr.RegDriver(this);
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
            if (!battle.StartLevel(ToStartParam(stage, logicType), input, step))
                return null;
            while (!battle.HasBattleProcessFinish && step.CurrFrameId < record.TotalRunFrameCount)
                step.StepNext();

            var end = new CSBattleRunCheckData();
            BattleHelper.ConvSnap2Cs(battle.GetCurrSnap(), end);
            var isWon =
                battle.IsBattleWin
                && BattleHelper.CheckResult(battle, record, report.PlayerRunCheckData, true) == CSBattleCheckResult.CS_BATTLE_CHECK_OK;
            return new Replayed(isWon, end);
        }
        finally
        {
            BattleCoreMgr.DestroyBattle(battle);
        }
    }

    public byte[]? LoadBinAsset(string fileName) => options.ReadContent($"ResBin_fp/{fileName}.bytes");

    public SkillDispData? LoadSkillDispData(string resPath) =>
        options.ReadContent(resPath + ".bytes") is { } timeline ? SkillDispFile.Read(timeline) : null;

    public double GetEngineTime() => 0;

    public double GetEngineRealTime() => 0;

    public int GetEngineFrameCount() => 0;

    public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count + 8;

    public void ReportException(string exception, string message) => options.LogError($"replay: {message}: {exception}");

    private static StartLevelParam ToStartParam(CSLevelNotifyEnterStage stage, int logicType)
    {
        var param = new StartLevelParam
        {
            m_levelLogicType = logicType,
            m_levelID = (uint)stage.LevelID,
            m_mapID = (uint)stage.MapID,
            IsGuide = stage.IsGuide == 1,
            m_lastOnlyBattleTime = stage.LastOnlyBattleTime,
            MultiPlayerBattle = stage.MultiPlayerBattle == 1,
            CaptainRoleID = stage.CaptainRoleID,
        };
        BattleHelper.ReadGamePlayData(stage.GamePlayData, param);
        foreach (var player in stage.PlayerData.Take(stage.PlayerCnt))
            param.AddPlayerCreateParam(BattleHelper.GetPlayerCreateParamFromCSPlayerData(player.PlayerBattleData));
        foreach (var limit in stage.LevelConfig.FreqLimitCfgList.Read(stage.LevelConfig.FreqLimitCfgCnt, BattleHelper.GetFreqLimitCfg))
            param.AddFreqLimitCfg(limit);
        return param;
    }
}
