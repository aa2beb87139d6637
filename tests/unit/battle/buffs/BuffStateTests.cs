/*
 * Checks how buffs put states on a monster and what those states do to it. A buff row names a
 * state, and a BuffStateForbidRule row says what that state forbids. The first two tests share
 * such rows in s_rows and read the outcome through Look, which joins the buff manager's answers
 * with the monster's current state. The last one has rows of its own and checks health after hits
 * instead.
 */
using Holm.Battle.Tables;
using static Holm.Battle.BuffStateID;

namespace Holm.Battle.Tests;

public sealed class BuffStateTests
{
    private const int Stun = 1,
        StunToo = 2,
        Immune = 3,
        AbsoluteStun = 4;

    /// <summary>
    /// Rules are keyed by state, not by buff: state 1 stops moving and skills and counts as
    /// negative, state 5 forbids stuns, and state 15 stops moving alone.
    /// </summary>
    private static readonly BProtoBaseStruct[] s_rows =
    [
        .. Buffs.State(Stun, BUFF_STATE_STUN),
        .. Buffs.State(StunToo, BUFF_STATE_STUN),
        .. Buffs.State(Immune, BUFF_STATE_FORBID_STUN),
        .. Buffs.State(AbsoluteStun, BUFF_STATE_ABSOLUTE_STUN),
        new BuffStateForbidRule
        {
            StateID = 1,
            MoveForbid = 1,
            SkillForbid = 1,
            NegativeTag = 1,
        },
        new BuffStateForbidRule { StateID = 5, StunForbid = 1 },
        new BuffStateForbidRule { StateID = 15, MoveForbid = 1 },
    ];

    [Fact]
    public void A_state_lasts_as_long_as_a_buff_carries_it() =>
        Buffs.Run(
            world =>
            {
                var (monster, heard) = (world.AddMonster(), new List<string>());
                monster.Event.AddEventListener(
                    ActorEntityEventType.ActorBuffStateChange,
                    (BuffStateID state, bool isOn) => heard.Add($"{(int)state} {isOn}"),
                    this
                );
                monster.Give(Stun);
                monster.Give(StunToo);
                Assert.Equal((false, false, true, ActorStateID.Stun), Look(monster));
                // StunToo still carries the state, so nothing changes until it goes as well.
                monster.BuffMgr.RmvBuff(Stun);
                Assert.Equal((false, false, true, ActorStateID.Stun), Look(monster));
                monster.BuffMgr.RmvBuff(StunToo);
                Assert.Equal((true, true, false, ActorStateID.Idle), Look(monster));
                // Two buffs make one change on and one off: neither the second stun nor the first
                // removal is announced.
                Assert.Equal(["1 True", "1 False"], heard);
            },
            s_rows
        );

    [Fact]
    public void Immunity_ends_a_state_and_refuses_it_but_not_its_absolute_form() =>
        Buffs.Run(
            world =>
            {
                var monster = world.AddMonster();
                monster.Give(Stun);
                Assert.True(monster.Give(Immune));
                // At once, though the buff that has stunned it still lasts.
                Assert.Equal((true, true, false, ActorStateID.Idle), Look(monster));
                Assert.True(monster.Has(Stun));
                // Both stuns must be refused; the second is tried once the first has returned
                // false.
                Assert.False(monster.Give(Stun) || monster.Give(StunToo));

                Assert.True(monster.Give(AbsoluteStun));
                // The rule of the absolute stun forbids moving but not skills and has no negative
                // tag, so the monster is stunned without counting as ailing.
                Assert.Equal((false, true, false, ActorStateID.Stun), Look(monster));
            },
            s_rows
        );

    [Fact]
    public void Unlimited_life_is_full_after_every_hit() =>
        Buffs.Run(
            world =>
            {
                var (monster, enemy) = (world.AddMonster(), world.AddMonster());
                monster.ActorData.HpCount = 2;
                monster.Give(1);
                // The second blow is ten times the full health, so surviving it depends on the
                // state.
                foreach (var damage in new[] { 30, 1000 })
                {
                    Assert.False(enemy.Hit(monster, damage).isDead);
                    Assert.Equal((100, 2), (monster.ActorData.Hp, monster.ActorData.HpCount));
                }
            },
            Buffs.State(1, BUFF_STATE_UNLIMIT_HP)
        );

    private static (bool CanMove, bool CanSkill, bool IsAiling, ActorStateID State) Look(ActorEntity actor) =>
        (actor.BuffMgr.CanMove(), actor.BuffMgr.CanSkill(), actor.BuffMgr.HasNegativeBuffState(), actor.CurrState);
}
