/*
 * Fills the pause window once, in OnCreate, from the state of the running battle. The ids of
 * learned builds go through BuildIDData.Group, which joins those that share a cell; each
 * BattlePauseUISkillItem shows one group, and a click on it opens the single BattlePauseSkillTips
 * bubble with a row per different build. Rewards are collected from the stages already won. The
 * base class pauses the battle and resumes it, so its OnCreate has to be called.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The battle stands still. Here is what the player has learned and won so far, and the way out.</summary>
[Template("BattlePauseUI")]
public sealed partial class BattlePauseUI : BattlePauseWindow
{
    private const float TwoRowsHeight = 232;

    private readonly List<BuildIDData> m_buildIDDatas = [];
    private List<BattlePauseUISkillItem>? m_itemList;
    private List<RewardItem>? m_rewardItems;
    private BattlePauseSkillTips? m_skillTips;

    protected override void OnCreate()
    {
        base.OnCreate();
        // The chosen builds stand before those of the weapon elements, and Group keeps that order
        // for the cells.
        if (BattleSys.Instance.GetSelfBattlePlayer() is { } player)
            ShowBuilds([.. player.GetSelectedBuildIdList(), .. player.GetWeaponElementBuildIdList().Select(BuildOf)]);
        // Counts groups and not ids, so it must come after ShowBuilds. A player whose builds are
        // all hidden gets the note as well.
        m_goNoSkill.SetActive(m_buildIDDatas.Count == 0);
        // More groups than columns need a second row: with 5 columns the sixth group makes the
        // area taller. Axis 1 is the vertical one.
        if (m_buildIDDatas.Count > m_tfSkillNode.GetComponent<GridLayoutGroup>()!.columns)
            ((RectTransform)m_scrollSkill.transform).SetSizeWithCurrentAnchors(1, TwoRowsHeight);
        ShowRewards();

        var mode = BattleCoreSys.Instance.GetCurBattleLevelLogicType();
        var isChapter = mode != BattleLevelLogicType.VirtualFightType;
        CreateWidgetByType<ElementTitleItem>(m_tfElement)!.InitItem(BattleSys.Instance.DataMgr.ChapterCfg);
        m_tfElement.sceneObject.SetActive(isChapter);
        CreateWidgetByType<BattlePauseButtons>(m_tfButtons)!.ShowMonstersBtn(isChapter);

        var hasStars = mode == BattleLevelLogicType.StarChallengeType;
        m_tfStarContent.sceneObject.SetActive(hasStars);
        if (hasStars)
            CreateWidgetByType<StarChallengeTaskInfoWidget>(m_tfStarContent)!
                .RefreshPage(true, 0, BattleCoreSys.Instance.GetCurBattlePlayer()?.ChallengeStarCnt ?? 0);
    }

    /// <summary>
    /// An element without a config or a build gives 0. Group then drops it if no build config is
    /// found for that id.
    /// </summary>
    private static uint BuildOf(uint element) => (uint)(ItemConfigMgr.Instance.GetWeaponElementBaseCfg(element)?.BuildID ?? 0);

    private void OnClickCloseBtn() => Close();

    private void ShowBuilds(List<uint> ids)
    {
        BuildIDData.Group(ids, m_buildIDDatas);
        AdjustIconNum(ref m_itemList, m_buildIDDatas.Count, m_tfSkillNode);
        for (var i = 0; i < m_itemList.Count; i++)
        {
            m_itemList[i].Init(m_buildIDDatas[i]);
            m_itemList[i].BindClickEvent(ShowDetails);
        }
    }

    /// <summary>
    /// Made at the first click and used again for each later one, so one bubble at most is open.
    /// </summary>
    private void ShowDetails(BattlePauseUISkillItem item) =>
        (m_skillTips ??= CreateWidgetByType<BattlePauseSkillTips>(m_transform)!).Init(item.Builds.GetBuildIDList(), item.transform);

    /// <summary>What the waves that are won bring. Where something else counts than waves, there is nothing to say.</summary>
    private void ShowRewards()
    {
        // The current stage isn't won yet: in stage 5 the rewards of 4 stages count. Without a
        // level both numbers are 0.
        var (chapter, won) = BattleSys.Instance.DataMgr.LevelBaseCfg is { } level ? (level.ChapterID, level.Stage - 1) : (0, 0);
        var isForBadges =
            BattleCoreSys.Instance.GetCurBattleLevelLogicType() == BattleLevelLogicType.TeamworkType
            && XiaKeRoadDataMgr.Instance.IsForBadges(chapter);
        var rewards = isForBadges ? [] : BattleRewards.Collect(chapter, won, BattleCoreSys.Instance.StartParam?.m_startStage ?? 1);
        this.Fill(ref m_rewardItems, rewards, m_tfContent, (cell, row) => cell.InitItem(row));
        m_textEmpty.text = G.R(isForBadges ? Texts.BattleWindows.ForBadges : Texts.Battle.NoRewards);
        m_textEmpty.SetActive(rewards.Count == 0);
        // Asks for the rewards of the whole chapter, not just of the stages won. A chapter that
        // has some keeps this part with the note for none yet; one that has none hides it, unless
        // the note about badges is to be read.
        m_goRewards.SetActive(isForBadges || BattleRewards.Collect(chapter, int.MaxValue).Count > 0);
    }
}

/// <summary>Builds that are shown as one.</summary>
public sealed class BuildIDData(uint showGroupID)
{
    /// <summary>
    /// Keeps repeated ids, since its length is the count on the cell. GetBuildIDList hands out this
    /// very list, not a copy.
    /// </summary>
    private readonly List<uint> m_buildIDList = [];

    public uint ShowGroupID => showGroupID;

    public void AddBuildID(uint id) => m_buildIDList.Add(id);

    public bool CheckBuildIDIsContain(uint id) => m_buildIDList.Contains(id);

    public int GetBuildIDListCount() => m_buildIDList.Count;

    public List<uint> GetBuildIDList() => m_buildIDList;

    /// <summary>Those of a group belong together, and so do those that can be chosen more than once.</summary>
    public static void Group(List<uint> ids, List<BuildIDData> groups)
    {
        groups.Clear();
        foreach (var id in ids)
        {
            // The pattern fails for a missing config as well as for a ShowType of 1 or more, so
            // neither gets a cell.
            if (SkillConfigMgr.Instance.GetBuildConfig(id) is not { ShowType: < 1 } build)
                continue;
            // A shared ShowGroupID comes first. Without one, a build that can be chosen repeatedly
            // joins its own earlier entry: id 7 twice gives one cell with 2 if its MaxSelectCount
            // is 3, but two cells if it is 1.
            var known =
                build.ShowGroupID != 0 ? groups.Find(group => group.ShowGroupID == build.ShowGroupID)
                : build.MaxSelectCount > 1 ? groups.Find(group => group.ShowGroupID == 0 && group.CheckBuildIDIsContain(id))
                : null;
            if (known == null)
                groups.Add(known = new BuildIDData(build.ShowGroupID));
            known.AddBuildID(id);
        }
    }
}

/// <summary>A learned build, and how often it was chosen.</summary>
[Template("BattlePauseUISkillItem")]
public sealed partial class BattlePauseUISkillItem : UIEventItem<BattlePauseUISkillItem>
{
    public BuildIDData Builds { get; private set; } = null!;

    public void Init(BuildIDData builds)
    {
        Builds = builds;
        // Index 0 exists, because Group adds an id to each entry as soon as it makes it. The first
        // build gives the whole group its icon and frame.
        var first = SkillConfigMgr.Instance.GetBuildConfig(builds.GetBuildIDList()[0]);
        UICommonCfg.SetSprite(m_imgIccn, first?.Icon);
        BagItemLooks.ShowLearner(m_imgOwner, first);
        UICommonCfg.SetSprite(m_imgKuang, UICommonCfg.GetItemQualityImgName((ColorQuality)(first?.Quaintly ?? 1)));
        m_textCnt.text = builds.GetBuildIDListCount().ToString();
    }
}

/// <summary>What the builds of a group do, in a bubble above it.</summary>
[Template("BattlePauseSkillTips")]
public sealed partial class BattlePauseSkillTips : UIWindowWidget
{
    private List<BattlePauseSkillTipItem>? m_itemList;

    /// <summary>A build that was chosen again is told once, with its count: the bubble has to fit on the screen.</summary>
    public void Init(List<uint> buildIds, RectTransform group)
    {
        // Closing only hides the bubble, so a later click has to show it again.
        Show(true);
        // The ids 7, 9, 7 give two rows: 7 with a count of 2, and 9 with 1.
        var builds = buildIds.CountBy(static id => id).ToList();
        AdjustIconNum(ref m_itemList, builds.Count, m_rectPanel);
        foreach (var (item, (id, count)) in m_itemList.Zip(builds))
            item.Init(id, count);
        Bubble.PlaceAbove(m_rectPanel, m_rectTail, group, 0);
    }

    private void OnClickClosePanelBtn() => Show(false);
}

[Template("BattlePauseSkillTipItem")]
public sealed partial class BattlePauseSkillTipItem : UIWindowWidget
{
    public void Init(uint buildId, int count)
    {
        var build = SkillConfigMgr.Instance.GetBuildConfig(buildId);
        m_textSkillName.text = count > 1 ? $"{build?.Name} ×{count}" : build?.Name ?? "";
        m_textSkillDesc.text = build?.Desc ?? "";
    }
}
