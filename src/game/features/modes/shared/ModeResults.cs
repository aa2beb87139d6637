namespace Holm.Game;

/// <summary>The end of a mode's battle. Closing it leaves the battle and leads back to the mode.</summary>
public abstract class ModeResultWindow(int wayBack) : UIWindow
{
    private const float MusicReturn = 1.5f;

    private Holm.Battle.Battle? m_currInBattle;
    private uint m_soundGID;
    private bool m_isDismissed;

    /// <summary>False for a chapter whose mode has no result window of its own.</summary>
    public static bool TryShow(CSNotifyFinChapter result)
    {
        var kept = ProtoUtil.Clone(result);
        return LevelCfgMgr.Instance.GetChapterType(result.Chapter.ChapterID) switch
        {
            ChapterType.CHAPTER_TYPE_TRIAL => Open<BattleTrailResultUI>(),
            ChapterType.CHAPTER_TYPE_WORLD_BOSS => Open<BattleResultWorldBossUI>(),
            ChapterType.CHAPTER_TYPE_STAR_CHALLENGE => Open<StarChallengeResultUI>(),
            ChapterType.CHAPTER_TYPE_GOLD_MATCH => Open<BattleResultGoldMatchUI>(),
            _ => false,
        };

        bool Open<T>()
            where T : ModeResultWindow, new()
        {
            UISys.Mgr.ShowWindowAsync<T>(window => window.InitFrame(kept));
            return true;
        }
    }

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    public override bool IsFixedUI() => true;

    public abstract void InitFrame(CSNotifyFinChapter finData);

    protected static string ChapterLine(CSNotifyFinChapter finData) =>
        LevelCfgMgr.Instance.GetChapterCfg(finData.Chapter.ChapterID) is not { } chapter ? ""
        : finData.IsFinChapter == 1 ? $"{chapter.ChapterNum}. {chapter.Name}"
        : G.R(TextDefine.LabelId20360030, chapter.ChapterNum, chapter.Name, finData.Stage, chapter.StageCount);

    /// <param name="headline">For a mode in which a defeat is the usual end.</param>
    protected void ShowOutcome(CSNotifyFinChapter finData, SceneObject head, SceneObject rewards, TextDefine? headline = null)
    {
        var isWon = finData.IsFinChapter == 1;
        m_currInBattle = BattleCoreSys.Instance.CurrentBattle;
        CreateWidget<ModeResultHead>(head)!.Init(G.R(isWon ? Texts.Battle.Victory : headline ?? Texts.Battle.Defeat), isWon, isWon || headline != null);
        CreateWidget<ModeResultRewards>(rewards)!.Init(finData.BootyAwardList);
        AudioSys.GameMgr.FadeOutBgm(0);
        m_soundGID = AudioSys.GameMgr.PlayUISoundEffect(isWon ? SysEffectSoundID.SysSoundFuBenChengGong : SysEffectSoundID.SysSoundFuBenShiBai);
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

        // The battle is being left already, or the next one begins.
        AddUIEvent<bool>(IBattleUI_Event.CloseAllBattleUI, _ => Dismiss());
        AddUIEvent(IBattleUI_Event.ShowBattleMainUI, Dismiss);
    }

    protected override void OnDestroy()
    {
        FadeInMusic();
        if (!m_isDismissed && m_currInBattle != null && BattleCoreSys.Instance.CurrentBattle == m_currInBattle)
            BattleSys.Instance.LeaveBattle(true, true, null, wayBack);
    }

    private void Dismiss()
    {
        m_isDismissed = true;
        Close();
    }

    private void FadeInMusic()
    {
        if (m_soundGID != 0)
            AudioSys.GameMgr.FadeInBgm(MusicReturn);
        m_soundGID = 0;
    }
}

[Template("ModeResult/m_itemHead")]
public sealed partial class ModeResultHead : UIWindowWidget
{
    public void Init(string words, bool isWon, bool isBright)
    {
        m_textResult.text = words;
        m_imgBanner.color = isBright ? Color.white : Color.Parse("9AA6C8");
        if (isWon || !isBright)
            CreateUIEffect(isWon ? CommonEffectID.EffectJieSuanWin : CommonEffectID.EffectJieSuanLose, m_tfEffect);
    }
}

[Template("ModeResult/m_itemRewards")]
public sealed partial class ModeResultRewards : UIWindowWidget
{
    private List<RewardItem>? m_items;

    public void Init(CSBootyAwardList awards)
    {
        var rewards = BootyHelper.GetBaseShowDataList(awards).OrderByDescending(static reward => reward.Quality).ToList();
        Show(rewards.Count > 0);
        this.Fill(ref m_items, rewards, m_tfRewardContent, static (item, reward) => item.InitItem(reward, true, false, true));
    }
}

[Template("BattleTrailResultUI")]
public sealed partial class BattleTrailResultUI() : ModeResultWindow(Ways.Trial)
{
    private List<BattleResultDamageItem>? m_damageItems;

    public override void InitFrame(CSNotifyFinChapter finData)
    {
        var trials = ShiLianZhiDiDataMgr.Instance;
        ShowOutcome(finData, m_itemHead, m_itemRewards, Texts.Modes.WellFought);
        m_textChapter.text = G.R(TextDefine.ID_LABEL_TRIAL_RESULT_UI_SCORE_TIP, finData.TrialScore);
        m_btnStartTrialPaiWei.sceneObject.SetActive(trials.Data?.CanRank > 0 && trials.PaiWeiChapter != finData.Chapter.ChapterID);
        CreateWidget<ShiLianZhiDiBoxes>(m_itemBoxes);

        // Rows with a skill are parts of those without.
        var own = finData.PlayerStatDataList[0].StatData;
        var rows = own.WeaponDamageDataList.Take(own.WeaponDamageDataCnt).Where(static row => row.SkillID == 0 && row.ItemID != 0).OrderByDescending(static row => row.Damage).ToList();
        m_goDamage.SetActive(rows.Count > 0);
        this.Fill(ref m_damageItems, rows, m_tfContent, (item, row) => item.Init(row.ItemID, row.Damage, rows.Sum(static all => all.Damage)));
    }

    private void OnClickStartTrialPaiWeiBtn() => Modes.Start(ShiLianZhiDiDataMgr.Instance.PaiWeiChapter);

    private void OnClickCloseBtn() => Close();
}

[Template("BattleResultWorldBossUI")]
public sealed partial class BattleResultWorldBossUI() : ModeResultWindow(Ways.WorldBoss)
{
    public override void InitFrame(CSNotifyFinChapter finData)
    {
        ShowOutcome(finData, m_itemHead, m_itemRewards, Texts.Modes.WellFought);
        var own = finData.PlayerStatDataList[0].StatData;
        m_textChapter.text = LevelCfgMgr.Instance.GetChapterCfg(finData.Chapter.ChapterID)?.Name ?? "";
        m_texttotalBattleProcess.text = Modes.Short((ulong)own.WeaponDamageDataList.Take(own.WeaponDamageDataCnt).Sum(static row => row.Damage));
        m_textCurBattleProcess.text = Modes.Short(WorldBossDataMgr.Instance.Data?.DailyTotalDamage ?? 0);
        if (WorldBossConfigMgr.Instance.GetWorldBossChapterConfig(finData.Chapter.ChapterID) is { } boss)
            CreateWidgetByType<UIActorWidget>(m_tfBoss)!.UpdateModel(UIActorModelType.Monster, (uint)boss.ModelID);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("StarChallengeResultUI")]
public sealed partial class StarChallengeResultUI() : ModeResultWindow(Ways.StarChallenge)
{
    public override void InitFrame(CSNotifyFinChapter finData)
    {
        ShowOutcome(finData, m_itemHead, m_itemRewards);
        m_textChapter.text = ChapterLine(finData);
        CreateWidget<StarChallengeTaskInfoWidget>(m_itemTasks)!.RefreshPage(true, finData.Chapter.ChapterID, finData.BattleStar);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("BattleResultGoldMatchUI")]
public sealed partial class BattleResultGoldMatchUI() : ModeResultWindow(Ways.GoldMatch)
{
    private List<GoldMatchTreasureItem>? m_itemList;

    public override void InitFrame(CSNotifyFinChapter finData)
    {
        ShowOutcome(finData, m_itemHead, m_itemRewards);
        m_textChapter.text = LevelCfgMgr.Instance.GetChapterCfg(finData.Chapter.ChapterID)?.Name ?? "";
        m_goLoseTip.SetActive(finData.IsFinChapter != 1);
        var found = finData.SpecialGridList.Take(finData.SpecialGridCnt).ToList();
        var piles = found.CountBy(static id => id).OrderByDescending(static pile => GoldMatchDataMgr.WorthOf(pile.Key) ?? int.MaxValue).ToList();
        this.Fill(ref m_itemList, piles, m_tfItemNode, static (item, pile) => item.UpdateItem(pile.Key, pile.Value));
        m_goNone.SetActive(piles.Count == 0);
        m_textCurValue.text = $"{found.Sum(GoldMatchDataMgr.WorthOf)}";
        m_textCumuValue.text = $"{GoldMatchDataMgr.Instance.RichValue}";
    }

    private void OnClickCloseBtn() => Close();
}
