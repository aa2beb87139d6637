/*
 * Shows the boss's difficulties as a carousel, tells what the chosen one pays, and asks the server
 * to change to it. A click on a card goes through TurnTo and a swipe through the carousel's end
 * callback; both end in Select, which stores m_difficulty before the rewards and the lock are
 * drawn from it. A push of new boss data redraws only the lock part. Difficulties count from 1,
 * the children of the carousel from 0.
 */
namespace Holm.Game;

/// <summary>A carousel of the boss's difficulties, with what each of them pays.</summary>
[Template("JiaZuBossDifficultSelectUI")]
public sealed partial class JiaZuBossDifficultSelectUI : UIWindow
{
    private const float CenterScale = 1.2f;

    private readonly UICenterOnChild m_centerOnChild = new();
    private readonly UIScrollScale m_scrollScale = new();
    /// <summary>
    /// The number of keys is also the number of cards, so the award rows must cover the
    /// difficulties from 1 up without a gap. A difficulty without rows gives an empty group, not an
    /// exception.
    /// </summary>
    private readonly ILookup<int, LeagueBossAwardConfig> m_gangBossAwardConfigs = JiaZuBossDataMgr
        .AwardsOf(JiaZuBossAwardType.eFamilyAward)
        .ToLookup(static row => row.Difficulty);
    private List<JiaZuBossDiffItem>? m_items;
    private List<RewardItem>? m_rewardItems;
    private int m_difficulty;

    private static JiaZuBossDataMgr Data => JiaZuBossDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void RegisterEvent() => AddUIEvent(IJiaZuBossUI_Event.UpdateJiaZuBossData, RefreshLock);

    protected override void OnCreate()
    {
        m_centerOnChild.Init(m_scrollDiff, 0);
        m_centerOnChild.SetOnEndMovingCallback(child => Select(child + 1));
        m_scrollScale.Init(m_scrollDiff, CenterScale, 1, ((RectTransform)m_itemDiff.transform).rect.width);
        m_scrollScale.SetCallback(static (item, scale) => item.localScale = new Vector3(scale, scale, scale));

        AdjustIconNum(ref m_items, m_gangBossAwardConfigs.Count, m_tfDiffRoot, m_itemDiff);
        foreach (var (i, item) in m_items.Index())
        {
            item.Init(i + 1, m_items.Count);
            item.BindClickEvent(_ => TurnTo(item.Difficulty));
        }
        // Without a config for the boss the carousel starts at the easiest. The cards must exist
        // by now, because Select walks through m_items.
        TurnTo(Data.Config?.Difficulty ?? 1);
    }

    protected override void OnUpdate()
    {
        m_centerOnChild.Update();
        m_scrollScale.Update();
    }

    private void TurnTo(int difficulty)
    {
        // The texts change at once and do not wait for the carousel to come to rest.
        m_centerOnChild.CenterOnChild(difficulty - 1);
        Select(difficulty);
    }

    private void Select(int difficulty)
    {
        m_difficulty = difficulty;
        m_items!.ForEach(item => item.m_goSelect.SetActive(item.Difficulty == difficulty));
        var boss = JiaZuBossConfigMgr.Instance.GetGangBossDifficultyConfig(difficulty, Data.CurLevelId);
        m_textExp.text = boss == null ? "" : G.R(Texts.Guild.ExpGain) + boss.SuccExp;
        RefreshRewards();
        RefreshLock();
    }

    // Kinds of money have no item id, so a kind is its type and its id.
    private void RefreshRewards()
    {
        // Rewards of the same kind from several awards share one cell: 100 and 50 of one item show
        // as 150. Reading stops at the first award whose booty has no config.
        var kinds = m_gangBossAwardConfigs[m_difficulty]
            .Select(static row => BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)row.BootyID))
            .TakeWhile(static rewards => rewards != null)
            .SelectMany(static rewards => rewards!)
            .GroupBy(static reward => (reward.ItemType, reward.ItemID))
            .ToList();
        AdjustIconNum(ref m_rewardItems, kinds.Count, m_tfRewards);
        foreach (var (cell, kind) in m_rewardItems.Zip(kinds))
        {
            cell.InitItem(kind.First());
            cell.SetNumStr($"{kind.Sum(static reward => reward.ItemCnt)}");
        }
    }

    private void RefreshLock()
    {
        // A difficulty without award rows counts as closed before the unlock check is asked.
        var isOpen = m_gangBossAwardConfigs.Contains(m_difficulty) && Data.CheckHasUnlock(m_difficulty);
        var most = JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_DIFFICULTY_CHANGE_NUM_MAX);
        m_btnSure.sceneObject.SetActive(isOpen);
        m_textTips.text = isOpen ? "" : G.R(Texts.Guild.BeatEasierFirst);
        m_textLeftDiffCnt.text = isOpen ? G.R(Texts.Guild.ChangesLeft, most - Data.HasChangeDiffCnt, most) : "";
    }

    private void OnClickSureBtn()
    {
        if (m_difficulty == Data.CurDifficulty)
            UIManager.ShowTipMsg(Texts.Guild.SameDifficulty);
        else
            JiaZuBossNetMgr.Instance.GangBossChangeDifficultyReq(m_difficulty);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("JiaZuBossDifficultSelectUI/m_itemDiff")]
public sealed partial class JiaZuBossDiffItem : UIEventItem<JiaZuBossDiffItem>
{
    private static readonly string[] s_cards = ["card-blue", "card-purple", "card-gold", "card-red"];

    public int Difficulty { get; private set; }

    public void Init(int difficulty, int hardest)
    {
        Difficulty = difficulty;
        m_textName.text = GuildLooks.Difficulty(difficulty);
        m_goLock.SetActive(!JiaZuBossDataMgr.Instance.CheckHasUnlock(difficulty));
        m_goLine.SetActive(difficulty < hardest);
        m_stars.Set(difficulty, hardest);
        // Spreads the four cards evenly over the difficulties. Multiplying before the whole-number
        // division matters: of 8 difficulties, the 3rd gives 2 * 4 / 8 = 1 and the 8th gives 7 * 4
        // / 8 = 3, so the index stays below 4 up to the hardest.
        UICommonCfg.SetSprite(sceneObject.GetComponent<Image>(), s_cards[(difficulty - 1) * s_cards.Length / hardest]);
    }
}
