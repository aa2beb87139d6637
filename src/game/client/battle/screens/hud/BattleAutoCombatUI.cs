/*
 * Lets the player choose which tasks the battle takes over, and start or stop that. Init picks the
 * rows that are open and of use, makes one item for each and sizes the list. The choices and the
 * running state live in AutoCombatDataMgr: the items write their toggles there, and RefreshState
 * reads it back to set the button and lock the toggles during a run. The game is paused from
 * OnCreate to OnDestroy.
 */
namespace Holm.Game;

/// <summary>The player says what the battle may do for him. It stands still meanwhile.</summary>
[Template("BattleAutoCombatUI")]
public sealed partial class BattleAutoCombatUI : UIWindow
{
    private const int MostRows = 4;
    private const float RowPitch = 96;

    private List<BattleAutoCbFuncItem> m_funcItemList = [];

    private static AutoCombatDataMgr Auto => AutoCombatDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalType;

    public void Init()
    {
        var open = BattleConfigMgr
            .Instance.GetAutoCombatCfgs()
            .FindAll(static row => row.IsFuncOpen != 0 && IsOfUse((AutoCombatFuncType)row.FuncID));
        // Where there is nothing to choose from, it is chosen.
        if (open.Count == 1 && !Auto.IsAutoCombatRun)
            Auto.SetFuncActive((AutoCombatFuncType)open[0].FuncID, true);
        AdjustIconNum(ref m_funcItemList!, open.Count, m_tfFuncNode, m_itemAutoCbFunc);
        foreach (var (item, row) in m_funcItemList.Zip(open))
            item.InitItem(row);
        // Up to four rows the list is as high as its content, 3 rows giving 288. From five on it
        // stays at 384 and scrolls.
        m_scrollFunc.vertical = open.Count > MostRows;
        ((RectTransform)m_scrollFunc.transform).SetSizeWithCurrentAnchors(1, Math.Min(open.Count, MostRows) * RowPitch);
        RefreshState();
    }

    protected override void OnCreate() => BattleSys.Instance.PauseGame(true);

    protected override void OnDestroy() => BattleSys.Instance.PauseGame(false);

    /// <summary>
    /// Only AutoUnleashFaBao has a condition: without a player, a list or an entry in it, the
    /// comparison is false and the row is left out.
    /// </summary>
    private static bool IsOfUse(AutoCombatFuncType type) =>
        type != AutoCombatFuncType.AutoUnleashFaBao || BattleSys.Instance.GetSelfBattlePlayer()?.GetManHuaSkillEntryList()?.Count > 0;

    private void RefreshState()
    {
        var runs = Auto.IsAutoCombatRun;
        UICommonCfg.SetSprite(m_btnCombat.GetComponent<Image>(), runs ? "btn-secondary" : "btn-primary");
        m_goTextStart.SetActive(!runs);
        m_goTextStop.SetActive(runs);
        // The choice can't be changed while it runs; he has to stop it first.
        foreach (var item in m_funcItemList)
            item.SetEnabled(!runs);
    }

    private void OnClickCloseBtn() => Close();

    private void OnClickCombatBtn()
    {
        // The check holds back only a start. Stopping is possible whatever has been chosen.
        if (!Auto.IsAutoCombatRun && !Auto.IsCanStartRunAutoCombat())
        {
            UIManager.ShowTipMsg(G.R(Texts.Battle.AutoNothing));
            return;
        }
        Auto.IsAutoCombatRun = !Auto.IsAutoCombatRun;
        RefreshState();
        // Called after the switch, so that the manager acts on the new state, for a start as well
        // as a stop.
        Auto.CheckNeedRunAutoCombatFunc();
        if (Auto.IsAutoCombatRun && Auto.CheckNeedCloseAutoCombatUI())
            Close();
    }
}

/// <summary>One thing that the battle can take over.</summary>
[Template("BattleAutoCombatUI/m_itemAutoCbFunc")]
public sealed partial class BattleAutoCbFuncItem : UIWindowWidget
{
    private static readonly Color s_enabled = Color.Parse("4D4C47"),
        s_disabled = Color.Parse("B2B1AE");

    private AutoCombatFuncType m_curFuncType;

    public void InitItem(AutoCombatConfig cfg)
    {
        m_curFuncType = (AutoCombatFuncType)cfg.FuncID;
        m_textFuncName.text = cfg.FuncDesc;
        UICommonCfg.SetSprite(m_imgIcon, m_curFuncType == AutoCombatFuncType.AutoUnleashFaBao ? "features/comics" : "items/bright-idea");
        // Shows the stored state. It passes true, so that filling the row doesn't count as a
        // choice by the player.
        ActiveCurFunc(AutoCombatDataMgr.Instance.GetFuncActiveState(m_curFuncType), true);
    }

    public void SetEnabled(bool isEnabled)
    {
        m_toggleFunc.interactable = isEnabled;
        m_textFuncName.color = isEnabled ? s_enabled : s_disabled;
    }

    protected override void BindMemberProperty() => m_toggleFunc.onValueChanged.AddListener(isOn => ActiveCurFunc(isOn, false));

    private void ActiveCurFunc(bool isActive, bool isInit)
    {
        AutoCombatDataMgr.Instance.SetFuncActive(m_curFuncType, isActive);
        // Set without notice, as the listener would otherwise call this method again.
        m_toggleFunc.SetIsOnWithoutNotify(isActive);
        if (!isInit)
            AutoCombatDataMgr.Instance.OnFormallyRunFunc(m_curFuncType);
    }
}
