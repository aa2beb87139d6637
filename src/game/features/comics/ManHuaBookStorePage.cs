/*
 * Shows the comics of the store in racks, one for each series. InitPage builds racks and cells
 * once and sets what stays fixed, such as cover and unlock condition; RefreshData then walks down
 * from page to rack to cell and sets what depends on progress. The store event repeats just that
 * second step. Showing the page scrolls to the newest unlocked series. A tap on a comic asks for
 * it, gives a hint or opens its details, depending on its state.
 */
namespace Holm.Game;

/// <summary>All comics by their series. One whose chapter is won is taken with a tap.</summary>
[Template("ManHuaBookStorePage")]
public sealed partial class ManHuaBookStorePage : ManHuaPageBase
{
    private List<ManHuaBookStoreSeriesItem> m_chapterItems = [];

    public override void OnPageShowed(int oldShowType, int newShowType) => ScrollToLatest();

    public void InitPage()
    {
        var ids = ManHuaDataMgr.Instance.ManhuaStoreSeriesIds;
        AdjustIconNum(ref m_chapterItems!, ids.Count, m_tfRows, m_itemSeries);
        // Racks and IDs are paired by position, after the number of racks has been matched to the
        // IDs.
        foreach (var (item, id) in m_chapterItems.Zip(ids))
            item.Init(id);
        RefreshData();
    }

    /// <summary>Of the hidden series only the first is hinted at.</summary>
    public void RefreshData()
    {
        var hidden = 0;
        foreach (var item in m_chapterItems)
        {
            item.RefreshData();
            // The counter rises only for a hidden series, because || stops at a visible one. With
            // one visible and two hidden series, the first hidden one makes it 1 and is shown, the
            // second makes it 2 and is not. A rack without data is hidden and not counted.
            item.Show(item.SeriesData is { } series && (!series.GetSeriesIsUnviewable() || ++hidden == 1));
        }

        // The finished normal chapter with the highest number; null when none is finished, which
        // hides the label.
        var won = LevelCfgMgr
            .Instance.GetChapterCfgsByChapterType(ChapterType.CHAPTER_TYPE_NORMAL)
            .Where(static row => ActorHelper.ChapterIsFin(row.ChapterID))
            .MaxBy(static row => row.ChapterNum);
        m_goChapter.SetActive(won != null);
        if (won != null)
            m_textChapter.text = G.R(Texts.Comics.Chapter, won.ChapterNum);
    }

    protected override void RegisterEvent() => AddUIEvent(IManHuaUI_Event.RefreshManHuaBookStore, RefreshData);

    protected override void OnCreate() => InitPage();

    private void ScrollToLatest()
    {
        if (m_chapterItems.Count == 0)
            return;
        var latest = m_chapterItems.Find(static item => item.SeriesId == ManHuaDataMgr.Instance.MaxUnlockSeriesId) ?? m_chapterItems[0];
        // Positions and heights are read below, so the layout has to be current first, the page
        // before the rows inside it.
        LayoutRebuilder.ForceRebuildLayoutImmediate(transform);
        LayoutRebuilder.ForceRebuildLayoutImmediate(m_tfRows);
        // Local y falls going down: with the first rack at -100 and the latest at -700, the depth
        // is 600.
        var depth = m_chapterItems[0].transform.localPosition.y - latest.transform.localPosition.y;
        // The furthest the rows can scroll: 2000 of content in a view of 1500 leaves 500, so a
        // depth of 600 ends at 500. Content shorter than the view gives 0.
        var most = Math.Max(0, m_tfRows.rect.height - ((RectTransform)m_scrollList.transform).rect.height);
        // Ends any scrolling still under way, which would carry the rows off the position set
        // next.
        m_scrollList.StopMovement();
        m_tfRows.anchoredPosition = new Vector2(m_tfRows.anchoredPosition.x, Math.Min(depth, most));
    }
}

/// <summary>A series in its rack.</summary>
[Template("ManHuaBookStorePage/m_itemSeries")]
public sealed partial class ManHuaBookStoreSeriesItem : UIEventItem<ManHuaBookStoreSeriesItem>
{
    private static readonly (Color Letters, Color Outline) s_partial = (UICommonCfg.ParseColor("EAFAFA"), UICommonCfg.ParseColor("37346B")),
        s_whole = (UICommonCfg.ParseColor("FFDE00"), UICommonCfg.ParseColor("B05726"));

    private List<ManHuaBookStoreItem> m_books = [];

    public int SeriesId { get; private set; }
    public ManHuaBookStoreSeriesData? SeriesData => ManHuaDataMgr.Instance.GetManHuaBookStoreSeriesData(SeriesId);

    public static void OnClickManHuaItem(ManHuaBookStoreItem item)
    {
        if (item.ManHuaSeriesState == ManHuaSeriesState.CAN_ACT)
            ManHuaNetMgr.Instance.SendActiveManhuaReq(item.ManHuaId);
        else if (item.ManHuaSeriesState == ManHuaSeriesState.UNVIEWABLE)
            UIManager.ShowTipMsg(Texts.Comics.FoundLater);
        else
            GameEvent.Get<IManHuaUI>().ShowManHuaShuDetailsTips(item.ManHuaId, 1);
    }

    public void Init(int id)
    {
        // Has to be set first, since SeriesData looks itself up by this ID.
        SeriesId = id;
        var books = SeriesData?.ManHuaList ?? [];
        AdjustIconNum(ref m_books!, books.Count, m_tfBooks);
        foreach (var (item, book) in m_books.Zip(books))
        {
            item.Init(book);
            item.BindClickEvent(OnClickManHuaItem);
        }
    }

    public void RefreshData()
    {
        // Without data the rack keeps its old texts; the page hides it.
        if (SeriesData is not { } series)
            return;
        foreach (var item in m_books)
            item.RefreshData(series);

        var isHidden = series.GetSeriesIsUnviewable();
        m_textSeries.text = isHidden ? ManHuaBookStoreItem.Unknown : series.ManhuaStoreConfig.SeriesName;
        m_textCount.text = isHidden ? ManHuaBookStoreItem.Unknown : $"({series.ActiveCnt}/{series.ManHuaList.Count})";
        (m_textCount.color, m_textCount.outlineColor) = series.IsActiveAll ? s_whole : s_partial;
    }
}

/// <summary>A comic in the store.</summary>
[Template("ManHuaBookStoreItem")]
public sealed partial class ManHuaBookStoreItem : UIEventItem<ManHuaBookStoreItem>
{
    public const string Unknown = "???";

    private static readonly Color s_grayColor = UICommonCfg.ParseColor("86939E"),
        s_openColor = UICommonCfg.ParseColor("4988BD");

    private ManHuaCover m_cover = null!;

    /// <summary>
    /// Throws before Init has set the config.
    /// </summary>
    public int ManHuaId => ManHuaCfg.ManhuaID;
    public ManHuaSeriesState ManHuaSeriesState { get; private set; }
    public ManhuaBaseConfig ManHuaCfg { get; private set; } = null!;
    public ChapterConfig? ChapterCfg { get; private set; }

    private bool IsHidden => ManHuaSeriesState == ManHuaSeriesState.UNVIEWABLE;

    // A hard chapter has the number of its plain one.
    private bool IsHard => ChapterCfg is { ChapterType: (int)ChapterType.CHAPTER_TYPE_DIFFICULTY };

    public void Init(ManhuaBaseConfig manhuaBaseCfg)
    {
        ManHuaCfg = manhuaBaseCfg;
        ChapterCfg = LevelCfgMgr.Instance.GetChapterCfg(manhuaBaseCfg.ActiveChapter);
        // Without its chapter there is no condition to show, so cover and condition stay empty.
        // RefreshData can still run afterwards, as SetChapterName allows for the missing chapter.
        if (ChapterCfg == null)
        {
            SetNullState();
            return;
        }
        m_cover.Init(manhuaBaseCfg, ManHuaDataMgr.GetQuailtyTitleText(manhuaBaseCfg.Quality));
        m_textUnlock.text = G.R(IsHard ? Texts.Comics.WinHard : Texts.Comics.WinChapter, ChapterCfg.ChapterNum);
        UICommonCfg.SetTextQualityColor(m_textName, (ColorQuality)manhuaBaseCfg.Quality);
    }

    public void RefreshData(ManHuaBookStoreSeriesData seriesData)
    {
        // The property is set before anything else, because IsHidden and the two name methods read
        // it. Of the three marks below, the lock goes with UNVIEWABLE, the condition with NONE and
        // the take sign with CAN_ACT; ACT shows none of them and lifts the mask.
        var state = ManHuaSeriesState = seriesData.GetManHuaSeriesState(ManHuaId);
        m_goMask.SetActive(state != ManHuaSeriesState.ACT);
        m_goLock.SetActive(IsHidden);
        m_textUnlock.SetActive(state == ManHuaSeriesState.NONE);
        m_goTake.SetActive(state == ManHuaSeriesState.CAN_ACT);
        m_textChapter.color = state == ManHuaSeriesState.ACT ? s_openColor : s_grayColor;
        SetChapterName();
        SetManHuaName();
    }

    public void SetNullState()
    {
        m_cover.Init(null);
        m_textUnlock.text = "";
    }

    public void SetChapterName() =>
        m_textChapter.text =
            IsHidden || ChapterCfg == null ? Unknown : G.R(IsHard ? Texts.Comics.HardChapter : Texts.Comics.Chapter, ChapterCfg.ChapterNum);

    public void SetManHuaName() => m_textName.text = IsHidden ? Unknown : ManHuaCfg.Name;

    protected override void BindMemberProperty() => m_cover = CreateWidget<ManHuaCover>(m_itemCover)!;
}
