/*
 * Lists the bonuses of the logged-in role's worn set and gems, one widget per line. Open hands the
 * wanted view to Init, which binds the two pages to a SwitchPageMgr and then either makes tabs or
 * goes straight to one page. Each page reads the gear in its OnCreate and adds AddAttrDetailItem
 * rows below its parents, so rows already made do not follow later changes of gear. NextSuit is a
 * lookup without state that other code can use as well.
 */
namespace Holm.Game;

/// <summary>
/// EquipQaSuit and StoneAdd double as the keys of the pages, so they must match what Init binds.
/// ShowAll asks for the tabs and has no page of its own.
/// </summary>
public enum AttrDetailShowType
{
    None,
    EquipQaSuit,
    StoneAdd,
    ShowAll,
}

/// <summary>Explains what the worn set gives, what the gems give, or both on two tabs.</summary>
[Template("AddAttrDetailMainUI")]
public sealed partial class AddAttrDetailMainUI : UIWindow
{
    /// <summary>
    /// Null until Init has got past its checks; after that it marks the window as filled.
    /// </summary>
    private SwitchPageMgr? m_switchPageMgr;

    public static void Open(AttrDetailShowType showType) => UISys.Mgr.ShowWindowAsync<AddAttrDetailMainUI>(window => window.Init(showType));

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(AttrDetailShowType showType)
    {
        // A second call changes nothing, as binding again would repeat the pages. Without a role
        // or with the role function closed, the window stays without pages.
        if (m_switchPageMgr != null || PlayerData.Current == null || !FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_ROLE, false))
            return;
        m_switchPageMgr = new SwitchPageMgr(m_tfTabItemRoot, m_tfChildRoot, this);
        m_switchPageMgr.BindChildPage<EquipQualitySuitUI>((int)AttrDetailShowType.EquipQaSuit, Texts.Items.SetBonus);
        m_switchPageMgr.BindChildPage<GemAddAttrDetailPage>((int)AttrDetailShowType.StoneAdd, Texts.Items.GemBonus);
        // Added before the first page is chosen, so that this choice can set the title too.
        m_switchPageMgr.AddSwitchAction(
            (_, page) => m_textTitle.text = G.R(page == (int)AttrDetailShowType.StoneAdd ? Texts.Items.GemBonus : Texts.Items.SetBonus)
        );

        m_tfTabItemRoot.sceneObject.SetActive(showType == AttrDetailShowType.ShowAll);
        if (showType == AttrDetailShowType.ShowAll)
            m_switchPageMgr.CreatTab<SwitchTabItem>((int)AttrDetailShowType.EquipQaSuit);
        else
            m_switchPageMgr.SwichPage((int)showType);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The set bonus in force, and the next one.</summary>
[Template("EquipQualitySuitUI")]
public sealed partial class EquipQualitySuitUI : ChildPageBase
{
    /// <summary>
    /// The quality at which each grade's suits begin; NextSuit raises lower ones to it.
    /// </summary>
    private const int LowestSuitQuality = (int)ColorQuality.COLOR_LV;

    /// <summary>The next quality of the grade, else the first suit of the next grade; null at the top.</summary>
    public static EquipQualitySuitConfig? NextSuit(int grade, int quality) =>
        ItemConfigMgr.Instance.GetEquipQualitySuitCfg((uint)Math.Max(1, grade), (uint)Math.Max(LowestSuitQuality, quality + 1))
        ?? ItemConfigMgr.Instance.GetEquipQualitySuitCfg((uint)Math.Max(1, grade) + 1, LowestSuitQuality);

    protected override void OnCreate()
    {
        if (PlayerData.Current is not { EquipData: var gear } player)
            return;
        var (grade, quality) = (gear.GetEquippedMinPinJie(), gear.GetEquippedMinQuality());
        // The number behind EquipShoe serves as the count of pieces needed. With fewer worn no
        // suit is in force, and the condition text appears instead.
        var current = gear.GetEquippedCount() >= (int)EquipPosDefine.EquipShoe ? player.GetMyEquipQualitySuitConfig() : null;
        m_textCurSuit.text = grade == 0 ? "" : NameOf(grade, quality);
        UICommonCfg.SetTextQualityColor(m_textCurSuit, (ColorQuality)quality);
        m_textCondition.SetActive(current == null);
        ShowLines(current, m_rectCurSuit);

        // From grade 3 this looks for grade 3 with the next quality, then for grade 4 with the
        // lowest. Grade 0 is treated as 1, so its second try is grade 2.
        var next = NextSuit(grade, quality);
        m_goMax.SetActive(next == null);
        m_textNextSuit.text = next == null ? "" : NameOf(next.PinJie, next.Quality);
        UICommonCfg.SetTextQualityColor(m_textNextSuit, (ColorQuality)(next?.Quality ?? 0));
        ShowLines(next, m_rectNextSuit);
    }

    private static string NameOf(int grade, int quality) =>
        G.R(Texts.Items.GradeAndQuality, UICommonCfg.GetInt2Chinese(grade), UICommonCfg.GetQualityColorName((ColorQuality)quality));

    /// <summary>
    /// Entries with type 0 or less are unused and skipped, and a null suit adds nothing. Rows are
    /// only added, so a second call for the same parent would repeat them.
    /// </summary>
    private void ShowLines(EquipQualitySuitConfig? suit, Transform parent)
    {
        foreach (var attr in suit?.ImpactData.Where(static attr => attr.DataType > 0) ?? [])
            CreateWidgetByType<AddAttrDetailItem>(parent)!.UpdateItem(attr);
    }
}

/// <summary>What the gems of the page in use give.</summary>
[Template("GemAddAttrDetailPage")]
public sealed partial class GemAddAttrDetailPage : ChildPageBase
{
    protected override void OnCreate()
    {
        if (EquipData.Own is not { } gear)
            return;
        // Attributes and effects come back as finished text, which is why they use the row's
        // free-words form.
        gear.GetAllEquipGemAttr(gear.CurSelectPage, out var attributes, out var effects);
        ShowLines(effects, m_tfBuffStr, m_goNoBuff);
        ShowLines(attributes, m_tfAttrStr, m_goNoAtt);
    }

    private void ShowLines(List<string> lines, Transform parent, SceneObject none)
    {
        none.SetActive(lines.Count == 0);
        foreach (var line in lines)
            CreateWidgetByType<AddAttrDetailItem>(parent)!.UpdateItem(line);
    }
}

/// <summary>A line of a list of attributes: a name and a value, or free words.</summary>
[Template("AddAttrDetailItem")]
public sealed partial class AddAttrDetailItem : UIWindowWidget
{
    /// <summary>
    /// Hides the row when the type is below 1 or no table knows it, and shows it again once a known
    /// attribute comes.
    /// </summary>
    public void UpdateItem(ResAttrImpactData data, bool isShowLine = true)
    {
        var row = data.DataType < 1 ? null : AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(data.DataType);
        Show(row != null);
        if (row == null)
            return;
        // Whole numbers are only for absolute values of attributes not shown as percentages: {0:0}
        // writes 12.4 as 12. If either condition fails, one decimal is kept, so that small ratios
        // do not vanish.
        var isAmount = row.IsShowPercent != 1 && data.AddType == (byte)ActorAttrAddType.ABSOLUTE_VAL;
        var format = isAmount ? "{0:0}" : AttrHelper.OneDecimal;
        var value = AttrHelper.GetAttrValString((ActorAttrDataType)data.DataType, data.Value, (ActorAttrAddType)data.AddType, format);
        UpdateItem(row.AttrShowName, "+" + value, isShowLine);
    }

    /// <summary>
    /// Leaves visibility alone: a row hidden by the attribute form stays hidden after this.
    /// </summary>
    public void UpdateItem(string des, bool isShowLine = true) => UpdateItem(des, "", isShowLine);

    public void UpdateItem(string attrName, string value, bool isShowLine = true)
    {
        m_textAttrName.text = attrName;
        m_textAttrVal.text = value;
        m_goLine.SetActive(isShowLine);
    }
}
