namespace Holm.Game;

using Holm.Battle;

/// <summary>Points the gun at whom it shoots. Once the target is gone it keeps pointing where that was.</summary>
public sealed class ActorIkCmpt : ActorCmpt
{
    private const float TurnSpeed = 14;

    private Transform? m_ikCenterTransform,
        m_ikTargeTransform;
    private ActorEntity? m_shootTarget;
    private Vector3 m_direction = Vector3.forward;
    private Vector3 m_wanted = Vector3.forward;

    public override void Awake()
    {
        AddEntityEventListener(EntityVisualEvent.ACTOR_SHOOT_TARGET_CHANGE, _ => m_shootTarget = Entity!.ShootTarget);
        AddEventListener(ActorEventType.ModelCreated, FindPoints);
        RequestLoopUpdate();
        FindPoints();
    }

    public override void Update()
    {
        if (m_ikCenterTransform == null || m_ikTargeTransform == null)
            return;
        var center = m_ikCenterTransform.position;
        if (m_shootTarget != null && !m_shootTarget.IsDied)
        {
            var way = BattleCoreUtil.TsToGround(m_shootTarget.Position) - center;
            m_wanted = new Vector3(way.x, 0, way.z).normalized;
        }
        m_direction = Vector3.Lerp(m_direction, m_wanted, TurnSpeed * GameTime.deltaTime).normalized;
        m_ikTargeTransform.position = center + m_direction;
    }

    private void FindPoints()
    {
        var gun = OwnActor.Display?.GetModelGo(ModelType.WeaponModelType)?.transform;
        m_ikCenterTransform = DEngineUtil.FindChildByName(gun, nameof(DummyPoint.DM_ACTOR_WEAPON_TARGET_BASE));
        m_ikTargeTransform = DEngineUtil.FindChildByName(gun, nameof(DummyPoint.DM_ACTOR_WEAPON_TARGET));
    }
}
