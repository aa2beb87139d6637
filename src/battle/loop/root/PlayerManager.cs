/*
 * Keeps the players of a battle in one list and finds them by index, role ID or side.
 */
namespace Holm.Battle;

/// <summary>Owns the battle's players.</summary>
public sealed class PlayerManager : BattleSystem
{
    /// <summary>
    /// The order matters: the ID that a player's commands carry is the position here plus one, so
    /// moving or removing an entry would tie commands to another player.
    /// </summary>
    public List<BattlePlayer> m_listBattlePlayer = [];

    public void CreateBattlePlayer(StartLevelParam startParam) => throw new NotImplementedException();
    public int GetPlayerCnt() => throw new NotImplementedException();
    public BattlePlayer? GetPlayerByIdx(int idx) => throw new NotImplementedException();
    /// <summary>
    /// Expects the ulong role ID, not the small position-based ID that GetPlayerID returns.
    /// </summary>
    public BattlePlayer? GetPlayerByRoleID(ulong playerID) => throw new NotImplementedException();

    /// <summary>The player's position plus one, which its commands carry; 0 when it isn't in the battle.</summary>
    public uint GetPlayerID(ulong roleId) => throw new NotImplementedException();
    public BattlePlayer? GetPlayerBySide(ActorEntitySide side) => throw new NotImplementedException();
    public BattleFreqLimitCfg? GetFreqLimitCfg(int key) => throw new NotImplementedException();
    public void AddGold(int gold) => throw new NotImplementedException();
    public void AddLv(int Lv, bool reliveDontAdd) => throw new NotImplementedException();
    public void ReCalcTeamHP() => throw new NotImplementedException();
}
