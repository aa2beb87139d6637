using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server.Tests;

/// <summary>Plays a stage as the game does, without a screen, and reports it.</summary>
internal sealed class StagePlayer : IBattleCoreDriver
{
    private readonly Dictionary<string, int> m_layers = [];

    /// <summary>When he stops, though the stage isn't over.</summary>
    public int MostFrames { get; init; } = 30 * 600;

    /// <summary>Whether he fights with an empty bag.</summary>
    public bool IsLazy { get; init; }

    /// <summary>Whether he stands up when the wall has fallen.</summary>
    public bool Relives { get; init; }

    public static CSLevelFinStageReq Report(CSLevelFinStageClientData played) => new() { IsFin = 1, ClientData = played };

    public CSLevelFinStageClientData Play(CSLevelNotifyEnterStage stage)
    {
        var report = new CSLevelFinStageClientData();
        Exception? problem = null;
        var thread = new Thread(
            () =>
            {
                try
                {
                    Play(stage, report);
                }
                catch (Exception e)
                {
                    problem = e;
                }
            },
            16 << 20
        );
        thread.Start();
        thread.Join();
        Assert.Null(problem);
        return report;
    }

    public byte[]? LoadBinAsset(string fileName) => Load($"ResBin_fp/{fileName}.bytes");

    public SkillDispData? LoadSkillDispData(string resPath) => Load(resPath + ".bytes") is { } bytes ? SkillDispFile.Read(bytes) : null;

    public double GetEngineTime() => 0;

    public double GetEngineRealTime() => 0;

    public int GetEngineFrameCount() => 0;

    public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count + 8;

    public void ReportException(string exception, string message) => throw new InvalidDataException($"{message}: {exception}");

    private byte[]? Load(string file) =>
        File.Exists(Path.Combine(TestServer.ContentFolder, file)) ? File.ReadAllBytes(Path.Combine(TestServer.ContentFolder, file)) : null;

    private void Play(CSLevelNotifyEnterStage stage, CSLevelFinStageClientData report)
    {
        BattleCoreMgr.RegDriver(this);
        var param = new StartLevelParam
        {
            m_levelLogicType = new Tables(Load).Row<LevelBaseConfig>(stage.LevelID).LogicType,
            m_lastOnlyBattleTime = stage.LastOnlyBattleTime,
            m_levelID = (uint)stage.LevelID,
            m_mapID = (uint)stage.MapID,
            m_needRecordInputSet = true,
            MultiPlayerBattle = stage.MultiPlayerBattle == 1,
            CaptainRoleID = stage.CaptainRoleID,
        };
        BattleHelper.ReadGamePlayData(stage.GamePlayData, param);
        foreach (var player in stage.PlayerData.Take(stage.PlayerCnt))
            param.AddPlayerCreateParam(BattleHelper.GetPlayerCreateParamFromCSPlayerData(player.PlayerBattleData));
        foreach (var limit in stage.LevelConfig.FreqLimitCfgList.Take((int)stage.LevelConfig.FreqLimitCfgCnt))
            param.AddFreqLimitCfg(BattleHelper.GetFreqLimitCfg(limit));
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(30, stage.RandSeed))!;
        var (input, step) = (new BattleRuntimeInput(), new BattleStep());
        Assert.True(battle.StartLevel(param, input, step));
        while (!battle.HasBattleProcessFinish && step.CurrFrameId < MostFrames)
        {
            foreach (var player in battle.Context.playerMgr.m_listBattlePlayer)
            {
                var isInBag = battle.Context.logic.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage;
                if (isInBag && IsLazy)
                    BagBot.Finish(player, input);
                else if (isInBag)
                    BagBot.Move(player, input);
                if (player.IsDied())
                    input.SendRelivePlayerCmd(player, Relives.ToFlag());
                if (player.GetCacheSkillData() is [var offer, ..])
                    input.SendSelectRandomSkillCmd(player, offer.GID, 0);
            }
            step.StepNext();
        }
        report.StartParam.LevelID = (uint)stage.LevelID;
        var written = new PbWriteBuf(report.InputData.Data, report.InputData.Data.Length);
        Assert.True(battle.InputSet.ToSerilizeData(written));
        report.InputData.DataSize = written.position;
        BattleHelper.ConvSnap2Cs(battle.GetCurrSnap(), report.PlayerRunCheckData);
        BattleCoreMgr.DestroyBattle(battle);
    }
}
