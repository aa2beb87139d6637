/*
 * Runs research by itself, from the choice of rate and quality to the notice of success.
 * WeaponDevelopAutoStartUI saves the choice and, with the privilege, raises the event that opens
 * WeaponDevelopAutoGetRewardUI. That window goes in a circle: CheckSet schedules Draw, the answer
 * lists the chips, and the update of the table calls CheckSet again. The circle ends with a weapon
 * of the wanted quality, the greatest number of draws, a refusal or the closing of the window. On
 * success WeaponDevelopAutoTipUI opens and can close the list along with itself.
 */
namespace Holm.Game;

/// <summary>Sets up automatic research, which comes with the monthly card.</summary>
[Template("WeaponDevelopAutoStartUI")]
public sealed partial class WeaponDevelopAutoStartUI : UIWindow
{
    private readonly (int Lowest, int Highest) m_rateRange = WeaponCenterCfgMgr.Instance.GetDevelopRateRange();
    private readonly ActorSaveData m_saved = ClientSaveData.Instance.GetSaveData<ActorSaveData>();

    private static bool HasPrivilege => PrivilegeDataMgr.Instance.GetPrivilegeData(PrivilegeType.PRIVILEGE_TYPE_AUTO_DEVELOP) != null;

    /// <summary>
    /// Each change is clamped and written to the label, so the buttons may step past the ends. In a
    /// range of 1 to 10 a saved 0 becomes 1, and adding to 10 leaves 10.
    /// </summary>
    private int CurRate
    {
        get;
        set
        {
            field = Math.Clamp(value, m_rateRange.Lowest, m_rateRange.Highest);
            m_textRate.text = G.R(Texts.Weapons.AutoRate, field);
        }
    }

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        CurRate = m_saved.WeaponDevelopAutoMultiple;
        // Saved as 0 for yellow; other values mean red. The listeners come after this, so setting
        // up doesn't trigger them.
        m_toggleYellow.isOn = m_saved.WeaponDevelopAutoQuality == 0;
        m_toggleRed.isOn = !m_toggleYellow.isOn;
        // Turning one on clears the other, and turning one off leaves the other as it was. Should
        // both be off, Start and OnDestroy take it as red.
        m_toggleYellow.onValueChanged.AddListener(isOn => m_toggleRed.isOn &= !isOn);
        m_toggleRed.onValueChanged.AddListener(isOn => m_toggleYellow.isOn &= !isOn);

        m_goCan.SetActive(HasPrivilege);
        m_goCant.SetActive(!HasPrivilege);
        m_textBtn.text = G.R(HasPrivilege ? Texts.Weapons.AutoStart : Texts.Weapons.GetCard);
        m_btnUse.IsPromising = HasPrivilege || MonthlyCardDataMgr.Instance.CheckActiveIsOpen();
    }

    protected override void OnDestroy()
    {
        // Saved on destruction, so the choice is kept whether the player starts, leaves for the
        // card or just closes.
        m_saved.WeaponDevelopAutoMultiple = CurRate;
        m_saved.WeaponDevelopAutoQuality = m_toggleYellow.isOn ? 0 : 1;
        m_saved.Save();
    }

    private void Start()
    {
        // CheckSet waits while a set has been drawn from, so a run begun in the middle of one
        // would stand still. The cost is checked for the first draw only; a later shortage ends
        // the run by refusal.
        if (WeaponCenterDataMgr.Instance.DrawTimes != 0)
            UIManager.ShowTipMsg(Texts.Weapons.FinishSetFirst);
        else if (WeaponCenterDataMgr.CheckCanPay(WeaponCenterCfgMgr.Instance.GetBagWeaponResearchCostConfig((uint)CurRate, 1)))
        {
            // The lowest quality that will do: CheckSet stops for higher ones as well.
            var wanted = m_toggleYellow.isOn ? ColorQuality.COLOR_CHEN : ColorQuality.COLOR_RED;
            Close();
            GameEvent.Get<IWeaponCenterUI>().ShowWeaponDevelopAutoGetRewardUI(CurRate, wanted);
        }
    }

    private void LeadToCard()
    {
        if (!FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_MONTHLY_CARD, true))
            Close();
        else if (!ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_MONTH_CARD_ACT))
            UIManager.ShowTipMsg(Texts.Weapons.NoCardOnSale);
        else
        {
            Close();
            MainScreen.ShowTab(GameMainButton.BtnFight);
            // WeaponCenterUI listens for this and closes, which clears the way for the card's
            // window.
            GameEvent.Get<ImonthlyCard>().JumpMainMonthlyCard();
            GameEvent.Get<IShopUI>().ShowMonthlyCardUI();
        }
    }

    private void OnClickUseBtn()
    {
        if (HasPrivilege)
            Start();
        else
            LeadToCard();
    }

    private void OnClickSubtractBtn() => CurRate--;

    private void OnClickAddBtn() => CurRate++;

    private void OnClickMaxBtn() => CurRate = m_rateRange.Highest;

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Weapons.AutoRules));

    private void OnClickCloseBtn() => Close();
}

/// <summary>Draws once from set after set and lists the chips, until a weapon of the wanted quality lies on the table.</summary>
[Template("WeaponDevelopAutoGetRewardUI")]
public sealed partial class WeaponDevelopAutoGetRewardUI : UIWindow
{
    private const float PopTime = 0.5f;

    /// <summary>
    /// One draw if the setting is missing. ShowProgress divides by it, so it must stay above 0.
    /// </summary>
    private readonly int m_maxResearchTimes = (int)(WeaponCenterDataMgr.Param(ResearchParam.MostAutoDraws) ?? 1);
    private readonly float m_researchInterval = WeaponCenterDataMgr.Param(ResearchParam.AutoDrawSeconds) ?? 0.2f;
    /// <summary>
    /// At most one draw is pending. It is dropped before another is scheduled and when the window
    /// goes.
    /// </summary>
    private GameTimer? m_nextDraw;
    private ColorQuality m_targetQuality;
    private int m_rate,
        m_currTimes;

    // The table turns by itself, too: that must not begin it anew.
    private bool m_isOver;

    /// <summary>
    /// Rate, quality and count must be set before CheckSet, which may schedule a draw or end the
    /// run at once. m_isOver isn't cleared, so a window serves for one run.
    /// </summary>
    public void Init(int rate, ColorQuality targetQuality)
    {
        m_rate = rate;
        m_targetQuality = targetQuality;
        m_currTimes = 0;
        ShowProgress();
        CheckSet();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<CSBagWeaponResearchRes>(IWeaponCenterUI_Event.OnBagWeaponAutoResearch, OnGetResearchAward);
        AddUIEvent(IWeaponCenterUI_Event.UpdateBagWeaponResearchData, CheckSet);
    }

    protected override void OnDestroy()
    {
        // Otherwise a pending draw would still be sent, and paid for, after the player has
        // stopped.
        GameTimerMgr.Instance.DestroyTimer(m_nextDraw);
        GameEvent.Get<ICommUI>().ShowActiveWeaponUI();
    }

    private void CheckSet()
    {
        var table = WeaponCenterDataMgr.Instance;
        // Above 0 the set has been drawn from and hasn't been replaced yet. The update that brings
        // the next one calls this again.
        if (m_isOver || table.DrawTimes > 0)
            return;
        // The update may come more than once for the same set, and two timers would draw twice.
        // The first draw of a run doesn't wait; later ones leave time to see the chips.
        GameTimerMgr.Instance.DestroyTimer(m_nextDraw);
        // Comes before the limit, so a wanted weapon that appears after the very last draw is
        // still announced.
        if (table.GetResearchBagWeaponEntryList().Exists(offer => WeaponCenterDataMgr.QualityOf(offer.BagWeaponID) >= m_targetQuality))
        {
            End();
            UISys.Mgr.ShowWindowAsync<WeaponDevelopAutoTipUI>(tip => tip.Init(m_targetQuality, Close));
        }
        else if (m_currTimes >= m_maxResearchTimes)
        {
            End();
            UIManager.ShowTipMsg(Texts.Weapons.AutoDone);
        }
        else
            m_nextDraw = GameTimerMgr.Instance.CreateOnceTimer(name, m_currTimes == 0 ? 0 : m_researchInterval, Draw);
    }

    private void Draw()
    {
        // Counted before the request, so that the answer already shows this draw in the progress.
        // A refusal calls End.
        m_currTimes++;
        // Mostly when the tickets have run out, which the refusal tells.
        WeaponCenterNetMgr.Instance.BagWeaponResearchReq((uint)m_rate, true, End);
    }

    private void End()
    {
        // The window stays open, so that the list can be read. Only the flag keeps CheckSet from
        // going on.
        m_isOver = true;
        m_textHeadline.text = G.R(Texts.Weapons.AutoOver);
        m_textStop.text = G.R(Texts.Common.Ok);
    }

    private void OnGetResearchAward(CSBagWeaponResearchRes res)
    {
        ShowProgress();
        // AwardItemCnt tells how many entries count; what lies beyond them is left out.
        foreach (var award in res.BootyList.AwardItem.Take(res.BootyList.AwardItemCnt))
        {
            var cell = CreateWidgetByType<RewardItem>(m_tfRewardNode)!;
            cell.InitItem(award);
            cell.transform.localScale = Vector3.one / 2;
            Tween.Scale(cell.sceneObject, Vector3.one, PopTime).SetEase(Ease.OutBack).SetIgnoreTimeScale();
        }
    }

    private void ShowProgress() =>
        m_progressDraws.Set((float)m_currTimes / m_maxResearchTimes, G.R(Texts.Weapons.AutoProgress, m_currTimes, m_maxResearchTimes));

    private void OnClickStopBtn() => Close();

    private void OnClickCloseBtn() => Close();
}

/// <summary>Tells that automatic research has found what it looked for.</summary>
[Template("WeaponDevelopAutoTipUI")]
public sealed partial class WeaponDevelopAutoTipUI : UIWindow
{
    /// <summary>
    /// CheckSet passes the Close of the list window, so this closes the window beneath.
    /// </summary>
    private Action? m_onClose;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(ColorQuality colorQuality, Action action)
    {
        m_onClose = action;
        Lasts = WeaponCenterDataMgr.Instance.WhileTableStands();
        // Stage and text give the quality that was asked for. The weapon shown below may be of a
        // higher one.
        UICommonCfg.SetStage(m_imgStage, colorQuality);
        m_textFound.text = G.R(Texts.Weapons.AutoFound, UICommonCfg.GetQualityName(colorQuality));
        var offers = WeaponCenterDataMgr.Instance.GetResearchBagWeaponEntryList();
        // The best offer on the table, or null if it is empty. Picture and name are then left as
        // they are.
        var best = offers.MaxBy(static offer => WeaponCenterDataMgr.QualityOf(offer.BagWeaponID));
        if (best == null || BagWeaponConfigMgr.Instance.GetBagWeaponConfig(best.BagWeaponID) is not { } weapon)
            return;
        UICommonCfg.SetSprite(m_imgIcon, weapon.WeaponResearchIcon);
        m_textName.text = weapon.Name;
    }

    // When the table has turned meanwhile, the list of what was drawn is all that is left to see.
    protected override void OnDestroy()
    {
        // Asked only at closing, since the table can turn while the notice is open.
        if (Lasts?.Invoke() != false)
            m_onClose?.Invoke();
    }

    private void OnClickGoBtn() => Close();

    private void OnClickCloseBtn() => Close();
}
