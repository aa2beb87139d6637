using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server;

/// <summary>Plays a stage again from what the client did in it, and compares how it ends.</summary>
internal sealed class BattleReplay(string contentFolder) : IBattleCoreDriver
{
    // Ten minutes are the longest battle; this leaves room for pauses in the bag.
    private const int Fps = 30,
        MostFrames = Fps * 3600;

    private readonly Dictionary<string, int> m_layers = [];

    /// <summary>What the player has at the end of a stage that was won as reported; null when it wasn't.</summary>
    public CSBattlePlayerRunData? CheckVictory(CSLevelNotifyEnterStage stage, int logicType, CSLevelFinStageClientData report)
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
            if (
                !battle.IsBattleWin
                || BattleHelper.CheckResult(battle, record, report.PlayerRunCheckData, true) != CSBattleCheckResult.CS_BATTLE_CHECK_OK
            )
                return null;
            var result = new CSBattleRunCheckData();
            BattleHelper.ConvSnap2Cs(battle.GetCurrSnap(), result);
            return result.PlayerRunData[0];
        }
        finally
        {
            BattleCoreMgr.DestroyBattle(battle);
        }
    }

    public byte[]? LoadBinAsset(string fileName) => Load($"ResBin_fp/{fileName}.bytes");

    public SkillDispData? LoadSkillDispData(string resPath) =>
        Load(resPath + ".bytes") is { } timeline ? SkillDispFile.Read(timeline) : null;

    public double GetEngineTime() => 0;

    public double GetEngineRealTime() => 0;

    public int GetEngineFrameCount() => 0;

    public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count + 8;

    public void ReportException(string exception, string message) => Console.Error.WriteLine($"replay: {message}: {exception}");

    private byte[]? Load(string file) =>
        Path.Combine(contentFolder, file) is var path && File.Exists(path) ? File.ReadAllBytes(path) : null;

    private static StartLevelParam ToStartParam(CSLevelNotifyEnterStage stage, int logicType)
    {
        var param = new StartLevelParam
        {
            m_levelLogicType = logicType,
            m_levelID = (uint)stage.LevelID,
            m_mapID = (uint)stage.MapID,
            IsGuide = stage.IsGuide == 1,
            m_lastOnlyBattleTime = stage.LastOnlyBattleTime,
        };
        BattleHelper.ReadGamePlayData(stage.GamePlayData, param);
        param.AddPlayerCreateParam(BattleHelper.GetPlayerCreateParamFromCSPlayerData(stage.PlayerData[0].PlayerBattleData));
        foreach (var limit in stage.LevelConfig.FreqLimitCfgList.Read(stage.LevelConfig.FreqLimitCfgCnt, BattleHelper.GetFreqLimitCfg))
            param.AddFreqLimitCfg(limit);
        return param;
    }
}
