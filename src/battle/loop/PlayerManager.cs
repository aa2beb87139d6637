/*
 * Creates the battle's players from the start parameters and passes updates, gold, levels and HP
 * on to them. The list and the map hold the same players and are filled and cleared together: the
 * list gives places and the order of every loop, the map finds a player by PlayerID.
 * CreateBattlePlayer needs Init first, because it hands m_ownBattle to each player and reaches the
 * input through Context.
 */
namespace Holm.Battle;

/// <summary>Owns the battle's players.</summary>
public sealed class PlayerManager : BattleSystem
{
    private readonly Dictionary<ulong, BattlePlayer> m_allPlayerMap = [];
    private List<BattleFreqLimitCfg> m_freqLimitCfgList = [];

    /// <summary>In the order of the start parameters; a player's commands carry its place plus one.</summary>
    public readonly List<BattlePlayer> m_listBattlePlayer = [];

    public override void FixedUpdate()
    {
        foreach (var player in m_listBattlePlayer)
            player.Update();
    }

    public override void OnDestroy()
    {
        foreach (var player in m_listBattlePlayer)
            player.Destroy();
        m_listBattlePlayer.Clear();
        m_allPlayerMap.Clear();
    }

    public void CreateBattlePlayer(StartLevelParam startParam)
    {
        m_freqLimitCfgList = startParam.m_freqLimitCfgList;
        for (var i = 0; i < startParam.m_battlePlayerCreateParam.Count; i++)
        {
            var player = new BattlePlayer(m_ownBattle);
            player.Init(startParam.m_battlePlayerCreateParam[i], BattleMapHelper.IdxToActorEntitySide(i), i);
            // Add throws on a repeated PlayerID, so each player needs its own.
            m_allPlayerMap.Add(player.PlayerID, player);
            m_listBattlePlayer.Add(player);
            // Command numbers start at 1: place 0 gets 1, and BattleCmdMgr subtracts one again to
            // find the player, taking 0 as no player.
            Context.input.CreatePlayerCmdMgr((uint)i + 1);
        }
    }

    public int GetPlayerCnt() => m_listBattlePlayer.Count;

    public BattlePlayer? GetPlayerByIdx(int idx)
    {
        // The cast turns a negative index into a huge number, -1 into 4294967295, so one
        // comparison rejects both ends.
        var isPresent = (uint)idx < m_listBattlePlayer.Count;
        BLogger.EditorAssert(isPresent, "战斗玩家索引异常:{0}", idx);
        return isPresent ? m_listBattlePlayer[idx] : null;
    }

    public BattlePlayer? GetPlayerByRoleID(ulong playerID) => m_allPlayerMap.GetValueOrDefault(playerID);

    /// <summary>The player's place plus one; 0 when it isn't in the battle.</summary>
    public uint GetPlayerID(ulong roleId) => (uint)(m_listBattlePlayer.FindIndex(player => player.PlayerID == roleId) + 1);

    /// <summary>
    /// The first match in list order, or null when nobody is on that side.
    /// </summary>
    public BattlePlayer? GetPlayerBySide(ActorEntitySide side)
    {
        foreach (var player in m_listBattlePlayer)
            if (player.m_side == side)
                return player;
        return null;
    }

    public BattleFreqLimitCfg? GetFreqLimitCfg(int key) => m_freqLimitCfgList.FindBy(static limit => limit.key, key);

    public void AddGold(int gold)
    {
        foreach (var player in m_listBattlePlayer)
            player.AddGold(gold, true);
    }

    /// <summary>Optionally without the players who have been revived.</summary>
    public void AddLv(int Lv, bool reliveDontAdd)
    {
        foreach (var player in m_listBattlePlayer)
            if (!reliveDontAdd || player.ReliveNum < 1)
                player.AddLv(Lv);
    }

    /// <summary>Gives the players of a team one HP, made from that of all.</summary>
    public void ReCalcTeamHP()
    {
        var isFighting = Context.logic.GetCurGamePlayStage() == BattleGamePlayStage.FightStage;
        BattlePlayer? lead = null;
        var leadMaxHp = 0;
        var weaponHp = 0;
        foreach (var player in m_listBattlePlayer)
        {
            // On a tie the earlier player stays lead, and a base of zero or less can't lead.
            if (player.m_createParam.m_baseAttrData.MaxHp > leadMaxHp)
                (lead, leadMaxHp) = (player, player.m_createParam.m_baseAttrData.MaxHp);
            weaponHp += player.m_mergeBagHPMgr.CurBagWeaponMaxHP;
        }
        // Without players, or without a positive base, all HP stay as they are.
        if (lead == null)
            return;

        // The highest base counts once, the weapons of all add up: bases 100 and 80 with weapons
        // 30 and 20 give 150.
        var maxHp = leadMaxHp + weaponHp;
        var hp = isFighting ? lead.m_hp : lead.oldHP;
        // Each player settles on the result of the one before, so the team shares one running
        // value; it is capped only after the last.
        foreach (var player in m_listBattlePlayer)
            hp = player.m_mergeBagHPMgr.Settle(hp, isFighting);
        hp = Math.Min(hp, maxHp);
        // The lead may have no entity yet; the players get the values below either way.
        if (lead.PlayerEntity != null)
            lead.PlayerEntity.ActorData.SetHP(hp, maxHp);
        foreach (var player in m_listBattlePlayer)
            player.TeamSetHP(hp, maxHp);
    }
}
