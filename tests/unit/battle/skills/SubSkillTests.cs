/*
 * Checks how sub-skills merge their elements into a monster's skill 7, and when the merged
 * reactions take effect. Run registers the skill with effect 1 and two sub-skills: 70 brings
 * effect 2, and 71 brings effects 3 and 4. Change opens a merge, applies its steps and closes it.
 * The tests then read the merged elements or raise the self event to see which ones answer.
 */
using Holm.Battle.Tables;

namespace Holm.Battle.Tests;

public sealed class SubSkillTests
{
    private const uint Skill = 7,
        Plus = 70,
        Stays = 71;

    /// <summary>Changes skill 7 of a monster; every letter of the steps is one change.</summary>
    private static void Change(SkillCaster skills, string steps)
    {
        skills.CreateSubSkillMgr();
        var merge = skills.m_subSkillMgr!;
        // The steps belong between StartMergeSkill and EndMergeSkill, and a refused start fails
        // the test before anything is changed.
        Assert.True(merge.StartMergeSkill(Skill));
        foreach (var step in steps)
        {
            switch (step)
            {
                case '+':
                    merge.AddSubSkill(Plus);
                    break;
                case '-':
                    merge.RemoveSubSkill(Plus);
                    break;
                case 'r':
                    merge.RejectSubSkill(Plus);
                    break;
                case 'a':
                    merge.RmvRejectSubSkill(Plus);
                    break;
                case 's':
                    merge.AddSubSkill(Stays);
                    break;
                case 'c':
                    merge.ClearSubSkill();
                    break;
            }
        }
        merge.EndMergeSkill();
    }

    /// <summary>
    /// Additions are counted: "++-" leaves one, so effect 2 stays. A rejection holds back one
    /// addition whichever comes first, so of the two in "r++" one still counts.
    /// </summary>
    [Theory]
    [InlineData("+", "1 2")]
    [InlineData("++", "1 2")] // stacks count, elements come once
    [InlineData("++-", "1 2")]
    [InlineData("+-", "1")]
    [InlineData("+r", "1")] // held back
    [InlineData("r+", "1")]
    [InlineData("r++", "1 2")] // only one is
    [InlineData("r+a", "1 2")] // and comes back
    [InlineData("r+-a", "1")]
    [InlineData("s", "1 4")] // 3 keeps to its own skill
    [InlineData("+sc", "1")]
    public void Sub_skills_add_their_elements_to_a_skill(string steps, string effects) =>
        Run(actor =>
        {
            // Fetched before the merge, because the caster hands out a different timeline
            // afterwards and this one must still hold its single element.
            var original = actor.SkillCaster!.GetSkillDispData((int)Skill);
            Change(actor.SkillCaster, steps);
            var elements = actor.SkillCaster.GetSkillDispData((int)Skill)!.m_allElemEffect!;
            Assert.Equal(effects, string.Join(' ', elements.Select(element => element.m_effectInfo.m_effectGroupID)));
            Assert.Single(original!.m_allElemEffect!); // which other casters share
        });

    [Fact]
    public void Their_reactions_begin_at_once_and_end_with_the_next_cast() =>
        Run(actor =>
        {
            var skills = actor.SkillCaster!;
            var watcher = new ReactionWatcher(actor);
            // Raises the event without casting or stepping the world, so the notes show which
            // reactions are in place at that moment, at time 0.0.
            string React()
            {
                watcher.Notes.Clear();
                skills.RepeatTriggerMgr.TriggerSelfEvent(Skill, 0);
                return string.Join(',', watcher.Notes);
            }
            actor.Play(Skill);
            Assert.Equal("1 0.0", React());
            Change(skills, "+");
            Assert.Equal("1 0.0,2 0.0", React());
            Change(skills, "-");
            Assert.Equal("1 0.0,2 0.0", React());
            // The world has not been stepped since the first cast, so the cooldown check is
            // switched off.
            Assert.True(skills.PlaySkill(Skill, false, checkCd: false, false, false));
            Assert.Equal("1 0.0", React());
        });

    private static void Run(Action<ActorEntity> test)
    {
        var driver = new TestDriver().Add(Rows.Model(), Rows.Monster()).AddSkill(Skills.Row(Skill), Timeline(1));
        driver.Add(new SubSkillConfg { SkillID = Plus, SkillDispID = 8 }, new SubSkillConfg { SkillID = Stays, SkillDispID = 9 });
        (driver.Timelines[8], driver.Timelines[9]) = (Timeline(2), Timeline(3, 4));
        // Index 0 keeps effect 3 out of the merge, which is why step 's' gives "1 4".
        driver.Timelines[9].m_allElemEffect![0].m_elemIndex = 0;
        OwnThread.Run(driver, () => test(new World().AddMonster()));
    }

    private static SkillDispData Timeline(params int[] effects) =>
        new()
        {
            m_allElemEffect =
            [
                .. effects.Select(id =>
                    new SkillElemEffect { m_effectInfo = { m_effectGroupID = id } }.When(SkillRepeatTriggleEvent.TriggerSelf)
                ),
            ],
        };
}
