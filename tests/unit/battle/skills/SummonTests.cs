/*
 * Checks monsters summoned by a skill: where they stand, how strong they are, how many may come,
 * and that a death can call them. Run puts one summoning element, and rules if given, into skill 8
 * and sets a monster at z 1 before a wall. FindSmall then counts the actors of the summoned kind,
 * which leaves out the caster.
 */
namespace Holm.Battle.Tests;

public sealed class SummonTests
{
    private const uint Skill = 8,
        Small = 2;

    private static SkillElemSummonNpc Summon(int count, uint limit = 0) =>
        new()
        {
            m_npcResID = Small,
            m_summonNpcCount = count,
            m_range = 2,
            m_summonAngle = 360,
            m_cntLimit = limit,
            m_hpExtendPercnet = FP.Half,
        };

    private static void Run(SkillElemSummonNpc element, Action<World, MonsterEntity> test, SkillElemRuleEvent[]? rules = null) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Model(), Rows.Monster(), Rows.Monster(Small))
                .AddSkill(Skills.Row(Skill), new SkillDispData { m_allElemSummonNpc = [element], m_allRuleEvent = rules }),
            () =>
            {
                var world = new World();
                world.AddWall().ActorData.Hp = 1;
                test(world, world.AddMonster(z: 1));
            }
        );

    private static List<ActorEntity> FindSmall(World world) => world.Actors.m_listActor.FindAll(actor => actor.ActorConfigId == Small);

    [Fact]
    public void Summoned_monsters_stand_around_their_caster_with_a_share_of_its_strength() =>
        Run(
            Summon(3).At(0),
            (world, monster) =>
            {
                monster.Play(Skill);
                var summoned = FindSmall(world);
                Assert.Equal(3, summoned.Count);
                Assert.All(
                    summoned,
                    actor =>
                    {
                        // The range is 2, with a little room for rounding. A circle of that size
                        // around z 1 reaches down to -1, so places behind the wall must be avoided
                        // as well.
                        Assert.InRange(TSVector.Distance(actor.Position, monster.Position).AsFloat, 0, 2.01f);
                        Assert.True(actor.Position.z > FP.Zero); // before the wall
                        Assert.Equal(50, actor.ActorData.MaxHp);
                    }
                );
            }
        );

    [Fact]
    public void No_more_come_than_allowed() =>
        Run(
            Summon(2, limit: 3).At(0),
            (world, monster) =>
            {
                // Two come with a cast while fewer than three are there: none, then two, lets the
                // first two casts through and makes four; the last two casts add nobody.
                for (var i = 0; i < 4; i++)
                {
                    monster.Play(Skill);
                    world.Run(2);
                }
                Assert.Equal(4, FindSmall(world).Count); // the limit is only looked at before each cast
            }
        );

    [Fact]
    public void Some_come_out_when_their_caster_dies() =>
        Run(
            Summon(2).When(SkillRepeatTriggleEvent.TriggerSelf),
            (world, monster) =>
            {
                // The cast comes first so that the reactions are in place. The death then sets off
                // the rule, whose self trigger is what the summoning element waits for.
                monster.Play(Skill);
                Assert.Empty(FindSmall(world));
                monster.ActorData.Hp = 0;
                ActorEntityEventHelper.SendStateEvent(monster, ActorStateEvent.Actor_Die);
                Assert.Equal(2, FindSmall(world).Count);
            },
            [
                new SkillElemRuleEvent { m_eventType = SkillRuleEventType.RuleSelfTrigger }
                    .When(SkillRepeatTriggleEvent.KilledByOther)
                    .Anywhere(),
            ]
        );
}
