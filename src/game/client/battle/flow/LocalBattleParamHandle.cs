/*
 * Builds what a battle for one needs from the level configuration held here, with no server
 * message. GenStartLevelParam fills the level's fields, makes a player with default values, lets
 * the subclass change both in SetUp, and then adds the player.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A battle for one that no server sets up: a try-out, or a developers' scene.</summary>
public abstract class LocalBattleParamHandle : IBattleParamHandle
{
    /// <summary>
    /// The same seed each time, unless a subclass overrides GenBattleParam.
    /// </summary>
    private const int Seed = 7;

    public int GetPlayerCnt() => 1;

    public CSMiniRoleBaseShowData? GetMiniRoleBaseShowData(int idx) => null;

    public virtual BattleParam GenBattleParam() => new(Seed);

    public StartLevelParam? GenStartLevelParam(BattleDataMgr data)
    {
        // Without a base configuration of the level there is nothing to start, and the caller gets
        // null.
        if (data.LevelBaseCfg is not { } level)
            return null;
        var param = new StartLevelParam
        {
            m_levelLogicType = level.LogicType,
            m_levelID = level.LevelID,
            m_mapID = level.MapID,
            m_startStage = level.Stage,
        };
        var player = new BattlePlayerCreateParam
        {
            roleId = BattleSys.Instance.RoleID,
            bodyType = 1,
            playerLevel = 10,
        };
        // Runs after the defaults, so that what the subclass writes wins, and before the player is
        // added, so that he is complete by then.
        SetUp(data, param, player);
        param.AddPlayerCreateParam(player);
        return param;
    }

    protected static void SetStrength(BattlePlayerCreateParam player, int health, int attack, int mana = 100)
    {
        // Health and its maximum get the same value, so the player starts unhurt.
        player.hp = health;
        player.m_baseAttrData.MaxHp = health;
        player.m_baseAttrData.Atk = attack;
        player.m_baseAttrData.MaxMana = mana;
    }

    /// <summary>Gives the player his strength and his things, and changes what else differs.</summary>
    protected abstract void SetUp(BattleDataMgr data, StartLevelParam param, BattlePlayerCreateParam player);
}
