/*
 * Shows one kind of fashion as a grid, with the chosen one on a figure or as a wall picture.
 * OnPageShowed leads to ShowKind, which prepares the stage and calls RefreshUI; that rebuilds the
 * list and hands a choice to Select, which calls ShowModel only if the choice has changed. Cell
 * clicks and the arrows enter at Select, while data events enter at RefreshUI. The list and the
 * chosen fashion are shared by these steps, and the position is worked out from them when needed.
 */
namespace Holm.Game;

/// <summary>All fashions of one kind, and the chosen one on a stage. It keeps its choice while the list is sorted anew.</summary>
[Template("FashionPage")]
public partial class FashionPage : ChildPageBase
{
    private const float FloatHeight = 20,
        FloatTime = 1.5f,
        EchoDistance = 70,
        EchoAlpha = 0.7f,
        EchoTime = 0.45f;

    /// <summary>
    /// The grid's cells and the arrows both index this list, so its order is the order on screen.
    /// </summary>
    private List<FashionInfo> m_fashionDataList = [];
    /// <summary>
    /// Starts at 0, while tabs count from 1, so the first ShowKind gets past its check for an
    /// unchanged kind.
    /// </summary>
    private FashionType m_curFashionType;
    private FashionInfo? m_curSelectFashion;
    private UIRecycleListWidget<FashionPageCell> m_list = null!;
    private FashionStarNode m_starNode = null!;
    private FashionAttrWidget m_attrWidget = null!;
    private UIActorWidget? m_figure;
    private UIEffectGo? m_glow;

    /// <summary>
    /// IndexOf gives -1 for a choice that is no longer listed, and Max turns that into 0.
    /// </summary>
    private int CurrIndex => m_curSelectFashion == null ? 0 : Math.Max(m_fashionDataList.IndexOf(m_curSelectFashion), 0);

    /// <summary>
    /// Tabs 1 to 3 are cast straight to the kind; a number outside that range, such as 0 or 4,
    /// shows clothes.
    /// </summary>
    public override void OnPageShowed(int oldShowType, int newShowType) =>
        ShowKind(newShowType is >= 1 and < (int)FashionPageType.Max ? (FashionType)newShowType : FashionType.ClothFashionType);

    /// <summary>Chooses a fashion, if it is listed.</summary>
    public void OnClickBagItem(uint fashionID) => Select(m_fashionDataList.Find(info => info.FashionID == fashionID));

    public void RefreshUI()
    {
        if (ActorHelper.GetPlayerFashionData() is not { } fashions)
            return;
        // FindAll builds a new list, so the sorting below leaves the list from GetFashions in its
        // own order.
        m_fashionDataList = fashions.GetFashions(m_curFashionType).FindAll(static info => info.IsListed);
        fashions.SortFashionList(m_fashionDataList);
        // The count has to follow the new list before Select runs, because FillCell indexes the
        // list and Select walks the cells.
        m_list.SetItemCount(m_fashionDataList.Count);
        Select(m_curSelectFashion ?? m_fashionDataList.FirstOrDefault());
        ShowDot(m_goSkillRed, () => ActorHelper.GetPlayerFashionData()?.CheckSkillRedPoint(m_curFashionType) == true);

        // Adds up the gun damage given by the first impact of each gun's current star row. A
        // missing row or another attribute counts as 0, so guns with 3%, 5% and a different
        // attribute make 8. Each value becomes a whole percentage before the sum.
        var bonus = fashions
            .GetFashions(FashionType.GunFashionType, true)
            .Select(static info => info.FashionCfgData.FashionUpStarConfig?.ImpactData[0])
            .Sum(static impact => impact?.DataType == (short)ActorAttrDataType.GunDamageAddRatio ? ZavMath.WholePercent(impact.Value) : 0);
        m_textGunTotal.text = G.R(Texts.Fashion.GunTotal, G.R(Texts.Weapons.Percent, bonus));
    }

    protected override void RegisterEvent()
    {
        var refresh = Once(RefreshUI);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
    }

    protected override void OnCreate()
    {
        // RefreshUI and Select use these widgets without null checks, so they must exist before a
        // kind is shown.
        m_starNode = CreateWidgetByType<FashionStarNode>(m_tfStars)!;
        m_attrWidget = CreateWidgetByType<FashionAttrWidget>(m_tfAttr)!;
        m_list = CreateWidget<UIRecycleListWidget<FashionPageCell>>(m_scrollList.sceneObject)!;
        m_list.Init(0, m_itemCell, FillCell);
    }

    protected void ShowKind(FashionType type)
    {
        // Showing the same kind again keeps the choice and the figure as they are.
        if (type == m_curFashionType)
            return;
        m_curFashionType = type;
        // Has to be cleared before RefreshUI: the first fashion of the new kind is then chosen and
        // counts as a change, which gives the new figure its model.
        m_curSelectFashion = null;
        m_btnSkill.sceneObject.SetActive(type != FashionType.GunFashionType);
        m_btnBagTip.sceneObject.SetActive(type == FashionType.BagFashionType);
        m_goGunTotal.SetActive(type == FashionType.GunFashionType);

        var isWall = type == FashionType.WallFashionType;
        m_imgWall.sceneObject.SetActive(isWall);
        m_goPedestal.SetActive(!isWall);
        if (!isWall)
            SetStage(type);
        RefreshUI();
    }

    // A figure keeps the parts that it isn't told of, so each kind gets a new one.
    private void SetStage(FashionType type)
    {
        m_figure?.Destroy();
        m_figure = CreateWidgetByType<UIActorWidget>(m_tfFigure)!;
        DestroyUIEffect(m_glow);
        // Bags get no glow, and the null also drops the reference to the one just destroyed.
        m_glow = type switch
        {
            FashionType.ClothFashionType => CreateUIEffect(CommonEffectID.Effect_Fashion_Cloth_Bg, m_tfGlow),
            FashionType.GunFashionType => CreateUIEffect(CommonEffectID.Effect_Fashion_Gun_Bg, m_tfGlow),
            _ => null,
        };
        // Only guns hover, 20 units up and back. The tween is tied to this figure's object, so the
        // figure of the next kind starts still.
        if (type == FashionType.GunFashionType)
            Tween
                .MoveAnchored(m_figure.sceneObject, new Vector2(0, FloatHeight), FloatTime)
                .SetEase(Ease.InOutSine)
                .SetPingPong()
                .SetIgnoreTimeScale();
    }

    private void FillCell(FashionPageCell cell, int index)
    {
        var info = m_fashionDataList[index];
        cell.Item.Refresh(info);
        cell.Item.SetSelect(m_curSelectFashion?.FashionID ?? 0);
        // The fashion is read from the item at the click, so a recycled cell chooses what it shows
        // by then.
        cell.Item.BindClickEvent(item => Select(item.FashionInfo));
    }

    private void Select(FashionInfo? info)
    {
        // Callers rely on this: an id that isn't listed, an empty list or a step past either end
        // arrives as null and leaves the choice alone.
        if (info == null)
            return;
        // Must be worked out before the field is overwritten. A refresh with the same choice
        // redraws stars and attributes but doesn't load the model again.
        var isChange = info != m_curSelectFashion;
        m_curSelectFashion = info;
        m_textName.text = info.FashionCfgData.FashionName;
        m_starNode.RefreshStar(info.FashionID, info.FashionStar, info.IsActive);
        // With fewer than two star rows there is nothing to climb, so the stars are hidden.
        m_tfStars.sceneObject.SetActive(info.FashionCfgData.StarList is { Count: > 1 });
        m_attrWidget.SetInfo(info);
        // This reaches only the cells that the list holds now; cells filled later get their mark
        // in FillCell.
        foreach (var cell in m_list.GetItemList())
            cell.Item.SetSelect(info.FashionID);
        // Of five fashions, index 0 hides the left arrow and index 4 the right one.
        m_btnLeft.sceneObject.SetActive(CurrIndex > 0);
        m_btnRight.sceneObject.SetActive(CurrIndex < m_fashionDataList.Count - 1);
        if (isChange)
            ShowModel(info);
    }

    private void ShowModel(FashionInfo info)
    {
        switch (info.FashionType)
        {
            case FashionType.ClothFashionType:
                m_figure!.UpdateCurPlayerModel(info.FashionID, 0);
                break;
            case FashionType.GunFashionType:
                m_figure!.UpdateWeaponModel(PlayerData.Current!.BodyType, info.FashionID);
                break;
            case FashionType.BagFashionType:
                m_figure!.UpdateModel(UIActorModelType.None, info.FashionCfgData.FashionConfig!.ModelID);
                break;
            // A wall has no figure. Its flash is kept in m_glow, so the next choice or SetStage
            // removes it, and creating it anew plays it again.
            default:
                ChangeCityWallEffectIcon(info.FashionCfgData.GetCityWallFashionIcon(true));
                DestroyUIEffect(m_glow);
                m_glow = CreateUIEffect(CommonEffectID.Effect_citywall_qiehuan, m_tfChangeEffect);
                break;
        }
    }

    /// <summary>The new wall springs up while a blue and a red echo of it slide into it.</summary>
    private void ChangeCityWallEffectIcon(string picture)
    {
        UICommonCfg.SetSprite(m_imgWall, picture);
        CityWallUpgradePage.Bounce(m_imgWall);
        var home = m_imgWall.rectTransform.anchoredPosition;
        foreach (var (echo, side) in (ReadOnlySpan<(Image, int)>)[(m_imgWallBlue, -1), (m_imgWallRed, 1)])
        {
            // A quick second choice may find the last slide and fade still running; they would
            // pull against the new ones.
            Tween.Cancel(echo.sceneObject);
            UICommonCfg.SetSprite(echo, picture);
            // The last fade ended at 0, so the echo must be made visible again before it moves.
            // Blue starts 70 units left of the wall and red 70 units right.
            echo.color = echo.color with { a = EchoAlpha };
            echo.rectTransform.anchoredPosition = home + new Vector2(side * EchoDistance, 0);
            Tween.MoveAnchored(echo.sceneObject, home, EchoTime).SetIgnoreTimeScale();
            Tween.Alpha(echo.sceneObject, 0, EchoTime).SetIgnoreTimeScale();
        }
    }

    /// <summary>
    /// At index 0 this asks for -1, for which ElementAtOrDefault gives null, and Select ignores it.
    /// </summary>
    private void OnClickLeftBtn() => Select(m_fashionDataList.ElementAtOrDefault(CurrIndex - 1));

    private void OnClickRightBtn() => Select(m_fashionDataList.ElementAtOrDefault(CurrIndex + 1));

    private void OnClickSkillBtn() => GameEvent.Get<IFashionUI>().ShowFashionEquipSkillUI(m_curFashionType);

    private void OnClickBagTipBtn()
    {
        if (m_curSelectFashion is { } info)
            UISys.Mgr.ShowWindowAsync<BagFashionTipUI>(window => window.Init(info.FashionID));
    }
}

/// <summary>A place in the page's recycled grid.</summary>
public sealed class FashionPageCell : UILoopItemWidget
{
    /// <summary>
    /// Made at first use and then kept, so a recycled cell refreshes its item instead of building
    /// another.
    /// </summary>
    public ClothFashtionPageItem Item => field ??= CreateWidgetByType<ClothFashtionPageItem>()!;
}
