namespace Holm.Game;

/// <summary>The chapter that is chosen on the main screen, and which chapter boxes are claimed.</summary>
public sealed class SelectChapterDataMgr : DataCenterModule<SelectChapterDataMgr>
{
    private readonly List<CSChapterBoxDataEntry> m_chapterBoxEntryList = [];

    /// <summary>0 before the role's chapters are known.</summary>
    public int CurSelectChapterId { get; private set; }

    /// <summary>The furthest open chapter when the choice last moved there by itself.</summary>
    public int LastMaxChapterID { get; private set; }
    public bool m_curChapterIsLock { get; private set; }

    public override void Init() => GameEvent.AddListener(IActorLogicEvent_Event.OnMainPlayerLevelDataChange, InitData);

    public override void OnRoleLogout()
    {
        CurSelectChapterId = 0;
        m_chapterBoxEntryList.Clear();
    }

    /// <summary>A chapter that has just opened takes over the choice, once no team holds it. A locked one never does: there would be no START.</summary>
    public void InitData()
    {
        if (PlayerData.Current is not { } player)
            return;
        var furthest = player.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_NORMAL);
        var isNew = LastMaxChapterID < furthest && LevelCfgMgr.Instance.GetChapterCfg(furthest) != null;
        if (CurSelectChapterId == 0 || isNew && !TeamSys.Instance.IsCurRoomHasOtherPlayers())
            CurSelectChapterId = LastMaxChapterID = furthest;
        GameEvent.Get<ILevelUI>().OnSelectChapter(CurSelectChapterId);
    }

    public void ChangeSelectChpater(int chapterId)
    {
        if (chapterId != CurSelectChapterId)
            Show(chapterId);
    }

    /// <summary>Chooses a chapter, and brings it back if the player has looked behind the last one.</summary>
    public void Show(int chapterId)
    {
        CurSelectChapterId = chapterId;
        GameEvent.Get<ILevelUI>().OnSelectChapter(chapterId);
    }

    /// <summary>Shows the furthest open chapter of a type, if there is one.</summary>
    public void SelectFurthest(ChapterType type)
    {
        if (PlayerData.Current?.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, type) is > 0 and var furthest)
            Show(furthest);
    }

    public static bool IsUnlocked(ChapterConfig chapter) =>
        chapter.ChapterID <= ActorHelper.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, (ChapterType)chapter.ChapterType);

    /// <summary>What is still missing for a locked chapter, and nothing else.</summary>
    public static string WhyLocked(ChapterConfig chapter)
    {
        var before = chapter.UnlockChapterCondition.Where(static id => id != 0 && !ActorHelper.ChapterIsFin(id)).ToList();
        var isLevelMissing = PlayerData.Current?.Level < chapter.UnlockLevel;
        if (before.Count == 0 && isLevelMissing)
            return G.R(Texts.Hub.LevelMissing, chapter.UnlockLevel, PlayerData.Current!.Level);
        if (before.Count == 0 || LevelCfgMgr.Instance.GetChapterCfg(before[0]) is not { } row)
            return chapter.UnlockDesc;
        if (row.ChapterType == (int)ChapterType.CHAPTER_TYPE_DIFFICULTY)
            return G.R(Texts.Hub.HardChapterMissing, row.Name);
        return isLevelMissing ? chapter.UnlockDesc : G.R(Texts.Hub.ChapterMissing, row.Name);
    }

    /// <summary>Once all open chapters of a type are won, the player is told what the next one waits for.</summary>
    public static void TellWhyNextLocked(ChapterType type)
    {
        var all = LevelCfgMgr.Instance.GetDiffcultAllChapterCfgs(LevelDifficultType.DifficultNormal, type);
        if (all.Find(static chapter => !ActorHelper.ChapterIsFin(chapter.ChapterID)) is { } next && !IsUnlocked(next))
            UIManager.ShowTipMsg(WhyLocked(next));
    }

    public void SetCurChapterIsLock(bool isLock) => m_curChapterIsLock = isLock;

    public void UpdateChapterBoxData(CSNotifyChapterBoxData data)
    {
        m_chapterBoxEntryList.Clear();
        m_chapterBoxEntryList.AddRange(data.ChapterBoxList.Take(data.ChapterBoxCount).Select(ProtoUtil.Clone));
        GameEvent.Get<ITeamUI>().UpdateChapterBoxData();
    }

    /// <summary>Whether a box is claimed. The server only tells the last one that is.</summary>
    public bool ChectChapterBoxRecv(ChapterBoxConfig? box, LevelDifficultType difficult) =>
        box != null
        && m_chapterBoxEntryList.Exists(last =>
            last.ChapterType == box.ChapterType
            && last.Difficult == (int)difficult
            && (last.BestChapterID > box.ChapterID || last.BestChapterID == box.ChapterID && last.MaxStage >= box.ChapterPro)
        );

    /// <summary>Whether a box waits in a chapter before the chosen one; the last such box is named.</summary>
    public bool CheckLeftOrRightRedPoint(LevelDifficultType difficult, ChapterType chapterType, out string boxIcon, out int chapterID)
    {
        var tables = LevelCfgMgr.Instance;
        var waiting = tables
            .GetDiffcultAllChapterCfgs(difficult, chapterType)
            .Where(chapter => chapter.ChapterID < CurSelectChapterId)
            .SelectMany(chapter => tables.GetChapterBoxCfg(chapter.ChapterID) ?? [])
            .LastOrDefault(box =>
                !ChectChapterBoxRecv(box, difficult)
                && PlayerData.Current?.GetChapterInfoByIdType(box.ChapterID, difficult)?.MaxPassStage >= box.ChapterPro
            );
        boxIcon = waiting?.boxIcon ?? "";
        chapterID = waiting?.ChapterID ?? 0;
        return waiting != null;
    }

    /// <summary>True when the choice must not change to a chapter of that type. A player whom a team holds back is asked to leave it.</summary>
    /// <param name="isCapValid">A captain may choose for his team.</param>
    public bool OnCheckSelectChapterInvalid(ChapterType chapterType, bool isCapValid, bool isShowTip)
    {
        if (chapterType != ChapterType.CHAPTER_TYPE_DIFFICULTY)
            return false;
        var team = TeamSys.Instance;
        var isLocked = isShowTip && !team.CheckTeamworkFunOpen();
        if (isLocked)
            UIManager.ShowTipMsg(G.R(Texts.Hub.TeamsNotOpen));
        var isCaptain = team.CheckCurPlayerIsCaptain();
        if (isCaptain && (isCapValid || !team.IsCurRoomHasOtherPlayers()))
            return isLocked;

        var question = Questions.Of(
            G.R(isCaptain ? Texts.Hub.MateCantFollow : Texts.Hub.TeamStaysWithChapter),
            static () => TeamworkNetMgr.Instance.SendLeaveTeamRoomReq()
        );
        question.m_arrBtnName = [G.R(Texts.Hub.Stay), G.R(Texts.Hub.Leave), null];
        question.m_pivotType = TextPivotType.Left;
        // Who stays behind alone is the captain, and is held back by nobody.
        question.While(() => team.IsCurRoomHasOtherPlayers() && team.CheckCurPlayerIsCaptain() == isCaptain).Show();
        return true;
    }
}

/// <summary>Claims chapter boxes.</summary>
public sealed class ChapterNetMsgMgr : DataCenterModule<ChapterNetMsgMgr>
{
    public override void Init() => Net.On<CSNotifyChapterBoxData>(SelectChapterDataMgr.Instance.UpdateChapterBoxData);

    /// <summary>Claims all boxes of that type that are reached.</summary>
    public void RecvChapterBoxAwardReq(ChapterType chapterType, LevelDifficultType difficult) =>
        Net.Ask<CSRecvChapterBoxAwardRes>(
            new CSRecvChapterBoxAwardReq { ChapterType = (int)chapterType, Difficult = (int)difficult },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );
}
