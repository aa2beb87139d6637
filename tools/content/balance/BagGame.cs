/*
 * Runs the stages of a chapter one after another in the real battle code, without a screen, and
 * notes the bag with which each first reaches its fight. Each frame gives the battle at most one
 * command: an answer to a skill offer, or else a move in the bag, or else the end of the bag
 * stage. Once the fight is on, every living monster is struck down, frame by frame, until the
 * battle process finishes. What the player then has is kept in m_last and begins the next stage,
 * so stages must come in order.
 */
using Holm.Battle;
using ResDef;
using BagItemType = Holm.Battle.BattleBagItemType;
using LevelBaseConfig = ResDef.LevelBaseConfig;

namespace Holm.Content.Balance;

/// <summary>The bag at the beginning of a fight.</summary>
public sealed record BagState(List<(int Item, int Level)> Pieces, int Cells, int Skills);

/// <summary>
/// Plays a chapter's bag in the battle itself, stage after stage, as a plain player would: places what fits, merges what can be merged, and draws
/// as long as there are coins. The fights are won at once.
/// </summary>
public sealed class BagGame(string target, IReadOnlyList<BagWeaponConfig> weapons, int seed)
{
    /// <summary>
    /// The frame limit holds for one stage: 20000 frames at 30 a second are about 11 minutes of
    /// battle time.
    /// </summary>
    private const int Fps = 30, MostFrames = 20000, Health = 1000000;

    /// <summary>
    /// Scratch list for IsFree, which has the bag manager put there the cells that a piece would
    /// cover; it means nothing between calls.
    /// </summary>
    private readonly List<int> m_cells = [];
    private BattlePlayRuntimeData? m_last;

    public List<BagState> Play(IEnumerable<LevelBaseConfig> stages)
    {
        // The driver must be known before the first battle is created. The list is built at once
        // and in order, since each stage reads the m_last that the one before it wrote.
        BattleCoreMgr.RegDriver(new TableDriver(target));
        return [.. stages.Select(Play)];
    }

    private BagState Play(LevelBaseConfig level)
    {
        // The same seed and stage give the same number, and stages below 100 never share one
        // between seeds: seed 3 and stage 7 give 307.
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(Fps, seed * 100 + level.Stage))!;
        var (input, step) = (new BattleRuntimeInput(), new BattleStep());
        var param = new StartLevelParam
        {
            m_levelLogicType = level.LogicType, m_levelID = level.LevelID, m_mapID = level.MapID, m_startStage = level.Stage,
        };
        param.AddPlayerCreateParam(CreateParam());
        if (!battle.StartLevel(param, input, step)) throw new InvalidDataException($"level {level.LevelID} doesn't start");
        var (player, state) = (battle.Context.playerMgr.m_listBattlePlayer[0], default(BagState));
        while (!battle.HasBattleProcessFinish)
        {
            if (step.CurrFrameId > MostFrames) throw new InvalidDataException($"level {level.LevelID} doesn't end");
            var isBagStage = battle.Context.logic.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage;
            // An offer goes before the bag: while one is waiting, nothing is moved, drawn or
            // ended.
            if (player.GetCacheSkillData() is [var offer, ..]) Choose(player, input, offer);
            else if (isBagStage && !Arrange(player, input)) input.SendEndBagStageCmd(player);
            step.StepNext();
            if (!battle.Context.logic.IsFightStage()) continue;
            // Only the first frame of the fight counts; later ones leave the state as it is.
            state ??= Look(player);
            Win(battle.Context, player);
        }
        // Must be read before the battle is destroyed, as the next CreateParam builds on it.
        m_last = battle.GetCurrSnap().m_listPlayerData[0];
        BattleCoreMgr.DestroyBattle(battle);
        return state!;
    }

    /// <summary>What the last stage has left.</summary>
    private BattlePlayerCreateParam CreateParam()
    {
        var param = new BattlePlayerCreateParam { roleId = 1, hp = Health, m_baseAttrData = new ActorAttrData { MaxHp = Health } };
        foreach (var weapon in weapons) param.PickWeaponData.Add(new BattlePickWeaponData { weaponId = (uint)weapon.WeaponID, Lv = 1, Star = 1 });
        // Health and weapons are given afresh to each stage; all that follows is carried over, and
        // the first stage has nothing to carry.
        if (m_last == null) return param;
        (param.Gold, param.Level, param.Exp) = (m_last.m_gold, m_last.m_level, m_last.m_exp);
        (param.UnlockGridDataList, param.GridItemDatas) = (m_last.m_unlockGridDataList, m_last.m_gridItemList);
        (param.GroupRandomCntDatas, param.LimitNumItemCntDatas) = (m_last.m_groupRandomCntDatas, m_last.m_limitNumItemCntDatas);
        (param.BagWeaponWishPoolData, param.BattleCacheSkill) = (m_last.m_wishPoolData, m_last.m_battleCacheSkills);
        param.SelectedBuildIdList = m_last.m_buildGroupKeyLists.ConvertAll(build => (uint)build);
        return param;
    }

    private static BagState Look(BattlePlayer player)
    {
        var bag = player.GetMergeBagData();
        return new BagState(bag.AllInBagItemDatas.ConvertAll(i => (i.ItemID, i.MergeLv)), bag.UnlockNum, player.GetSelectedBuildIdList().Count);
    }

    private static void Choose(BattlePlayer player, BattleRuntimeInput input, RandomBuildNormalData offer)
    {
        var isBox = (RandomSkillEventType)offer.RandomSkillEventType == RandomSkillEventType.Box;
        if (isBox) input.SendSelectBoxSkillCmd(player, offer.GID, offer.BuildIDs.Count);
        else input.SendSelectRandomSkillCmd(player, offer.GID, 0);
    }

    /// <summary>Does one thing; false when there is nothing left to do.</summary>
    private bool Arrange(BattlePlayer player, BattleRuntimeInput input)
    {
        var bag = player.GetMergeBagData();
        foreach (var item in bag.AllItemDatas)
        {
            if (item.IsMaxLv()) continue;
            // A partner is another piece with the same item and the same merge level.
            if (bag.AllItemDatas.Find(i => i != item && i.ItemID == item.ItemID && i.MergeLv == item.MergeLv) is not { } same) continue;
            // The piece that stays is one in the bag if either is there: with item at -1 and same
            // at cell 7, item moves to 7. So "to" lies outside only when both do.
            var (from, to) = same.GridIdx < 0 ? (same, item) : (item, same);
            if (to.GridIdx >= 0) input.SendMoveBagItemCmd(player, from.uid, to.GridIdx);
            else input.SendOutBagMergeCmd(player, from.uid, to.uid);
            // One command per call, so that the next choice is made from the bag as it is after
            // the step.
            return true;
        }
        foreach (var item in bag.AllOutBagItemDatas)
        {
            // The lowest cell that fits. The default is -1 because 0 is a cell too.
            var cell = Enumerable.Range(0, bag.GridCnt).FirstOrDefault(c => IsFree(player, item, c), -1);
            if (cell < 0) continue;
            input.SendMoveBagItemCmd(player, item.uid, cell);
            return true;
        }
        // Reached only when nothing merges and nothing fits; pieces left outside don't stop the
        // drawing.
        if (!player.CheckGoldCanRandomBag(out _)) return false;
        input.SendGenNextBagItemsCmd(player);
        return true;
    }

    private bool IsFree(BattlePlayer player, BattleBagItemData item, int cell)
    {
        var (manager, grid) = (player.m_mergeBagMgr, player.GetMergeBagData().MapGridItems);
        // The manager's check comes first because it fills m_cells. Its consent isn't enough: no
        // covered cell may hold a piece, so nothing is pushed out.
        if (item.Type != BagItemType.BATTLE_BAG_ITEM_TYPE_ADDBAG)
            return manager.CheckCanMoveBagItem(item, cell, m_cells) && m_cells.TrueForAll(c => grid[c].LinkBagItem == null);
        if (!manager.CheckInTotalGrid(item, cell)) return false;
        manager.GetBagItemOccupyGrid(item, cell, m_cells);
        // A piece that adds cells must lie wholly on locked ones; a single unlocked cell under it
        // rules the place out.
        return !m_cells.Exists(c => grid[c].IsUnlock);
    }

    private static void Win(BattleContext context, BattlePlayer player)
    {
        var (damage, impact, source) = (new DamageInfo(), new SkillImpactData(), new SkillImpactSource());
        damage.Reset();
        damage.damage = int.MaxValue;
        // A copy of the list, since a death may change the actors while the loop runs. Monsters
        // that appear later are met in a later frame.
        foreach (var monster in context.actorMgr.m_listActor.Where(a => a is MonsterEntity && !a.IsDied).ToList())
            ActorEntityEventHelper.SendSkillImpacted(monster, player.PlayerEntity!, damage, impact, source);
    }
}
