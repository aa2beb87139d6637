namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// What the windows at a chapter's end share: the fanfare, rewards that come a moment later, the advert that doubles them, and that closing one
/// leaves the battle, however it is closed.
/// </summary>
public abstract class BattleResultWindow : UIWindow
{
    private const float RewardDelayWon = 0.8f,
        RewardDelayLost = 0.6f,
        BurstTime = 0.18f,
        BurstDelay = 0.04f,
        ModalAlpha = 0.9f,
        MusicFadeTime = 1.5f;

    private Battle? m_currInBattle;
    private List<RewardItem>? m_items;
    private uint m_soundGID;
    private int m_jumpId,
        m_timesDoubled;
    private bool m_isWatchAd,
        m_isFadeInBgm;

    /// <summary>The chapter that has ended; null before <see cref="InitFrame"/>.</summary>
    protected ChapterConfig? ChapterCfg { get; private set; }
    protected ChapterType ChapterType => (ChapterType?)ChapterCfg?.ChapterType ?? ChapterType.CHAPTER_TYPE_NORMAL;

    /// <summary>Where the rewards go.</summary>
    protected abstract Transform RewardContent { get; }

    /// <summary>It is shown while the rewards can be doubled; its click calls <see cref="DoubleRewards"/>.</summary>
    protected virtual SceneObject? AdvertButton => null;

    /// <summary>Where the player is led afterwards, unless he chooses another way.</summary>
    protected virtual int WayBack => ChapterType == ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT ? Ways.VirtualFight : 0;

    /// <summary>How often rewards have ever been doubled. The news of the last time may be lost with the line.</summary>
    private static int TimesDoubled => AdDataMgr.Instance.GetAdData(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)?.TotalWatchNum ?? 0;

    /// <summary>Without one the battle's music plays on.</summary>
    protected virtual bool HasFanfare => true;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override bool IsFixedUI() => true;

    public void InitFrame(CSNotifyFinChapter finData)
    {
        m_currInBattle = BattleCoreSys.Instance.CurrentBattle;
        m_timesDoubled = TimesDoubled;
        ChapterCfg = LevelCfgMgr.Instance.GetChapterCfg(finData.Chapter.ChapterID);
        if (ChapterCfg == null)
            return;
        var isWon = finData.IsFinChapter != 0;
        ShowResult(finData, ChapterCfg, isWon);
        ShowRewards(finData, isWon ? RewardDelayWon : RewardDelayLost);
        RefreshAdBtn();

        m_isFadeInBgm = !HasFanfare;
        if (!HasFanfare)
            return;
        AudioSys.GameMgr.FadeOutBgm(0);
        m_soundGID = AudioSys.GameMgr.PlayUISoundEffect(
            isWon ? SysEffectSoundID.SysSoundFuBenChengGong : SysEffectSoundID.SysSoundFuBenShiBai
        );
    }

    /// <summary>Fills all but the rewards. The message is not the window's to keep.</summary>
    protected abstract void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon);

    /// <summary>Each further row of rewards takes the room of a row of damage.</summary>
    protected static int RowsLeft(int rows, CSNotifyFinChapter finData) =>
        Math.Max(rows - RewardBed.FurtherRows(finData.BootyAwardList.AwardItemCnt), 1);

    protected static void DoubleRewards() => BattleAdverts.Show(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE);

    /// <summary>Closes without leaving: the battle is being left already, or the next one begins.</summary>
    protected void Dismiss()
    {
        m_currInBattle = null;
        Close();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(ICommUI_Event.AudioPlayEnd, OnAudioPlayEnd);
        AddUIEvent<AdType>(IADLogic_Event.AdWatchNotify, OnAdWatched);
        AddUIEvent(IADLogic_Event.OnADDataChange, RefreshAdBtn);
        AddUIEvent<int>(IBattleUI_Event.CloseBattleResultUI, CloseWithJump);
    }

    protected override void OnCreate()
    {
        HoldBackHands();
        SetModalAlphaManually(ModalAlpha);
    }

    protected override void OnDestroy()
    {
        FadeInMusic();
        // A battle that has begun meanwhile goes on.
        if (BattleCoreSys.Instance.CurrentBattle is { } battle && battle == m_currInBattle)
            BattleSys.Instance.LeaveBattle(true, true, null, m_jumpId != 0 ? m_jumpId : WayBack);
    }

    private void ShowRewards(CSNotifyFinChapter finData, float delay)
    {
        var rewards = BootyHelper.GetBaseShowDataList(finData.BootyAwardList).OrderByDescending(static reward => reward.Quality).ToList();
        this.Fill(ref m_items, rewards, RewardContent, (item, reward) => item.InitItem(reward, true, true));
        // In real time: the battle may have ended while it stood still.
        foreach (var item in m_items)
        {
            var size = item.transform.localScale;
            item.transform.localScale = Vector3.zero;
            Tween.Scale(item.sceneObject, size, BurstTime).SetEase(Ease.OutBack).SetDelay(delay).SetIgnoreTimeScale();
            delay += BurstDelay;
        }
    }

    private void RefreshAdBtn() =>
        AdvertButton?.SetActive(
            ChapterType == ChapterType.CHAPTER_TYPE_NORMAL
                && m_items?.Count > 0
                && !m_isWatchAd
                && m_timesDoubled == TimesDoubled
                && BattleAdverts.CanShow(AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
        );

    private void OnAdWatched(AdType type)
    {
        if (type != AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
            return;
        m_isWatchAd = true;
        RefreshAdBtn();
    }

    private void OnAudioPlayEnd(uint gid)
    {
        if (gid == m_soundGID)
            FadeInMusic();
    }

    private void CloseWithJump(int jumpId)
    {
        m_jumpId = jumpId;
        Close();
    }

    private void FadeInMusic()
    {
        if (m_isFadeInBgm || ChapterCfg == null)
            return;
        m_isFadeInBgm = true;
        AudioSys.GameMgr.FadeInBgm(MusicFadeTime);
    }
}
