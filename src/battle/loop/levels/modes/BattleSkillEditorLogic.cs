/*
 * Sets up a skill preview and bounds it by a square view. OnStart takes the editor's parameters
 * and refuses to start without them; OnGameplayStart then creates the caster and the wall. The
 * bullet checks share ViewCenter, which is read anew on each call, so the square moves with the
 * caster, or lies around zero when there is none.
 */
namespace Holm.Battle;

/// <summary>One caster and one wall, to look at a skill. The view is a square around the caster.</summary>
public sealed class BattleSkillEditorLogic : BattleLevelLogic
{
    /// <summary>
    /// Half the side of the square: the view reaches 8 to each side of its centre and is 16 wide.
    /// </summary>
    private static readonly FP s_viewRange = 8;

    private SkillEditorRunParam? m_param;
    private ActorEntity? m_caster;

    public BattleSkillEditorLogic(BattleContext context)
        : base(context, BattleLevelLogicType.SkillEditorType) { }

    public ActorEntity? Caster => m_caster;

    public override TSVector2 GetRangeConfig() => new(s_viewRange, s_viewRange);

    /// <summary>
    /// The edge itself counts as inside. The centre comes from m_caster; the caster position and id
    /// passed in are not used.
    /// </summary>
    public override bool IsBulletInView(TSVector2 bulletCurrPos, TSVector2 casterCurrPos, uint castActorId)
    {
        var center = ViewCenter;
        return center.x - s_viewRange <= bulletCurrPos.x
            && bulletCurrPos.x <= center.x + s_viewRange
            && center.y - s_viewRange <= bulletCurrPos.y
            && bulletCurrPos.y <= center.y + s_viewRange;
    }

    /// <summary>Whether the path crosses the edge of the view, and the direction back into it.</summary>
    public override bool GetIntersectionPoint(
        TSVector2 pointOne,
        TSVector2 pointTwo,
        TSVector2 castVector,
        uint castActorId,
        out TSVector reflectNormal
    )
    {
        var (left, right) = (ViewCenter.x - s_viewRange, ViewCenter.x + s_viewRange);
        var (bottom, top) = (ViewCenter.y - s_viewRange, ViewCenter.y + s_viewRange);
        var (bottomLeft, topLeft) = (new TSVector2(left, bottom), new TSVector2(left, top));
        var (topRight, bottomRight) = (new TSVector2(right, top), new TSVector2(right, bottom));
        reflectNormal = TSVector.zero;
        // The first edge that is hit decides, in the order left, top, right, bottom, so a path
        // through the top left corner gets the left edge's normal. The view's y axis is z in the
        // normal, which is why the top edge answers with back.
        if (Crosses(bottomLeft, topLeft))
            reflectNormal = TSVector.right;
        else if (Crosses(topLeft, topRight))
            reflectNormal = TSVector.back;
        else if (Crosses(topRight, bottomRight))
            reflectNormal = TSVector.left;
        else if (Crosses(bottomRight, bottomLeft))
            reflectNormal = TSVector.forward;
        // Zero stands for no crossing, as each edge sets a normal that isn't zero. A path wholly
        // inside the view returns false.
        return reflectNormal != TSVector.zero;

        bool Crosses(TSVector2 from, TSVector2 to) => IsLineIntersection(pointOne, pointTwo, from, to);
    }

    /// <summary>Whether the lines a–b and c–d meet, ends included.</summary>
    public static bool IsLineIntersection(TSVector2 a, TSVector2 b, TSVector2 c, TSVector2 d)
    {
        // A line without length is never a hit, even when its point lies on the other line.
        if (a == b || c == d)
            return false;
        var (ab, dc) = (b - a, c - d);
        // Zero for parallel lines, so two that overlap on the same line count as not meeting. For
        // (0,0)–(4,4) and (0,4)–(4,0) it is 4 * -4 - 4 * 4 = -32.
        var determinant = ab.y * dc.x - ab.x * dc.y;
        if (determinant == FP.Zero)
            return false;
        // Solves both line equations for the point shared by the endless lines; in the example x
        // is -64 / -32 = 2 and y is 64 / 32 = 2. The divisor for y is the negated determinant, so
        // the check above covers both divisions.
        var x = (ab.x * dc.x * (c.y - a.y) - c.x * ab.x * dc.y + a.x * ab.y * dc.x) / determinant;
        var y = (ab.y * dc.y * (c.x - a.x) - c.y * ab.y * dc.x + a.y * ab.x * dc.y) / (ab.x * dc.y - ab.y * dc.x);
        // A product is zero or negative when the coordinate lies between the two ends, whichever
        // is larger. Both axes are needed, since x alone says nothing about the extent of a
        // vertical line.
        return (x - a.x) * (x - b.x) <= FP.Zero
            && (x - c.x) * (x - d.x) <= FP.Zero
            && (y - a.y) * (y - b.y) <= FP.Zero
            && (y - c.y) * (y - d.y) <= FP.Zero;
    }

    protected override bool OnStart()
    {
        // NewCasterData relies on this being set, so a start without parameters has to fail here.
        m_param = m_startParam.SkillEditorParam;
        return m_param != null;
    }

    protected override void OnGameplayStart()
    {
        m_caster = CreateCasterActor();
        var owner = Context.playerMgr.GetPlayerBySide(ActorEntitySide.SideAtk);
        var wall = ActorEntityCreateData.CreateWallCreateData(NewPlayerParam(), ActorEntitySide.SideAtk, owner);
        // EN1 is the fixed-point 0.1, which puts the wall at z -4.8, 1.2 ahead of the caster at z
        // -6. It is created even when no caster could be.
        wall.SetBornPos(new TSVector(0, 0, -5 + 2 * FP.EN1), TSVector.forward);
        Context.actorMgr.CreateActorEntity(wall);
    }

    private TSVector2 ViewCenter => m_caster == null ? TSVector2.zero : m_caster.transform.position2d;

    private ActorEntity? CreateCasterActor()
    {
        var owner = Context.playerMgr.GetPlayerBySide(ActorEntitySide.SideAtk);
        if (NewCasterData(owner) is not { } data)
            return null;
        data.SetBornPos(new TSVector(0, 0, -6), TSVector.forward);
        var caster = Context.actorMgr.CreateActorEntity(data);
        if (caster == null)
        {
            BLogger.Warning("create actor failed");
            return null;
        }
        caster.AddCmpt<HeroSkillPreviewCtrl>();
        return caster;
    }

    private ActorEntityCreateData? NewCasterData(BattlePlayer? owner)
    {
        // Types 0 and 2 make a player's hero and need an owner; type 1 makes the monster with
        // casterResID on the attacking side, with or without one. Anything else gives null, and so
        // no caster.
        switch (m_param!.actorType)
        {
            case 0 or 2 when owner != null:
                return ActorEntityCreateData.CreatePlayerCreateData(NewPlayerParam(), owner);
            case 1:
                var monster = FMemPool<MonsterCreateParam>.Instance.Alloc();
                monster.m_monsterID = m_param.casterResID;
                return ActorEntityCreateData.CreateMonsterCreateData(monster, ActorEntitySide.SideAtk, owner);
            default:
                return null;
        }
    }

    /// <summary>
    /// Builds new attribute data on each call, so that a hero and the wall don't share one object.
    /// </summary>
    private static GamePlayerCreateParam NewPlayerParam() =>
        new()
        {
            bodyType = 1,
            m_baseAttrData = new ActorAttrData { MaxHp = 10, Atk = 10 },
        };
}
