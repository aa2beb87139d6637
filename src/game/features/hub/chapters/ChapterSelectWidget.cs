/*
 * Shows the chosen chapter on the hub and steps between chapters. The choice is held as a kind and
 * a number, from which Chapter looks up the row, and RefreshChapterUI redraws everything from
 * that. Arrows and tabs go through SelectChapter, which also tells SelectChapterDataMgr and, for a
 * captain, the team; the OnSelectChapter event brings a chapter id in and only redraws. Team,
 * fashion and box events refresh just their own sections.
 */
namespace Holm.Game;

/// <summary>The island of the chosen chapter with its monsters, and the ways to choose another one.</summary>
[Template("ChapterSelectWidget")]
public sealed partial class ChapterSelectWidget : UIWindowWidget
{
    private const float RecordWidth = 150,
        RecordWithBoxesWidth = 490,
        LockHeight = 30,
        LockHeightOverTeam = 145,
        LockSizeOverTeam = 0.8f;

    private readonly List<UIActorWidget> m_monsters = [];
    private List<ChapterTeamActorWidget>? m_teamActors;
    private ChapterTypeTabs m_tabs = null!;
    private ChapterType m_selectChapterType = ChapterType.CHAPTER_TYPE_NORMAL;
    private int m_selectChaterNum = 1;
    /// <summary>
    /// The chapter whose monsters now stand on the island, 0 before the first. It keeps a plain
    /// refresh from replaying the page turn and updating the models again.
    /// </summary>
    private int m_shownChapterID;
    /// <summary>
    /// Written by RefreshBoxRewardTip and used by the click on the box button, which jumps to this
    /// chapter.
    /// </summary>
    private int m_canRecvChapterID;

    /// <summary>
    /// Set by ShowIsland alone, so whatever depends on it must run after that; it is false where
    /// there is no chapter.
    /// </summary>
    public bool IsCurChapterLock { get; private set; }
    public bool IsCurCaptain => TeamSys.Instance.CheckCurPlayerIsCaptain();

    private static SelectChapterDataMgr Selection => SelectChapterDataMgr.Instance;

    /// <summary>Null one step behind the last chapter.</summary>
    private ChapterConfig? Chapter => LevelCfgMgr.Instance.GetChapterConfig(m_selectChapterType, m_selectChaterNum);

    protected override void BindMemberProperty()
    {
        m_tabs = CreateWidgetByType<ChapterTypeTabs>(m_tfBtnLayout)!;
        m_tabs.Clicked = OnClickTabItem;
        // The order matters: ShowIsland pairs these places by index with the MonsterID list, so
        // the first id stands in the boss's place.
        foreach (var place in (Transform[])[m_tfBoss, m_tfMonster1, m_tfMonster2, m_tfMonster3])
            m_monsters.Add(CreateWidgetByType<UIActorWidget>(place)!);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<int>(ILevelUI_Event.OnSelectChapter, OnSelectChapter);
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => RefreshChapterUI());
        AddUIEvent(ITeamUI_Event.UpdateChapterBoxData, RefreshBoxRewardTip);
        AddUIEvent(ITeamUI_Event.UpdateInviteTeamData, OnRefreshTeamChapterInfo);
        AddUIEvent(ITeamUI_Event.UpdateTeamPlayerInfo, RefreshTeamPlayerInfo);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, RefreshTeamPlayerInfo);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerSexDataChange, RefreshTeamPlayerInfo);
    }

    protected override void OnCreate() => OnSelectChapter(Selection.CurSelectChapterId);

    private void OnSelectChapter(int chapterId)
    {
        // An unknown id keeps the former choice, but the widget is still drawn.
        if (LevelCfgMgr.Instance.GetChapterCfg(chapterId) is { } row)
            (m_selectChapterType, m_selectChaterNum) = ((ChapterType)row.ChapterType, row.ChapterNum);
        RefreshChapterUI();
    }

    private void SelectChapter(ChapterType type, int number)
    {
        (m_selectChapterType, m_selectChaterNum) = (type, number);
        // Drawing comes before the team request, because it brings IsCurChapterLock up to date for
        // the new chapter.
        RefreshChapterUI();
        // One step behind the last chapter there is nothing to choose, so the manager and the team
        // keep the former chapter while the empty view is shown.
        if (Chapter is not { } row)
            return;
        Selection.ChangeSelectChpater(row.ChapterID);
        // Only a captain with others in the room announces the change, and never to a locked
        // chapter.
        if (IsCurCaptain && !IsCurChapterLock && TeamSys.Instance.IsCurRoomHasOtherPlayers())
            TeamworkNetMgr.Instance.TeamChangeSelectChapterReq(row.ChapterID, row.Difficult);
    }

    private void RefreshChapterUI()
    {
        var row = Chapter;
        SetChapterState(row != null);
        m_btnLeftselect.sceneObject.SetActive(m_selectChaterNum > 1);
        // Behind the last chapter there is no row, so only the way back is offered.
        m_btnRightselect.sceneObject.SetActive(row != null && CanLookBeyond(row));
        // ShowIsland goes before RefreshTeamPlayerInfo, which reads the lock state to decide
        // whether the monsters are shown.
        ShowIsland(row);
        RefreshTeamPlayerInfo();
        RefreshBoxRewardTip();
        if (row == null)
            return;

        var isNormal = m_selectChapterType == ChapterType.CHAPTER_TYPE_NORMAL;
        var best = ActorHelper.GetMaxPassStage(row.ChapterID, (LevelDifficultType)row.Difficult);
        m_tabs.SetState(m_selectChapterType);
        m_textTitleName.text = UICommonCfg.GetColorDesc(isNormal ? "" : "FFE169", ChapterTexts.Title(row));
        m_textChapterRecord.text = ActorHelper.ChapterIsFin(row.ChapterID)
            ? G.R(TextDefine.ID_LABEL_HOME_CHAPTER_FIN_RECORD)
            : G.R(TextDefine.ID_LABEL_HOME_CHAPTER_MAX_RECORD, best);
        m_rectRecord.sizeDelta = new Vector2(isNormal ? RecordWithBoxesWidth : RecordWidth, m_rectRecord.sizeDelta.y);
    }

    /// <summary>
    /// A finished chapter always lets the player go on, even past the last one to the empty view.
    /// Otherwise the look-ahead is the limit: with a last shown id of 15, chapter 14 leads on and
    /// 15 doesn't.
    /// </summary>
    private static bool CanLookBeyond(ChapterConfig row) =>
        ActorHelper.ChapterIsFin(row.ChapterID) || row.ChapterID < ChapterSelectUI.LastShownID((ChapterType)row.ChapterType);

    private void SetChapterState(bool isShow)
    {
        m_goChapterInfo.SetActive(isShow);
        m_goEmptyTip.SetActive(!isShow);
        GameEvent.Get<ICommUI>().ChangeChapterState(isShow);
    }

    private void ShowIsland(ChapterConfig? row)
    {
        // While teams are locked as a whole, a click says so in the place of the lock.
        IsCurChapterLock =
            row != null
            && !SelectChapterDataMgr.IsUnlocked(row)
            && (m_selectChapterType == ChapterType.CHAPTER_TYPE_NORMAL || TeamSys.Instance.CheckTeamworkFunOpen());
        // The manager gets the state on every refresh, even for a null row, so it doesn't keep the
        // lock of the chapter left behind.
        Selection.SetCurChapterIsLock(IsCurChapterLock);
        m_goLockState.SetActive(IsCurChapterLock);
        UICommonCfg.SetSprite(m_imgSelectChapter, row?.IconName ?? "chapter-soon");
        UISpriteHelper.Instance.SetGray(m_imgSelectChapter, IsCurChapterLock);
        // The lock and the picture above are renewed each time; only the animation and the models
        // are skipped for the same chapter. A null row leaves m_shownChapterID alone, so stepping
        // back from the empty view doesn't replay them either.
        if (row == null || row.ChapterID == m_shownChapterID)
            return;

        // The first chapter appears without sound or motion. Later ones start at 0.9 of their size
        // and spring to full size in 0.22 seconds.
        if (m_shownChapterID != 0)
        {
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFanYe);
            m_tfIsland.localScale = Vector3.one * 0.9f;
            Tween.Scale(m_tfIsland.sceneObject, Vector3.one, 0.22f).SetEase(Ease.OutBack);
        }
        m_shownChapterID = row.ChapterID;
        var ids = LevelCfgMgr.Instance.GetChapterPreviewConfig(row.ChapterID)?.MonsterID ?? [];
        for (var i = 0; i < m_monsters.Count; i++)
            m_monsters[i].UpdateMonsterModel(ids.ElementAtOrDefault(i));
    }

    private void RefreshTeamPlayerInfo()
    {
        var team = TeamSys.Instance;
        // The pattern is false for a null chapter too, which is why Chapter can be used without a
        // check further down.
        var isShown = Chapter is { ChapterType: (int)ChapterType.CHAPTER_TYPE_DIFFICULTY } && team.CheckTeamworkFunOpen();
        m_goTeamActorGroup.SetActive(isShown);
        // The team stands where they would.
        m_goMonsters.SetActive(Chapter != null && !IsCurChapterLock && !isShown);
        var padlock = (RectTransform)m_goLockState.transform;
        // The padlock is moved even when no team is shown, so that it returns to its normal height
        // and size after a team chapter.
        padlock.anchoredPosition = new Vector2(0, isShown ? LockHeightOverTeam : LockHeight);
        padlock.localScale = Vector3.one * (isShown ? LockSizeOverTeam : 1);
        if (!isShown)
            return;
        m_btnXIaKe.sceneObject.SetActive(FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_XIA_KE_ROAD));
        var chapter = Chapter!;
        // The captain's room record follows the chapter on display. For the other members the
        // record leads instead, in OnRefreshTeamChapterInfo.
        if (IsCurCaptain && team.CurSelectCpInfo is { } room)
            (room.ChapterID, room.Difficult) = (chapter.ChapterID, chapter.Difficult);
        AdjustIconNum(ref m_teamActors, team.CurTeamPlayerDatas.Count, m_tfTeamActors);
        foreach (var (slot, entry) in m_teamActors.Zip(team.CurTeamPlayerDatas))
        {
            slot.Init(entry);
            slot.RefreshChapterInfo(chapter.ChapterID, chapter.Difficult);
        }
    }

    private void OnRefreshTeamChapterInfo()
    {
        // The captain is left out, or the room's record would override the choice he is making.
        if (!IsCurCaptain)
            Selection.ChangeSelectChpater(TeamSys.Instance.CurSelectCpInfo!.ChapterID);
        RefreshTeamPlayerInfo();
    }

    private void RefreshBoxRewardTip()
    {
        var waits = Selection.CheckLeftOrRightRedPoint(
            LevelDifficultType.DifficultNormal,
            m_selectChapterType,
            out var icon,
            out m_canRecvChapterID
        );
        m_btnBoxTip.sceneObject.SetActive(waits);
        // Without an icon the former sprite stays; the button's visibility depends on waits alone.
        if (icon != "")
            UICommonCfg.SetSprite(m_imgBoxReward, icon);
    }

    private void OnClickBoxTipBtn() => Selection.ChangeSelectChpater(m_canRecvChapterID);

    private void OnClickLeftselectBtn() => Step(-1);

    private void OnClickRightselectBtn() => Step(1);

    private void Step(int way)
    {
        // No range check is needed here, as the arrows are hidden where a step isn't allowed: the
        // left one at number 1, the right one by CanLookBeyond.
        if (!Selection.OnCheckSelectChapterInvalid(m_selectChapterType, true, false))
            SelectChapter(m_selectChapterType, m_selectChaterNum + way);
    }

    private void OnClickTabItem(ChapterType type)
    {
        if (type == m_selectChapterType || Selection.OnCheckSelectChapterInvalid(ChapterType.CHAPTER_TYPE_DIFFICULTY, false, false))
            return;
        var tables = LevelCfgMgr.Instance;
        var furthest = ActorHelper.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, type);
        // Normal leads to the furthest open chapter, the other kind to the link of the current
        // one. Unlike in ChapterSelectUI, the link isn't limited to what is open, so the island
        // may then show a padlock.
        var target = tables.GetChapterCfg(type == ChapterType.CHAPTER_TYPE_NORMAL ? furthest : Chapter!.LinkChapterID);
        if (target == null)
            UIManager.ShowTipMsg(Texts.Hub.NoHardVersion, m_selectChaterNum);
        else if (furthest == 0)
            SelectChapterDataMgr.TellWhyNextLocked(type);
        else
            SelectChapter(type, target.ChapterNum);
    }

    private void OnClickSelectChapterBtn()
    {
        // The checks go from the plainest obstacle to the last: no chapter, a locked one with its
        // reason, and then the manager's own refusal. The list opens only when none applies, so
        // its chosen id belongs to a real row.
        if (Chapter is not { } row)
            UIManager.ShowTipMsg(Texts.Hub.NoSuchChapter);
        else if (IsCurChapterLock)
            UIManager.ShowTipMsg(SelectChapterDataMgr.WhyLocked(row));
        else if (!Selection.OnCheckSelectChapterInvalid(m_selectChapterType, false, true))
            UISys.Mgr.ShowFullWindowAsync<ChapterSelectUI>(list => list.Init(m_selectChapterType, row.ChapterID));
    }

    private void OnClickChapterDetailBtn() =>
        UISys.Mgr.ShowWindowAsync<ChapterDetailUI>(detail => detail.Init(m_selectChaterNum, m_selectChapterType));

    private void OnClickXIaKeBtn() => UISys.Mgr.ShowWindowAsync<XiaKeRoadUI>();
}

internal static class ChapterTexts
{
    /// <summary>
    /// Shared by the detail window, the list cells and the island, so a change shows in all three.
    /// It doesn't tell the kind; FullName does.
    /// </summary>
    public static string Title(ChapterConfig row) => G.R(Texts.Hub.NumberAndName, row.ChapterNum, row.Name);

    /// <summary>Tells a hard chapter from the normal one of the same name.</summary>
    public static string FullName(ChapterConfig row) =>
        (ChapterType)row.ChapterType == ChapterType.CHAPTER_TYPE_DIFFICULTY ? G.R(Texts.Hub.HardName, row.Name) : row.Name;
}
