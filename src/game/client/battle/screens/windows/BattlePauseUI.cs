namespace Holm.Game;

using Holm.Battle;

/// <summary>The battle stands still. Here is what the player has learned and won so far, and the way out.</summary>
[Template("BattlePauseUI")]
public sealed partial class BattlePauseUI : UIWindow
{
    private const float TwoRowsHeight = 232;

    private readonly List<BuildIDData> m_buildIDDatas = [];
    private List<BattlePauseUISkillItem>? m_itemList;
    private List<RewardItem>? m_rewardItems;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    protected override void OnCreate()
    {
        BattleSys.Instance.PauseGame(true);
        if (BattleSys.Instance.GetSelfBattlePlayer() is { } player)
            ShowBuilds([.. player.GetSelectedBuildIdList(), .. player.GetWeaponElementBuildIdList()]);
        m_goNoSkill.SetActive(m_buildIDDatas.Count == 0);
        m_textSkillDesc.SetActive(m_buildIDDatas.Count > 0);
        if (m_buildIDDatas.Count > m_tfSkillNode.GetComponent<GridLayoutGroup>()!.columns)
            ((RectTransform)m_scrollSkill.transform).SetSizeWithCurrentAnchors(1, TwoRowsHeight);
        m_goEmpty.SetActive(!ShowRewards());
    }

    protected override void OnDestroy() => BattleSys.Instance.PauseGame(false);

    private void OnClickContinueBtn() => Close();

    private void OnClickVoiceBtn() => GameEvent.Get<IHeadSettingUI>().ShowSoundSettingUI();

    private void OnClickCloseBtn() => Close();

    private void OnClickEndBtn()
    {
        var question = new ButtonTipTitleConfirmUIParam { m_content = G.R(TextDefine.LabelId20360029), m_pivotType = TextPivotType.Center };
        question.SetClickAction(
            1,
            () =>
            {
                Close();
                BattleSys.Instance.StopBattle(true);
                GameEvent.Get<IBattleUI>().CloseAllBattleUI(true);
            }
        );
        GameEvent.Get<ICommUI>().ShowTipTitleConfirmUI(question);
    }

    private void ShowBuilds(List<uint> ids)
    {
        BuildIDData.Group(ids, m_buildIDDatas);
        AdjustIconNum(ref m_itemList, m_buildIDDatas.Count, m_tfSkillNode);
        for (var i = 0; i < m_itemList.Count; i++)
        {
            m_itemList[i].Init(m_buildIDDatas[i]);
            m_itemList[i].BindClickEvent(ShowDetails);
        }
        if (m_itemList.Count > 0)
            ShowDetails(m_itemList[0]);
    }

    private void ShowDetails(BattlePauseUISkillItem item)
    {
        foreach (var other in m_itemList!)
            other.SetSelected(other == item);
        m_textSkillDesc.text = string.Join(
            "\n",
            item.Builds.BuildIds.Distinct()
                .Select(static id => SkillConfigMgr.Instance.GetBuildConfig(id))
                .OfType<ResDef.BuildConfig>()
                .Select(static build => $"{build.Name}: {build.Desc}")
        );
    }

    /// <summary>What the waves so far bring.</summary>
    private bool ShowRewards()
    {
        if (
            BattleCoreSys.Instance.GetCurBattleLevelLogicType() == BattleLevelLogicType.StarChallengeType
            || BattleSys.Instance.DataMgr.LevelBaseCfg is not { } level
        )
            return false;
        var rewards = BattleRewards.Collect(level.ChapterID, level.Stage);
        AdjustIconNum(ref m_rewardItems, rewards.Count, m_tfContent);
        for (var i = 0; i < rewards.Count; i++)
            m_rewardItems[i].InitItem(rewards[i]);
        return rewards.Count > 0;
    }
}

/// <summary>Builds that are shown as one.</summary>
public sealed class BuildIDData
{
    public uint ShowGroupID;
    public readonly List<uint> BuildIds = [];

    /// <summary>Those of a group belong together, and so do those that can be chosen more than once.</summary>
    public static void Group(List<uint> ids, List<BuildIDData> groups)
    {
        groups.Clear();
        foreach (var id in ids)
        {
            if (SkillConfigMgr.Instance.GetBuildConfig(id) is not { ShowType: < 1 } build)
                continue;
            var known =
                build.ShowGroupID != 0 ? groups.Find(group => group.ShowGroupID == build.ShowGroupID)
                : build.MaxSelectCount > 1 ? groups.Find(group => group.ShowGroupID == 0 && group.BuildIds.Contains(id))
                : null;
            if (known == null)
                groups.Add(known = new BuildIDData { ShowGroupID = build.ShowGroupID });
            known.BuildIds.Add(id);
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
        var first = SkillConfigMgr.Instance.GetBuildConfig(builds.BuildIds[0]);
        UICommonCfg.SetSprite(m_imgIccn, first?.Icon);
        UICommonCfg.SetSprite(m_imgKuang, UICommonCfg.GetItemQualityImgName((ColorQuality)(first?.Quaintly ?? 1)));
        m_textCnt.text = builds.BuildIds.Count > 1 ? builds.BuildIds.Count.ToString() : "";
    }

    public void SetSelected(bool isSelected) => m_goSelected.SetActive(isSelected);
}

/// <summary>What the stages of a chapter bring.</summary>
internal static class BattleRewards
{
    private const int Sure = 1,
        MostBooties = 3;

    /// <summary>All up to a stage, the most precious first.</summary>
    public static List<BootyBaseShowData> Collect(int chapterId, int stage)
    {
        var rows = (LevelCfgMgr.Instance.GetLevelCfgs(chapterId) ?? [])
            .Where(level => level.Stage <= stage)
            .SelectMany(static level => level.BootyIdList.Take(MostBooties))
            .Where(static id => id > 0)
            .SelectMany(static id => BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)id) ?? [])
            .Where(static row => row.BootyType == Sure);
        return
        [
            .. BootyHelper
                .Merge(rows.Select(BootyHelper.GetBaseShowData))
                .OrderByDescending(static reward => reward.Quality)
                .ThenBy(static reward => reward.ItemId),
        ];
    }
}
