/*
 * Checks how timeline elements and bullet groups are copied, and how a dummy point is found from
 * text. Clone fills an existing object from a source, so the tests make an empty copy first and
 * then compare both sides.
 */
namespace Holm.Battle.Tests;

public sealed class SkillTimelineTests
{
    [Fact]
    public void A_copy_has_all_values_and_records_of_its_own()
    {
        var source = new SkillElemBullet
        {
            m_gid = 5,
            m_ElemDesc = "note",
            m_triggleRepeat = { m_shootId = 3 },
            m_impactData = { m_moveData = { m_moveDist = 4 } },
        };
        var copy = new SkillElemBullet();
        copy.Clone(source);
        // Changing the copy's nested record must leave the source at 4, which fails if Clone only
        // shares the reference.
        copy.m_impactData.m_moveData.m_moveDist = 9;
        Assert.Equal((5u, "", 3), (copy.m_gid, copy.m_ElemDesc, copy.m_triggleRepeat.m_shootId));
        Assert.Equal((FP)4, source.m_impactData.m_moveData.m_moveDist);
        Assert.Throws<ArgumentException>(() => copy.Clone(new SkillElemBuff()));
        Assert.Throws<NotImplementedException>(() => new SkillSubElemBullet().Clone(new SkillSubElemBullet()));
    }

    [Fact]
    public void A_copied_group_has_a_ratio_for_each_direction()
    {
        // The three directions set the length: [2] is filled up with ones, an absent list becomes
        // three ones, and the fourth number is cut off.
        var source = new SkillBulletGroup
        {
            m_fixedDir = new SkillFixedBulletDir[3],
            m_fixDirDamageRatio = [2],
            m_fixDirParallelBulletNum = [1, 2, 3, 4],
        };
        var copy = new SkillBulletGroup();
        copy.Clone(source);
        Assert.Equal([2, 1, 1], copy.m_fixDirDamageRatio);
        Assert.Equal([1, 1, 1], copy.m_fixDirFiveEleDamageRatio);
        Assert.Equal([1, 2, 3], copy.m_fixDirParallelBulletNum);
    }

    [Theory, InlineData("DM_FIRE", 2), InlineData("20", 20), InlineData("DM_MAX", 0), InlineData("514", 0)]
    public void Points_are_found_by_name_and_between_their_blocks_by_number(string name, int point) =>
        Assert.Equal((DummyPoint)point, AvatarDefine.GetDummyPointByName(name));
}
