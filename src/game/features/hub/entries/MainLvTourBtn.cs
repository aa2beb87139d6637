/*
 * Compares the time on patrol with the longest possible one each second and shows the result as a
 * badge. UpdateAnim turns the share into one of three loads and touches sprite, tween and note
 * only when the load changes. The red dot is independent of this and follows the award info.
 */
namespace Holm.Game;

/// <summary>The patrol. What it carries grows with the time that it is under way, and sways faster once nothing more fits in.</summary>
public sealed class MainLvTourBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_TOUR)
{
    private const float Sway = 7,
        SwayTime = 1.4f,
        FullSwayTime = 0.45f;

    private GameTimer? m_loadTimer;
    private string? m_load;

    protected override bool IsRed() => TourDataMgr.Instance.GetHangTourAwardInfo()?.AwardItemCnt > 0;

    protected override void RegisterEvent() => CheckOn(ITourUI_Event.OnRefreshTourInfo);

    protected override void OnClick() => UISys.Mgr.ShowWindowAsync<MainTourUI>();

    protected override void OnCreate()
    {
        m_loadTimer = GameTimerMgr.Instance.CreateLoopTimer("TourBtn", 1, UpdateAnim);
        // Sets the badge at once instead of leaving it to the timer's first tick.
        UpdateAnim();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        GameTimerMgr.Instance.DestroyTimer(m_loadTimer);
    }

    private void UpdateAnim()
    {
        var param = ParamConfigMgr.Instance;
        var share = (float)TourDataMgr.Instance.SecondsToured / MainTourUI.GetMaxTourTime();
        var isFull = share >= param.GetFloatParam((int)FuncIdDef.TourMaxPre);
        // Full is tested first, since a full share passes the half mark too. With marks of 0.5 and
        // 1, a share of 0.6 gives the bag and 1 the chest.
        var load =
            isFull ? "art-chest-open"
            : share >= param.GetFloatParam((int)FuncIdDef.TourHalfPre) ? "items/money-bag"
            : null;
        // Going on with an unchanged load would throw the badge back to -7 degrees each second and
        // restart its swing.
        if (load == m_load)
            return;
        m_load = load;
        m_imgBadge.sceneObject.SetActive(load != null);
        UICommonCfg.SetSprite(m_imgBadge, load);
        Tween.Cancel(m_imgBadge.sceneObject);
        m_imgBadge.transform.localEulerAngles = new Vector3(0, 0, -Sway);
        if (load != null)
            Tween.RotateZ(m_imgBadge.sceneObject, Sway, isFull ? FullSwayTime : SwayTime).SetEase(Ease.InOutSine).SetPingPong();
        ShowNote(isFull ? G.R(Texts.Hub.PatrolFull) : "");
    }
}
