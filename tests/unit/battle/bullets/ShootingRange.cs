/*
 * Gives the bullet tests a small battle to shoot in. Run registers the table rows, then builds the
 * range on a thread of its own and hands it to the test, which adds targets, fires and steps the
 * world. Time moves when a test steps it, at 30 steps a second. Hits are not recorded but worked
 * out from the HP the targets have lost.
 */
using Holm.Battle.Tables;

namespace Holm.Battle.Tests;

/// <summary>A shooter at the origin who looks up the field, and targets that stand still. Each hit takes 10 HP. Use it inside <see cref="Run"/>.</summary>
internal sealed class ShootingRange
{
    public const uint SkillId = 7;
    /// <summary>
    /// Put into the monster row and used again by Hits, so the two cannot drift apart.
    /// </summary>
    private const int Hp = 1000;

    /// <summary>
    /// Property initializers run before this body, so World is there when Add needs it.
    /// </summary>
    private ShootingRange() => Shooter = Add(ActorEntitySide.SideAtk, 0, 0);

    /// <summary>
    /// One object for all shots and reactions of this range.
    /// </summary>
    public SkillAttrDamageData Damage { get; } = new() { AttrType = 1, Param2 = 10 };
    public World World { get; } = new();
    public BattleContext Context => World.Context;
    public BulletMgr Bullets => Context.bulletMgr;
    public MonsterEntity Shooter { get; }
    public List<MonsterEntity> Targets { get; } = [];

    /// <summary>How often each target was hit.</summary>
    public int[] Hits => [.. Targets.Select(target => (Hp - target.ActorData.Hp) / 10)];

    public static void Run(Action<ShootingRange> test, Action<SkillBaseConfg>? change = null)
    {
        var row = new SkillBaseConfg { SkillID = SkillId };
        change?.Invoke(row);
        // The range is made inside the callback, once the rows are in place, because its
        // constructor already creates the shooter from them.
        OwnThread.Run(
            new TestDriver().Add(
                Rows.Model(change: model => model.CapsuleRadius = FP.Half),
                Rows.Monster(change: monster => monster.Hp = Hp),
                row
            ),
            () => test(new ShootingRange())
        );
    }

    public MonsterEntity AddTarget(FP x, FP z)
    {
        var target = Add(ActorEntitySide.SideDef, x, z);
        Targets.Add(target);
        return target;
    }

    /// <summary>Adds targets straight ahead.</summary>
    public void AddTargets(params int[] distances)
    {
        foreach (var z in distances)
            AddTarget(0, z);
    }

    public FlyBullet Fire(
        SkillElemBullet element,
        TSVector? direction = null,
        ActorEntity? target = null,
        SkillShootPointNumLimit? limit = null
    )
    {
        // The limit goes in here, while start, direction and target are set on the result.
        var param = CreatFlyBulletParam.CreateParam(element, limit);
        param.initPos = TSVector.zero;
        param.initForward = direction ?? TSVector.forward;
        param.target = target;
        Bullets.CreateFlyBullet(NewParam(), param, null);
        // Relies on a new bullet being put at the end of the list at once.
        return (FlyBullet)Bullets.m_listBullet[^1];
    }

    public CreateBulletBaseParam NewParam() => Bullets.CreateBaseParam(Shooter, SkillId, [Damage], null);

    /// <summary>
    /// Rounds to whole steps: 0.3 s makes 9 and 0.5 s makes 15.
    /// </summary>
    public void RunSeconds(double seconds) => World.Run((int)Math.Round(seconds * 30));

    /// <summary>Lets the shooter's skill react to what its bullets do.</summary>
    public void React(SkillDispData reactions) =>
        Shooter.SkillCaster!.RepeatTriggerMgr.CreateRepeatSkill(SkillId, reactions, new SkillBaseConfg { AttrDamageData = [Damage] });

    /// <summary>Steps until the bullet has ended.</summary>
    public double TimeUntilEnd(Bullet bullet)
    {
        var frames = 0;
        // Gives up after 3000 steps, or 100 s, so a bullet that does not end fails the test
        // instead of hanging it. That is well above the 60 s a bullet may last.
        for (; Bullets.m_listBullet.Contains(bullet) && frames < 3000; frames++)
            World.Run();
        return frames / 30.0;
    }

    private MonsterEntity Add(ActorEntitySide side, FP x, FP z)
    {
        var param = FMemPool<MonsterCreateParam>.Instance.Alloc();
        param.m_monsterID = 1;
        var data = ActorEntityCreateData.CreateMonsterCreateData(param, side, null);
        // The shooter looks up the field and the targets look back at it.
        data.SetBornPos(new TSVector(x, 0, z), side == ActorEntitySide.SideAtk ? TSVector.forward : TSVector.back);
        return (MonsterEntity)World.Actors.CreateActorEntity(data)!;
    }
}
