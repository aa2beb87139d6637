using System.Collections.Concurrent;
using Holm.Battle;
using Holm.Battle.Tables;
using Holm.Content.Balance;
using Holm.Content.Build;

namespace Holm.Content.Tests;

/// <summary>The tables and timelines of the real content, compiled once.</summary>
public sealed class GameContent : IDisposable
{
    private const int StackSize = 16 << 20;

    private readonly ContentFolder m_output = new();

    public GameContent()
    {
        var log = new StringWriter();
        var builder = new Builder(Folder, m_output.Target, Plan.Version, log);
        Assert.True(
            builder.Build((sources, problems) => Plan.All(sources, problems).Where(step => step.Name is "tables" or "skills")),
            log.ToString()
        );
    }

    /// <summary>Where the compiled files are.</summary>
    public string Target => m_output.Target;

    /// <summary>The real content, which lies in the root of the repository.</summary>
    public static string Folder
    {
        get
        {
            var root = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(root, "Holm.slnx")))
                root = Path.GetDirectoryName(root)!;
            return Path.Combine(root, "content");
        }
    }

    /// <summary>Measures each line of a table, which ends with what is expected.</summary>
    public void Check(string table, Func<string[], double> measure)
    {
        CheckAll(table.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries), FindFaults);

        IEnumerable<string> FindFaults(string line)
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var measured = measure(words);
            if (!(Math.Abs(measured - double.Parse(words[^1])) <= 0.011))
                yield return $"it is {measured:0.###}";
        }
    }

    /// <summary>Fails with all that is wrong in any of the cases. They are tried side by side, on threads that have read the content.</summary>
    public void CheckAll<T>(IEnumerable<T> cases, Func<T, IEnumerable<string>> findFaults)
    {
        var waiting = new ConcurrentQueue<T>(cases);
        var faults = new ConcurrentBag<string>();
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Work, StackSize)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));

        void Work()
        {
            BattleCoreMgr.RegDriver(new ContentDriver(Target));
            while (waiting.TryDequeue(out var next))
                try
                {
                    foreach (var fault in findFaults(next))
                        faults.Add($"{next}: {fault}");
                }
                catch (Exception e)
                {
                    faults.Add($"{next}: {e}");
                }
        }
    }

    public void Dispose() => m_output.Dispose();
}

public static class Levels
{
    public static BattlePlayerCreateParam Player(this StartLevelParam level) => level.m_battlePlayerCreateParam[0];
}

/// <summary>The first level before its fight, with an empty bag. The player has all weapons, an attack of 10000 and no luck; monsters stand still and last.</summary>
public sealed class ProvingGround
{
    public const int Attack = 10000,
        Health = 100_000_000,
        Dummy = 1001;

    private const int FirstWeapon = 101,
        MostWeapons = 100;

    // Seeds of the dice by the number that they show at the first and at the second draw.
    private static readonly (double Number, int Seed)[][] s_dice =
    [
        .. Enumerable.Range(1, 2).Select(draws => Enumerable.Range(0, 20_000).Select(seed => (Draw(seed, draws), seed)).Order().ToArray()),
    ];

    private readonly BattleStep m_step = new();
    private readonly Battle.Battle m_battle;

    /// <param name="prepare">Changes with what the player comes, or to which battle.</param>
    public ProvingGround(Action<StartLevelParam>? prepare = null)
    {
        var param = new StartLevelParam
        {
            m_levelLogicType = (int)LevelLogicType.NormalLevelType,
            m_levelID = 100101,
            m_mapID = 1,
            m_startStage = 1,
        };
        var player = new BattlePlayerCreateParam
        {
            roleId = 1,
            hp = 1000,
            m_baseAttrData = new ActorAttrData
            {
                MaxHp = 1000,
                Atk = Attack,
                CritRatio = -5 * FP.EN2, // what everybody starts with
            },
        };
        player.PickWeaponData.AddRange(
            Enumerable
                .Range(FirstWeapon, MostWeapons)
                .Where(static weapon => BattleBagCfgMgr.Instance.GetWeaponCfg(weapon) != null)
                .Select(static weapon => new BattlePickWeaponData
                {
                    weaponId = (uint)weapon,
                    Lv = 1,
                    Star = 1,
                })
        );
        param.AddPlayerCreateParam(player);
        prepare?.Invoke(param);
        m_battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(30, 2))!;
        Assert.True(m_battle.StartLevel(param, new BattleRuntimeInput(), m_step));
        Run(2);
        foreach (var item in Player.GetMergeBagData().AllItemDatas.ToArray())
            Player.m_mergeBagMgr.DeleteItem(item);
    }

    public BattleContext Context => m_battle.Context;
    public BattlePlayer Player => Context.playerMgr.m_listBattlePlayer[0];
    public PlayerEntity Gun => Player.PlayerEntity!;

    public void Run(int frames)
    {
        for (; frames > 0; frames--)
            m_step.StepNext();
    }

    /// <summary>Puts a piece into the first free place of the bag; its actor, if it fights.</summary>
    public BagWeaponEntity? Place(int id, int mergeLevel = 1)
    {
        var (bag, cells, covered) = (Player.m_mergeBagMgr, Player.GetMergeBagData().MapGridItems, new List<int>());
        var item = bag.CreateBagItemToBag(id, -1, mergeLevel)!;
        var cell = Enumerable
            .Range(0, cells.Count)
            .First(cell => bag.CheckCanMoveBagItem(item, cell, covered) && covered.TrueForAll(place => cells[place].LinkBagItem == null));
        bag.MoveBagItem(item.uid, cell);
        Run(2);
        return Player.GetBagEntityByUid(item.uid);
    }

    private static double Draw(int seed, int draws)
    {
        var (dice, number) = (new TSRandom(seed), FP.Zero);
        for (; draws > 0; draws--)
            number = dice.Next(FP.Zero, FP.One);
        return number.AsFloat;
    }

    public MonsterEntity AddMonster(FP x, FP z, int id = Dummy)
    {
        var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
        param.m_monsterID = (uint)id;
        var data = ActorEntityCreateData.CreateMonsterCreateData(param, ActorEntitySide.SideDef, Player);
        data.SetBornPos(new TSVector(x, 0, z), TSVector.back);
        var monster = (MonsterEntity)Context.actorMgr.CreateActorEntity(data)!;
        monster.ConfigData.m_noMove = true;
        monster.ActorData.MaxHp = monster.ActorData.Hp = Health;
        return monster;
    }

    /// <summary>Takes a skill as players do.</summary>
    public void Choose(uint build) => Player.m_randomBuildCtrl.SelectBuild(build, true);

    /// <summary>Weapons lose what they can do from the start, and what some modes teach them.</summary>
    public void ForgetWeaponSkills()
    {
        var learned = Player
            .m_createParam.PickWeaponData.SelectMany(static weapon => BattleBagCfgMgr.Instance.GetSkillUnlockCfgList((int)weapon.weaponId))
            .Select(static row => (uint)row.BuildID);
        foreach (var build in learned)
            while (Player.m_affixDataMgr.GetAffixSelectTimes(build) > 0)
                Player.m_affixDataMgr.RmvAffix(build, 0);
    }

    /// <summary>Merges a weapon that lies in the bag up to that level.</summary>
    public void Merge(int id, int level)
    {
        var item = Player.GetMergeBagData().AllInBagItemDatas.Find(item => item.ItemID == id)!;
        item.AddMergeLv(level - item.MergeLv);
        Player.BagMergeDirty = true;
    }

    /// <summary>Begins the level's own fight; its monsters stay where they are born.</summary>
    public void EnterFight()
    {
        Context.actorMgr.OnActorCreate += static actor => actor.ConfigData.m_noMove |= actor is MonsterEntity;
        Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
        Run(1);
    }

    /// <summary>The same; its first monster.</summary>
    public MonsterEntity Fight()
    {
        EnterFight();
        while (!Context.actorMgr.m_listActor.Exists(actor => actor is MonsterEntity))
            Run(1);
        return Context.actorMgr.m_listActor.OfType<MonsterEntity>().First();
    }

    public void Win()
    {
        while (!m_battle.HasBattleProcessFinish)
        {
            foreach (var monster in Context.actorMgr.m_listActor.OfType<MonsterEntity>().ToArray())
                ActorEntityEventHelper.SendStateEvent(monster, ActorStateEvent.Actor_Die);
            Run(1);
        }
    }

    /// <summary>How far a boxing glove knocks it back.</summary>
    public double Push(MonsterEntity monster)
    {
        const int Glove = 109;
        var glove = Place(Glove)!;
        var start = monster.Position;
        Run(10); // nobody is pushed in a battle's first moment
        glove.SkillCaster!.PlaySkill(glove.GetWeaponSkillID(), false, true, false, false);
        Run(30);
        return TSVector.Distance(monster.Position, start).AsFloat;
    }

    /// <summary>How probable something is that one draw decides: it happens below a certain number, which is looked for.</summary>
    public double Chance(int draw, Func<bool> happens)
    {
        var (low, high) = (0, s_dice[draw].Length);
        while (low < high)
        {
            var middle = (low + high) / 2;
            Context.random = new TSRandom(s_dice[draw][middle].Seed);
            if (happens())
                low = middle + 1;
            else
                high = middle;
        }
        return low / (double)s_dice[draw].Length;
    }

    /// <summary>What one hit of the skill's first damage comes to; nobody is hurt.</summary>
    public DamageInfo Strike(ActorEntity source, ActorEntity target, uint skill)
    {
        var info = new DamageInfo();
        var hit = new HitInfo
        {
            skillID = skill,
            sourceActor = source,
            targetActor = target,
        };
        Context.damageHelper.CalWeaponDamage(hit, info, 1, 1, SkillConfigMgr.Instance.GetSkillBaseConfig(skill)!.AttrDamageData[0]);
        return info;
    }

    /// <summary>What a hit worth the attack deals, in attacks.</summary>
    public double Hit(
        ActorEntity target,
        SkillMagicType magic = SkillMagicType.SKILL_MAGIC_PHYSICAL,
        SkillDamageType type = SkillDamageType.SKILL_DAMAGE_NONE
    )
    {
        var (row, info) = (
            new SkillAttrDamageData
            {
                AttrType = 1,
                Param1 = 1,
                MagicType = (int)magic,
                DamageType = (int)type,
            },
            new DamageInfo()
        );
        if (!Context.shootUtil.CheckCanHitByActorAttr(Gun, target, row, 0, 0))
            return 0;
        Context.damageHelper.CalWeaponDamage(new HitInfo { sourceActor = Gun, targetActor = target }, info, 1, 1, row);
        ActorEntityEventHelper.SendSkillImpacted(
            target,
            Gun,
            info,
            new SkillImpactData { m_ImpactType = SkillImpactType.HIT_NO_IMPACT },
            new SkillImpactSource()
        );
        return (double)(long)info.damage / Attack;
    }
}
