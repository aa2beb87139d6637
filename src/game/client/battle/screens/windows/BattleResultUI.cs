/*
 * Fills the result window of a chapter from the server's closing message. The base window's
 * InitFrame calls ShowResult, then adds the rewards and the advert button itself. ShowResult runs
 * the banner, the chapter part and the damage list in that order, since the list's height depends
 * on whether the chapter part showed the hints. Towers and duels take their own branches in the
 * texts, stars and ranks.
 */
namespace Holm.Game;

/// <summary>The end of a chapter: victory or defeat, what was won, and what each weapon has done.</summary>
[Template("BattleResultUI")]
public sealed partial class BattleResultUI : BattleResultWindow
{
    /// <summary>
    /// Upper limits for the height of the damage list; the smaller one holds while the hints take
    /// up room. RowsLeft lowers both when rewards need more rows.
    /// </summary>
    private const int RowsSeen = 4,
        RowsSeenAfterDefeat = 2;
    private const float StarTime = 0.3f,
        StarDelay = 0.15f;

    private List<BattleResultDamageItem>? m_damageItems;
    private BattleResultGrowUpWidget? m_growUpWidget;
    /// <summary>
    /// Made in BindMemberProperty, so it has to exist before ShowChapter uses it.
    /// </summary>
    private ElementTitleItem m_elementItem = null!;

    protected override Transform RewardContent => m_tfRewardContent;
    protected override SceneObject AdvertButton => m_btnOrangeL.sceneObject;

    protected override void BindMemberProperty() => m_elementItem = CreateWidgetByType<ElementTitleItem>(m_tfElement)!;

    protected override void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        ShowBanner(isWon);
        ShowChapter(finData, chapter, isWon);
        // Must come after ShowChapter, which switches the hints that ShowDamage looks at.
        ShowDamage(finData);
        m_goRewardNode.SetActive(finData.BootyAwardList.AwardItemCnt > 0);
    }

    private void OnClickOrangeLBtn() => DoubleRewards();

    private void OnClickGreenLBtn() => Close();

    private void OnClickChapterDecsBtn()
    {
        // There is no chapter until InitFrame has found its configuration, and then the click does
        // nothing.
        if (ChapterCfg is { } chapter)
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

    private void ShowChapter(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        var isDuel = ChapterType == ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT;
        m_tfNormalNode.sceneObject.SetActive(!isDuel);
        m_textChapter.text =
            ChapterType == ChapterType.CHAPTER_TYPE_TOWER ? G.R(Texts.Social.Floor, finData.Stage)
            : isWon ? G.R(Texts.Hub.NumberAndName, chapter.ChapterNum, ChapterTexts.FullName(chapter))
            : G.R(Texts.Battle.ChapterAndWave, chapter.ChapterNum, ChapterTexts.FullName(chapter), finData.Stage, chapter.StageCount);
        // After a defeat the chapter line already names the wave, and for a tower it names the
        // floor.
        m_textWave.SetActive(isWon && ChapterType != ChapterType.CHAPTER_TYPE_TOWER);
        m_textWave.text = G.R(Texts.Battle.WaveReached, finData.Stage, chapter.StageCount);

        m_tfVirtualFightNode.sceneObject.SetActive(isDuel);
        var duel = finData.VirtualFightData;
        // After a victory the old rank is read from DefRank, after a defeat it is the unchanged
        // AtkRank. Won with DefRank 12 and AtkRank 7 shows 12, 7 and the rise; lost with AtkRank
        // 12 shows no rise.
        var former = isWon ? duel.DefRank : duel.AtkRank;
        var isUp = isWon && former != duel.AtkRank;
        m_textOldRank.text = VirtualFightDataMgr.Instance.GetRankStr(former, false);
        // Hidden only when the player rose from a rank that HasPlace does not count as a place.
        m_textOldRank.SetActive(!isUp || VirtualFightDataMgr.HasPlace(former));
        m_textNewRank.text = $"{duel.AtkRank}";
        m_goRankUp.SetActive(isUp);
        m_textNoChange.SetActive(!isUp && VirtualFightDataMgr.HasPlace(former));

        m_goHints.SetActive(!isWon && !isDuel);
        m_elementItem.InitItem(chapter);
        // Made at the first defeat that needs it and kept for later calls.
        if (!isWon && ChapterType != ChapterType.CHAPTER_TYPE_TOWER)
            (m_growUpWidget ??= CreateWidgetByType<BattleResultGrowUpWidget>(m_rectBg)!).Init(chapter.GrowUpWay);
    }

    private void PopStars()
    {
        for (var i = 0; i < m_goStars.transform.childCount; i++)
        {
            var star = m_goStars.transform.GetChild(i).sceneObject;
            // The full size is read before the star shrinks to nothing, as it is the goal of the
            // tween. So this must run while the stars are at rest.
            var size = star.transform.localScale;
            star.transform.localScale = Vector3.zero;
            // Three stars would start after 0.15, 0.3 and 0.45 seconds, the last being full at
            // 0.75, even if game time stands still.
            Tween.Scale(star, size, StarTime).SetEase(Ease.OutBack).SetDelay((i + 1) * StarDelay).SetIgnoreTimeScale();
        }
    }

    private void ShowDamage(CSNotifyFinChapter finData)
    {
        // Only the first PlayerCount entries count. If the own role is not among them, ShowAll
        // gets null, returns 0 and the damage part is hidden.
        var mine = finData
            .PlayerStatDataList.Take(finData.PlayerCount)
            .FirstOrDefault(static player => player.PlayerShowData.RoleID == BattleSys.Instance.RoleID)
            ?.StatData;
        var rows = BattleResultDamageItem.ShowAll(this, ref m_damageItems, m_tfContent, mine);
        m_goDamageNode.SetActive(rows > 0);
        // Five weapons after a victory with one further row of rewards: min(5, 4 - 1) gives three
        // rows, and the rest is scrolled to.
        BattleResultDamageItem.FitList(
            m_rectDamageList,
            Math.Min(rows, RowsLeft(m_goHints.activeSelf ? RowsSeenAfterDefeat : RowsSeen, finData))
        );
    }
}
