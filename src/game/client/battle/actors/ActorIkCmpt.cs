namespace Holm.Game;

using Holm.Battle;

/// <summary>How a gun aims: how far its aim point lies for each sideways direction from -1 to 1, and by how many degrees it leads.</summary>
public sealed record ActorIkData(Curve ScaleCurve, float DirAngleOffset)
{
    public static ActorIkData Standard { get; } = new(new Curve(1), 0);
}

/// <summary>Points the gun at whom it shoots, and has the gunner face that side. Once the target is gone it keeps pointing where that was.</summary>
public sealed class ActorIkCmpt : ActorCmpt
{
    private const float TurnSpeed = 14;

    // So far aside a target has to be before he turns round: else he would twitch while one comes straight at him.
    private const float m_signThreshold = 0.2f;

    private Transform? m_ikCenterTransform,
        m_ikTargeTransform,
        m_figure;
    private ActorEntity? m_shootTarget;
    private Vector3 m_direction = Vector3.forward;
    private Vector3 m_wanted = Vector3.forward;
    private int m_lastSign = 1;

    public ActorIkData IkData { get; set; } = ActorIkData.Standard;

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
            m_wanted = ((BattleCoreUtil.TsToGround(m_shootTarget.Position) - center) with { y = 0 }).normalized;
        m_direction = Vector3.Lerp(m_direction, m_wanted, TurnSpeed * GameTime.deltaTime).normalized;

        if (m_direction.x * m_lastSign < -m_signThreshold)
            Face(-m_lastSign);
        m_ikTargeTransform.position = GetIkPos(center);
    }

    public override void OnDestroy() => Face(1);

    private Vector3 GetIkPos(Vector3 center)
    {
        var direction = Quaternion.Euler(0, IkData.DirAngleOffset * m_lastSign, 0) * m_direction;
        return center + direction * IkData.ScaleCurve.Evaluate(direction.x);
    }

    /// <summary>Only the figure is mirrored: he keeps his place beside the gun.</summary>
    private void Face(int sign)
    {
        m_lastSign = sign;
        if (m_figure != null)
            m_figure.localScale = m_figure.localScale with { x = Math.Abs(m_figure.localScale.x) * sign };
    }

    private void FindPoints()
    {
        var gun = OwnActor.Display?.GetModelGo(ModelType.WeaponModelType)?.transform;
        m_ikCenterTransform = DEngineUtil.FindChildByName(gun, nameof(DummyPoint.DM_ACTOR_WEAPON_TARGET_BASE));
        m_ikTargeTransform = DEngineUtil.FindChildByName(gun, nameof(DummyPoint.DM_ACTOR_WEAPON_TARGET));
        m_figure = OwnActor.Display?.GetModelGo(ModelType.MainModelType)?.transform.Find("display");
    }
}
