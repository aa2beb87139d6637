/*
 * Turns the server's message about a stage into the parameters of a battle. The constructor keeps
 * the message, and the other methods only read from it, so each start of the stage gets the same
 * seed.
 */
namespace Holm.Game;

using Holm.Battle;
using Holm.Exchange;

/// <summary>A battle that the server starts. Its message is kept, so that the stage can be started again.</summary>
public sealed class SvrBattleParamHandle : IBattleParamHandle
{
    private readonly CSLevelNotifyEnterStage m_svrDataCache;

    public SvrBattleParamHandle(CSLevelNotifyEnterStage resData)
    {
        // Copy needs a variable to fill, which starts empty here. If nothing comes back the
        // constructor throws, so a handle never exists without its message.
        CSLevelNotifyEnterStage? copy = null;
        m_svrDataCache = ProtoUtil.Copy(resData, ref copy) ?? throw new InvalidDataException("the server's stage can't be copied");
    }

    public int GetPlayerCnt() => m_svrDataCache.PlayerCnt;

    public BattleParam GenBattleParam() => new(m_svrDataCache.RandSeed);

    /// <summary>
    /// The message's own player count is the bound, and an index outside it gives null instead of
    /// an exception.
    /// </summary>
    public CSMiniRoleBaseShowData? GetMiniRoleBaseShowData(int idx) =>
        idx >= 0 && idx < GetPlayerCnt() ? m_svrDataCache.PlayerData[idx].PlayerShowData : null;

    public StartLevelParam GenStartLevelParam(BattleDataMgr data)
    {
        var cs = m_svrDataCache;
        // The logic type comes from the local configuration and the other fields from the message.
        // LevelBaseCfg must therefore be loaded before this call, as a null there throws.
        var param = new StartLevelParam
        {
            m_levelLogicType = data.LevelBaseCfg!.LogicType,
            m_levelID = (uint)cs.LevelID,
            m_mapID = (uint)cs.MapID,
            IsGuide = cs.IsGuide == 1,
            MultiPlayerBattle = cs.MultiPlayerBattle == 1,
            CaptainRoleID = cs.CaptainRoleID,
            m_lastOnlyBattleTime = cs.LastOnlyBattleTime,
        };
        BattleHelper.ReadGamePlayData(cs.GamePlayData, param);
        foreach (
            var player in cs.PlayerData.Read(
                cs.PlayerCnt,
                static entry => BattleHelper.GetPlayerCreateParamFromCSPlayerData(entry.PlayerBattleData)
            )
        )
            param.AddPlayerCreateParam(player);
        foreach (var limit in cs.LevelConfig.FreqLimitCfgList.Read(cs.LevelConfig.FreqLimitCfgCnt, BattleHelper.GetFreqLimitCfg))
            param.AddFreqLimitCfg(limit);
        return param;
    }
}
