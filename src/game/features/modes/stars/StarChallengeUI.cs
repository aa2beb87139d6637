/*
 * Draws the star challenge's chapters, the stars won and the chests they open. Refresh walks the
 * chapter items; each one works out from the day and the previous chapter's entry whether it can
 * be played, draws itself and returns its stars. Their sum then drives the number, the bar and the
 * chests. Refresh runs on creation, on data and activity events, and when OnUpdate sees that the
 * open day has changed.
 */
namespace Holm.Game;

/// <summary>The week's six battles as stars of a constellation, and the boxes for all stars won.</summary>
[Template("StarChallengeUI")]
public sealed partial class StarChallengeUI : ModeWindow, IEventWindow
{
    private readonly List<StarChallengeUIChapterItem> m_chapterItems = [];
    private List<MilestoneChest>? m_boxItems;
    private ChapterBoxTip m_boxTip = null!;
    /// <summary>
    /// The day the window was last drawn for. Refresh sets it and OnUpdate compares it.
    /// </summary>
    private uint m_curOpenDay;

    public ActivityType? Event => StarChallengeDataMgr.Activity;

    private static StarChallengeDataMgr Stars => StarChallengeDataMgr.Instance;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent(IChallenge_Event.OnStarChallengeDataUpdate, Refresh);
        AddUIEvent(ICommUI_Event.OnActivityOpenChg, Refresh);
    }

    protected override void OnCreate()
    {
        CreateWidget<ModeEntries>(m_itemEntries)!
            .Init(CSRankIDCommonList.RANKID_STAR_CHALLENGE, Texts.Modes.StarRules, StarChallengeDataMgr.Activity);
        m_textTitle.text = ChallengeConfigMgr.Instance.GetChallengeConfig((int)FuncType.FUNC_TYPE_STAR_CHALLENGE)?.ChallengeName ?? "";
        m_textPointsName.text = G.R(Texts.Modes.Stars);
        m_boxTip = CreateWidgetByType<ChapterBoxTip>(m_transform, false)!;
        // The items are made from the children already in the scene, so their number caps how many
        // chapters can be drawn and counted. They must exist before Refresh, which only fills
        // them.
        for (var i = 0; i < m_tfChapters.childCount; i++)
            m_chapterItems.Add(CreateWidgetByType<StarChallengeUIChapterItem>(m_tfChapters.GetChild(i))!);
        Refresh();
    }

    protected override void OnUpdate()
    {
        // A new day can unlock a chapter without any event, so the day is polled; otherwise an
        // open window would keep showing old locks and day counts.
        if (m_curOpenDay != StarChallengeDataMgr.GetCurOpenDay())
            Refresh();
    }

    private void Refresh()
    {
        m_curOpenDay = StarChallengeDataMgr.GetCurOpenDay();
        m_textTime.RunWith(Texts.Modes.TrialTimeLeft, Modes.EndOf(StarChallengeDataMgr.Activity));
        var total = 0;
        foreach (var (i, item) in m_chapterItems.Index())
        {
            // Children beyond the chapter list are hidden and add no stars. A shown one gets the
            // entry before its own too, because that decides whether it is unlocked.
            item.Show(i < Stars.Chapters.Count);
            if (i < Stars.Chapters.Count)
                total += item.UpdateData(Stars.Chapters[i], Stars.EntryAt(i - 1), Stars.EntryAt(i), m_curOpenDay);
        }

        var boxes = StarChallengeConfigMgr.Instance.GetAllStarChallengeProgressConfig();
        m_textPoints.text = $"{total}";
        m_progressPoints.value = StepBar.Fill(total, boxes.Select(static box => (long)box.StarCnt));
        AdjustIconNum(ref m_boxItems, boxes.Count, m_tfChests);
        foreach (var (i, box) in boxes.Index())
        {
            // RecvProgressAwardCnt counts the chests taken from the first on: with 2, chests 0 and
            // 1 are taken and chest 2 is not. Without data the comparison with null is false, so
            // none is.
            var state = ClaimButton.StateOf(i < Stars.Data?.RecvProgressAwardCnt, total >= box.StarCnt);
            // Chests stand at even distances whatever stars they ask for: four of them at 0.25,
            // 0.5, 0.75 and 1. The 1f keeps this from being an integer division.
            m_boxItems[i]
                .Init((i + 1f) / boxes.Count, $"{box.StarCnt}", state, i == boxes.Count - 1 ? "art-chest-gold" : "art-chest-silver");
            // The handler keeps the state of this drawing, so chests are bound anew on every
            // Refresh. The request names no chest.
            m_boxItems[i]
                .BindClickEvent(chest =>
                {
                    if (state == ClaimState.Claim)
                        StarChallengeNetMgr.GetProcessAwardReq();
                    else
                        m_boxTip.SetValue(box.BootyID, 0, chest.transform);
                });
        }
    }

    private void OnClickPlanBtn() => UISys.Mgr.ShowWindowAsync<StarChallengeFightPlanUI>();

    private void OnClickCloseBtn() => Close();
}

[Template("StarChallengeUIChapterItem")]
public sealed partial class StarChallengeUIChapterItem : UIEventItem<StarChallengeUIChapterItem>
{
    private static readonly Color s_dim = Color.Parse("7A7FB8");

    private enum ChapterState
    {
        CanChallenge,
        NeedPre,
        Close,
    }

    /// <summary>Tells how many stars the chapter adds to the week's.</summary>
    public int UpdateData(
        StarChallengeChapterConfig row,
        CSStarChallengeChapterEntry? preData,
        CSStarChallengeChapterEntry? selfData,
        uint curOpenDay
    )
    {
        // The order decides: the day lock comes first and holds even for a chapter marked
        // InitChapter. Past it, such a chapter is open at once, and any other needs at least one
        // star in the chapter before; a missing entry counts as none.
        var state =
            StarChallengeDataMgr.IsTooEarly(row, curOpenDay) ? ChapterState.Close
            : row.InitChapter != 0 || preData?.Star > 0 ? ChapterState.CanChallenge
            : ChapterState.NeedPre;
        // A boss chapter stores its number of stars as it is. In other chapters the stored value
        // stands for finished tasks and has to go through GetTaskFinishCnt. A locked chapter adds
        // 0, whatever is stored.
        var (isOpen, isBoss, stored) = (state == ChapterState.CanChallenge, StarChallengeDataMgr.IsBoss(row), selfData?.Star ?? 0);
        var stars =
            !isOpen ? 0
            : isBoss ? stored
            : StarChallengeDataMgr.Instance.GetTaskFinishCnt(stored);

        m_go.name = $"chapter-{row.ChapterID}";
        // Types outside 1 to 3 take the nearest picture: 0 gives planet-1, 7 gives planet-3.
        UICommonCfg.SetSprite(m_imgIcon, $"planet-{Math.Clamp(row.ChapterType, 1, 3)}");
        m_imgIcon.color = isOpen ? Color.white : s_dim;
        m_textName.text = LevelCfgMgr.Instance.GetChapterCfg(row.ChapterID)?.Name ?? "";
        m_goSpecial.SetActive(row.IsRandomMerge != 0);
        m_goCover.SetActive(!isOpen);
        // A boss chapter's stars are written as a number in the note below, so its star row is
        // hidden and set to 0.
        m_stars.sceneObject.SetActive(isOpen && !isBoss);
        m_stars.Set(isBoss ? 0 : stars);
        // Days are left only for a chapter closed by the day: one that unlocks on day 5 says 2 on
        // day 3. One that waits for a star has no note and explains itself when clicked.
        m_textNote.text =
            state == ChapterState.Close ? G.R(Texts.Modes.InDays, row.UnlockTime - curOpenDay)
            : isOpen && isBoss ? G.R(Texts.Modes.StarCount, stars)
            : "";
        BindClickEvent(_ => Open(row, state));
        return stars;
    }

    private static void Open(StarChallengeChapterConfig row, ChapterState state)
    {
        // The state is the one last drawn, while the activity is asked at the click, as it may
        // have ended with the window open. A chapter without a config opens nothing.
        if (state != ChapterState.CanChallenge)
            UIManager.ShowTipMsg(state == ChapterState.Close ? Texts.Modes.BattleOpensLater : Texts.Modes.WinStarFirst);
        else if (!ActivityDataMgr.Instance.IsActivtyOpen(StarChallengeDataMgr.Activity))
            UIManager.ShowTipMsg(Texts.Modes.Over);
        else if (LevelCfgMgr.Instance.GetChapterCfg(row.ChapterID) is { } chapter)
            UISys.Mgr.ShowWindowAsync<StarChapterDetailUI>(window => window.Init(chapter));
    }
}
