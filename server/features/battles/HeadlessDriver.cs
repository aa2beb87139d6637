/*
 * Answers what the battle simulation asks of its host: files come from the server's content, time
 * from its time source, and errors go to its log. Rehearsal registers a new driver before it
 * creates a battle, then starts that battle with what ToStartParam makes of the stage message.
 */
using Holm.Battle;
using Holm.Exchange;

namespace Holm.Server;

/// <summary>What the simulation needs of its host, where there is no screen.</summary>
internal sealed class HeadlessDriver(ServerOptions options) : IBattleCoreDriver
{
    // The simulation takes a time of zero for "never".
    private const double FirstSecond = 100;

    private readonly Dictionary<string, int> m_layers = [];
    private readonly long m_start = options.Time.GetTimestamp();

    /// <summary>Counted by whoever plays along with a relay.</summary>
    public int Frame { get; set; }

    public byte[]? LoadBinAsset(string fileName) => options.ReadContent($"ResBin_fp/{fileName}.bytes");

    /// <summary>
    /// A timeline that can't be read from the content gives null and is never parsed.
    /// </summary>
    public SkillDispData? LoadSkillDispData(string resPath) =>
        options.ReadContent(resPath + ".bytes") is { } timeline ? SkillDispFile.Read(timeline) : null;

    public double GetEngineTime() => GetEngineRealTime();

    /// <summary>
    /// Counts from this driver's construction: 2.5 seconds later it returns 102.5.
    /// </summary>
    public double GetEngineRealTime() => FirstSecond + options.Time.GetElapsedTime(m_start).TotalSeconds;

    public int GetEngineFrameCount() => Frame;

    /// <summary>
    /// Numbers go by the order of first asking: the first name gets 8, the second 9, and each keeps
    /// its number in this driver only.
    /// </summary>
    public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count + 8;

    public void ReportException(string exception, string message) => options.LogError($"server's battle: {message}: {exception}");

    public static StartLevelParam ToStartParam(CSLevelNotifyEnterStage stage, int logicType)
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
        // PlayerCnt bounds the list, so entries behind it don't become fighters.
        foreach (var player in stage.PlayerData.Take(stage.PlayerCnt))
            param.AddPlayerCreateParam(BattleHelper.GetPlayerCreateParamFromCSPlayerData(player.PlayerBattleData));
        foreach (var limit in stage.LevelConfig.FreqLimitCfgList.Read(stage.LevelConfig.FreqLimitCfgCnt, BattleHelper.GetFreqLimitCfg))
            param.AddFreqLimitCfg(limit);
        return param;
    }
}
