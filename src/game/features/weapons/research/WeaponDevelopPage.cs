namespace Holm.Game;

/// <summary>Research by hand: three weapons lie on the table, and a light runs over them to the one that the server drew.</summary>
[Template("WeaponDevelopPage")]
public sealed partial class WeaponDevelopPage : ChildPageBase
{
    private static readonly Vector2[] s_cardPlaces = [new(-234, -13), new(0, -119), new(234, -13)];

    private readonly Queue<WheelStepData> m_pieceList = [];
    private List<WeaponDevelopItem>? m_weaponItemList;
    private List<WeaponDevelopLuckItem>? m_luckItemList;
    private List<WeaponDevelopRateItem>? m_rateItemList;

    /// <summary>The cards that the light runs over.</summary>
    private List<WeaponDevelopItem> m_itemListTemp = [];

    /// <summary>The draw that the light is on its way to; null while it stands still.</summary>
    private CSBagWeaponResearchRes? m_res;
    private uint m_rate;
    private float m_time;

    private static WeaponCenterDataMgr Data => WeaponCenterDataMgr.Instance;
    private static ActorSaveData Saved => ClientSaveData.Instance.GetSaveData<ActorSaveData>();
    private BagWeaponResearchCostConfig? Cost =>
        WeaponCenterCfgMgr.Instance.GetBagWeaponResearchCostConfig(m_rate, (uint)Data.DrawTimes + 1);

    public override void OnPageShowed(int oldShowType, int newShowType) => RefreshUI(isNewSet: false);

    protected override void OnCreate()
    {
        WeaponCenterUI.ShowTickets(this);
        m_toggleSkipAnim.isOn = Saved.IsSkipWeaponResearchAnim != 0;
        m_toggleSkipAnim.onValueChanged.AddListener(OnToggleSkipAnimChange);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => RefreshCost());
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshCost);
        AddUIEvent(IWeaponCenterUI_Event.UpdateBagWeaponResearchData, () => RefreshUI(Data.IsNew));
        AddUIEvent<bool>(IWeaponCenterUI_Event.WeaponDevelopIsTurning, _ => RefreshUI(Data.IsNew));
        AddUIEvent<CSBagWeaponResearchRes>(IWeaponCenterUI_Event.OnBagWeaponResearch, SetTargetList);
    }

    protected override void OnUpdate()
    {
        if (m_res == null)
            return;
        m_time += GameTime.deltaTime;
        if (!m_pieceList.TryPeek(out var step))
            EndSpin();
        else if (m_time >= step.waitTime)
        {
            m_time = 0;
            m_itemListTemp.ElementAtOrDefault(m_pieceList.Dequeue().index)?.SetSelectTempAnim();
        }
    }

    // The chips are the player's already: he must not miss them by leaving the room.
    protected override void OnHidden() => EndSpin();

    private static void SetAwardUI(CSBagWeaponResearchRes res)
    {
        if (res.BootyList.AwardItemCnt == 0)
            return;
        if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(res.BagWeaponID) is { } weapon)
            res.BootyList.AwardItem[0].AwardItemID = weapon.ChipItemID;
        GameEvent.Get<ICommUI>().ShowGetRewardUI(res.BootyList, false, false);
    }

    private void RefreshUI(bool isNewSet)
    {
        if (m_res != null)
            return;
        m_goFlush.SetActive(Data.TotalDrawTimes > 0);
        m_textFlushTime.RunTo(Data.NextRefreshTime);
        SetLuckUI();

        var offers = Data.GetResearchBagWeaponEntryList();
        this.Fill(ref m_weaponItemList, offers, m_tfWeaponNode, (card, offer) => card.Refresh(offer, isNewSet), m_itemWeapon);
        foreach (var (i, card) in m_weaponItemList.Index())
            card.transform.anchoredPosition = s_cardPlaces.ElementAtOrDefault(i);

        m_tfMultipleNode.sceneObject.SetActive(Data.DrawTimes == 0);
        m_goCurrMutiple.SetActive(Data.DrawTimes > 0);
        ChooseRate(Data.Rate);
    }

    private void SetLuckUI()
    {
        var milestones = WeaponCenterCfgMgr.Instance.GetBagWeaponLuckyRoundCfgShowList((uint)Data.Round);
        m_textLuckValue.text = $"{Data.LuckyValue}";
        m_sliderLuck.value = StepBar.Fill(Data.LuckyValue, milestones.Select(static row => (long)row.LuckyValue));
        this.Fill(ref m_luckItemList, milestones, m_tfQualityNode, static (cell, row) => cell.Refresh(row), m_itemLuck);
        foreach (var (i, cell) in m_luckItemList.Index())
            cell.transform.anchorMin = cell.transform.anchorMax = new Vector2((i + 1f) / milestones.Count, 0.5f);

        if (milestones.Find(static row => row.LuckyValue > Data.LuckyValue) is not { } next)
            return;
        var quality = (ColorQuality)next.Quality;
        var color = UICommonCfg.GetQualityColorText(quality);
        m_textResearchTip.text = G.R(
            TextDefine.LabelId20390002,
            color,
            next.LuckyValue - Data.LuckyValue,
            color,
            UICommonCfg.GetQualityName(quality)
        );
    }

    private void ChooseRate(uint rate)
    {
        m_rate = rate;
        m_textCurrMultiple.text = G.R(TextDefine.LabelId20390003, rate);
        this.Fill(
            ref m_rateItemList,
            WeaponCenterCfgMgr.Instance.GetRewardRateList(),
            m_tfMultipleNode,
            (cell, offered) => cell.Refresh(offered, offered == rate, () => UnlessTurning(() => ChooseRate(offered))),
            m_itemRate
        );
        m_weaponItemList!.ForEach(card => card.RefreshChipCnt(rate));
        RefreshCost();
    }

    private void RefreshCost()
    {
        if (m_res != null || Cost is not { } cost)
            return;
        if (cost.CostCurrencyType < 1)
            m_btnResearch.SetItemCost((uint)cost.CostItemID, (uint)cost.CostItemCnt);
        else
            m_btnResearch.SetCost((CurrencyType)cost.CostCurrencyType, (uint)cost.CostCurrencyNum);
    }

    private void SetTargetList(CSBagWeaponResearchRes res)
    {
        if (m_toggleSkipAnim.isOn)
        {
            SetAwardUI(res);
            return;
        }
        (m_res, m_time) = (res, 0);
        m_itemListTemp = m_weaponItemList!.FindAll(static card => !card.IsDraw);
        var target = Math.Max(0, m_itemListTemp.FindIndex(card => card.WeaponID == res.BagWeaponID));
        var start = DEngineUtil.RandomRangeInt(0, m_itemListTemp.Count);
        m_itemListTemp.ElementAtOrDefault(start)?.SetSelectTempAnim();
        foreach (var step in ResearchSpin.Steps(m_itemListTemp.Count, start, target))
            m_pieceList.Enqueue(step);
    }

    private void EndSpin()
    {
        if (m_res is not { } res)
            return;
        m_res = null;
        m_pieceList.Clear();
        GameEvent.Get<IWeaponCenterUI>().WeaponDevelopIsTurning(false);
        SetAwardUI(res);
    }

    private void UnlessTurning(Action act)
    {
        if (m_res != null)
            UIManager.ShowTipMsg(TextDefine.LabelId20360142);
        else
            act();
    }

    private void Research()
    {
        if (!WeaponCenterDataMgr.CheckCanPay(Cost))
            return;
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWeaponCenter_1);
        WeaponCenterNetMgr.Instance.BagWeaponResearchReq(m_rate, false);
    }

    private void OnToggleSkipAnimChange(bool isOn)
    {
        if (m_res != null && isOn)
        {
            UIManager.ShowTipMsg(TextDefine.LabelId20360142);
            m_toggleSkipAnim.isOn = false;
            return;
        }
        Saved.IsSkipWeaponResearchAnim = isOn ? 1 : 0;
        Saved.Save();
    }

    private void OnClickResearchBtn() => UnlessTurning(Research);

    private void OnClickGiveUpBtn() =>
        UnlessTurning(static () => ResearchQuestions.CheckDiscardQuality(WeaponCenterNetMgr.Instance.BagWeaponResearchGiveUpReq));

    private void OnClickFlushBtn() => UnlessTurning(static () => UISys.Mgr.ShowWindowAsync<WeaponFluashTipUI>());

    private void OnClickRuleBtn() => WeaponDevelpRuleUI.Show(WeaponCenterPageType.WeaponDevelopType);

    private void OnClickAutoBtn() => UISys.Mgr.ShowWindowAsync<WeaponDevelopAutoStartUI>();
}

/// <summary>A weapon on the research table.</summary>
[Template("WeaponDevelopPage/m_itemWeapon")]
public sealed partial class WeaponDevelopItem : UIEventItem<WeaponDevelopItem>
{
    private const float CountTime = 0.6f,
        LightTime = 0.2f;

    private CSResearchBagWeaponEntry m_entry = new();
    private Tween m_counting,
        m_light;
    private float m_oldChip;

    public int WeaponID => m_entry.BagWeaponID;
    public bool IsDraw => m_entry.IsDraw == 1;

    public void Refresh(CSResearchBagWeaponEntry entry, bool isNewSet)
    {
        m_entry = entry;
        if (BagWeaponDataMgr.Current?.GetBagWeaponData(entry.BagWeaponID) is not { } weapon)
            return;
        var quality = (ColorQuality)weapon.Quality;
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetWQYFQualityBGImgName(quality));
        UICommonCfg.SetSprite(m_imgWeapon, weapon.WeaponCfg.WeaponResearchIcon);
        UISpriteHelper.Instance.SetGray(m_imgQuality.sceneObject, IsDraw);
        m_textName.text = weapon.WeaponCfg.Name;
        m_goGot.SetActive(IsDraw);
        m_goNew.SetActive(!IsDraw && !weapon.IsActive);
        m_goProcess.SetActive(!IsDraw && weapon.IsActive);

        var need = weapon.GetUpLvConfig()?.CostFragment ?? 0;
        m_progressChips.Set(need == 0 ? 0 : (float)weapon.ChipCnt / need, G.R(TextDefine.LabelId20390004, weapon.ChipCnt, need));
        m_textLv.text = $"{weapon.WeaponLevel}";

        DestroyEffect();
        CreateUIEffect(CommonEffectID.Effect_WeaponCenter_XuanZe, m_tfXuanZeEffNode);
        m_tfXuanZeEffNode.sceneObject.SetActive(false);
        if (isNewSet)
            CreateUIEffect(CommonEffectID.Effect_WeaponCenter_Change, m_tfChangeEffNode);
        if (!IsDraw && GlowOf(quality) is { } glow)
            CreateUIEffect(glow, m_tfQualityEffNode);
    }

    public void RefreshChipCnt(uint rate)
    {
        Tween.Cancel(m_counting.id);
        m_counting = Tween.Value(m_go, m_oldChip, m_entry.ChipCnt * rate, CountTime, ShowChips);
        ShowChips(m_oldChip);
    }

    public void SetSelectTempAnim()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWeaponCenter_2);
        m_tfXuanZeEffNode.sceneObject.SetActive(true);
        Tween.Cancel(m_light.id);
        m_light = Tween.Call(m_go, LightTime, () => m_tfXuanZeEffNode.sceneObject.SetActive(false));
    }

    protected override void OnCreate() => BindClickEvent(_ => WeaponLooks.ShowChipTip(WeaponID, m_entry.ChipCnt));

    private static CommonEffectID? GlowOf(ColorQuality quality) =>
        quality switch
        {
            ColorQuality.COLOR_LAN => CommonEffectID.Effect_WeaponCenter_Quality_Lan,
            ColorQuality.COLOR_ZI => CommonEffectID.Effect_WeaponCenter_Quality_Zi,
            ColorQuality.COLOR_CHEN => CommonEffectID.Effect_WeaponCenter_Quality_Huang,
            ColorQuality.COLOR_RED => CommonEffectID.Effect_WeaponCenter_Quality_Hong,
            ColorQuality.COLOR_CAI => CommonEffectID.Effect_WeaponCenter_Quality_Cai,
            _ => null,
        };

    private void ShowChips(float count)
    {
        m_oldChip = count;
        m_textCount.text = G.R(TextDefine.LabelId20390003, (int)count);
    }
}

/// <summary>A milestone on the bar of luck, in the quality that it promises.</summary>
[Template("WeaponDevelopPage/m_itemLuck")]
public sealed partial class WeaponDevelopLuckItem : UIWindowWidget
{
    public void Refresh(BagWeaponLuckyRoundConfig row)
    {
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetItemCircleQualityImgName((ColorQuality)row.Quality));
        m_textLuckValue.text = $"{row.LuckyValue}";
    }
}

[Template("WeaponDevelopPage/m_itemRate")]
public sealed partial class WeaponDevelopRateItem : UIEventItem<WeaponDevelopRateItem>
{
    public void Refresh(uint rate, bool isSelected, Action choose)
    {
        m_textMutiple.text = G.R(TextDefine.LabelId20390003, rate);
        m_goSelect.SetActive(isSelected);
        BindClickEvent(_ => choose());
    }
}
