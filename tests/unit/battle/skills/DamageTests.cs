/*
 * Checks how the damage of a hit is worked out, and what a hit then does to its target. Hit covers
 * the first half: it has the damage helper fill a DamageInfo from the attributes of both sides.
 * Impact covers the second: it sends a given damage to the target, which loses shield and life, is
 * moved or dies. Run prepares a world with two monsters made from the same row and gives the
 * caster simple attributes, so the expected numbers can be followed by hand.
 */
using Holm.Battle.Tables;

namespace Holm.Battle.Tests;

public sealed class DamageTests
{
    /// <summary>
    /// Hit uses these as its magic and damage type, so the attributes named Fire and Boom count in
    /// the theory below, and those of other kinds don't.
    /// </summary>
    private const int Fire = 3,
        Boom = 2;

    private static void Run(Action<World, ActorEntity, ActorEntity> test, Action<MonsterCfg>? change = null) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Model(), Rows.Monster(change: change))
                .Add(new BProtoBaseStruct[] { Rows.Param(FuncIdDef.KillDamageAtkMaxMulti, 5) }),
            () =>
            {
                var world = new World();
                var (caster, target) = (world.AddMonster(), world.AddMonster());
                // An attack of 100 and an outside ratio of 1 are the basis of the expected
                // numbers. They are set before the test runs, so a case can still override them.
                caster.ActorData.AttrData.Atk = 100;
                caster.ActorData.AttrData.OutsideDamageRatio = 1;
                test(world, caster, target);
            }
        );

    /// <summary>
    /// Works out one hit from the attributes as they stand now. The ratio scales the attack part,
    /// param1 multiplies it and param2 is added afterwards.
    /// </summary>
    private static DamageInfo Hit(ActorEntity caster, ActorEntity target, FP ratio, FP param1, FP param2)
    {
        var info = new DamageInfo();
        var row = new SkillAttrDamageData
        {
            AttrType = 1,
            MagicType = Fire,
            DamageType = Boom,
            Param1 = param1,
            Param2 = param2,
        };
        caster.Context.damageHelper.CalWeaponDamage(
            new HitInfo
            {
                sourceActor = caster,
                targetActor = target,
                skillID = 1,
            },
            info,
            9,
            ratio,
            row
        );
        return info;
    }

    /// <summary>
    /// The skill multiplies by 2 and adds 5. Attack bonuses come before that: (100 + 10) × 2 + 5 =
    /// 225, and 100 × 1.5 × 2 + 5 = 305. Critical hits and kinds of damage apply to the whole: 205
    /// × 1.5 is cut to 307, and 205 × 2 is 410. The cut happens between steps, so the weak target
    /// takes 307 × 2 = 614 and not 615. The allowance is taken off last, and the result does not go
    /// below 0.
    /// </summary>
    public static TheoryData<string, Action<ActorAttrData>, Action<ActorAttrData>, int> Ratios =>
        new()
        {
            { "plain", _ => { }, _ => { }, 205 }, // 100 × 2 + 5
            { "magic attack", a => a.FireAtk = 10, _ => { }, 225 },
            { "other magic", a => a.IceAtk = 10, _ => { }, 205 },
            { "compound ratio before the skill's own", a => a.CompoundDamageRatio = FP.Half, _ => { }, 305 },
            { "no outside ratio", a => a.OutsideDamageRatio = 0, _ => { }, 5 },
            { "certain critical hit", a => (a.CritRatio, a.CritMulti) = (2, FP.Half), _ => { }, 307 },
            { "kind of damage", a => a.CasterBoomDamageRatio = 1, _ => { }, 410 },
            { "weaker than nothing", a => a.CasterFireDamageRatio = -2, _ => { }, 0 },
            { "target's weakness", _ => { }, t => (t.TargetFireDamageRatio, t.TargetBoomDamageRatio) = (1, FP.Half), 614 }, // 307 × 2
            { "target's allowance", _ => { }, t => t.DamageAllowance = 200, 5 },
            { "all absorbed", _ => { }, t => t.DamageAllowance = 300, 0 },
        };

    [Theory, MemberData(nameof(Ratios))]
    public void Damage_follows_from_both_sides_attributes(
        string name,
        Action<ActorAttrData> caster,
        Action<ActorAttrData> target,
        int damage
    ) =>
        Run(
            (_, a, b) =>
            {
                // The name is there to tell the cases apart in the test results; the assertion
                // merely makes use of the parameter.
                Assert.NotNull(name);
                caster(a.ActorData.AttrData);
                target(b.ActorData.AttrData);
                Assert.Equal(damage, (long)Hit(a, b, FP.One, 2, 5).damage);
            }
        );

    [Fact]
    public void Every_hit_draws_for_a_miss_and_a_critical_hit() =>
        Run(
            (world, caster, target) =>
            {
                // 100 × 0.5 × 1 + 0.
                Assert.Equal(50, (long)Hit(caster, target, FP.Half, 1, 0).damage);
                // One draw for the miss and one for the critical hit, made even though both
                // chances are left unset.
                Assert.Equal(2, world.Context.random.DrawCount);
                target.ActorData.AttrData.DodgeRatio = 2;
                var missed = Hit(caster, target, FP.One, 1, 0);
                // A dodge ratio of 2 makes the miss certain. It is settled by the first draw, so
                // the count rises from 2 to 3 and there is none for a critical hit.
                Assert.Equal((true, 0, 3), (missed.isMiss, (int)missed.damage, world.Context.random.DrawCount));
            }
        );

    [Fact]
    public void Damage_reaches_the_shield_then_bar_by_bar_the_life() =>
        Run(
            (_, caster, target) =>
            {
                var data = target.ActorData;
                data.Shield = 50;
                // The shield takes it all: 50 - 20 = 30, and life is not touched.
                Impact(caster, target, 20);
                Assert.Equal((30, 100, 3), (data.Shield, data.Hp, data.HpCount));
                // The remaining 30 of the shield go first, and the other 70 come off the bar of
                // 100.
                Impact(caster, target, 100);
                Assert.Equal((0, 30, 3), (data.Shield, data.Hp, data.HpCount));
                // 30 empty the bar, and the 20 left over are taken from the next one: 80, with 2
                // bars remaining.
                Impact(caster, target, 50);
                Assert.Equal((80, 2), (data.Hp, data.HpCount));
                // Negative damage heals, but stops at the full bar: 80 + 50 becomes 100, and the
                // lost bar does not come back.
                Impact(caster, target, -50);
                Assert.Equal((100, 2), (data.Hp, data.HpCount));
                // Two bars of 100 make 200, so 199 leave the target with 1.
                Assert.False(Impact(caster, target, 199).isDead);
                // Cut down to 32 bits this damage would be 0 and the target would live on.
                Assert.True(Impact(caster, target, 1L << 32).isDead); // whose low half is 0
                Assert.Equal((0, 0, ActorStateID.Die), (data.Hp, data.HpCount, target.CurrState));
            },
            monster => (monster.HpCount, monster.DiedDestroyTime) = (3, 9)
        );

    [Theory]
    [InlineData(SkillImpactType.HIT_BACKOFF, 0, 1, 2)] // at one speed
    [InlineData(SkillImpactType.HIT_BACKOFF, 1, 1, 2)] // first faster, then slower
    [InlineData(SkillImpactType.HIT_RECOVERY, 0, 1, 0)]
    [InlineData(SkillImpactType.HIT_BACKOFF, 0, 0, 0)] // only a hit that hurts knocks back
    [InlineData(SkillImpactType.HIT_MOVE, 0, 1, -3)] // to the middle
    public void Hits_move_their_target(SkillImpactType type, int accelerationPart, int damage, int distance) =>
        Run(
            (world, caster, target) =>
            {
                world.Run(10);
                // One set of data serves all cases, and the type decides which part counts: 2 back
                // within a second, or a move of 3 within a second.
                var impact = new SkillImpactData
                {
                    m_ImpactType = type,
                    m_backOffDist = 2,
                    m_backOffTime = 1,
                    m_backAccTime = accelerationPart * FP.Half,
                    m_moveData =
                    {
                        m_moveDist = 3,
                        m_moveTime = 1,
                        m_moveAccTime = FP.Half,
                    },
                };
                // The vector gives the direction and not the distance: it is 4 long, yet the
                // target goes back by 2. A move to the middle runs against it, hence -3.
                Impact(caster, target, damage, impact, info => (info.impactDir, info.damageToCenterDist) = (new TSVector(0, 0, 4), 4));
                // Two seconds, twice as long as the movement takes, so the target has come to
                // rest.
                world.Run(60);
                Assert.InRange((target.Position.z - distance).AsFloat, -0.4f, 0.4f); // speed changes by whole frames
            }
        );

    /// <summary>There nothing could hurt it, and the fight would never end.</summary>
    [Fact]
    public void A_hit_pushes_nobody_off_the_field() =>
        Run(
            (world, caster, target) =>
            {
                world.Run(10);
                var impact = new SkillImpactData
                {
                    m_ImpactType = SkillImpactType.HIT_BACKOFF,
                    m_backOffDist = 9,
                    m_backOffTime = 1,
                };
                // The direction is 5 long, so an unhindered push of 9 would carry the target 5.4
                // along x and 7.2 along z. The edge stops x at about 3.5 while z goes on.
                Impact(caster, target, 1, impact, info => info.impactDir = new TSVector(3, 0, 4));
                world.Run(60);
                var (x, z) = (target.Position.x.AsFloat, target.Position.z.AsFloat);
                Assert.InRange(x, 3.3f, 3.8f);
                Assert.InRange(z, 5, 9); // along the edge it goes on
            }
        );

    [Fact]
    public void A_kill_is_told_to_killer_and_battle() =>
        Run(
            (world, caster, target) =>
            {
                var told = new List<string>();
                caster.Event.AddEventListener(
                    ActorEntityEventType.KillEntity,
                    (ActorEntity killed, uint skill, int shoot) => told.Add($"{killed.ActorID} {skill} {shoot}"),
                    this
                );
                world.Actors.OnActorKillAction += (killer, victim) => told.Add($"{killer.ActorID} {victim.ActorID}");
                Impact(caster, target, 500, new SkillImpactData { m_shootId = 6 }, info => info.magicType = Fire);
                // The killer's own event comes first, then the action of the actor manager. The 7
                // is the skill ID that Impact passes, and the 6 is the shoot ID from the impact
                // data.
                Assert.Equal([$"{target.ActorID} 7 6", $"{caster.ActorID} {target.ActorID}"], told);
                Assert.Equal((caster.ActorID, Fire), (target.KillCasterId, target.KillMagicType));
            }
        );

    /// <summary>
    /// Sends a finished damage to the target without working it out. Without impact data the hit
    /// does nothing but damage.
    /// </summary>
    private static DamageInfo Impact(
        ActorEntity caster,
        ActorEntity target,
        long damage,
        SkillImpactData? impact = null,
        Action<DamageInfo>? change = null
    )
    {
        var info = new DamageInfo { damage = damage };
        // The change has to come before the sending, because the target reads direction and magic
        // type while it handles the event.
        change?.Invoke(info);
        ActorEntityEventHelper.SendSkillImpacted(
            target,
            caster,
            info,
            impact ?? new SkillImpactData(),
            new SkillImpactSource { m_skillId = 7 }
        );
        // It is the same object that the target handled, so the caller can read isDead from it.
        return info;
    }
}
