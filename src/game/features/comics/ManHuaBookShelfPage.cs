/*
 * Lays the owned comics out on boards of equal width and puts a sign above the first board of a
 * quality. Refresh takes the ordered IDs from ManHuaDataMgr and sets the number of boards; the
 * list then asks for a board by its index, and the board passes its IDs on to its cells. Refresh
 * runs when the page is shown and when comics, slots, bag or gold change.
 */
namespace Holm.Game;

/// <summary>The owned comics, three on a board, the best quality on top.</summary>
[Template("ManHuaBookShelfPage")]
public sealed partial class ManHuaBookShelfPage : ChildPageBase
{
    private UIRecycleListWidget<ManHuaBookShelfItem> m_list = null!;
    private List<int> m_bookList = [];

    public override void OnPageShowed(int oldShowType, int newShowType) => Refresh();

    protected override void RegisterEvent()
    {
        // The four events share this one wrapped Refresh instead of wrapping it once each.
        var refresh = Once(Refresh);
        AddUIEvent(IManHuaUI_Event.UpdateNotifyManHuaData, refresh);
        AddUIEvent(IManHuaUI_Event.UpdateNotifyManHuaBattleData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerGoldChange, (_, _) => refresh());
    }

    protected override void OnCreate()
    {
        const int Width = ManHuaDataMgr.BooksInRow;
        m_list = CreateWidget<UIRecycleListWidget<ManHuaBookShelfItem>>(m_scrollList.sceneObject)!;
        // Board i takes the IDs from i * Width on: with three to a board, board 2 takes 6 to 8.
        // GetRange throws when fewer are left, so the list has to come in whole boards.
        m_list.Init(0, m_itemRow, (row, i) => row.Init(m_bookList.GetRange(i * Width, Width)));
    }

    private void Refresh()
    {
        m_bookList = ManHuaDataMgr.Instance.GetBookShelfList();
        m_goEmpty.SetActive(m_bookList.Count == 0);
        // Below a single board there is room for more.
        m_goRest.SetActive(m_bookList.Count == ManHuaDataMgr.BooksInRow);
        m_goFight.SetActive(m_bookList.Count > 0);
        m_textFight.text = $"{ManHuaDataMgr.Instance.FightVal}";
        // Set after m_bookList, which the row callback reads. The division is exact as long as the
        // list holds whole boards.
        m_list.SetItemCount(m_bookList.Count / ManHuaDataMgr.BooksInRow);
    }

    private void OnClickOverviewBtn() => GameEvent.Get<IManHuaUI>().ShowManHuaShuOverviewTips();
}

/// <summary>A board of the shelf. The first of a quality has a sign above it.</summary>
[Template("ManHuaBookShelfPage/m_itemRow")]
public sealed partial class ManHuaBookShelfItem : UILoopItemWidget
{
    // By quality, from 1.
    private static readonly (string Letters, string Outline)[] s_titleColors =
    [
        ("FFFFFF/72F0FF", "0B3D82"),
        ("FFFFFF/DA94FF", "0B0B82"),
        ("FFFFFF/FFE672", UICommonCfg.Ink),
        ("FCFFB7/FFB199", UICommonCfg.Ink),
    ];

    private List<BookShelfItem>? m_books;

    public void Init(List<int> ids)
    {
        var comics = ManHuaDataMgr.Instance;
        this.Fill(ref m_books, ids, m_tfBooks, (cell, id) => cell.InitData(comics.GetManHuaDataEntry(id)));

        // The first ID speaks for the whole board, so a board must hold one quality and begin with
        // an owned comic, not a gap.
        var quality = comics.GetManHuaDataEntry(ids[0])?.Quality ?? 0;
        var isFirst = comics.CheckIsFisrtItem(quality, ids[0]);
        m_imgSign.sceneObject.SetActive(isFirst);
        // The top board needs no distance from one above it.
        m_goSpacer.SetActive(isFirst && Index > 0);
        if (isFirst)
            ShowTitle(quality);
        // Sign and spacer come and go as the row is reused, so its layout is brought up to date at
        // once.
        LayoutRebuilder.ForceRebuildLayoutImmediate(transform);
    }

    private void ShowTitle(int quality)
    {
        UICommonCfg.SetSprite(m_imgSign, ManHuaDataMgr.GetQuailtyTileName(quality));
        m_textSign.text = ManHuaDataMgr.GetQuailtyTitleText(quality);
        // Quality 1 takes the first pair and 4 the last; from 5 on the letters are white. The
        // quality must be at least 1, as 0 would index -1.
        var (letters, outline) = quality <= s_titleColors.Length ? s_titleColors[quality - 1] : ("FFFFFF", UICommonCfg.Ink);
        UICommonCfg.SetTextColor(m_textSign, letters);
        m_textSign.outlineColor = UICommonCfg.ParseColor(outline);
    }
}

/// <summary>An owned comic on its board.</summary>
[Template("BookShelfItem")]
public sealed partial class BookShelfItem : UILoopItemWidget
{
    private ManHuaCover m_cover = null!;
    private ManHuaBookData? m_manHuaData;

    /// <summary>Null leaves a gap.</summary>
    public void InitData(ManHuaBookData? book)
    {
        m_manHuaData = book;
        Show(book != null);
        if (book == null)
            return;
        m_cover.Init(book.Cfg, G.R(Texts.Comics.BookLevel, book.Level));
        m_textName.text = book.Cfg?.Name ?? "";
        ShowDot(m_goRed, () => ManHuaDataMgr.Instance.CheckBookShelfCanUp(book.ManHuaId));
        m_goSkill.SetActive(book.SkillCfg != null);
        m_goEquipped.SetActive(book.IsEquip);
    }

    protected override void BindMemberProperty()
    {
        m_cover = CreateWidget<ManHuaCover>(m_itemCover)!;
        // Bound once, yet reads the field at the time of the click, so a reused cell opens the
        // comic it shows now. A cell without a comic is hidden, which keeps the field from being
        // null here.
        BindClickEvent(_ => GameEvent.Get<IManHuaUI>().ShowManHuaShuUpgradeTips(m_manHuaData!.ManHuaId));
    }
}
