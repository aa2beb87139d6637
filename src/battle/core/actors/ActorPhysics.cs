/*
 * Finds the actors hit by rays, sweeps, circles, fans and boxes. Each query flattens its shape to
 * the ground, picks one side's list from ActorEntityMgr, skips the dead and those without a body,
 * and tests the rest with the static geometry checks below. In two dimensions, x is the world's x
 * and y is the world's z. Results go into the caller's list, which is emptied first, so it must
 * not be one of the manager's own lists.
 */
namespace Holm.Battle;

/// <summary>
/// Answers which actors a shape touches, in the order of their side's list. Everything happens on the ground;
/// an actor is a circle there, or a box along the axes.
/// </summary>
public sealed class ActorPhysics(ActorEntityMgr ownMgr)
{
    public void RaycastActor(
        TSVector startPos,
        TSVector dir,
        FP dist,
        List<ActorEntity> listResult,
        ActorEntitySide side,
        SkillDispTargetType targetType,
        ActorEntity? caster
    )
    {
        var start = ToGround(startPos);
        // Normalized after flattening, so the ray covers the full distance on the ground even if
        // dir points up or down.
        var end = start + ToGround(dir).normalized * dist;
        listResult.Clear();
        foreach (var actor in FindSide(side, targetType))
            if (CanBeHit(actor) && actor != caster && TouchesLine(actor, start, end))
                listResult.Add(actor);
    }

    /// <summary>A simple sweep is one box over the whole way; another one has round ends.</summary>
    public void SphereCastActor(
        TSVector startPos,
        FP radius,
        TSVector dir,
        FP dist,
        List<ActorEntity> listResult,
        ActorEntitySide side,
        SkillDispTargetType targetType,
        ActorEntity? caster,
        bool isSimpleWorld,
        int limitLevel
    )
    {
        var endPos = startPos + dir.normalized * dist;
        var width = radius * 2;
        // With radius 1 and distance 6 the box is 2 wide. A simple sweep makes it 8 long, reaching
        // 1 past both ends; otherwise it is 6 long and the two circles below round off the ends.
        var box = new BoxVer((startPos + endPos) * FP.Half, width, isSimpleWorld ? dist + width : dist, dir);
        var start = ToGround(startPos);
        var end = ToGround(endPos);
        listResult.Clear();
        foreach (var actor in FindSide(side, targetType))
        {
            if (!CanBeHit(actor) || actor == caster)
                continue;
            if (TouchesBox(actor, box) || (!isSimpleWorld && (TouchesCircle(actor, start, radius) || TouchesCircle(actor, end, radius))))
                listResult.Add(actor);
        }
    }

    public void SphereOverlapActor(
        TSVector centerPos,
        FP radius,
        List<ActorEntity> listResult,
        ActorEntitySideFilter side,
        SkillDispTargetType targetType
    )
    {
        var center = ToGround(centerPos);
        listResult.Clear();
        foreach (var actor in FindSide(side.m_side, targetType))
            if (CanBeHit(actor) && TouchesCircle(actor, center, radius))
                listResult.Add(actor);
    }

    /// <summary>A fan that opens by that many degrees along forward.</summary>
    public void RangeOverlapActor(
        TSVector centerPos,
        FP radius,
        TSVector forward,
        FP degree,
        List<ActorEntity> listResult,
        ActorEntitySideFilter side,
        SkillDispTargetType targetType
    )
    {
        var center = ToGround(centerPos);
        var direction = ToGround(forward).normalized;
        // The dot product of two unit vectors is the cosine of their angle, and the fan opens by
        // half to either side: 90 degrees give about 0.71, 180 give 0, 360 give -1. Above 360 the
        // cosine rises again and the fan would narrow.
        var leastDot = TSMath.Cos(degree * FP.Half * FP.Deg2Rad);
        listResult.Clear();
        foreach (var actor in FindSide(side.m_side, targetType))
            if (CanBeHit(actor) && TouchesCircle(actor, center, radius) && IsInFan(actor, center, direction, leastDot))
                listResult.Add(actor);
    }

    public void BoxOverlapActor(
        TSVector center,
        FP width,
        FP length,
        TSVector forward,
        List<ActorEntity> listResult,
        ActorEntitySideFilter side,
        SkillDispTargetType targetType
    )
    {
        var box = new BoxVer(center, width, length, forward);
        listResult.Clear();
        foreach (var actor in FindSide(side.m_side, targetType))
            if (CanBeHit(actor) && TouchesBox(actor, box))
                listResult.Add(actor);
    }

    /// <summary>
    /// Whether a segment touches a circle; touching the rim counts.
    /// </summary>
    public static bool CheckLineOverlapCircle(TSVector2 p1, TSVector2 p2, TSVector2 center, FP radius)
    {
        var square = radius * radius;
        if (TSVector2.DistanceSquared(center, p1) <= square || TSVector2.DistanceSquared(center, p2) <= square)
            return true;
        // Both ends are outside from here on. The points p1 + t * d on the rim solve a*t*t + 2*b*t
        // + k = 0, and the segment hits if the smaller root lies between 0 and 1.
        var v = p1 - center;
        var d = p2 - p1;
        var k = TSVector2.Dot(v, v) - square;
        var b = TSVector2.Dot(v, d);
        var a = TSVector2.Dot(d, d);
        var discriminant = b * b - a * k;
        // No root means the line misses the circle. A segment of almost no length is settled by
        // the check of its ends.
        if (discriminant < FP.Zero || a < PhysSettings.Epsilon)
            return false;
        // This is the smaller root times a, which saves a division. From (0,0) to (10,0) with a
        // circle of radius 1 at (5,0): a = 100, b = -50, k = 24, the discriminant is 100 and entry
        // is 40, so the segment enters at t = 0.4.
        var entry = -(b + FP.Sqrt(discriminant));
        return entry >= FP.Zero && entry <= a;
    }

    public static bool CheckLineOverlapAABBBox(TSVector2 p1, TSVector2 p2, TSVector2 center, TSVector2 size)
    {
        var box = AABBBoxVer.Around(center, size);
        // A segment with both ends outside that passes through the box must cross one of its
        // diagonals, so two crossings are tested instead of four edges.
        return IsPosInAABBBox(p1, box)
            || IsPosInAABBBox(p2, box)
            || IsLineIntersection(p1, p2, box.ver0, box.ver2)
            || IsLineIntersection(p1, p2, box.ver3, box.ver1);
    }

    public static bool CheckBoxOverlapCircle(in BoxVer box, TSVector2 center, FP radius)
    {
        // A cheap test against the upright bounds of the turned box, which spares most distant
        // actors the edge checks.
        if (
            box.min.x > center.x + radius
            || box.min.y > center.y + radius
            || box.max.x < center.x - radius
            || box.max.y < center.y - radius
        )
            return false;
        // The edges find a circle that reaches over the border or surrounds the box; the last
        // check finds one that lies wholly inside and touches no edge.
        return CheckLineOverlapCircle(box.ver0, box.ver1, center, radius)
            || CheckLineOverlapCircle(box.ver1, box.ver2, center, radius)
            || CheckLineOverlapCircle(box.ver2, box.ver3, center, radius)
            || CheckLineOverlapCircle(box.ver3, box.ver0, center, radius)
            || IsPosInBox(center, box);
    }

    /// <summary>Two boxes that cross without holding a corner of each other don't overlap here.</summary>
    public static bool CheckBoxOverlapAABBBox(in BoxVer box, in AABBBoxVer aabb)
    {
        // Bounds that are apart rule out an overlap; bounds that meet prove nothing yet, since the
        // box may be turned.
        if (box.min.x > aabb.Max.x || box.min.y > aabb.Max.y || box.max.x < aabb.Min.x || box.max.y < aabb.Min.y)
            return false;
        return IsPosInAABBBox(box.ver0, aabb)
            || IsPosInAABBBox(box.ver1, aabb)
            || IsPosInAABBBox(box.ver2, aabb)
            || IsPosInAABBBox(box.ver3, aabb)
            || IsPosInBox(aabb.ver0, box)
            || IsPosInBox(aabb.ver1, box)
            || IsPosInBox(aabb.ver2, box)
            || IsPosInBox(aabb.ver3, box);
    }

    public static bool CheckBoxOverlapAABBBox(in BoxVer box, TSVector2 center, TSVector2 size) =>
        CheckBoxOverlapAABBBox(box, AABBBoxVer.Around(center, size));

    /// <summary>
    /// The side is that of the one who asks: for SideAtk, SkillTargetEnemy gives the list of
    /// SideDef, and any other target type gives that of SideAtk itself.
    /// </summary>
    private List<ActorEntity> FindSide(ActorEntitySide side, SkillDispTargetType targetType) =>
        targetType == SkillDispTargetType.SkillTargetEnemy ? ownMgr.GetAllEnemyActors(side) : ownMgr.GetAllActorsBySide(side);

    private static bool CanBeHit(ActorEntity actor) => !actor.IsDied && ActorEntityHelper.HasBody(actor.ActorType);

    private static bool TouchesLine(ActorEntity actor, TSVector2 start, TSVector2 end)
    {
        var config = actor.ConfigData;
        return config.m_isOverlapByAABB
            ? CheckLineOverlapAABBBox(
                start,
                end,
                BodyCenter(actor),
                new TSVector2(config.RuntimeCapusRadius * 2, config.RuntimeCapusHeight)
            )
            : CheckLineOverlapCircle(start, end, BodyCenter(actor), config.RuntimeCapusRadius);
    }

    /// <summary>
    /// Takes the actor as a circle whatever its overlap setting. Comparing squares avoids a root:
    /// radii 1 and 2 touch up to a distance of 3, that is 9 against 9.
    /// </summary>
    private static bool TouchesCircle(ActorEntity actor, TSVector2 center, FP radius)
    {
        var reach = actor.ConfigData.RuntimeCapusRadius + radius;
        return TSVector2.DistanceSquared(BodyCenter(actor), center) <= reach * reach;
    }

    private static bool TouchesBox(ActorEntity actor, in BoxVer box) =>
        actor.ConfigData.m_isOverlapByAABB
            ? CheckBoxOverlapAABBBox(box, actor.ConfigData.RuntimeBaseAABBBox.AddOffset(actor.transform.position2d))
            : CheckBoxOverlapCircle(box, BodyCenter(actor), actor.ConfigData.RuntimeCapusRadius);

    /// <summary>A whole circle has everybody in it; rounding would leave out some who stand straight behind.</summary>
    private static bool IsInFan(ActorEntity actor, TSVector2 center, TSVector2 direction, FP leastDot)
    {
        // Measured to the actor's position, not its whole circle: one who only reaches into the
        // fan with its edge is left out. An actor on the centre has no direction and counts as
        // inside.
        var toActor = actor.transform.position2d - center;
        return leastDot <= -FP.One || toActor.sqrtMagnitude <= FP.EN4 || TSVector2.Dot(toActor.normalized, direction) >= leastDot;
    }

    /// <summary>
    /// The offset shifts the circle along the world's z, away from the point where the actor
    /// stands.
    /// </summary>
    private static TSVector2 BodyCenter(ActorEntity actor)
    {
        var position = actor.transform.position2d;
        return new TSVector2(position.x, position.y + actor.ConfigData.CollideOffset);
    }

    private static TSVector2 ToGround(TSVector position) => new(position.x, position.z);

    private static FP Cross(TSVector2 u, TSVector2 v) => u.x * v.y - u.y * v.x;

    /// <summary>
    /// A point on the border counts as outside.
    /// </summary>
    private static bool IsPosInAABBBox(TSVector2 pos, in AABBBoxVer box) =>
        box.Min.x < pos.x && pos.x < box.Max.x && box.Min.y < pos.y && pos.y < box.Max.y;

    /// <summary>
    /// Opposite edges run in opposite directions, so a point between them lies on the same side of
    /// both and the product is positive, whichever way round the corners go. For corners (0,0),
    /// (2,0), (2,2), (0,2), the first product is 2 * 2 for the point (1,1) but 6 * -2 for (1,3). On
    /// an edge it is zero, which counts as outside.
    /// </summary>
    private static bool IsPosInBox(TSVector2 pos, in BoxVer box) =>
        Cross(box.ver1 - box.ver0, pos - box.ver0) * Cross(box.ver3 - box.ver2, pos - box.ver2) > FP.Zero
        && Cross(box.ver2 - box.ver1, pos - box.ver1) * Cross(box.ver0 - box.ver3, pos - box.ver3) > FP.Zero;

    private static bool IsLineIntersection(TSVector2 a1, TSVector2 a2, TSVector2 b1, TSVector2 b2)
    {
        var d1 = a2 - a1;
        var d2 = b2 - b1;
        var w = b1 - a1;
        var den = Cross(d1, d2);
        // Parallel segments never count as crossing, even when they lie on one line; this also
        // keeps the divisions below from dividing by zero.
        if (den == FP.Zero)
            return false;
        // How far along each segment the lines meet, from 0 at its start to 1 at its end. For
        // (0,0) to (4,4) and (0,4) to (4,0), den is -32 and both cross products are -16, so s and
        // t are 0.5.
        var s = Cross(w, d2) / den;
        var t = Cross(w, d1) / den;
        return s >= FP.Zero && s <= FP.One && t >= FP.Zero && t <= FP.One;
    }
}
