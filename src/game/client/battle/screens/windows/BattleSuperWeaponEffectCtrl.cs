/*
 * Plays the merging of a super weapon: effects fly from the materials to one point, and a widget
 * names the result. The controller needs InitEffectNode first; each flight then borrows resting
 * effects from a pool, and a timer, not the tweens, ends it and calls the action. Destroy must be
 * called to stop what is still under way.
 */
namespace Holm.Game;

/// <summary>What is left of the materials flies to where the super weapon appears.</summary>
public sealed class BattleSuperWeaponEffectCtrl
{
    /// <summary>
    /// The pool: an inactive entry is free, an active one is in flight.
    /// </summary>
    private readonly List<UIEffectGo> m_effBattleFlys = [];
    private readonly List<int> m_moveIDs = [];
    private Transform? m_effectNode;
    private GameTimer? m_gameTimer;

    public bool IsPlaying { get; private set; }

    public void InitEffectNode(Transform node) => m_effectNode = node;

    public void PlaySuperWeaponMergeEffect(List<Vector3> starts, Vector3 bornPos, Action action)
    {
        IsPlaying = true;
        var seconds = Params.Float(ResDef.FuncIdDef.SuperWeaponEffectFlyTime);
        foreach (var start in starts)
        {
            // A missing effect only skips this start; the timer below still lands and runs the
            // action.
            if (TakeFly()?.m_GoObj is not { } fly)
                continue;
            fly.transform.position = start;
            // Marks the effect as taken, so that the next start gets another one.
            fly.SetActive(true);
            m_moveIDs.Add(Tween.Move(fly, bornPos, seconds).id);
        }
        // Only the newest flight has a timer; starting again before landing drops the earlier
        // action.
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        m_gameTimer = GameTimerMgr.Instance.CreateOnceTimer("PlaySuperWeaponBornEffect", seconds, Land);

        void Land()
        {
            // Cleared before the action runs, with the flies back at rest, so the action can begin
            // another flight.
            IsPlaying = false;
            m_effBattleFlys.ForEach(static fly => fly.SetActive(false));
            action();
        }
    }

    public void Destroy()
    {
        // Tweens are cancelled before the objects they move are destroyed.
        m_moveIDs.ForEach(Tween.Cancel);
        m_moveIDs.Clear();
        m_effBattleFlys.ForEach(UIEffectHelper.Instance.DestroyGoEffect);
        m_effBattleFlys.Clear();
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
    }

    private UIEffectGo? TakeFly()
    {
        if (m_effBattleFlys.Find(static fly => !fly.ActiveSelf) is { } rested)
            return rested;
        var made = UIEffectHelper.Instance.CreateUIEffectGoById((uint)CommonEffectID.BattleSuperWeaponFly, m_effectNode);
        if (made != null)
            m_effBattleFlys.Add(made);
        return made;
    }
}

/// <summary>Names a super weapon that has just been merged.</summary>
[Template("SuperWeaponMergeSuccTipWidget")]
public sealed partial class SuperWeaponMergeSuccTipWidget : UIWindowWidget
{
    /// <summary>
    /// Made at the first Init and kept; later calls only replay them.
    /// </summary>
    private UIEffectGo? m_effectMergeSucc1,
        m_effectMergeSucc2;
    private Action? m_action;

    /// <summary>Where the piece is admired.</summary>
    public Transform Stage => m_tfStage;

    public void Init(uint superWeaponID, Action action)
    {
        m_action = action;
        m_textSuperWeaponName.text = BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(superWeaponID)?.Name ?? "";
        (m_effectMergeSucc1 ??= CreateUIEffect(CommonEffectID.BattleSuperWeaponMergeSucc1, m_tfMergeSuccEffNode1))?.ReplayEffect();
        (m_effectMergeSucc2 ??= CreateUIEffect(CommonEffectID.BattleSuperWeaponMergeSucc2, m_tfMergeSuccEffNode2))?.ReplayEffect();
    }

    public void SetActive(bool isActive) => Show(isActive);

    private void OnClickActionBtn() => m_action?.Invoke();
}
