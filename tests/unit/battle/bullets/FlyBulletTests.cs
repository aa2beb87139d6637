namespace Holm.Battle.Tests;

public sealed class FlyBulletTests
{
    [Theory]
    [InlineData(SkillBulletHitActorType.HitNormal, 0, new[] { 1, 0, 0, 0 })]
    [InlineData(SkillBulletHitActorType.HitThrough, 1, new[] { 1, 1, 0, 0 })] // the one too many is still hurt
    [InlineData(SkillBulletHitActorType.HitThrough, -1, new[] { 1, 1, 1, 1 })]
    [InlineData(SkillBulletHitActorType.HitReflect, 2, new[] { 1, 1, 1, 0 })]
    [InlineData(SkillBulletHitActorType.HitReflect, 9, new[] { 3, 4, 2, 1 })] // to and fro once all are known
    [InlineData(SkillBulletHitActorType.HitRebound, 1, new[] { 1, 0, 0, 0 })]
    public void A_hit_ends_the_bullet_or_not(SkillBulletHitActorType type, int count, int[] hits) => ShootingRange.Run(range =>
    {
        range.AddTargets(2, 4, 6, 8);
        range.Fire(Element(data =>
        {
            data.m_hitActorType = type;
            data.m_hitThroughCount = data.m_reflectEnemyCount = data.m_randomReboundCount = count;
            data.m_shootRange = 40;
        }));
        range.RunSeconds(5);
        Assert.Equal(hits, range.Hits);
    });

    private static SkillElemBullet Element(Action<SkillBulletData>? change = null)
    {
        var element = new SkillElemBullet { m_bulletTestParam = { m_type = SkillBulletTestType.SphereRay } };
        change?.Invoke(element.m_bulletData);
        return element;
    }
}
