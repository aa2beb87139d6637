/*
 * Lets the player browse the chapters of one kind and pick one. Init builds the rows and scrolls
 * to the chosen one, and the recycled list asks CreateCell for a ChapterItem whenever it needs a
 * row. A click on a row only moves the highlight; the choice reaches SelectChapterDataMgr when the
 * confirm button is clicked. A tab click works out a matching chapter of the other kind and runs
 * Init again.
 */
namespace Holm.Game;

/// <summary>The list of all chapters that are open, and of the next few.</summary>
[Template("ChapterSelectUI")]
public sealed partial class ChapterSelectUI : UIWindow
{
    // A null row stands for the chapters that are still to come.
    private readonly List<ChapterConfig?> m_chapterCfgList = [];
    private UIRecycleListWidget<ChapterItem> m_list = null!;
    private ChapterTypeTabs m_tabs = null!;
    private ChapterBoxTip m_boxTip = null!;
    /// <summary>
    /// Init sets the kind and the id together. The id has to belong to a configured chapter, as
    /// OnClickTabItem looks up its row and reads the link from it.
    /// </summary>
    private ChapterType m_selectChapterType;
    private int m_selectChapterID;

    public override bool IsFullScreen => true;

    /// <summary>How far the player may look ahead.</summary>
    public static int LastShownID(ChapterType type) => Furthest(type) + Params.Int(FuncIdDef.ShowLockChapterCnt);

    public void Init(ChapterType chapterType, int curChapterID)
    {
        (m_selectChapterType, m_selectChapterID) = (chapterType, curChapterID);
        m_tabs.SetState(chapterType);
        UICommonCfg.SetSprite(m_imgbkg, chapterType == ChapterType.CHAPTER_TYPE_NORMAL ? "main-bg-day" : "main-bg-dusk");

        var all = LevelCfgMgr.Instance.GetDiffcultAllChapterCfgs(LevelDifficultType.DifficultNormal, chapterType);
        m_chapterCfgList.Clear();
        // Ids are compared, not row counts: with chapter 12 as the furthest and a look-ahead of 3,
        // rows up to id 15 are listed.
        m_chapterCfgList.AddRange(all.Where(row => row.ChapterID <= LastShownID(chapterType)));
        // The test runs on the whole table and not on the trimmed list, so the closing row appears
        // only once no configured chapter is locked.
        if (all.TrueForAll(SelectChapterDataMgr.IsUnlocked))
            m_chapterCfgList.Add(null);
        m_list.SetItemCount(m_chapterCfgList.Count, true);
        // The count is set first, since the index refers to the rows just built.
        m_list.LoopRectView.MoveToIndex(GetBattleChapterRowIndex());
    }

    protected override void BindMemberProperty()
    {
        SetFit(m_rectContainer, true, 0, true);
        // One tip serves all cells; each passes it down to its boxes, and the tip moves to the box
        // that was clicked.
        m_boxTip = CreateWidgetByType<ChapterBoxTip>(m_transform, false)!;
        m_tabs = CreateWidgetByType<ChapterTypeTabs>(m_tfBtnLayout)!;
        m_tabs.Clicked = OnClickTabItem;
        m_list = CreateWidget<UIRecycleListWidget<ChapterItem>>(m_scrollRect.sceneObject)!;
        m_list.LoopRectView.Init(
            0,
            (_, index) => CreateCell(index),
            new LoopListSettings
            {
                spacing = 12,
                paddingStart = 8,
                paddingEnd = 12,
            }
        );
    }

    protected override void RegisterEvent()
    {
        // Cells read the claim state only while they are filled, so new box data has to fill the
        // visible ones again.
        AddUIEvent(ITeamUI_Event.UpdateChapterBoxData, m_list.LoopRectView.RefreshShownItems);
        // Whoever has joined has done so for the chapter that he was asked to.
        AddUIEvent(ITeamUI_Event.CloseTeamInviteInfoUI, Close);
    }

    private static int Furthest(ChapterType type) => ActorHelper.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, type);

    /// <summary>
    /// FindIndex gives -1 when the chosen chapter isn't listed, and Max turns that into the first
    /// row. The null row never matches an id.
    /// </summary>
    private int GetBattleChapterRowIndex() => Math.Max(0, m_chapterCfgList.FindIndex(row => row?.ChapterID == m_selectChapterID));

    private LoopListItem CreateCell(int index)
    {
        var row = m_chapterCfgList[index];
        var cell = m_list.CreateItem(m_itemChapter);
        cell.SetValue(row, m_boxTip);
        cell.SetSelectState(row?.ChapterID == m_selectChapterID);
        // Cells are recycled, so the click is bound anew to the row that the cell now shows.
        cell.BindClickEvent(_ => OnClickItem(row));
        return cell.LoopItem;
    }

    private void OnClickItem(ChapterConfig? row)
    {
        // The null row has no id, so a click on it keeps the earlier choice.
        m_selectChapterID = row?.ChapterID ?? m_selectChapterID;
        m_list.LoopRectView.RefreshShownItems();
    }

    private void OnClickTabItem(ChapterType type)
    {
        // A click on the current tab does nothing, and the manager can refuse the switch before
        // anything changes.
        if (type == m_selectChapterType || SelectChapterDataMgr.Instance.OnCheckSelectChapterInvalid(m_selectChapterType, false, false))
            return;
        var tables = LevelCfgMgr.Instance;
        var current = tables.GetChapterCfg(m_selectChapterID)!;
        var furthest = Furthest(type);
        // Going back to normal chapters jumps to the furthest open one. The other way follows the
        // link of the chosen chapter, so the link is checked first, and then whether the kind has
        // any open chapter at all.
        if (type == ChapterType.CHAPTER_TYPE_NORMAL)
            Init(type, furthest);
        else if (tables.GetChapterCfg(current.LinkChapterID) is not { } linked)
            UIManager.ShowTipMsg(Texts.Hub.NoHardVersion, current.ChapterNum);
        else if (furthest == 0)
            SelectChapterDataMgr.TellWhyNextLocked(type);
        else
            Init(type, Math.Min(linked.ChapterID, furthest));
    }

    private void OnClickConfirmBtn()
    {
        SelectChapterDataMgr.Instance.ChangeSelectChpater(m_selectChapterID);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A chapter in the list: how far the role has come in it, with its boxes, or for a hard one its rewards.</summary>
[Template("ChapterItem")]
public sealed partial class ChapterItem : UILoopItemWidget
{
    private const int BoxTipOffset = 10;

    private ChapterConfig? m_chapterConfig;
    private ChapterBoxReward m_chapterBoxReward = null!;
    private List<RewardItem>? m_chapterBootyItemList;

    public void SetValue(ChapterConfig? row, ChapterBoxTip boxTip)
    {
        // Stored before the early return, so that a reused cell showing the null row doesn't open
        // the details of its former chapter.
        m_chapterConfig = row;
        m_go.name = $"chapter-{row?.ChapterID}";
        m_goChapter.SetActive(row != null);
        m_goEmpty.SetActive(row == null);
        if (row == null)
            return;

        var isNormal = row.ChapterType == (int)ChapterType.CHAPTER_TYPE_NORMAL;
        var isLocked = !SelectChapterDataMgr.IsUnlocked(row);
        // Just one of the three looks is on: the lock mask goes before the kind, and an open
        // chapter is either normal or team.
        m_goNormal.SetActive(isNormal && !isLocked);
        m_goTeam.SetActive(!isNormal && !isLocked);
        m_goMask.SetActive(isLocked);
        m_textLock.text = SelectChapterDataMgr.WhyLocked(row);
        m_textMapName.text = ChapterTexts.Title(row);
        UICommonCfg.SetSprite(m_imgMapIcon, row.IconName);
        UISpriteHelper.Instance.SetGray(m_imgMapIcon, isLocked);
        RefreshState(row, isLocked);
        if (isNormal)
        {
            // No claim callback is needed here, as the window refreshes its cells on
            // UpdateChapterBoxData.
            m_chapterBoxReward.Init(boxTip, null);
            m_chapterBoxReward.RefreshUI(row.ChapterID, (LevelDifficultType)row.Difficult, BoxTipOffset);
            return;
        }
        var preview = LevelCfgMgr.Instance.GetChapterPreviewConfig(row.ChapterID);
        m_textBootyTip.text = preview?.BootyDesc ?? "";
        this.ShowBooty(ref m_chapterBootyItemList, preview?.PreviewBootyID ?? 0, m_tfBootyNode);
    }

    public void SetSelectState(bool isSelected) => m_goSelectImage.SetActive(isSelected);

    protected override void BindMemberProperty() => m_chapterBoxReward = CreateWidgetByType<ChapterBoxReward>(m_tfBoxes)!;

    private void RefreshState(ChapterConfig row, bool isLocked)
    {
        var isWon = ActorHelper.ChapterIsFin(row.ChapterID);
        var best = ActorHelper.GetMaxPassStage(row.ChapterID, (LevelDifficultType)row.Difficult);
        m_goFin.SetActive(isWon);
        // The order ranks the states: a win outranks a lock, and a lock outranks any stage record.
        if (isWon)
            m_textCurrStateState.text = G.R(TextDefine.ID_LABEL_HOME_CHAPTER_FIN_RECORD);
        else if (isLocked)
            m_textCurrStateState.text = G.R(TextDefine.ID_LABEL_HOME_LOCK_CHAPTER);
        else if (best < 1)
            m_textCurrStateState.text = G.R(TextDefine.ID_LABEL_HOME_NOT_STATR);
        else
            m_textCurrStateState.text = G.R(TextDefine.ID_LABEL_BATTLE_MAIN_CURRENTWAVE, best);
    }

    private void OnClickChapterTipBtn()
    {
        if (m_chapterConfig is { } row)
            UISys.Mgr.ShowWindowAsync<ChapterDetailUI>(detail => detail.Init(row.ChapterNum, (ChapterType)row.ChapterType));
    }
}
