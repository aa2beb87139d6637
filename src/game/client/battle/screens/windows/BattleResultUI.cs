namespace Holm.Game;

using Holm.Battle;

/// <summary>The end of a chapter: victory or defeat, what was won, and what each weapon has done. Closing it leaves the battle.</summary>
[Template("BattleResultUI")]
public sealed partial class BattleResultUI : UIWindow
{
    private const int RowsSeen = 4,
        RowsSeenAfterDefeat = 2;
    private const float RewardDelayWon = 0.8f,
        RewardDelayLost = 0.6f,
        StarTime = 0.3f,
        StarDelay = 0.15f,
        ModalAlpha = 0.9f;

    private CSNotifyFinChapter? m_finData;
    private ChapterConfig? m_chapterCfg;
    private Battle? m_currInBattle;
    private List<RewardItem>? m_items;
    private List<BattleResultDamageItem>? m_damageItems;
    private BattleResultGrowUpWidget? m_growUpWidget;
    private GameTimer? m_delayTimer;
    private uint m_soundGID;
    private int m_jumpId;
    private bool m_isWatchAd,
        m_isFadeInBgm;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override bool IsFixedUI() => true;

    private ChapterType ChapterType => (ChapterType?)m_chapterCfg?.ChapterType ?? ChapterType.CHAPTER_TYPE_NORMAL;

    public void InitFrame(CSNotifyFinChapter? finData)
    {
        if (finData == null)
            return;
        ProtoUtil.Copy(finData, ref m_finData);
        m_chapterCfg = LevelCfgMgr.Instance.GetChapterCfg(finData.Chapter.ChapterID);
        if (m_chapterCfg == null)
            return;
        m_currInBattle = BattleCoreSys.Instance.CurrentBattle;
        ShowOutcome(finData, finData.IsFinChapter != 0);
        ShowRewards(finData);
        ShowDamage(finData);
        RefreshAdBtn();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(
            ICommUI_Event.AudioPlayEnd,
            gid =>
            {
                if (gid == m_soundGID)
                    FadeInMusic();
            }
        );
        AddUIEvent<AdType>(
            IADLogic_Event.AdWatchNotify,
            type =>
            {
                if (type != AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
                    return;
                m_isWatchAd = true;
                RefreshAdBtn();
            }
        );
        AddUIEvent<int>(
            IBattleUI_Event.CloseBattleResultUI,
            jumpId =>
            {
                m_jumpId = jumpId;
                Close();
            }
        );
    }

    protected override void OnCreate() => SetModalAlphaManually(ModalAlpha);

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_delayTimer);
        FadeInMusic();
        if (m_finData == null)
            return;
        if (m_jumpId == 0 && ChapterType == ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT)
            m_jumpId = Ways.VirtualFight;
        // A battle that has begun meanwhile goes on.
        if (BattleCoreSys.Instance.CurrentBattle is { } battle && battle == m_currInBattle)
            BattleSys.Instance.LeaveBattle(true, true, null, m_jumpId);
    }

    private void OnClickOrangeLBtn() => BattleAdverts.Show(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE);

    private void OnClickGreenLBtn() => Close();

    private void OnClickChapterDecsBtn()
    {
        if (m_chapterCfg is { } chapter)
            UISys.Mgr.ShowWindowAsync<MonsterDetailsUI>(window => window.InitContent(chapter.ChapterID));
    }

    /// <summary>A climb of the tower ends somewhere, but is never lost.</summary>
    private void ShowBanner(bool isWon)
    {
        var isTower = ChapterType == ChapterType.CHAPTER_TYPE_TOWER;
        var (words, effect) =
            isTower ? (G.R(Texts.BattleWindows.RunOver), CommonEffectID.EffectJieSuanEnd)
            : isWon ? (G.R(Texts.Battle.Victory), CommonEffectID.EffectJieSuanWin)
            : (G.R(Texts.Battle.Defeat), CommonEffectID.EffectJieSuanLose);
        m_textResult.text = words;
        CreateUIEffect(effect, m_tfEffect);
        UICommonCfg.SetSprite(m_imgBanner, isWon || isTower ? "ribbon-result" : "ribbon-defeat");
        m_goStars.SetActive(isWon && !isTower);
        PopStars();
    }

    private void ShowChapter(CSNotifyFinChapter finData, bool isWon)
    {
        var chapter = m_chapterCfg!;
        var isDuel = ChapterType == ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT;
        m_tfNormalNode.sceneObject.SetActive(!isDuel);
        m_textChapter.text =
            ChapterType == ChapterType.CHAPTER_TYPE_TOWER ? G.R(TextDefine.LabelId20200022, finData.Stage)
            : isWon ? ChapterTexts.Title(chapter)
            : G.R(TextDefine.LabelId20360030, chapter.ChapterNum, chapter.Name, finData.Stage, chapter.StageCount);
        m_textWave.SetActive(isWon && ChapterType != ChapterType.CHAPTER_TYPE_TOWER);
        m_textWave.text = G.R(Texts.Battle.WaveReached, finData.Stage, chapter.StageCount);

        m_tfVirtualFightNode.sceneObject.SetActive(isDuel);
        m_textOldRank.text = (isWon ? finData.VirtualFightData.DefRank : finData.VirtualFightData.AtkRank).ToString();
        m_textNewRank.text = finData.VirtualFightData.AtkRank.ToString();
        m_goRankUp.SetActive(isWon);
        m_textNoChange.SetActive(!isWon);

        m_goHints.SetActive(!isWon && !isDuel);
        if (m_goHints.activeSelf)
            CreateWidgetByType<ElementTitleItem>(m_tfElement)!.InitItem(chapter);
        if (!isWon && ChapterType != ChapterType.CHAPTER_TYPE_TOWER)
            (m_growUpWidget ??= CreateWidgetByType<BattleResultGrowUpWidget>(m_rectBg)!).Init(chapter.GrowUpWay);
    }

    private void ShowOutcome(CSNotifyFinChapter finData, bool isWon)
    {
        ShowBanner(isWon);
        ShowChapter(finData, isWon);

        AudioSys.GameMgr.FadeOutBgm(0);
        m_soundGID = AudioSys.GameMgr.PlayUISoundEffect(
            isWon ? SysEffectSoundID.SysSoundFuBenChengGong : SysEffectSoundID.SysSoundFuBenShiBai
        );
        m_tfRewardContent.sceneObject.SetActive(false);
        // In real time: the battle may have ended while it stood still.
        m_delayTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer(
            nameof(BattleResultUI),
            isWon ? RewardDelayWon : RewardDelayLost,
            () => m_tfRewardContent.sceneObject.SetActive(true)
        );
    }

    private void PopStars()
    {
        for (var i = 0; i < m_goStars.transform.childCount; i++)
        {
            var star = m_goStars.transform.GetChild(i).sceneObject;
            var size = star.transform.localScale;
            star.transform.localScale = Vector3.zero;
            Tween.Scale(star, size, StarTime).SetEase(Ease.OutBack).SetDelay((i + 1) * StarDelay).SetIgnoreTimeScale();
        }
    }

    private void ShowRewards(CSNotifyFinChapter finData)
    {
        var rewards = BootyHelper.GetBaseShowDataList(finData.BootyAwardList).OrderByDescending(static reward => reward.Quality).ToList();
        m_goRewardNode.SetActive(rewards.Count > 0);
        AdjustIconNum(ref m_items, rewards.Count, m_tfRewardContent);
        for (var i = 0; i < rewards.Count; i++)
            m_items[i].InitItem(rewards[i], true, true);
    }

    private void ShowDamage(CSNotifyFinChapter finData)
    {
        var mine = finData
            .PlayerStatDataList.Take(finData.PlayerCount)
            .FirstOrDefault(static player => player.PlayerShowData.RoleID == BattleSys.Instance.RoleID)
            ?.StatData;
        var rows = BattleResultDamageItem.ShowAll(this, ref m_damageItems, m_tfContent, mine);
        m_goDamageNode.SetActive(rows > 0);
        BattleResultDamageItem.FitList(m_rectDamageList, Math.Min(rows, m_goHints.activeSelf ? RowsSeenAfterDefeat : RowsSeen));
    }

    private void RefreshAdBtn() =>
        m_btnOrangeL.sceneObject.SetActive(
            m_chapterCfg != null
                && ChapterType == ChapterType.CHAPTER_TYPE_NORMAL
                && !m_isWatchAd
                && BattleAdverts.CanShow(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
        );

    private void FadeInMusic()
    {
        if (m_isFadeInBgm || m_soundGID == 0)
            return;
        m_isFadeInBgm = true;
        AudioSys.GameMgr.FadeInBgm(1.5f);
    }
}
