/*
 * Fills the result window of a chapter for two. ShowResult sets the banner, title and rewards,
 * then CompareDamage finds both players, adds up their weapons' damage and passes the common total
 * on. BattleTeamShareItem turns that total into a player's share, and BattleTeamDamageItem puts
 * one weapon of each side by side. The same total goes to both, so the weapon rows and the shares
 * measure against one whole.
 */
namespace Holm.Game;

/// <summary>The end of a chapter for two: what each has done, side by side.</summary>
[Template("BattleTeamResultUI")]
public sealed partial class BattleTeamResultUI : BattleResultWindow
{
    /// <summary>
    /// How many weapon rows the list may take at most before RowsLeft has its say; a defeat also
    /// brings the grow-up widget into the window.
    /// </summary>
    private const int RowsSeen = 3,
        RowsSeenAfterDefeat = 1;

    private List<BattleTeamDamageItem>? m_damageItems;
    private BattleResultGrowUpWidget? m_growUpWidget;
    private BattleTeamShareItem m_self = null!,
        m_other = null!;

    protected override Transform RewardContent => m_tfRewardContent;
    protected override SceneObject AdvertButton => m_btnOrangeL.sceneObject;

    /// <summary>
    /// Both share one parent, with the own player's item created first.
    /// </summary>
    protected override void BindMemberProperty()
    {
        m_self = CreateWidgetByType<BattleTeamShareItem>(m_tfPlayers)!;
        m_other = CreateWidgetByType<BattleTeamShareItem>(m_tfPlayers)!;
    }

    protected override void ShowResult(CSNotifyFinChapter finData, ChapterConfig chapter, bool isWon)
    {
        m_textResult.text = G.R(isWon ? Texts.Battle.Victory : Texts.Battle.Defeat);
        UICommonCfg.SetSprite(m_imgBanner, isWon ? "ribbon-result" : "ribbon-defeat");
        CreateUIEffect(isWon ? CommonEffectID.EffectJieSuanWin : CommonEffectID.EffectJieSuanLose, m_tfEffect);
        // After a victory the title has the chapter's number and name; after a defeat also the
        // stage reached out of StageCount.
        m_textChapter.text = isWon
            ? G.R(Texts.Hub.NumberAndName, chapter.ChapterNum, ChapterTexts.FullName(chapter))
            : G.R(Texts.Battle.ChapterAndWave, chapter.ChapterNum, ChapterTexts.FullName(chapter), finData.Stage, chapter.StageCount);
        m_goRewardNode.SetActive(finData.BootyAwardList.AwardItemCnt > 0);
        // PlayerCount says how many entries at the front of the list are to be read; what follows
        // is left out.
        CompareDamage([.. finData.PlayerStatDataList.Take(finData.PlayerCount)], RowsLeft(isWon ? RowsSeen : RowsSeenAfterDefeat, finData));
        if (!isWon)
            (m_growUpWidget ??= CreateWidgetByType<BattleResultGrowUpWidget>(m_rectBg)!).Init(chapter.GrowUpWay);
    }

    /// <summary>
    /// A player who isn't found is replaced by an empty record, so his side is still drawn, with no
    /// weapons and a damage of 0. The other is the first who isn't the own player.
    /// </summary>
    private void CompareDamage(List<CSFinChapterData> players, int rowsSeen)
    {
        var self = players.Find(static player => ActorHelper.IsSelfRoleId(player.PlayerShowData.RoleID)) ?? new();
        var other = players.Find(player => player != self) ?? new();
        var (own, others) = (BattleResultDamageItem.WeaponsOf(self.StatData), BattleResultDamageItem.WeaponsOf(other.StatData));
        var (ownDamage, otherDamage) = (own.Sum(static record => record.Damage), others.Sum(static record => record.Damage));
        var total = ownDamage + otherDamage;
        m_self.Init(self.PlayerShowData, ownDamage, total);
        m_other.Init(other.PlayerShowData, otherDamage, total);

        // As many rows as the longer list has. With four weapons against two, rows three and four
        // get null for the other side and show one half. Weapons are paired by their place in the
        // lists, not by kind.
        AdjustIconNum(ref m_damageItems, Math.Max(own.Count, others.Count), m_tfContent);
        foreach (var (i, row) in m_damageItems.Index())
            row.SetValue(own.ElementAtOrDefault(i), others.ElementAtOrDefault(i), total);
        // Four rows with three allowed make the list three high; two rows make it two high.
        BattleResultDamageItem.FitList(m_rectDamageList, Math.Min(m_damageItems.Count, rowsSeen));
    }

    private void OnClickOrangeLBtn() => DoubleRewards();

    private void OnClickGreenLBtn() => Close();
}

/// <summary>One of the two, and his share of all damage.</summary>
[Template("BattleTeamShareItem")]
public sealed partial class BattleTeamShareItem : UIWindowWidget
{
    private PlayerHeadItem m_head = null!;

    public void Init(CSMiniRoleBaseShowData player, long damage, long totalDamage)
    {
        // Without damage the share is 0 and nothing is divided by zero. Otherwise 300 of 400 gives
        // 0.75 for the slider and 75 for the text. Rounding here keeps both on the same whole
        // percent.
        var share = totalDamage < 1 ? 0 : Math.Round((double)damage / totalDamage, 2);
        m_head.SetValue(player);
        m_textName.text = player.RoleName;
        m_textDamage.text = $"{damage}";
        m_sliderDamage.value = (float)share;
        // The second rounding is needed before the cast: 0.29 * 100 comes out just under 29 as a
        // double and would be cut to 28.
        m_textDamagePercent.text = G.R(Texts.Battle.DamageShare, (int)Math.Round(share * 100));
    }

    protected override void BindMemberProperty() => m_head = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
}

/// <summary>A weapon of each.</summary>
[Template("BattleTeamDamageItem")]
public sealed partial class BattleTeamDamageItem : UIWindowWidget
{
    private BattleResultDamageItem? m_selfBattleResultDamageItem,
        m_otherBattleResultDamageItem;

    public void SetValue(CSBattleWeaponDamageRunData? selfDamageData, CSBattleWeaponDamageRunData? otherDamageData, long totalDamage)
    {
        Show(m_tfSelfDamage, ref m_selfBattleResultDamageItem, selfDamageData, totalDamage);
        Show(m_tfOtherDamage, ref m_otherBattleResultDamageItem, otherDamageData, totalDamage);
    }

    /// <summary>
    /// Shows or hides one half of the row. The widget is made when the half first has a record and
    /// used again later; it is fitted to the half's width before it is filled.
    /// </summary>
    private void Show(Transform half, ref BattleResultDamageItem? item, CSBattleWeaponDamageRunData? record, long totalDamage)
    {
        half.sceneObject.SetActive(record != null);
        if (record == null)
            return;
        item ??= CreateWidgetByType<BattleResultDamageItem>(half)!;
        item.Narrow(((RectTransform)half).rect.width);
        item.Init(record.ItemID, record.Damage, totalDamage);
    }
}
