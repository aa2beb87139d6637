namespace Holm.Game;

/// <summary>The two chests of gear.</summary>
[Template("ShopGroupBoxUI")]
public sealed partial class ShopGroupBoxUI : ShopGroupCommonUI
{
    private ShopBoxNormalItem m_normal = null!;
    private ShopBoxNormalItem m_high = null!;

    public override void UpdateUI()
    {
        var normal = ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_GOLD);
        var high = ShopDataMgr.Instance.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_HYS);
        Show(FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SHOP_BOX) && (normal ?? high) != null);
        m_normal.UpdateUi(normal, AdType.AD_TYPE_BOX_SILVER);
        m_high.UpdateUi(high, AdType.AD_TYPE_BOX_GOLD);
    }

    protected override void BindMemberProperty()
    {
        m_normal = CreateWidget<ShopBoxNormalItem>(m_itemNormal)!;
        m_high = CreateWidget<ShopBoxNormalItem>(m_itemHigh)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IShopLogicEvent_Event.OnBuyBoxSrvDataChange, UpdateUI);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerLevelChange, UpdateUI);
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => UpdateUI());
    }
}

/// <summary>A chest: opened once or ten times, with keys while they last and else for its price, or once for a video.</summary>
[Template("ShopGroupBoxUI/m_itemNormal")]
public sealed partial class ShopBoxNormalItem : UIWindowWidget
{
    private const int Ten = 10;

    private BuyBoxConfig? m_cfgCache;
    private AdType m_adType;

    private bool IsHigh => m_cfgCache?.BoxType == (byte)BuyBoxType.BOX_TYPE_HYS;

    public void UpdateUi(BuyBoxConfig? box, AdType adType)
    {
        Show(box != null);
        if (box == null)
            return;
        var isFirst = m_cfgCache == null;
        m_cfgCache = box;
        m_adType = adType;
        if (isFirst)
            CreateUIEffect(IsHigh ? CommonEffectID.Effect_Shop_Box_Hight : CommonEffectID.Effect_Shop_Box_Normal, m_tfBoxEffRoot);

        m_textTitle.text = box.Name;
        m_textRewardDes.text = G.R(box.Desc, ShopDataMgr.Instance.GetBoxSrvData(box.BoxType)?.BaodiLeftTime ?? Ten);
        UpdateBtn();
        RefreshAD();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, UpdateBtn);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => UpdateBtn());
        AddUIEvent(IADLogic_Event.OnADDataChange, RefreshAD);
    }

    protected override void OnCreate()
    {
        foreach (var root in (Transform[])[m_tfStarEffRoot1, m_tfStarEffRoot2, m_tfStarEffRoot3])
            CreateUIEffect(CommonEffectID.Effect_Shop_Box_Star, root);
    }

    private void UpdateBtn()
    {
        ShowCost(m_btnDrawOne, 1);
        ShowCost(m_btnDrawTen, Ten);
    }

    private void ShowCost(CostButton button, int draws)
    {
        if (m_cfgCache is not { } box)
            return;
        if (ShopDataMgr.Instance.HaveBoxKey(box.BoxID, draws))
            button.SetItemCost((uint)box.CostItemID, (uint)(box.CostItemCount * draws));
        else
            button.SetCost((CurrencyType)box.CostMoneyType, (uint)(box.CostMoneyCount * draws));
    }

    private void RefreshAD()
    {
        var videos = AdDataMgr.Instance;
        var isWaiting = videos.CanShowAd(m_adType) && !videos.IsHasWatchNum(m_adType);
        m_btnAD.sceneObject.SetActive(videos.IsCanWatchAD(m_adType));
        m_btnAD.SetAdvert();
        m_goFreeTime.SetActive(isWaiting);
        if (isWaiting)
            m_textTime.RunWith(
                Texts.Shop.FreeIn,
                TimeUtil.GetServerSeconds() + videos.GetAdTimer(m_adType),
                () => m_goFreeTime.SetActive(false)
            );
    }

    private void OnClickDrawOneBtn() => OnClickDraw(1);

    private void OnClickDrawTenBtn() => OnClickDraw(Ten);

    private void OnClickADBtn()
    {
        if (HasRoomFor(1))
            AdDataMgr.Instance.ShowAd(m_adType);
    }

    private void OnClickRuleBtn() =>
        UISys.Mgr.ShowWindowAsync<ShopBoxGaiLuiUI>(window =>
            window.Refresh([BuyBoxType.BOX_TYPE_GOLD, BuyBoxType.BOX_TYPE_HYS], IsHigh ? 1 : 0)
        );

    private void OnClickDraw(int draws)
    {
        if (!HasRoomFor(draws) || m_cfgCache is not { } box)
            return;
        var firstLevel = Params.Int(FuncIdDef.OpenBoxSystemLevel);
        if (PlayerData.Current?.Level < firstLevel)
            UIManager.ShowTipMsg(ShopText.OpensAtLevel, firstLevel);
        else if (ShopDataMgr.Instance.HaveBoxKey(box.BoxID, draws))
            Draw();
        else
            ShopGroupCommonUI.Spend((CurrencyType)box.CostMoneyType, box.CostMoneyCount * draws, Draw);

        void Draw() => ShopNetMgr.Instance.BuyBoxReq(box.BoxID, (byte)(draws == Ten ? 1 : 0));
    }

    private static bool HasRoomFor(int pieces)
    {
        var isFull = PlayerData.Current?.EquipData.CheckBagIsFull((uint)pieces) ?? false;
        if (isFull)
            UIManager.ShowTipMsg(ShopText.PackFull);
        return !isFull;
    }
}

/// <summary>What the chests hold, and how likely.</summary>
[Template("ShopBoxGaiLuiUI")]
public sealed partial class ShopBoxGaiLuiUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Refresh(List<BuyBoxType> boxTypes, int index)
    {
        var boxes = boxTypes.Select(ShopDataMgr.Instance.GetBuyBoxConfig).OfType<BuyBoxConfig>().ToList();
        if (boxes.Count == 0)
        {
            Close();
            return;
        }
        m_tfTabNode.sceneObject.SetActive(boxes.Count > 1);
        var pages = new SwitchPageMgr(m_tfTabNode, m_tfPageNode, this);
        foreach (var box in boxes)
            pages.BindChildPage<ShopBoxGaiLuiChildPage>(box.BoxType, box.Name);
        pages.CreatTab<SwitchTabItem>(boxes[index < boxes.Count ? index : 0].BoxType);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ShopBoxGaiLuiChildPage")]
public sealed partial class ShopBoxGaiLuiChildPage : ChildPageBase
{
    private List<ShopBoxGaiLuiItem>? m_lines;

    public override void OnPageShowed(int oldShowType, int newShowType)
    {
        if (ShopDataMgr.Instance.GetBuyBoxConfig((BuyBoxType)newShowType) is not { } box)
            return;
        var entries = box.GaiLuiTextId.Split('?');
        AdjustIconNum(ref m_lines, entries.Length, m_tfRows, m_itemRankReward);
        for (var i = 0; i < entries.Length; i++)
            if (entries[i].Split('&') is [var quality, var words, ..] && words.Split('*') is [var what, var chance, ..])
                m_lines[i].Refresh(quality, what, chance);
    }
}

[Template("ShopBoxGaiLuiChildPage/m_itemRankReward")]
public sealed partial class ShopBoxGaiLuiItem : UIWindowWidget
{
    public void Refresh(string quality, string what, string chance)
    {
        var colour = (ColorQuality)(int.TryParse(quality, out var number) ? number : 0);
        m_textRankNum.text = what;
        m_textNum.text = chance;
        UICommonCfg.SetTextQualityColor(m_textRankNum, colour);
        UICommonCfg.SetTextQualityColor(m_textNum, colour);
    }
}
