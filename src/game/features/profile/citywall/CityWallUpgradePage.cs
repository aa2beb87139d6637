/*
 * Draws the wall's present level beside the next one, with picture, name, stage progress,
 * attributes and cost. OnRefreshView redraws it all from CityWallDataMgr, on creation and on
 * changes of wall, bag or fashions. The upgrade button sends a request through CityWallNetMgr;
 * success plays effects here, while the new level arrives by its own notification.
 */
namespace Holm.Game;

/// <summary>The wall at its level, and the step to the next one.</summary>
[Template("CityWallUpgradePage")]
public sealed partial class CityWallUpgradePage : ChildPageBase
{
    /// <summary>
    /// Buffers that RefreshAttrs hands to the filter on each refresh, kept to spare new lists.
    /// </summary>
    private readonly List<ResAttrImpactData> m_nowAttrs = [],
        m_nextAttrs = [];
    private List<FashionAttrWidgetItem>? m_attrItems;

    private static CityWallDataMgr Wall => CityWallDataMgr.Instance;

    /// <summary>The picture of a wall springs up from its ground.</summary>
    public static void Bounce(Image wall)
    {
        // A bounce still running is cancelled first, or two tweens would pull at the same scale.
        Tween.Cancel(wall.sceneObject);
        wall.transform.localScale = new Vector3(1.06f, 0.84f, 1);
        Tween.Scale(wall.sceneObject, Vector3.one, 0.3f).SetEase(Ease.OutBack).SetIgnoreTimeScale();
    }

    public void OnRefreshView()
    {
        if (Wall.Current is not { } now || ActorHelper.GetPlayerFashionData() is not { } fashions)
            return;
        var skin = fashions.GetFashionInfoByID(fashions.NowCityWallFashionId);
        UICommonCfg.SetSprite(m_imgWall, skin?.FashionCfgData.GetCityWallFashionIcon(true));
        // A wall with no skin, or with the default one, bears the name of its level; another skin
        // lends its own name. A null skin counts as plain, which is why the other branch may use
        // it unchecked.
        var isPlain = skin == null || skin.FashionID == PlayerFashionData.GetDefaultFashionId(FashionType.WallFashionType);
        m_textName.text = isPlain ? now.NameID : skin!.FashionCfgData.FashionName;

        var next = Wall.Next;
        m_textLevel.text = G.R(Texts.Wall.Level, now.Level);
        // The number is written even at the top level, where no such row exists; the next line
        // hides it there.
        m_textNextLevel.text = G.R(Texts.Wall.Level, now.Level + 1);
        m_textNextLevel.sceneObject.SetActive(next != null);
        m_goArrow.SetActive(next != null);
        m_goMax.SetActive(next == null);
        RefreshStage(now);
        RefreshAttrs(now, next);

        m_btnUpgrade.sceneObject.SetActive(next != null);
        m_btnUpgrade.SetCaption(G.R(now.IsTupo == 1 ? Texts.Wall.Breakthrough : Texts.Wall.Upgrade));
        if (next != null)
            m_btnUpgrade.SetItemCost(now.CostItemID, now.CostItemCnt);
        ShowDot(m_goRed, Wall.CheckUpgradeRed);
        ShowDot(m_goSkillRed, Wall.CheckSkillEquipRed);
    }

    public void OnUpgradeSucceed()
    {
        // Effects of an earlier success are removed first, so that quick upgrades don't pile them
        // up.
        DestroyEffect();
        CreateUIEffect(CommonEffectID.Effect_citywall_shengji_01, m_tfEffect);
        CreateUIEffect(CommonEffectID.Effect_citywall_wall_01, m_tfEffect);
        Bounce(m_imgWall);
        AudioSys.PlayGrown();
    }

    protected override void RegisterEvent()
    {
        // The three events share one wrapped refresh, since an upgrade can change both level and
        // bag.
        var refresh = Once(OnRefreshView);
        AddUIEvent(ICityWallUI_Event.UpdateNotifyCityWallData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
        AddUIEvent(ICityWallUI_Event.UpgradeSucceed, OnUpgradeSucceed);
    }

    protected override void OnCreate() => OnRefreshView();

    protected override void OnHidden() => DestroyEffect();

    /// <summary>How far it is to the level at which the wall gets its next name.</summary>
    private void RefreshStage(CityWallConfig now)
    {
        var rows = CityWallConfigMgr.Instance;
        // Walks out from the level to the first row of its name and to the first row of another.
        // If levels 5 to 9 share a name and the wall is at 7, first is 5 and next is 10, so the
        // bar shows (7 - 5 + 1) / (10 - 5 + 1), or a half. At level 9 it is 5/6: the bar doesn't
        // fill within a stage.
        var (first, next) = ((int)now.Level, (int)now.Level + 1);
        while (first > 1 && rows.GetCityWallUpgradeConfig(first - 1)?.NameID == now.NameID)
            first--;
        while (rows.GetCityWallUpgradeConfig(next)?.NameID == now.NameID)
            next++;
        var stage = rows.GetCityWallUpgradeConfig(next);
        // Past the last name there is no row to aim at, so the bar is hidden.
        m_progressStage.sceneObject.SetActive(stage != null);
        if (stage != null)
            m_progressStage.Set((now.Level - first + 1f) / (next - first + 1), G.R(Texts.Wall.NextStage, stage.NameID, next));
    }

    // Rows pair the attributes of two levels by their places.
    private void RefreshAttrs(CityWallConfig now, CityWallConfig? next)
    {
        AttrHelper.FiltrationResAttrImpactData(now.AttrList, m_nowAttrs);
        AttrHelper.FiltrationResAttrImpactData(next?.AttrList ?? [], m_nextAttrs);
        // The rows are counted by the next level where there is one, so an attribute added at the
        // end there gets a row. Its missing partner is passed as null and counts from nothing.
        AdjustIconNum(ref m_attrItems, (next != null ? m_nextAttrs : m_nowAttrs).Count, m_tfAttrs);
        for (var i = 0; i < m_attrItems.Count; i++)
            if (next != null)
                m_attrItems[i].SetUpgradeValue(m_nowAttrs.ElementAtOrDefault(i), m_nextAttrs[i]);
            else
                m_attrItems[i].SetMaxValue(m_nowAttrs[i]);
    }

    private void OnClickUpgradeBtn()
    {
        // The cost is that of the present row, the price of leaving it. The request goes out if
        // the item check returns true.
        if (Wall.Current is { } row && ActorHelper.CheckItemEnoughByQuickBuy(row.CostItemID, row.CostItemCnt))
            CityWallNetMgr.Instance.SendUpgradeCityWall();
    }

    private void OnClickSkillBtn() => GameEvent.Get<IFashionUI>().ShowFashionEquipSkillUI(FashionType.WallFashionType);
}
