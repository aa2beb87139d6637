using Holm.Battle;
using LevelBaseConfig = ResDef.LevelBaseConfig;

namespace Holm.Content.Balance;

/// <summary>How a stage went: the bag at the beginning of the fight, who came, and how it ended.</summary>
public sealed class PlayedStage
{
    public int Cells { get; init; }
    public int Pieces { get; init; }
    public double MergeLevel { get; init; }

    /// <summary>Skills chosen so far.</summary>
    public int Skills { get; init; }

    /// <summary>Cells that each kind of weapon takes; one that was merged counts as often as its damage has grown.</summary>
    public required Dictionary<int, double> Weapons { get; init; }

    public int Monsters { get; set; }
    public double Health { get; set; }
    public double Seconds { get; set; }

    /// <summary>By weapon.</summary>
    public Dictionary<int, double> Damage { get; set; } = [];

    public double DamageASecond => Damage.Values.Sum() / Seconds;

    /// <summary>What the wall has suffered, as a share of its health; healing doesn't count.</summary>
    public double Harm { get; set; }

    /// <summary>Share of the wall's health at the end; 0 when the stage was lost, or didn't end.</summary>
    public double WallLeft { get; set; }

    /// <summary>Those before whom the fight was broken off, since it didn't end.</summary>
    public IReadOnlyList<uint> Endless { get; set; } = [];

    /// <summary>Treasures that lay in the bag.</summary>
    public required IReadOnlyList<int> Treasures { get; init; }
}

/// <summary>Plays a chapter in the battle itself, stage after stage, as a plain player would.</summary>
public sealed class ChapterGame(string target, ExpectedPlayer who, IReadOnlyList<uint> weapons, int seed)
{
    private const int Fps = 30,
        LongestFight = 200;

    // More than any bag needs: a move that the battle refuses isn't tried for ever.
    private const int MostMoves = 600;

    // The level that brings each pet, and how many more bring the next star.
    private static readonly int[] s_petLevels = [12, 24];
    private const int LevelsForStar = 5;

    private BattlePlayRuntimeData? m_last;
    private Action<BattlePlayerCreateParam>? m_change;

    /// <summary>Changes the start of each stage, for a mode.</summary>
    public Action<StartLevelParam>? Rules { get; init; }

    /// <summary>What he makes of the battle.</summary>
    public BotHabits Habits { get; init; } = BotHabits.Taps;

    /// <summary>What he can merge there, if anything. He has just woken it.</summary>
    public uint SuperWeapon { get; init; }

    /// <summary>So often he gets up when his wall falls.</summary>
    public int Relives { get; init; }

    /// <summary>How often a battle gives each thing.</summary>
    public IReadOnlyList<ResDef.BattleParamConfig> Limits { get; init; } = [];

    /// <summary>All stages up to the one in which the wall falls.</summary>
    public List<PlayedStage> Play(IEnumerable<LevelBaseConfig> levels)
    {
        BattleCoreMgr.RegDriver(new ContentDriver(target));
        var stages = new List<PlayedStage>();
        foreach (var level in levels)
        {
            stages.Add(Play(level));
            if (stages[^1].WallLeft <= 0)
                break;
        }
        return stages;
    }

    /// <summary>Tries a stage from where the game has come to; it doesn't go on from there.</summary>
    public PlayedStage TryOut(LevelBaseConfig level, Action<BattlePlayerCreateParam> change)
    {
        var (last, before) = (m_last, m_change);
        m_change = change;
        var stage = Play(level);
        (m_last, m_change) = (last, before);
        return stage;
    }

    private PlayedStage Play(LevelBaseConfig level)
    {
        var battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(Fps, seed * 100 + level.Stage))!;
        var (input, step) = (new BattleRuntimeInput(), new BattleStep());
        var param = new StartLevelParam
        {
            m_levelLogicType = level.LogicType,
            m_levelID = level.LevelID,
            m_mapID = level.MapID,
            m_startStage = level.Stage,
        };
        param.AddPlayerCreateParam(CreateParam());
        foreach (var limit in Limits)
            param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = limit.FuncID, maxValue = limit.TotalCnt });
        Rules?.Invoke(param);
        m_change?.Invoke(param.m_battlePlayerCreateParam[0]);
        if (!battle.StartLevel(param, input, step))
            throw new InvalidDataException($"level {level.LevelID} doesn't start");

        var player = battle.Context.playerMgr.m_listBattlePlayer[0];
        for (var moves = 0; !battle.Context.logic.IsFightStage(); moves++)
        {
            if (
                !BagBot.Choose(player, input, Habits) && (moves > MostMoves || !BagBot.Pack(player, input, Habits) && !Watch(player, input))
            )
                BagBot.Finish(player, input);
            step.StepNext();
        }
        var (stage, start) = (Look(player), step.CurrFrameId);
        battle.Context.actorMgr.OnActorCreate += actor =>
        {
            if (actor is not MonsterEntity)
                return;
            stage.Monsters++;
            stage.Health += (double)actor.ActorData.MaxHp * actor.ActorData.HpCount;
        };
        while (!battle.HasBattleProcessFinish && !player.IsDied() && step.CurrFrameId - start < LongestFight * Fps)
        {
            BagBot.Choose(player, input, Habits);
            var health = player.m_hp;
            step.StepNext();
            stage.Harm += Math.Max(0, health - player.m_hp) / who.Health;
        }
        var before = m_last?.m_weaponDamageDatas.ToLookup(w => w.ItemID, w => (double)w.Damage);
        m_last = battle.GetCurrSnap().m_listPlayerData[0];
        stage.Seconds = (double)(step.CurrFrameId - start) / Fps;
        stage.Damage = m_last
            .m_weaponDamageDatas.GroupBy(w => w.ItemID, w => (double)w.Damage)
            .ToDictionary(g => g.Key, g => g.Sum() - (before?[g.Key].Sum() ?? 0));
        if (!battle.HasBattleProcessFinish && !player.IsDied())
            stage.Endless = [.. battle.Context.actorMgr.m_listActor.OfType<MonsterEntity>().Select(monster => monster.ActorConfigId)];
        stage.WallLeft = battle.IsBattleWin ? Math.Min(1, (double)player.m_hp / player.m_maxHp) : 0;
        BattleCoreMgr.DestroyBattle(battle);
        return stage;
    }

    /// <summary>Takes the next thing that a video brings into the bag. False when there is none.</summary>
    private static bool Watch(BattlePlayer player, BattleRuntimeInput input)
    {
        if (
            IsLeft(player, BattleParamFuncIdDef.ADUnlockBagItem)
            && player.GetMergeBagData().AllOutBagItemDatas.Find(piece => piece.CurLockByAd) is { } piece
        )
            input.SendBagItemADCmd(player, piece.uid);
        else if (IsLeft(player, BattleParamFuncIdDef.ADGetBattleCurrency))
            input.SendADGetCurrencyCmd(player);
        else if (IsLeft(player, BattleParamFuncIdDef.ADRandomBagItem))
            input.SendADRandomBagCmd(player);
        else
            return false;
        return true;
    }

    private static bool IsLeft(BattlePlayer player, BattleParamFuncIdDef id) =>
        player.GetBattleFreqLimitVal((int)id) < player.GetFreqLimitValue((int)id);

    /// <summary>What the player owns, and what the last stage has left.</summary>
    private BattlePlayerCreateParam CreateParam()
    {
        var param = new BattlePlayerCreateParam
        {
            roleId = 1,
            hp = (int)who.Health,
            m_baseAttrData = new ActorAttrData { MaxHp = (int)who.Health, Atk = (int)(who.Attack * (1 + who.OnTop)) },
            mainGunSkillLevel = (uint)who.Gun,
            IsOpenBattleTask = (byte)(who.Hours > 0 ? 1 : 0),
        };
        foreach (var weapon in weapons)
            param.PickWeaponData.Add(
                new BattlePickWeaponData
                {
                    weaponId = weapon,
                    Lv = (ushort)who.WeaponLevel,
                    Star = (byte)who.Stars,
                }
            );
        if (SuperWeapon != 0)
            param.BattleSuperWeaponEntryList.Add(new BattleSuperWeaponEntry { SuperWeaponId = SuperWeapon });
        for (var slot = 0; slot < s_petLevels.Length && who.Level >= s_petLevels[slot]; slot++)
            param.PetDatas.Add(
                new BattlePetData
                {
                    SlotID = (byte)(slot + 1),
                    PetID = (uint)(slot + 1),
                    Star = (byte)(1 + (who.Level - s_petLevels[0]) / LevelsForStar),
                }
            );
        param.autoReliveNum = m_last?.m_autoReliveNum ?? Relives;
        if (m_last == null)
            return param;
        param.hp = m_last.m_hp;
        param.shield = m_last.m_shield;
        param.Gold = m_last.m_gold;
        param.Level = m_last.m_level;
        param.Exp = m_last.m_exp;
        (param.UnlockGridDataList, param.GridItemDatas) = (m_last.m_unlockGridDataList, m_last.m_gridItemList);
        (param.GroupRandomCntDatas, param.LimitNumItemCntDatas) = (m_last.m_groupRandomCntDatas, m_last.m_limitNumItemCntDatas);
        param.PetBagDatas = m_last.m_petBagList;
        (param.BagWeaponWishPoolData, param.BattleCacheSkill) = (m_last.m_wishPoolData, m_last.m_battleCacheSkills);
        param.SelectedBuildIdList = m_last.m_buildGroupKeyLists.ConvertAll(build => (uint)build);
        param.freqLimitData = m_last.m_freqLimitRunData;
        (param.BattleTaskDataList, param.RefreshCnt) = (m_last.m_battleTaskDataList, m_last.RefreshCnt);
        (param.WeaponItemDamageDatas, param.BattleKillMonsterNumData) = (m_last.m_weaponDamageDatas, m_last.m_battleKillMonsterNumData);
        return param;
    }

    private PlayedStage Look(BattlePlayer player)
    {
        var bag = player.GetMergeBagData();
        var items = bag.AllInBagItemDatas;
        return new PlayedStage
        {
            Cells = bag.UnlockNum,
            Pieces = items.Count,
            MergeLevel = items.Average(i => i.MergeLv),
            Skills = player.GetSelectedBuildIdList().Count,
            Treasures = [.. items.Where(i => i.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_TREASURE).Select(i => i.ItemID)],
            Weapons = items.GroupBy(i => i.ItemID).ToDictionary(g => g.Key, g => g.Sum(Size)),
        };
    }

    private static double Size(BattleBagItemData item)
    {
        var growth = BattleBagCfgMgr.Instance.GetBagWeaponMergeCfg(item.ItemID, item.MergeLv)?.WeaponImpactData ?? [];
        return BattleBagCfgMgr.Instance.GetBagItemGraphCnt(item.ItemID)
            * (1 + growth.Where(c => c.DataType == (short)ActorAttrDataType.MergeLvRatio).Sum(c => c.Value.AsFloat));
    }
}
