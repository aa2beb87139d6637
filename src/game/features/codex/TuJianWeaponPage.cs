/*
 * Lists the codex's weapons, a row for each, in a row template chosen by the weapon's shape in the
 * bag. OnCreate drops weapons whose configs are missing, sets up the list and scrolls to the first
 * reward; CreateItem then turns an index into a weapon, its shape code into a template, and hands
 * the weapon to the row. The row sorts the weapon's levels and gives one to each cell, which reads
 * its own state from TuJianDataMgr. A codex update runs RefreshEquipData again.
 */
namespace Holm.Game;

/// <summary>The weapons of the codex: a row for each, with its four merge levels in the footprint that it has in the bag.</summary>
[Template("TuJianWeaponPage")]
public sealed partial class TuJianWeaponPage : TuJianPageBase
{
    private const float RowGap = 8;

    private UIRecycleListWidget<TuJianEquipTypeItem> m_list = null!;
    private List<int> m_relationBagWeaponIDs = [];

    private static BattleBagCfgMgr Pieces => BattleBagCfgMgr.Instance;

    /// <summary>Rows by columns, as the templates are named. A code is the width, then a digit for each cell.</summary>
    public static string FootprintOf(string graphTypeData) =>
        graphTypeData switch
        {
            "111" => "2x1",
            "1111" => "3x1",
            "211" => "1x2",
            "3111" => "1x3",
            "21111" or "21110" or "20111" or "21101" or "21011" => "2x2",
            "2111010" or "2010111" or "211101" or "2101011" => "3x2",
            "3001111" or "3100111" or "311101" or "3010111" or "3111001" or "3111100" or "3110011" or "3011110" => "2x3",
            "" => "3x3",
            _ => "1x1",
        };

    /// <summary>
    /// The template's name is put together from the footprint, so a size that FootprintOf returns
    /// must have a child of that name under m_tfShapes; without one this throws.
    /// </summary>
    public SceneObject GetEquipItem(string graphTypeData) => m_tfShapes.Find($"m_itemEquipType_{FootprintOf(graphTypeData)}")!.sceneObject;

    public void RefreshEquipData()
    {
        // The total comes from the config manager and not from the rows, which leave out weapons
        // that cannot be drawn.
        m_progress.SetCollected(
            TuJianDataMgr.Instance.GetOpenTuJianCount((int)TuJianType.TUJIAN_TYPE_BAG_WEAPON, (int)TuJianMonsterType.None),
            TuJianConfigMgr.Instance.GetWeaponCount()
        );
        m_list.SetItemCount(m_relationBagWeaponIDs.Count);
    }

    protected override void RegisterEvent() => AddUIEvent(ITuJianUI_Event.UpdateNotifyTuJianData, RefreshEquipData);

    protected override void OnCreate()
    {
        m_relationBagWeaponIDs = TuJianConfigMgr.Instance.GetWeaponRelationBagWeaponIDs().FindAll(CanBeDrawn);
        m_list = CreateWidget<UIRecycleListWidget<TuJianEquipTypeItem>>(m_scrollList.sceneObject)!;
        // Lays the page out now, so that the list starts from its real size and not from one still
        // waiting for the next layout pass.
        LayoutRebuilder.ForceRebuildLayoutImmediate(transform);
        // Set up with CreateItem instead of a single row template, because the template differs
        // from weapon to weapon.
        m_list.LoopRectView.Init(0, CreateItem, new LoopListSettings { spacing = RowGap });
        RefreshEquipData();
        // Runs after RefreshEquipData has set the row count. With no reward FindIndex gives -1,
        // which becomes 0, the top row.
        m_list.LoopRectView.MoveToIndex(Math.Max(m_relationBagWeaponIDs.FindIndex(HasReward), 0));
    }

    /// <summary>
    /// A weapon without configs yields null, which does not equal true and so counts as no reward.
    /// </summary>
    private static bool HasReward(int weapon) =>
        TuJianConfigMgr
            .Instance.GetWeaponCfgs(weapon)
            ?.Exists(row => TuJianDataMgr.Instance.HasReward(row.ID, TuJianType.TUJIAN_TYPE_BAG_WEAPON)) == true;

    /// <summary>
    /// Keeps CreateItem from meeting a weapon without a piece or a shape. A dropped weapon is
    /// reported in a tip with the ID that failed: its own, or that of its shape.
    /// </summary>
    private static bool CanBeDrawn(int weapon)
    {
        if (Pieces.GetBagItemCfg(weapon) is not { } piece)
            UIManager.ShowTipMsg(Texts.Codex.BadWeapon, weapon);
        else if (Pieces.GetBagItemGraphDataCfg(piece.GraphDataID) == null)
            UIManager.ShowTipMsg(Texts.Codex.BadShape, piece.GraphDataID);
        else
            return true;
        return false;
    }

    private LoopListItem CreateItem(LoopListView list, int index)
    {
        var weapon = m_relationBagWeaponIDs[index];
        var row = m_list.CreateItem(GetEquipItem(Pieces.GetBagItemGraphData(weapon)));
        row.Init(weapon);
        return row.LoopItem;
    }
}

/// <summary>A weapon's merge levels.</summary>
[Template("TuJianEquipTypeItem")]
public sealed partial class TuJianEquipTypeItem : UILoopItemWidget
{
    private TuJianEquipItem[] m_cells = [];

    public static void OnClickItem(TuJianEquipItem item)
    {
        if (item.IsCanUnlock)
            CodexLook.Claim(item.Cfg!.ID, TuJianType.TUJIAN_TYPE_BAG_WEAPON);
        else
            GameEvent.Get<ITuJianUI>().ShowEquipTuJianTipsUI(item.Cfg!.ID, item.IsBlackMask);
    }

    public void Init(int relationBagWeaponId)
    {
        // Sorted so that the first cell gets the lowest merge level. With three levels the fourth
        // cell gets null and hides itself.
        var levels = (TuJianConfigMgr.Instance.GetWeaponCfgs(relationBagWeaponId) ?? []).OrderBy(static row => row.MergeLv).ToList();
        foreach (var (index, cell) in m_cells.Index())
        {
            cell.IsClickSound = false;
            cell.Init(levels.ElementAtOrDefault(index));
            cell.BindClickEvent(OnClickItem);
        }
    }

    protected override void BindMemberProperty() =>
        m_cells = Array.ConvertAll([m_itemLv_1, m_itemLv_2, m_itemLv_3, m_itemLv_4], node => CreateWidget<TuJianEquipItem>(node)!);
}

/// <summary>A weapon at one merge level; a silhouette until it is collected.</summary>
[Template("TuJianEquipItem")]
public sealed partial class TuJianEquipItem : UIEventItem<TuJianEquipItem>
{
    private TuJianEquipTipsItem m_piece = null!;

    public BagWeaponTuJianConfig? Cfg { get; private set; }
    public bool IsBlackMask { get; private set; }

    /// <summary>Whether its reward waits.</summary>
    public bool IsCanUnlock { get; private set; }

    /// <summary>Null hides it.</summary>
    public void Init(BagWeaponTuJianConfig? cfg)
    {
        // Set before RefreshData, which looks the entry up by this config and passes it on to the
        // piece.
        Cfg = cfg;
        Show(cfg != null);
        if (cfg == null)
            return;
        m_go.name = $"weapon {cfg.ID}";
        m_textLevel.text = $"Lv.{cfg.MergeLv}";
        SetRewardValue(CodexLook.IconOf(cfg.CurrencyType), cfg.CurrencyCnt);
        RefreshData();
    }

    public void RefreshData()
    {
        var entry = TuJianDataMgr.Instance.GetTuJianData(Cfg!.ID, (int)TuJianType.TUJIAN_TYPE_BAG_WEAPON);
        // Without an entry both comparisons with true fail, so the weapon is a silhouette and has
        // no badge.
        SetBlackMask(entry?.IsRecv() != true);
        SetUnLockState(entry?.GetRedPoint() == true);
    }

    public void SetRewardValue(string icon, int count)
    {
        UICommonCfg.SetSprite(m_imgReward, icon);
        m_textReward.text = $"+{count}";
    }

    public void SetBlackMask(bool isBlack)
    {
        IsBlackMask = isBlack;
        m_piece.Init(Cfg!, isBlack);
    }

    /// <summary>Shows or hides the badge with the reward.</summary>
    public void SetUnLockState(bool isWaiting)
    {
        IsCanUnlock = isWaiting;
        m_goReward.SetActive(isWaiting);
    }

    protected override void BindMemberProperty() => m_piece = CreateWidget<TuJianEquipTipsItem>(m_itemPiece)!;
}
