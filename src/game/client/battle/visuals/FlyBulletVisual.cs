/*
 * Supplies the visuals for flying bullets and for beams, on top of BulletVisual. FlyBulletVisual
 * decides in OnCreate how large the picture is and what hides it, and only then adds its objects.
 * Afterwards two callbacks drive it: UpdateDis shows the objects once the bullet is far enough,
 * and FlyBulletScaleChage resizes the picture along a curve from BattleCurves. RayBulletVisual has
 * a binder of its own kind and a single effect.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A flying bullet: up to four objects that may stay hidden for a time or a distance. A curve can make it grow on its way.</summary>
public sealed class FlyBulletVisual : BulletVisual<FlyBullet>
{
    // What a merged weapon shoots is larger, by so much for each merge.
    private const float MergeGrowth = 0.16f;

    /// <summary>
    /// Both delegates are made once in the constructor, so a pooled visual need not make new ones
    /// for each shot.
    /// </summary>
    private readonly Action<FP, FP, TSVector> m_onScale;
    private readonly Action<Vector3> m_onUpdateDis;
    private float m_mergeScale;
    private Vector3 m_initPos;
    private float m_flyDis;

    private Curve? m_curve;

    public FlyBulletVisual() => (m_onScale, m_onUpdateDis) = (FlyBulletScaleChage, UpdateDis);

    protected override IEntityTransformBinder CreateTransformBinder(IEntityTransformBinder? known) =>
        MakeBinder(known, Entity, Entity.m_bulletData.m_keepSelfRot);

    protected override void OnCreate()
    {
        var data = Entity.m_bulletData;
        // Without a parabola the hook is set to null, so the size stays at the merge scale.
        Entity.VisualInter.FlyBulletScaleChage = data.m_bulletParabola.open ? m_onScale : null;
        m_curve = data.m_bulletParabola.open ? BattleCurves.Find(data.m_bulletParabola.m_curve) : null;
        // Merge level 1 gives 1, and level 3 gives 1 + 0.16 * 2 = 1.32. Levels below 1 and casters
        // that are not bag weapons also give 1.
        m_mergeScale = Entity.m_caster is BagWeaponEntity weapon ? 1 + MergeGrowth * Math.Max(weapon.GetWeaponMergeLv() - 1, 0) : 1;
        ((EntityTransformBinder)Binder).PictureScale = m_mergeScale;
        // Both ways of hiding are settled before the effects are made, so these start hidden. If a
        // bullet has a delay and a distance, whichever is reached first shows it.
        SetDelayShowTime(data.m_delayShowBullet.AsFloat);
        m_initPos = BattleCoreUtil.TsToGround(Entity.transform.position);
        m_flyDis = data.m_disShowBullet.AsFloat;
        if (m_flyDis > 0.001f)
        {
            HideEffects();
            ((EntityTransformBinder)Binder).SetPosChgCallBack(m_onUpdateDis);
        }
        CreateAttachEffect(data.m_bulletEffect);
        CreateAttachEffect(data.m_bulletEffect2);
        CreateAttachEffect(data.m_bulletEffect3);
        CreateAttachEffect(data.m_bulletEffect4);
    }

    protected override void OnDestroy() => m_curve = null;

    private void CreateAttachEffect(SkillBulletEffect effect)
    {
        var data = Entity.m_bulletData;
        // A local copy, because it is passed by reference below and the bullet's data must not be
        // changed by that.
        var keepSelfForward = data.m_keepSelfRot;
        var path = SkillConfigMgr.Instance.FindGroupPath(
            effect,
            SkillId,
            Entity.m_caster,
            ref keepSelfForward,
            Entity.transform.forward.x.AsFloat
        );
        // Only a player's actor has a gun skin; what others shoot keeps the plain path.
        if (ActorManager.Instance.GetActorByEntity(Entity.m_caster) is GamePlayerActor gunner)
            path = WorldObjects.GetVariant(path, gunner.GunSkin);
        if (path == "" || AddBulletGo(path, EffectUtil.GetEffectSortingLayer(effect, Entity.m_caster)) == null)
            return;
        // Shown as its caster faced when it was shot.
        Binder.SetMirrorValue_X(
            data.m_isSameCasterForward ? BattleCoreUtil.GetOrientation(BattleCoreUtil.TsToQuat(Entity.m_casterQuaternion)) : 1
        );
    }

    private void UpdateDis(Vector3 place)
    {
        // Measured in a straight line from the start, not along the path. Once it is reached, the
        // callback is taken off, so the test is not repeated for the rest of the flight.
        if (Vector3.Distance(place, m_initPos) < m_flyDis)
            return;
        ShowEffects();
        ((EntityTransformBinder)Binder).SetPosChgCallBack(null);
    }

    /// <summary>
    /// The flown part of the way picks a value on the curve, which is multiplied by m_actualValue
    /// and, with a ratio, by 1 + distance * ratio. A curve value of 1.25, an actual value of 1, a
    /// ratio of 0.1 and a distance of 5 give 1.25 * 1.5 = 1.875, and the merge scale comes on top.
    /// </summary>
    private void FlyBulletScaleChage(FP dis, FP maxDis, TSVector baseScale)
    {
        // Without a curve the size stays as OnCreate set it. A maximum distance of 0 would be
        // divided by below.
        if (m_curve == null || maxDis <= FP.Zero)
            return;
        var parabola = Entity.m_bulletData.m_bulletParabola;
        var scale = m_curve.Evaluate((dis / maxDis).AsFloat) * parabola.m_actualValue.AsFloat;
        if (parabola.m_ratio > FP.Zero)
            scale *= (dis * parabola.m_ratio).AsFloat + 1;

        // Only the picture: the simulation's own scale is part of what two players must agree on.
        ((EntityTransformBinder)Binder).PictureScale = m_mergeScale * scale;
    }
}

/// <summary>The curves by which thrown things grow on their way up and shrink on their way down.</summary>
internal static class BattleCurves
{
    private static readonly Dictionary<string, Curve> s_curves = new()
    {
        ["lob"] = new Curve((0, 0.8f, Ease.OutQuad), (0.5f, 1.25f, Ease.InQuad), (1, 0.9f, Ease.Linear)),
        ["grow"] = Curve.Linear(0.4f, 1),
    };

    /// <summary>
    /// Only what follows the last slash is looked up, so "battle/lob" finds "lob". Without a slash
    /// LastIndexOf gives -1, and the whole name is used. An unknown name gives null, and the bullet
    /// then does not change size.
    /// </summary>
    public static Curve? Find(string name) => s_curves.GetValueOrDefault(name[(name.LastIndexOf('/') + 1)..]);
}

/// <summary>A beam between its two ends.</summary>
public sealed class RayBulletVisual : BulletVisual<RayBullet>
{
    protected override IEntityTransformBinder CreateTransformBinder(IEntityTransformBinder? known)
    {
        // A beam needs this kind of binder, so one of another kind, such as Prepare makes, is not
        // reused.
        var binder = known as LineRenderTransformBinder ?? new LineRenderTransformBinder();
        binder.Create(Entity.transform, BattleCoreUtil.SmoothDeltaTime);
        return binder;
    }

    /// <summary>
    /// Uses only the first effect of the bullet's data, and nothing here delays or hides it.
    /// </summary>
    protected override void OnCreate()
    {
        var effect = Entity.m_bulletData.m_bulletEffect;
        AddBulletGo(
            SkillConfigMgr.Instance.FindGroupPath(effect, SkillId, Entity.m_caster),
            EffectUtil.GetEffectSortingLayer(effect, Entity.m_caster)
        );
    }
}
