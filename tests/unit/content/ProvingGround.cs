using Holm.Battle;
using Holm.Battle.Tables;
using Holm.Content.Build;

namespace Holm.Content.Tests;

/// <summary>The tables and timelines of the real content, compiled once.</summary>
public sealed class GameContent : IDisposable
{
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

    /// <summary>Measures each line of a table, which ends with what is expected, on a thread that has read the content.</summary>
    public void Check(string table, Func<string[], double> measure)
    {
        var wrong = new List<string>();
        var thread = new Thread(
            () =>
            {
                BattleCoreMgr.RegDriver(new Driver(m_output));
                foreach (var line in table.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                {
                    var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                    string measured;
                    try
                    {
                        measured = measure(words).ToString("0.###");
                    }
                    catch (Exception e)
                    {
                        measured = e.ToString();
                    }
                    if (!double.TryParse(measured, out var value) || Math.Abs(value - double.Parse(words[^1])) > 0.011)
                        wrong.Add($"{line}, but it is {measured}");
                }
            },
            maxStackSize: 8 << 20
        );
        thread.Start();
        thread.Join();
        if (wrong.Count > 0)
            Assert.Fail(string.Join('\n', wrong));
    }

    public void Dispose() => m_output.Dispose();

    private sealed class Driver(ContentFolder content) : IBattleCoreDriver
    {
        private readonly Dictionary<string, int> m_layers = [];

        public byte[]? LoadBinAsset(string fileName) => Load($"ResBin_fp/{fileName}.bytes");

        public SkillDispData? LoadSkillDispData(string resPath) => Load(resPath + ".bytes") is { } bytes ? SkillDispFile.Read(bytes) : null;

        public double GetEngineTime() => 0;

        public double GetEngineRealTime() => 0;

        public int GetEngineFrameCount() => 0;

        public int NameToLayer(string name) => m_layers.TryGetValue(name, out var layer) ? layer : m_layers[name] = m_layers.Count + 8;

        public void ReportException(string exception, string message) => throw new InvalidDataException($"{message}: {exception}");

        private byte[]? Load(string file) => File.Exists(Path.Combine(content.Target, file)) ? content.Result(file) : null;
    }
}

/// <summary>The first level before its fight, with an empty bag. The player has all weapons, an attack of 10000 and no luck; monsters stand still and last.</summary>
public sealed class ProvingGround
{
    public const int Attack = 10000,
        Health = 100_000_000,
        Dummy = 1001;

    private readonly BattleStep m_step = new();
    private readonly Battle.Battle m_battle;

    public ProvingGround()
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
            m_baseAttrData = new ActorAttrData { MaxHp = 1000, Atk = Attack },
        };
        for (var weapon = 101u; weapon <= 120; weapon++)
            player.PickWeaponData.Add(
                new BattlePickWeaponData
                {
                    weaponId = weapon,
                    Lv = 1,
                    Star = 1,
                }
            );
        param.AddPlayerCreateParam(player);
        m_battle = BattleCoreMgr.CreateBattle(BattleCoreMgr.CreateContext(30, 2))!;
        Assert.True(m_battle.StartLevel(param, new BattleRuntimeInput(), m_step));
        Run(2);
        foreach (var item in Player.GetMergeBagData().AllItemDatas.ToArray())
            Player.m_mergeBagMgr.DeleteItem(item);
        Gun.ActorData.m_baseData.CritRatio = 0;
        Gun.ActorData.MarkBaseImpactDirty();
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
    public BagWeaponEntity? Place(int id)
    {
        var (bag, cells, covered) = (Player.m_mergeBagMgr, Player.GetMergeBagData().MapGridItems, new List<int>());
        var item = bag.CreateBagItemToBag(id, -1, 1)!;
        var cell = Enumerable
            .Range(0, cells.Count)
            .First(cell => bag.CheckCanMoveBagItem(item, cell, covered) && covered.TrueForAll(place => cells[place].LinkBagItem == null));
        bag.MoveBagItem(item.uid, cell);
        Run(2);
        return Player.GetBagEntityByUid(item.uid);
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

    /// <summary>Begins the level's own fight; its first monster.</summary>
    public MonsterEntity Fight()
    {
        Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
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
