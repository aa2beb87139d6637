/*
 * Chooses a skill's targets in stages: FindTargetBySeleEnemyParam gathers candidates from a
 * rectangle or fan into m_findList, drops those ruled out, sorts when nearness counts and picks
 * into the caller's list. The comparison methods read their centre, aim and thresholds from
 * fields, which have to be set before each sort. These fields and the scratch lists belong to the
 * instance, so a search started inside another would overwrite its state. FindNearActor uses the
 * same list and sorting, while the area methods append to the list they are given.
 */
namespace Holm.Battle;

/// <summary>
/// Decides whom a skill aims at: gathers who may be meant, puts them in order and picks. Of equals the one with the lower number comes first.
/// One search runs at a time.
/// </summary>
public sealed class FindTargetHelper
{
    /// <summary>
    /// No cosine is below -1, so -2 can mark that there is no middle zone;
    /// SortActorEntityByFindNearestZ tests for it.
    /// </summary>
    private static readonly FP s_noMiddle = -2;

    private readonly ActorEntityMgr m_ownMgr;
    private readonly FMultiList<ActorEntity> m_listResult = new();
    /// <summary>
    /// Takes the physics overlap hits before AppendOverlapped applies the ignore list.
    /// </summary>
    private readonly List<ActorEntity> m_listActorResult = [];
    /// <summary>
    /// The candidates of the running search. Take removes from it, addActor only reads it.
    /// </summary>
    private readonly List<ActorEntity> m_findList = new(BattleReserves.Crowd);
    private readonly List<ActorEntity> m_tempList = new(BattleReserves.Crowd);

    /// <summary>
    /// Made once in the constructor and bound to this instance, so that a sort needs no new
    /// delegate and sees the current field values.
    /// </summary>
    private readonly Comparison<ActorEntity> m_byDistance;
    private readonly Comparison<ActorEntity> m_byZ;
    private readonly Comparison<ActorEntity> m_byZAndMid;
    private readonly Comparison<ActorEntity> m_byShootpointAngle;
    private readonly Comparison<ActorEntity> m_byShootpointAngleAndDis;
    private readonly Comparison<ActorEntity> m_byMinHp = (x, y) => SortActorByHp(x, y, true);
    private readonly Comparison<ActorEntity> m_byMaxHp = (x, y) => SortActorByHp(x, y, false);

    // What the current order goes by.
    private TSVector m_tempPos;
    /// <summary>
    /// Points from the search centre to the aim or the locked target. ChooseOrder sets it only for
    /// the orders that need it, and it isn't normalized.
    /// </summary>
    private TSVector m_tempShootPointDir;
    private TSVector m_lockActorPos;
    /// <summary>
    /// Two actors whose z differs by less than this stand in the same row.
    /// </summary>
    private FP m_thresold;
    /// <summary>
    /// The cosine of half the middle angle, or s_noMiddle.
    /// </summary>
    private FP m_midThresold;
    /// <summary>
    /// Compared with squared distances to the locked target, so a value of 4 reaches 2 units; 0 or
    /// less turns the test off.
    /// </summary>
    private FP m_shootForwardPriorityThresold;

    public FindTargetHelper(ActorEntityMgr ownMgr)
    {
        m_ownMgr = ownMgr;
        m_byDistance = SortActorEntityByFindNearest;
        m_byZ = SortActorEntityByFindNearestZ;
        m_byZAndMid = SortActorEntityByZAndMid;
        m_byShootpointAngle = SortActorEntityByShootpointAngle;
        m_byShootpointAngleAndDis = SortActorEntityByShootpointAngleAndDis;
    }

    /// <summary>Fills the result with at most searchCount targets; it stays as it is when there are none.</summary>
    public void FindTargetBySeleEnemyParam(
        ActorEntity casterActor,
        TSVector centerPos,
        SearchTargetParam searchTargetParam,
        uint skillId,
        uint subSkillId,
        bool skillNotEffectByAttr,
        int searchCount,
        List<ActorEntity>? ignoreList,
        List<ActorEntity> result,
        bool forSkillTarget,
        bool ignoreDis
    )
    {
        var param = searchTargetParam;
        // Only SkillTargetEnemy turns the enemy filter on; the other target types, players
        // included, go without it.
        var side = new ActorEntitySideFilter(casterActor.ActorEntitySide, param.m_targetType == SearchTargetType.SkillTargetEnemy);
        m_findList.Clear();
        Gather(casterActor, centerPos, param, skillId, subSkillId, skillNotEffectByAttr, ignoreList, side, forSkillTarget, ignoreDis);
        RemoveUnwanted(casterActor, param);
        // m_firstNear needs the order too, because Pick then takes index 0 before it draws the
        // rest at random.
        if (param.m_targetSelectType == SkillDispFindTargetType.FindNear || param.m_firstNear)
        {
            // The width of a row in depth, which SortByZAndMid takes from a setting of its own.
            var band = param.m_sortType == FindNearSortType.SortByZAndMid ? param.m_midThresold : param.m_maxDis;
            SortActorEntityByFindNearest(
                casterActor,
                skillId,
                m_findList,
                centerPos,
                param.m_sortType,
                band,
                param.m_midPriorityRadius,
                param.m_shootForwardPriorityThresold,
                searchCount
            );
        }
        // Leaving before the clear also keeps the caster's ShootTarget.
        if (m_findList.Count == 0)
            return;

        result.Clear();
        // The player's aim or a living locked target outranks bosses, but only for the weapon
        // skill.
        if (param.m_bossPriority && !CheckHaveControlShootDirOrLockTarget(casterActor, skillId))
            addBossActor(casterActor, param.m_bossPriorityDis, searchCount, result);
        // Bosses use up places: with a searchCount of 3 and one boss added, Pick gets 2.
        Pick(param, searchCount - result.Count, result);
        // Repeats the picked targets in turn, reading entries it has just added: A, B with a
        // searchCount of 5 becomes A, B, A, B, A.
        if (param.m_fillTarget)
            for (var i = 0; result.Count < searchCount; i++)
                result.Add(result[i]);
        // Searches for other skills leave the weapon's target alone.
        if (skillId == casterActor.WeaponSkillId && result.Count > 0)
            casterActor.ShootTarget = result[0];
    }

    /// <summary>The nearest actor that isn't the ignored one; a distance of 0 or less has no end.</summary>
    public ActorEntity? FindNearActor(
        ActorEntity casterActor,
        TSVector centerPos,
        ActorEntitySideFilter side,
        FP distance,
        ActorEntity? ignoreActor,
        FindNearSortType type
    )
    {
        m_findList.Clear();
        FindNearActorBySide(centerPos, side, distance, true, null, m_findList);
        if (ignoreActor != null)
            m_findList.Remove(ignoreActor);
        // Only the first place has to be right, hence the 1. Rows are 0.1 deep, and the two -1
        // values switch off the middle zone and the priority around the locked target.
        SortActorEntityByFindNearest(casterActor, 0, m_findList, centerPos, type, FP.EN1, -1, -1, 1);
        return m_findList.Count == 0 ? null : m_findList[0];
    }

    /// <summary>Appends every actor of the side within a distance; 0 or less has no end.</summary>
    public void FindNearActorBySide(
        TSVector centerPos,
        ActorEntitySideFilter side,
        FP distance,
        bool forSkillTarget,
        List<ActorEntity>? ignoreList,
        List<ActorEntity> result
    )
    {
        m_ownMgr.GetAllActorsBySide(side, m_listResult);
        while (m_listResult.MoveNext())
        {
            var actor = m_listResult.Current!;
            if ((forSkillTarget && !ActorEntityHelper.CanBeSelectAsTarget(actor)) || (ignoreList != null && ignoreList.Contains(actor)))
                continue;
            // Comparing squares avoids a root. The limit itself is outside: with a distance of 5,
            // an actor at 4.9 passes (24.01 < 25) and one at 5 doesn't.
            if (distance <= FP.Zero || TSVector.DistanceSquare(actor.Position, centerPos) < distance * distance)
                result.Add(actor);
        }
    }

    /// <summary>Appends whoever of the side can be hit in a fan; a radius below 0 takes in the whole field.</summary>
    public void FindFanAllActor(
        TSVector centerPos,
        FP radius,
        TSVector forward,
        FP degree,
        ActorEntitySideFilter side,
        bool forSkillTarget,
        List<ActorEntity>? ignoreList,
        List<ActorEntity> result
    )
    {
        // The negative radius is handed on as a distance without end, and forward and degree play
        // no part. A radius of 0 still goes to the physics.
        if (radius < FP.Zero)
        {
            FindNearActorBySide(centerPos, side, radius, forSkillTarget, ignoreList, result);
            return;
        }
        m_ownMgr.Physics.RangeOverlapActor(
            centerPos,
            radius,
            forward,
            degree,
            m_listActorResult,
            side,
            SkillDispTargetType.SkillTargetEnemy
        );
        AppendOverlapped(ignoreList, result);
    }

    /// <summary>Appends whoever of the side can be hit in a rectangle.</summary>
    public void FinRectAllActor(
        TSVector centerPos,
        FP width,
        FP length,
        TSVector forward,
        ActorEntitySideFilter side,
        List<ActorEntity>? ignoreList,
        List<ActorEntity> result
    )
    {
        m_ownMgr.Physics.BoxOverlapActor(centerPos, width, length, forward, m_listActorResult, side, SkillDispTargetType.SkillTargetEnemy);
        AppendOverlapped(ignoreList, result);
    }

    /// <summary>Whether the player decides where the caster's gun shoots, or it has a target already.</summary>
    public static bool CheckHaveControlShootDirOrLockTarget(ActorEntity caster, uint skillId) =>
        skillId == caster.WeaponSkillId
        && caster.SkillCaster is { } skills
        && (skills.TryGetShootPoint(out _) || !ActorEntityHelper.IsDied(skills.GetLockActorEntity(skillId)));

    private void Gather(
        ActorEntity caster,
        TSVector center,
        SearchTargetParam param,
        uint skillId,
        uint subSkillId,
        bool skillNotEffectByAttr,
        List<ActorEntity>? ignoreList,
        ActorEntitySideFilter side,
        bool forSkillTarget,
        bool ignoreDis
    )
    {
        // Without a model direction, or when it isn't asked for, the search faces along the
        // world's z axis.
        var forward =
            param.m_useEntityForward && caster.GetActorModelForward() != ActorModelForward.NONE
                ? SkillShootUtil.GetActorModelForward(caster)
                : TSVector.forward;
        // Any other range type gathers nothing, so the search ends with the caller's result
        // untouched.
        if (param.m_selectRangeType == SkillElemRuleSelectRangeType.ActorRect)
        {
            // The attribute is a share added to 1: at 0.2, a width of 10 becomes 12 and a length
            // of 20 becomes 24.
            var scale = FP.One + ActorAttrHelper.GetFinalAttr(caster, ActorAttrDataType.ShootRange, skillId, subSkillId);
            FinRectAllActor(center, param.m_width * scale, param.m_length * scale, forward, side, ignoreList, m_findList);
        }
        else if (param.m_selectRangeType == SkillElemRuleSelectRangeType.ActorRange)
        {
            // The -1 makes FindFanAllActor take in the whole field, so it isn't scaled below. A
            // real distance of 10 with a ShootRange of 0.5 becomes 15.
            var radius = ignoreDis ? -1 : param.m_distance;
            if (!ignoreDis && !skillNotEffectByAttr && caster.SkillAttr != null)
                radius = (FP.One + ActorAttrHelper.GetFinalAttr(caster, ActorAttrDataType.ShootRange, skillId, subSkillId)) * radius;
            FindFanAllActor(center, radius, forward, param.m_degree, side, forSkillTarget, ignoreList, m_findList);
        }
    }

    private void AppendOverlapped(List<ActorEntity>? ignoreList, List<ActorEntity> result)
    {
        foreach (var actor in m_listActorResult)
            if (ignoreList == null || !ignoreList.Contains(actor))
                result.Add(actor);
    }

    private void RemoveUnwanted(ActorEntity caster, SearchTargetParam param)
    {
        var onlyPlayers = param.m_targetType == SearchTargetType.SkillTargetPlayer;
        if (!param.m_groundPriority && !onlyPlayers)
            return;
        // Runs backwards so that RemoveAt doesn't shift entries still to be checked.
        for (var i = m_findList.Count - 1; i >= 0; i--)
        {
            var actor = m_findList[i];
            // Flyers are dropped, not just ranked lower, so a field with only flyers yields no
            // target. A search for players also leaves out the caster.
            if ((param.m_groundPriority && actor.CanFly()) || (onlyPlayers && (!ActorEntityHelper.IsPlayerActor(actor) || actor == caster)))
                m_findList.RemoveAt(i);
        }
    }

    /// <summary>Bosses and elites come first. They stay in the list, so the nearest one may be taken twice.</summary>
    private void addBossActor(ActorEntity casterActor, FP bossPriorityDis, int leftCount, List<ActorEntity> result)
    {
        for (var i = 0; i < m_findList.Count && leftCount > 0; i++)
        {
            var boss = m_findList[i];
            if (!boss.IsBoss() && !boss.IsElite())
                continue;
            leftCount--;
            // Only the z distance counts, so a boss far to the side can still qualify; a limit of
            // 0 or less admits it at any depth.
            if (bossPriorityDis <= FP.Zero || TSMath.Abs(casterActor.Position.z - boss.Position.z) <= bossPriorityDis)
                result.Add(boss);
        }
    }

    private void Pick(SearchTargetParam param, int left, List<ActorEntity> result)
    {
        // Bosses may have filled all the places, so each case has to cope with a left of 0.
        switch (param.m_targetSelectType)
        {
            case SkillDispFindTargetType.FindNear:
                if (left > 0 && param.m_sortType == FindNearSortType.SortByZ)
                {
                    // The first target is drawn from the front row and removed, so addActor goes
                    // on with the others in order.
                    TakeFromFirstRow(param.m_maxDis, result);
                    left--;
                }
                addActor(left, result);
                break;
            case SkillDispFindTargetType.FindRand:
                if (param.m_firstNear && left > 0)
                {
                    // The earlier sort has put the nearest at index 0.
                    Take(0, result);
                    left--;
                }
                // Take removes each one drawn, so none comes up twice. A sole candidate uses no
                // random number; drawing one here would shift the later results of the shared
                // generator.
                for (; left > 0 && m_findList.Count > 0; left--)
                    Take(m_findList.Count == 1 ? 0 : m_ownMgr.Context.random.Next(0, m_findList.Count), result);
                break;
            case SkillDispFindTargetType.MinHp:
            case SkillDispFindTargetType.MaxHp:
                CollectionsUtil.SortTopK(
                    m_findList,
                    m_findList.Count,
                    param.m_targetSelectType == SkillDispFindTargetType.MinHp ? m_byMinHp : m_byMaxHp
                );
                addActor(left, result);
                break;
        }
    }

    /// <summary>One at random from the head of the list, which is as long as there are some as near as the first.</summary>
    private void TakeFromFirstRow(FP depth, List<ActorEntity> result)
    {
        // With z values of 10, 11 and 13 and a depth of 2, m_tempList counts two, so index 0 or 1
        // of m_findList is taken.
        m_tempList.Clear();
        var z = m_findList[0].Position.z;
        foreach (var actor in m_findList)
            if (TSMath.Abs(z - actor.Position.z) < depth)
                m_tempList.Add(actor);
        Take(m_ownMgr.Context.random.Next(0, m_tempList.Count), result);
    }

    /// <summary>
    /// Removal keeps the actor from being picked again and moves the later ones down by one index.
    /// </summary>
    private void Take(int index, List<ActorEntity> result)
    {
        result.Add(m_findList[index]);
        m_findList.RemoveAt(index);
    }

    /// <summary>
    /// Adds fewer than leftCount when the list runs out, and nothing when leftCount is 0 or less.
    /// </summary>
    private void addActor(int leftCount, List<ActorEntity> result)
    {
        for (var i = 0; i < leftCount && i < m_findList.Count; i++)
            result.Add(m_findList[i]);
    }

    /// <summary>Puts the first targetNum actors in order. The gun follows the player's aim, or else the target it has.</summary>
    private void SortActorEntityByFindNearest(
        ActorEntity casterActor,
        uint skillId,
        List<ActorEntity> sortList,
        TSVector centerPos,
        FindNearSortType type,
        FP dis,
        FP radiu,
        FP shootForwardPriorityThresold,
        int targetNum
    )
    {
        m_tempPos = centerPos;
        m_thresold = dis;
        m_shootForwardPriorityThresold = shootForwardPriorityThresold;
        // Halves the full angle in degrees and turns it into radians: 60 gives 30 degrees and a
        // cosine of about 0.866. At 0 or less there is no middle zone.
        var middle = radiu * (5 * FP.EN1) * TSMath.Deg2Rad;
        m_midThresold = middle > FP.Zero ? TSMath.Cos(middle) : s_noMiddle;
        // ChooseOrder runs before the sort starts, so the aim fields it sets are ready for the
        // comparison.
        CollectionsUtil.SortTopK(sortList, targetNum, ChooseOrder(casterActor, skillId, centerPos, type));
    }

    /// <summary>
    /// Distance and z orders are settled first and ignore the gun. The rest try the player's shoot
    /// point, then the locked target, then fall back to rows.
    /// </summary>
    private Comparison<ActorEntity> ChooseOrder(ActorEntity caster, uint skillId, TSVector centerPos, FindNearSortType type)
    {
        if (type == FindNearSortType.SortByEuclideanDis)
            return m_byDistance;
        if (type == FindNearSortType.SortByZ)
            return m_byZ;
        if (caster.SkillCaster is { } skills)
        {
            if (skills.TryGetShootPoint(out var shootPoint))
            {
                m_tempShootPointDir = shootPoint - centerPos;
                return m_byShootpointAngle;
            }
            var locked = skills.GetLockActorEntity(skillId);
            // SortByShootpointAngle still takes its direction from a locked actor that has died;
            // the other order needs a living one.
            if (locked != null && (type == FindNearSortType.SortByShootpointAngle || !locked.IsDied))
            {
                m_lockActorPos = locked.Position;
                m_tempShootPointDir = m_lockActorPos - centerPos;
                return m_byShootpointAngleAndDis;
            }
        }
        return type == FindNearSortType.SortByShootpointAngle ? m_byZ : m_byZAndMid;
    }

    // Each puts the one first for which it gives the smaller number.

    private static int Compare(FP a, FP b, ActorEntity actorA, ActorEntity actorB) =>
        a != b ? a.CompareTo(b) : actorA.ActorID.CompareTo(actorB.ActorID);

    /// <summary>
    /// Squared distances rank the same as distances and need no root.
    /// </summary>
    private int SortActorEntityByFindNearest(ActorEntity a, ActorEntity b) =>
        Compare(TSVector.DistanceSquare(a.Position, m_tempPos), TSVector.DistanceSquare(b.Position, m_tempPos), a, b);

    private int SortActorEntityByFindNearestZ(ActorEntity a, ActorEntity b)
    {
        // An actor in the middle zone beats one outside it at any depth. A larger cosine means a
        // smaller angle: with a threshold of 0.866, an actor 20 degrees off (0.94) is inside and
        // one 40 degrees off (0.77) isn't.
        if (m_midThresold >= -FP.One)
        {
            var isMiddleA = GetMiddle(a) >= m_midThresold;
            if (isMiddleA != GetMiddle(b) >= m_midThresold)
                return isMiddleA ? -1 : 1;
        }
        // Within a row depth no longer counts: with a threshold of 1, z values of 10 and 10.5
        // leave it to the actor number.
        if (TSMath.Abs(b.Position.z - a.Position.z) < m_thresold)
            return a.ActorID.CompareTo(b.ActorID);
        return Compare(GetDepth(a), GetDepth(b), a, b);
    }

    /// <summary>
    /// Within a row the middle arguments are swapped, so the larger cosine, nearer to straight
    /// ahead, comes first.
    /// </summary>
    private int SortActorEntityByZAndMid(ActorEntity a, ActorEntity b) =>
        TSMath.Abs(b.Position.z - a.Position.z) < m_thresold
            ? Compare(GetMiddle(b), GetMiddle(a), a, b)
            : Compare(GetDepth(a), GetDepth(b), a, b);

    /// <summary>By the angle to the aim, whether ahead or behind.</summary>
    private int SortActorEntityByShootpointAngle(ActorEntity a, ActorEntity b)
    {
        var (toA, toB) = (a.Position - m_tempPos, b.Position - m_tempPos);
        var (dotA, dotB) = (TSVector.Dot(toA, m_tempShootPointDir), TSVector.Dot(toB, m_tempShootPointDir));
        // Compares squared cosines by cross-multiplying, without roots or division; the aim's
        // length cancels out. With an aim of (0,0,1), A at (0,0,2) gets 1 * 4 = 4 and B at (1,0,1)
        // gets 4 * 2 = 8, so A comes first.
        return Compare(dotB * dotB * toA.sqrMagnitude, dotA * dotA * toB.sqrMagnitude, a, b);
    }

    private int SortActorEntityByShootpointAngleAndDis(ActorEntity a, ActorEntity b)
    {
        // Actors around the locked target go before the others and are ranked by angle among
        // themselves; if neither is near it, depth decides.
        if (m_shootForwardPriorityThresold > FP.Zero)
        {
            var isNearA = TSVector.DistanceSquare(a.Position, m_lockActorPos) < m_shootForwardPriorityThresold;
            var isNearB = TSVector.DistanceSquare(b.Position, m_lockActorPos) < m_shootForwardPriorityThresold;
            if (isNearA != isNearB)
                return isNearA ? -1 : 1;
            if (isNearA)
                return SortActorEntityByShootpointAngle(a, b);
        }
        return Compare(GetDepth(a), GetDepth(b), a, b);
    }

    /// <summary>
    /// Swapping the values rather than negating the result reverses the hit point order yet keeps
    /// the lower number first among equals.
    /// </summary>
    private static int SortActorByHp(ActorEntity x, ActorEntity y, bool isSortMin) =>
        Compare(isSortMin ? x.ActorData.Hp : y.ActorData.Hp, isSortMin ? y.ActorData.Hp : x.ActorData.Hp, x, y);

    /// <summary>
    /// Ignores the sideways offset, and an actor behind the centre counts like one as far ahead.
    /// </summary>
    private FP GetDepth(ActorEntity actor) => TSMath.Abs(actor.Position.z - m_tempPos.z);

    /// <summary>1 straight ahead, less to the sides.</summary>
    private FP GetMiddle(ActorEntity actor) => TSVector.Dot((actor.Position - m_tempPos).normalized, TSVector.forward);
}
