/*
 * Fires bullet groups on a ShootingRange and compares where the bullets start and which way they
 * fly with one expected string. The theory builds an element from the row's group, asks
 * SkillBulletVolley for volley after volley until none comes, then lets Describe turn each bullet
 * of the range into text. The bullets are joined in the order of the range's list, so a row pins
 * down their order as well as their places.
 */
namespace Holm.Battle.Tests;

public sealed class VolleyTests
{
    /// <summary>
    /// Each row holds the expected bullets as "x,z angle", the group, and the number of volleys in
    /// the sequence. Three volleys of a plain group give three bullets, yet the forward and
    /// left-right group gives the same three bullets with one volley as with two.
    /// </summary>
    public static TheoryData<string, SkillBulletGroup, int> Volleys =>
        new()
        {
            { "0,0 0°", new SkillBulletGroup(), 1 },
            {
                "0,0 -20° | 0,0 0° | 0,0 20°",
                new SkillBulletGroup { m_autoDegreeCount = 3, m_autoDegreeDelta = 20 },
                1
            },
            {
                "0,0 0° | 0,0 20°",
                new SkillBulletGroup { m_autoDegreeCount = 2, m_autoDegreeDelta = 20 },
                1
            },
            {
                "0,0.2 0° | 0,0 0° | 0,-0.2 0°",
                new SkillBulletGroup { m_autoParallelBulletCount = 3 },
                1
            }, // straight ahead, parallel ones fly one behind the other
            { "0,0 0° | 0,0 -90° | 0,0 90°", Fixed(SkillFixedBulletDir.DirForward, SkillFixedBulletDir.DirLeftRight), 1 },
            {
                "-1,0 0° | 0,0 0° | 1,0 0°",
                new SkillBulletGroup
                {
                    m_groupType = SkillBulletFireGroupType.DirNone,
                    m_NoneNum = 3,
                    m_internalDis = 1,
                },
                1
            },
            {
                "0,0 0° | 0,0 90° | 0,0 180° | 0,0 -90°",
                new SkillBulletGroup { m_groupType = SkillBulletFireGroupType.DirAuto360, m_NoneNum = 4 },
                1
            },
            {
                "0,0 0° | 1,0 0° | -1,0 0°",
                new SkillBulletGroup
                {
                    m_groupType = SkillBulletFireGroupType.withoutOverlap,
                    m_NoneNum = 3,
                    m_internalDis = 1,
                },
                1
            },
            // Volleys of a sequence.
            { "0,0 0° | 0,0 0° | 0,0 0°", new SkillBulletGroup(), 3 },
            { "0,0 0° | 0,0 -90° | 0,0 90°", Fixed(SkillFixedBulletDir.DirForward, SkillFixedBulletDir.DirLeftRight), 2 },
            {
                "0,0 0° | 1,0 0° | 1,0 0° | 0,0 0°",
                new SkillBulletGroup
                {
                    m_groupType = SkillBulletFireGroupType.ToleftOrToRight,
                    m_internalDis = 1,
                    m_changeToAnother = true,
                },
                4
            },
        };

    [Theory, MemberData(nameof(Volleys))]
    public void Bullets_start_where_their_group_says(string expected, SkillBulletGroup group, int volleys) =>
        ShootingRange.Run(range =>
        {
            var element = new SkillElemBullet { m_bulletData = { m_fireGroup = group, m_seqTimeBulletNum = volleys } };
            // Starting at the origin and facing forward makes the described places and angles pure
            // offsets of the group.
            var param = CreatFlyBulletParam.CreateParam(element, null) with { initPos = TSVector.zero, initForward = TSVector.forward };
            // The loop has no bound of its own: it ends when CreateBullet returns zero or less,
            // which it must do once the zero-based volley is past the sequence.
            for (var volley = 0; SkillBulletVolley.CreateBullet(range.NewParam(), param, null, volley) > 0; )
                volley++;
            Assert.Equal(expected, string.Join(" | ", range.Bullets.m_listBullet.Select(Describe)));
        });

    /// <summary>
    /// The order of the directions counts: forward gives 0° first, then left-right gives -90° and
    /// 90°.
    /// </summary>
    private static SkillBulletGroup Fixed(params SkillFixedBulletDir[] directions) =>
        new() { m_groupType = SkillBulletFireGroupType.DirFixed, m_fixedDir = directions };

    private static string Describe(Bullet bullet)
    {
        var (place, forward) = (bullet.transform.position, bullet.transform.forward);
        // Atan2 takes x before z, so the angle is 0° along +z and grows towards +x: a forward of
        // (1, 0) in x and z gives 90°, (-1, 0) gives -90°. Height is left out.
        return $"{place.x.AsFloat:0.#},{place.z.AsFloat:0.#} {Math.Atan2(forward.x.AsFloat, forward.z.AsFloat) * 180 / Math.PI:0}°";
    }
}
