/*
 * Answers the ShowFuncOpenUI event with a window that presents a function's icon, name and
 * description. InitUI fills it and starts a timer; the timer or a tap on the background calls
 * BeginFly, which sends the icon to the parent function's button, and Land then closes the window.
 * Without a visible button it closes with no flight. OnDestroy raises OnFuncOpenUIClose, on which
 * UnlockFuncProgress shows the next function or ends its turn.
 */
namespace Holm.Game;

public sealed class FuncOpenUIController : IUiController
{
    public void RegUIMessage() =>
        GameEvent.AddListener<FuncType>(
            IFuncOpenUI_Event.ShowFuncOpenUI,
            static type => UISys.Mgr.ShowWindowAsync<FuncOpenUI>(window => window.InitUI(type))
        );
}

/// <summary>Shows a function that has opened; then its icon flies to the button behind which it lies.</summary>
[Template("FuncOpenUI")]
public sealed partial class FuncOpenUI : UIWindow
{
    private FuncOpenConfig? m_cfgCache;
    private GameTimer? m_onceGameTimer;
    private bool m_flying;

    // It dims the screen itself, and only until the icon flies.
    public override ModalType GetModalType() => ModalType.TransparentType;

    public void InitUI(FuncType type)
    {
        m_cfgCache = FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)type);
        // FuncOpenIcon wins when it is set, otherwise FuncIcon is used. A missing config leaves
        // name and description blank.
        UICommonCfg.SetSprite(m_imgIcon, m_cfgCache?.FuncOpenIcon is { Length: > 0 } icon ? icon : m_cfgCache?.FuncIcon);
        m_textName.text = m_cfgCache?.FuncNameID ?? "";
        m_textDesc.text = m_cfgCache?.OpenTipsDesc is > 0 and var text ? G.R((int)text) : "";
        GameTimerMgr.Instance.DestroyTimer(m_onceGameTimer);
        m_onceGameTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer(
            "FuncOpenUIOnce",
            Params.Float(FuncIdDef.FuncOpenTipsTime),
            BeginFly
        );
    }

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
        CreateUIEffect(CommonEffectID.EffectFuncOpen1, m_tfTopEffectLayer);
    }

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_onceGameTimer);
        GameEvent.Get<IFuncOpenUI>().OnFuncOpenUIClose();
    }

    private void OnClickBkgBtn() => BeginFly();

    private void BeginFly()
    {
        // A tap doesn't stop the timer, so the timer can still call this during the flight; the
        // flag keeps a second flight from starting.
        if (m_flying)
            return;
        GameEvent.Get<ICommUI>().OnTapToGoOn();
        var target = FuncOpenMgr.Instance.GetTransform((FuncType)(m_cfgCache?.ParentFuncID ?? 0));
        if (target == null || !target.sceneObject.activeInHierarchy)
        {
            Close();
            return;
        }
        m_flying = true;
        m_goWords.SetActive(false);
        var ground = m_btnBkg.GetComponent<Image>()!;
        ground.color = Color.clear;
        // What is seen again can be pressed again.
        ground.raycastTarget = false;
        CreateUIEffect(CommonEffectID.EffectFuncOpen2, m_goItem.transform);

        var seconds = Params.Float(FuncIdDef.FuncOpenFlyTime);
        // Both tweens ignore the time scale, so a paused game can't leave the icon in mid-air.
        // They last equally long, and the move alone calls Land.
        Tween.Scale(m_goItem, Vector3.one * Params.Float(FuncIdDef.FuncOpenFlyScale), seconds).SetIgnoreTimeScale();
        Tween.Move(m_goItem, target.position, seconds).SetIgnoreTimeScale().OnComplete(() => Land(target));
    }

    private void Land(Transform target)
    {
        var burst = UIEffectHelper.Instance.CreateUIEffectGoById((uint)CommonEffectID.EffectFuncOpen3, target);
        if (burst != null)
            Tween.Call(burst.m_GoObj, 1, burst.Destroy);
        Close();
    }
}
