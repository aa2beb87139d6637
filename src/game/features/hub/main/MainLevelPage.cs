/*
 * Builds the widgets of the fight page and keeps its start buttons in line with the selected
 * chapter. Nearly every event leads to SelectChapter, which reads the selection afresh and decides
 * which of the start button, the team button and the locked sign is shown. The two click handlers
 * check stamina and line-up again before they send StartChapterReq, since what was drawn may be
 * out of date by then.
 */
namespace Holm.Game;

/// <summary>The fight page: the role, the chosen chapter with its boxes, the entries all around, and the way into the battle.</summary>
[Template("MainLevelPage")]
public sealed partial class MainLevelPage : ChildPageBase
{
    private const int BoxTipOffset = 10;
    private const uint LocalWorldChannel = 4;
    private const float NextTapTime = 1;

    private ChapterSelectWidget m_chapterSelectItem = null!;
    private ChapterBoxReward m_chapterBoxReward = null!;
    private HomeChatInfoBlock m_chatInfoBlock = null!;
    /// <summary>
    /// Set by ChangeChapterState; while false, SelectChapter acts as if no chapter were selected.
    /// </summary>
    private bool m_hasChapter = true;

    /// <summary>
    /// Looked up on each use, so it follows the selection; null when the selected ID has no config.
    /// </summary>
    private static ChapterConfig? Chapter => LevelCfgMgr.Instance.GetChapterCfg(SelectChapterDataMgr.Instance.CurSelectChapterId);

    /// <summary>Starts the chosen chapter, if stamina and line-up allow it.</summary>
    public void OnClickMatchBtn()
    {
        // The stamina check shows its own tip on failure, so this returns without a further
        // message.
        if (Chapter is not { } chapter || !CheckStmaEnough(chapter))
            return;
        // True means that the start must not go on; the sound and the request come after it for
        // that reason.
        if (LineUps.OfferRoom())
            return;
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleEnter);
        BattleNetMgr.Instance.StartChapterReq(chapter.ChapterID, chapter.Difficult);
    }

    protected override void BindMemberProperty()
    {
        CreateWidgetByType<LevelPageRoleInfoUI>(m_tfRole);
        CreateWidget<MainCommonTopRightUI>(m_goTopRight);
        // Both columns are built from the same EntryColumn resource; the class and the parent node
        // make the difference.
        new MainCommonMiddleLeftUI().CreateByPath(UIManager.GetUIResourcePath(nameof(EntryColumn)), this, m_tfMiddleLeft);
        new MainCommonMiddleRightUI().CreateByPath(UIManager.GetUIResourcePath(nameof(EntryColumn)), this, m_tfMiddleRight);
        CreateWidget<MainCommonLowerLeftUI>(m_goLowerLeft);
        CreateWidget<MainCommonLowerRightUI>(m_goLowerRight);
        CreateWidgetByType<MainLvPageGuideTaskBtn>(m_tfGuideTask, false)!.CheckFunOpen();
        m_chatInfoBlock = CreateWidgetByType<HomeChatInfoBlock>(m_tfChat)!;
        m_chapterBoxReward = CreateWidgetByType<ChapterBoxReward>(m_tfBoxes)!;
        // The tip is created hidden and handed to the boxes, together with the action that selects
        // the furthest normal chapter.
        m_chapterBoxReward.Init(
            CreateWidgetByType<ChapterBoxTip>(m_transform, false)!,
            static () => SelectChapterDataMgr.Instance.SelectFurthest(ChapterType.CHAPTER_TYPE_NORMAL)
        );
        m_chapterSelectItem = CreateWidgetByType<ChapterSelectWidget>(m_tfChapter)!;
    }

    protected override void RegisterEvent()
    {
        var refresh = Once(SelectChapter);
        AddUIEvent<int>(ILevelUI_Event.OnSelectChapter, _ => refresh());
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => refresh());
        AddUIEvent(ITeamUI_Event.UpdateInviteTeamData, refresh);
        AddUIEvent(ITeamUI_Event.UpdateChapterBoxData, refresh);
        AddUIEvent(ILevelUI_Event.OnChapterDataChange, refresh);
        AddUIEvent(ICommUI_Event.NotifyNew2ChapterBoxData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerLevelDataChange, refresh);
        AddUIEvent<int, int>(IActorLogicEvent_Event.OnMainPlayerPowerChange, (_, _) => refresh());
        AddUIEvent<bool>(ICommUI_Event.ChangeChapterState, SetChapterState);
        // This and the chat handler below are bound to their target objects here, so
        // BindMemberProperty must have set those fields before the events are registered.
        AddUIEvent<bool>(ICommUI_Event.ShowMoreUI, m_btnCloseMore.sceneObject.SetActive);
        AddUIEvent(ICommUI_Event.ShowWorldChatUI, m_chatInfoBlock.ShowChatUI);
        AddUIEvent(ICommUI_Event.OnTapToGoOn, HoldBackTaps);
    }

    protected override void OnCreate()
    {
        SelectChapter();
        CreateUIEffect(CommonEffectID.MainLevelPage_01, m_tfTopEffect);
        CreateUIEffect(CommonEffectID.MainLevelPage_02, m_tfLeaves);
    }

    private static bool CheckStmaEnough(ChapterConfig chapter) =>
        ActorHelper.CheckCurrencyEnough(CurrencyType.CURRENCY_STMA, (uint)chapter.StartCostStma);

    /// <summary>Those windows say so over START, several in a row: one tap too many there would begin a battle, or open the chat.</summary>
    private void HoldBackTaps()
    {
        // Shields just what is active and lies under the pointer at this moment, for one second;
        // buttons elsewhere stay usable.
        foreach (var below in (RectTransform[])[(RectTransform)m_goFightBtns.transform, (RectTransform)m_tfChat])
            if (below.sceneObject.activeInHierarchy && UISys.Mgr.IsUnderPointer(below))
                DEngineUtil.AddBehaviour<PressShield>(below.sceneObject).Raise(NextTapTime);
    }

    private void SetChapterState(bool isShow)
    {
        m_hasChapter = isShow;
        SelectChapter();
    }

    private void SelectChapter()
    {
        // Null either because the state was switched off or because the ID has no config; both
        // hide the buttons and the boxes before the early return below.
        var chapter = m_hasChapter ? Chapter : null;
        var type = (ChapterType?)chapter?.ChapterType;
        m_goFightBtns.SetActive(chapter != null);
        m_chapterBoxReward.Show(type == ChapterType.CHAPTER_TYPE_NORMAL);
        if (chapter == null)
            return;
        if (type == ChapterType.CHAPTER_TYPE_NORMAL)
            m_chapterBoxReward.RefreshUI(chapter.ChapterID, (LevelDifficultType)chapter.Difficult, BoxTipOffset);

        // The two flags ask for different chapter types, so at most one is true. A normal chapter
        // that is still locked, or a chapter of a third type, leaves both false and shows the
        // locked sign.
        var canStart = type == ChapterType.CHAPTER_TYPE_NORMAL && SelectChapterDataMgr.IsUnlocked(chapter);
        // Unlocking isn't part of this test: a locked difficulty chapter still shows the team
        // button, but gray.
        var canTeamUp = type == ChapterType.CHAPTER_TYPE_DIFFICULTY && TeamSys.Instance.CheckTeamworkFunOpen();
        m_goMatchBtn.SetActive(canStart);
        m_btnPveMatch.sceneObject.SetActive(canTeamUp);
        m_goLocked.SetActive(!canStart && !canTeamUp);
        m_textLocked.text = SelectChapterDataMgr.WhyLocked(chapter);

        // Passes false for the tip, because this runs on every refresh and not on a tap. Too
        // little stamina changes the colour of the cost but doesn't hide the button.
        var hasStamina = ActorHelper.CheckCurrencyEnough(CurrencyType.CURRENCY_STMA, (uint)chapter.StartCostStma, false);
        m_textMatchCost.text = m_textPveMatchCost.text = UICommonCfg.GetColorDesc(hasStamina ? "" : "FF7A7A", $"{chapter.StartCostStma}");
        var isCaptain = m_chapterSelectItem.IsCurCaptain;
        m_textPveBtn.text = G.R(isCaptain ? Texts.Hub.Start : Texts.Hub.HurryUp);
        // The conditions for gray are the ones that the click handler tests again, where each has
        // its own tip.
        UISpriteHelper.Instance.SetGray(m_btnPveMatch.sceneObject, !isCaptain || !SelectChapterDataMgr.IsUnlocked(chapter));
    }

    private void OnClickPveMatchBtn()
    {
        // The order decides which single reason the player sees: not being captain comes before a
        // missing chapter, then a locked one, then stamina. The line-up is asked about last, when
        // nothing else stands in the way.
        if (!m_chapterSelectItem.IsCurCaptain)
            UIManager.ShowTipMsg(Texts.Hub.CaptainStarts);
        else if (Chapter is not { } chapter)
            UIManager.ShowTipMsg(Texts.Hub.NoSuchChapter);
        else if (!SelectChapterDataMgr.IsUnlocked(chapter))
            UIManager.ShowTipMsg(SelectChapterDataMgr.WhyLocked(chapter));
        else if (CheckStmaEnough(chapter) && !LineUps.OfferRoom())
            BattleNetMgr.Instance.StartChapterReq(chapter.ChapterID, chapter.Difficult);
    }

    private void OnClickCloseMoreBtn() => GameEvent.Get<ICommUI>().ShowMoreUI(false);

    private void OnClickChatBtn() => UIJumpMgr.Instance.JumpUI(JumpKey.Chat, LocalWorldChannel);
}
