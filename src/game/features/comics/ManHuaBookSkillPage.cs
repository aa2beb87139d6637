/*
 * Lets the player put comics' skills into two slots. OnCreate makes the slots once, then
 * RefreshEquipData fills them and rebuilds the skill list below; the events for comics and slots
 * run it again. A click changes nothing on the page itself: it sends a request through
 * ManHuaNetMgr, and the display follows when such an event arrives.
 */
namespace Holm.Game;

/// <summary>The two slots for comics' skills, and the skills that can go into them.</summary>
[Template("ManHuaBookSkillPage")]
public sealed partial class ManHuaBookSkillPage : ManHuaPageBase
{
    private const int LeastCells = 3;

    private readonly List<ManHuaBookEquipSKillItem> m_equipSkillItems = [];
    private List<ManHuaBookSkillItem>? m_skillItems;

    private static ManHuaDataMgr Comics => ManHuaDataMgr.Instance;

    public static void OnClickEquipSkill(ManHuaBookEquipSKillItem item)
    {
        // A filled slot is emptied, a locked one tells when it opens, and a free open one does
        // nothing.
        if (item.Data != null)
            Send(0, item);
        else if (!item.IsUnlock)
            UIManager.ShowTipMsg(item.TipsText);
    }

    public void InitModel() => CreateWidgetByType<UIActorWidget>(m_tfModel)!.UpdateMainPlayerModel();

    public void InitEquipSkillItem()
    {
        // Enum values come in ascending order, so the left node gets the lowest position and the
        // right one the next. OnClickSkillListItem relies on the left slot being first.
        foreach (var (node, pos) in new[] { m_itemLeft, m_itemRight }.Zip(Enum.GetValues<MANHUA_SKILL_POS>()))
        {
            var slot = CreateWidget<ManHuaBookEquipSKillItem>(node)!;
            slot.Init(pos);
            slot.BindClickEvent(OnClickEquipSkill);
            m_equipSkillItems.Add(slot);
        }
    }

    public void InitSkillList()
    {
        var books = Comics.ActivateSkillDataList;
        books.Sort(static (a, b) => Comics.SortQualityList(a.ManHuaId, b.ManHuaId));
        // Keeps at least three cells: a single book leaves two cells with null, which show as
        // room.
        AdjustIconNum(ref m_skillItems, Math.Max(LeastCells, books.Count), m_tfRows, m_itemSkill);
        foreach (var (index, cell) in m_skillItems.Index())
        {
            cell.Init(books.ElementAtOrDefault(index));
            cell.BindClickEvent(OnClickSkillListItem);
        }
    }

    public void RefreshEquipData()
    {
        foreach (var slot in m_equipSkillItems)
            slot.RefreshData(Comics.GetSlot(slot.Pos));
        InitSkillList();
    }

    /// <summary>Takes a skill out of its slot, or puts it into a free one; into the left one when none is free.</summary>
    public void OnClickSkillListItem(ManHuaBookSkillItem item)
    {
        if (item.ManHuaBookData is not { } book)
            return;
        // Locked slots are left out, so a skill goes into the right one only once it is open.
        var open = m_equipSkillItems.FindAll(static slot => slot.IsUnlock);
        // Say the left slot holds comic 12 and the right one is free. A click on 12 empties the
        // left slot, and a click on 15 fills the right; with both filled, 15 replaces the skill on
        // the left.
        if (open.Find(slot => slot.ManhuaID == book.ManHuaId) is { } holder)
            Send(0, holder);
        else
            Send(book.ManHuaId, open.Find(static slot => slot.Data == null) ?? m_equipSkillItems[0]);
    }

    public void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUITakeTitle(G.R(Texts.Comics.Title), G.R(Texts.Comics.SkillWords));

    protected override void RegisterEvent()
    {
        AddUIEvent(IManHuaUI_Event.UpdateNotifyManHuaBattleData, RefreshEquipData);
        AddUIEvent(IManHuaUI_Event.UpdateNotifyManHuaData, RefreshEquipData);
    }

    protected override void OnCreate()
    {
        InitModel();
        InitEquipSkillItem();
        RefreshEquipData();
    }

    /// <summary>
    /// Comic 0 stands for none, so sending it empties the slot.
    /// </summary>
    private static void Send(int comic, ManHuaBookEquipSKillItem slot) => ManHuaNetMgr.Instance.SendManHuaBattleReq(comic, (int)slot.Pos);
}

/// <summary>A slot for a comic's skill.</summary>
[Template("ManHuaBookEquipSKillItem")]
public sealed partial class ManHuaBookEquipSKillItem : UIEventItem<ManHuaBookEquipSKillItem>
{
    private ManHuaSkillIcon m_icon = null!;

    public MANHUA_SKILL_POS Pos { get; private set; }
    public CSManhuaBattleDataEntry? Data { get; private set; }
    public bool IsUnlock { get; private set; }
    /// <summary>
    /// An empty slot gives 0.
    /// </summary>
    public int ManhuaID => Data?.ManhuaID ?? 0;
    public ManHuaBookData? ManHuaBookData => ManHuaDataMgr.Instance.GetManHuaDataEntry(ManhuaID);
    public string TipsText => G.R(Texts.Comics.OpensAtLevel, ManHuaDataMgr.GetUnlockLevel(Pos));

    public void Init(MANHUA_SKILL_POS pos)
    {
        Pos = pos;
        // Settled here, once for the slot; RefreshData changes just the skill in it.
        IsUnlock = ManHuaDataMgr.IsSlotOpen(pos);
        m_goLock.SetActive(!IsUnlock);
        m_textLock.text = G.R(Texts.Comics.BookLevel, ManHuaDataMgr.GetUnlockLevel(pos));
        SetNullState();
    }

    public void RefreshData(CSManhuaBattleDataEntry? data)
    {
        Data = data;
        m_icon.Init(ManHuaBookData?.SkillCfg);
    }

    /// <summary>
    /// Goes through RefreshData, so that Data and the icon are cleared together.
    /// </summary>
    public void SetNullState() => RefreshData(null);

    protected override void BindMemberProperty() => m_icon = CreateWidget<ManHuaSkillIcon>(m_itemIcon)!;
}

/// <summary>An owned comic's skill, or room for one.</summary>
[Template("ManHuaBookSkillPage/m_itemSkill")]
public sealed partial class ManHuaBookSkillItem : UIEventItem<ManHuaBookSkillItem>
{
    private ManHuaSkillRow m_row = null!;

    public ManHuaBookData? ManHuaBookData { get; private set; }

    public void Init(ManHuaBookData? manHuaBookData)
    {
        ManHuaBookData = manHuaBookData;
        m_row.Init(manHuaBookData?.SkillCfg, manHuaBookData?.Level ?? 0);
        // A comic without a skill looks the same as no comic, and is not marked as selected even
        // if IsEquip is set.
        SetNullState(manHuaBookData?.SkillCfg == null);
        IsSelect(manHuaBookData is { IsEquip: true, SkillCfg: not null });
    }

    public void SetNullState(bool isNull) => m_goNone.SetActive(isNull);

    public void IsSelect(bool isSelect) => m_goSelect.SetActive(isSelect);

    protected override void BindMemberProperty() => m_row = CreateWidget<ManHuaSkillRow>(m_itemRow)!;
}
