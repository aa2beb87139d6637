namespace Holm.Game;

/// <summary>The wall has fallen. An advert can raise it again; whoever waits too long gives up.</summary>
[Template("BattleReliveUI")]
public sealed partial class BattleReliveUI : UIWindow
{
    private GameTimer? m_cdTimer;
    private int m_secondsLeft;
    private bool m_pauseCd;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    protected override void RegisterEvent()
    {
        AddUIEvent<AdType>(
            IADLogic_Event.AdWatchNotify,
            type =>
            {
                if (type == AdType.AD_TYPE_RELIVE)
                    OnBattleRelive(ReliveType.PVE_NORMAL_TYPE);
            }
        );
        AddUIEvent(IADLogic_Event.AdPlayFail, () => m_pauseCd = false);
    }

    protected override void OnCreate()
    {
        BattleSys.Instance.PauseGame(true);
        m_btnAd.sceneObject.SetActive(BattleAdverts.CanShow(AdType.AD_TYPE_RELIVE));
        m_secondsLeft = ParamConfigMgr.Instance.GetIntParam((int)ResDef.FuncIdDef.ReliveMaxCdTime);
        m_textCDTime.text = m_secondsLeft.ToString();
        m_cdTimer = GameTimerMgr.Instance.CreateUnscaleLoopTimer("ReliveUIDelayShow", 1, CountDown);
    }

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_cdTimer);
        BattleSys.Instance.PauseGame(false);
    }

    private void CountDown()
    {
        if (m_pauseCd)
            return;
        m_textCDTime.text = Math.Max(--m_secondsLeft, 0).ToString();
        if (m_secondsLeft < 0)
            OnBattleRelive(ReliveType.STOP_TYPE);
    }

    private void OnClickAdBtn()
    {
        m_pauseCd = true;
        BattleAdverts.Show(AdType.AD_TYPE_RELIVE);
    }

    private void OnClickCancelBtn() => OnBattleRelive(ReliveType.STOP_TYPE);

    private static void OnBattleRelive(ReliveType type)
    {
        BattleSys.Instance.PauseGame(false);
        BattleSys.Instance.TryRelive(type);
    }
}
