/*
 * Shows how a mode's battle ended. A subclass hands its way back to the base class and overrides
 * ShowResult, which calls ShowFrame for the shared banner, effect, line and rewards panel and then
 * fills in what only its mode has. The numbers come from the finish message, joined with the
 * mode's data manager where a total or a remaining attempt is needed. The templates must share the
 * node paths that the base class looks up, since most of those nodes are used without a null
 * check.
 */
namespace Holm.Game;

/// <summary>The end of a mode's battle. Closing it leaves the battle and leads back to the mode.</summary>
public abstract class ModeResultWindow(int wayBack) : BattleResultWindow
{
    /// <summary>
    /// Serves twice: the reward cells are looked up below it, and the whole panel is hidden when
    /// the battle gave nothing.
    /// </summary>
    private const string Rewards = "page/panel/rewards";

    protected override int WayBack => wayBack;
    protected override Transform RewardContent => FindChild(Rewards + "/bed/cells")!;

    /// <param name="isScored">For a mode in which the wall falls in the end, and points count.</param>
    protected void ShowFrame(CSNotifyFinChapter finData, string line, bool isScored = false)
    {
        var isWon = finData.IsFinChapter == 1;
        // The order decides: a win is a victory even in a scored mode, a scored mode that wasn't
        // won ends with praise, and what remains is a defeat.
        var (words, effect) =
            isWon ? (Texts.Battle.Victory, CommonEffectID.EffectJieSuanWin)
            : isScored ? (Texts.Modes.WellFought, CommonEffectID.EffectJieSuanEnd)
            : (Texts.Battle.Defeat, CommonEffectID.EffectJieSuanLose);
        FindChildComponent<Text>("page/head/banner/words")!.text = G.R(words);
        FindChildComponent<Text>("page/panel/chapter")!.text = line;
        // A scored ending shares its ribbon with a victory, though words and effect differ.
        UICommonCfg.SetSprite(FindChildComponent<Image>("page/head/banner"), isWon || isScored ? "ribbon-result" : "ribbon-defeat");
        CreateUIEffect(effect, FindChild("page/head/effect"));
        FindChild(Rewards)!.sceneObject.SetActive(finData.BootyAwardList.AwardItemCnt > 0);
    }

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        AddUIEvent<bool>(IBattleUI_Event.CloseAllBattleUI, _ => Dismiss());
    }
}

[Template("BattleTrailResultUI")]
public sealed partial class BattleTrailResultUI() : ModeResultWindow(Ways.Trial)
{
    private List<BattleResultDamageItem>? m_damageItems;

    protected override void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        var trials = ShiLianZhiDiDataMgr.Instance;
        // The trial's plain and ranked fights share this window; the chapter's ID tells them
        // apart.
        var isRanked = trials.PaiWeiChapter == finData.Chapter.ChapterID;
        // The boxes below count the plain trial's points.
        var points = isRanked ? TextDefine.ID_LABEL_SHILIANZHIDI_PAIWEI_SCORE_TIP : TextDefine.ID_LABEL_TRIAL_RESULT_UI_SCORE_TIP;
        ShowFrame(finData, G.R(points, finData.TrialScore), true);
        // Offered only after a plain trial, while a ranked one is left.
        m_btnStartTrialPaiWei.sceneObject.SetActive(trials.HasRankedLeft && !isRanked);
        CreateWidget<ShiLianZhiDiBoxes>(m_itemBoxes);
        // ShowAll fills the rows and returns their number, so the block disappears when there is
        // none.
        m_goDamage.SetActive(
            BattleResultDamageItem.ShowAll(this, ref m_damageItems, m_tfContent, finData.PlayerStatDataList[0].StatData) > 0
        );
    }

    private void OnClickStartTrialPaiWeiBtn() => Modes.Start(ShiLianZhiDiDataMgr.Instance.PaiWeiChapter);

    private void OnClickCloseBtn() => Close();
}

[Template("BattleResultWorldBossUI")]
public sealed partial class BattleResultWorldBossUI() : ModeResultWindow(Ways.WorldBoss)
{
    protected override bool HasFanfare => false;

    protected override void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        var own = finData.PlayerStatDataList[0].StatData;
        // The count field says how many rows are valid, so the list is read only that far.
        var damage = (ulong)own.WeaponDamageDataList.Take(own.WeaponDamageDataCnt).Sum(static row => row.Damage);
        // Any damage makes this a scored ending. With 0 damage and no win the defeat is shown.
        ShowFrame(finData, chapter.Name, damage > 0);
        // The tip needs both: no merge recorded, and a bag that is there and empty. If the player
        // or the bag is missing, the pattern fails and the tip stays hidden.
        m_goEmptyTip.SetActive(
            BattleCoreSys.Instance.GetLastMergeTime() < 1
                && BattleCoreSys.Instance.GetCurBattlePlayer()?.GetMergeBagData() is { AllInBagItemDatas.Count: 0 }
        );
        m_texttotalBattleProcess.text = Amounts.Short(damage);
        // After a fight over midnight a new day's sum begins.
        m_textCurBattleProcess.text = Amounts.Short(Math.Max(damage, WorldBossDataMgr.Instance.Data?.DailyTotalDamage ?? 0));
        // Without a boss row for the chapter the place of the model stays empty.
        if (WorldBossConfigMgr.Instance.GetWorldBossChapterConfig(finData.Chapter.ChapterID) is { } boss)
            CreateWidgetByType<UIActorWidget>(m_tfBoss)!.UpdateModel(UIActorModelType.Monster, (uint)boss.ModelID);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("StarChallengeResultUI")]
public sealed partial class StarChallengeResultUI() : ModeResultWindow(Ways.StarChallenge)
{
    protected override bool HasFanfare => false;

    protected override void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        // A lost fight also names the wave reached out of all waves; after a win number and name
        // are enough.
        ShowFrame(
            finData,
            isWon
                ? G.R(Texts.Hub.NumberAndName, chapter.ChapterNum, chapter.Name)
                : G.R(Texts.Battle.ChapterAndWave, chapter.ChapterNum, chapter.Name, finData.Stage, chapter.StageCount)
        );
        CreateWidget<StarChallengeTaskInfoWidget>(m_itemTasks)!.RefreshPage(true, finData.Chapter.ChapterID, finData.BattleStar);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("BattleResultGoldMatchUI")]
public sealed partial class BattleResultGoldMatchUI() : ModeResultWindow(Ways.GoldMatch)
{
    private List<GoldMatchTreasureItem>? m_itemList;

    protected override void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        ShowFrame(finData, chapter.Name);
        // An ID stands in the list once for each piece found, so repeats are kept for counting.
        var found = finData.SpecialGridList.Take(finData.SpecialGridCnt).ToList();
        // Only after a defeat, and only if the match held more treasures than were found.
        m_goLoseTip.SetActive(!isWon && GoldMatchDataMgr.FindTreasures().Count() > found.Count);
        // Finds of 5, 5 and 7 become two piles, 5 twice and 7 once. They are sorted by the worth
        // of a single piece, not of the pile; a piece without a worth comes first through
        // int.MaxValue.
        var piles = found
            .CountBy(static id => id)
            .OrderByDescending(static pile => GoldMatchDataMgr.WorthOf(pile.Key) ?? int.MaxValue)
            .ToList();
        this.Fill(ref m_itemList, piles, m_tfItemNode, static (item, pile) => item.UpdateItem(pile.Key, pile.Value));
        m_goNone.SetActive(piles.Count == 0);
        // Sums over the single finds, so repeats count each time. Pieces without a worth are
        // skipped, and no finds give 0.
        m_textCurValue.text = $"{found.Sum(GoldMatchDataMgr.WorthOf)}";
        m_textCumuValue.text = $"{GoldMatchDataMgr.Instance.RichValue}";
    }

    private void OnClickCloseBtn() => Close();
}
