/*
 * Lists the gun's modifications and lets the player build the next one. The page fills a cell per
 * config row and scrolls to the next to build; each cell asks GunDataMgr for its state and shows a
 * built note, a button with its cost, or the reason why it must wait. A click only sends a
 * request, and the page redraws on the gun or bag event.
 */
namespace Holm.Game;

/// <summary>The gun's modifications, built one after the other.</summary>
[Template("GunModifyPage")]
public sealed partial class GunModifyPage : ChildPageBase
{
    private List<GunModifySkillItem>? m_cells;

    public override void OnPageShowed(int oldShowType, int newShowType) => RefreshUI();

    protected override void RegisterEvent()
    {
        // Both events share this one wrapped delegate, so Once sees the calls from either.
        var refresh = Once(RefreshUI);
        AddUIEvent(IGunUI_Event.UpdateGunData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
    }

    private void RefreshUI()
    {
        var rows = GunConfigMgr.Instance.GetGunBuildConfigLst();
        this.Fill(ref m_cells, rows, m_tfGunBuilds, static (cell, row) => cell.SetValue(row), m_itemGunBuild);

        // The next one to build comes to the top, as far as the list is long enough for that.
        var next = Math.Max(0, rows.FindIndex(static row => row.EffectID == GunDataMgr.Instance.CurGunEffectID + 1));
        // The height read below is right only after the new cells have been laid out.
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_tfGunBuilds);
        var height = m_tfGunBuilds.rect.height;
        var farthest = Math.Max(0, height - ((RectTransform)m_tfGunBuilds.parent!).rect.height);
        // With 10 rows in a height of 1000, index 4 asks for 400, but a view of 700 allows only
        // 300. When no next row is found, the index is 0 and the list stays at its top. An empty
        // list divides by 1, not 0.
        m_tfGunBuilds.anchoredPosition = new Vector2(0, Math.Min(height * next / Math.Max(rows.Count, 1), farthest));
    }
}

[Template("GunModifyPage/m_itemGunBuild")]
public sealed partial class GunModifySkillItem : UIWindowWidget
{
    private CostItem m_itemCost = null!;
    private GunBuildConfig m_gunBuildConfig = null!;

    public void SetValue(GunBuildConfig cfg)
    {
        m_gunBuildConfig = cfg;
        m_go.name = $"build-{cfg.EffectID}";
        UICommonCfg.SetSprite(m_imgIcon, cfg.EffectIcon);
        if (SkillConfigMgr.Instance.GetBuildConfig(cfg.BuildID) is { } build)
        {
            m_textTitle.text = G.R(Texts.Weapons.GunPart, build.Name);
            m_textDec.text = build.Desc;
        }

        var gun = GunDataMgr.Instance;
        var isBuilt = gun.CheckGunEffectIDHaveUnlock(cfg.EffectID);
        var isNext = gun.CheckGunEffectIDCouldUnlock(cfg.EffectID);
        m_goActivedTip.SetActive(isBuilt);
        m_btnActive.sceneObject.SetActive(isNext);
        m_itemCost.Show(isNext);
        m_itemCost.RefreshItemData(cfg.CostItemID, cfg.CostItemCnt, isShowOwnCnt: true);
        ShowDot(m_goRedPoint, () => gun.CheckGunEffectIDCanUnlock(cfg.EffectID));
        m_textCanActiveTip.SetActive(!isBuilt && !isNext);
        // The text is set in each state but visible only while waiting. Level goes before order:
        // at gun level 4 with MinLevel 10 it names the level, at 12 it says to build the earlier
        // ones first.
        m_textCanActiveTip.text =
            gun.CurGunSkillLevel < cfg.MinLevel ? G.R(Texts.Weapons.NeedsGunLevel, cfg.MinLevel) : G.R(Texts.Weapons.BuildBeforeFirst);
    }

    protected override void BindMemberProperty() => m_itemCost = CreateWidget<CostItem>(m_itemCostItem)!;

    private void OnClickActiveBtn()
    {
        // The request names no modification, so the button belongs only on the cell that is next.
        if (ActorHelper.CheckItemEnoughByQuickBuy(m_gunBuildConfig.CostItemID, m_gunBuildConfig.CostItemCnt))
            GunNetMgr.Instance.GunActiveBuildReq();
        else
            UIManager.ShowTipMsg(G.R(Texts.Weapons.NoParts));
    }
}
