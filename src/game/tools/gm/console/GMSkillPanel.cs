/*
 * Lists affixes by group with the number of each that the player holds, and queues commands that
 * add or remove them. Choosing a tab on the left fills the list on the right through RefreshSkill.
 * The buttons put lines into GMSkillImpHelper, which this panel's OnUpdate empties, and then ask
 * for a delayed refresh. OnRefreshMySkill regroups the player's affixes into one shared list and
 * passes it to the tabs and rows, which count from it.
 */
namespace Holm.Game;

/// <summary>The affixes that the player holds in this battle, by group, with buttons that ask the battle for more or fewer.</summary>
[Template("GMSkillPanel")]
public sealed partial class GMSkillPanel : UIWindow
{
    /// <summary>
    /// In seconds: leaves some frames for queued lines to go out before the counts are read again.
    /// </summary>
    private const float RefreshDelay = 0.1f;

    /// <summary>
    /// The player's affixes by group, as of the last refresh. Rows keep a reference to this list.
    /// </summary>
    private readonly List<BuildIDData> m_buildIDDatas = [];
    private TabRow<GMSkillItemLeft> m_skillItemTabs = null!;
    private List<BuildConfig> m_shown = [];
    private UIRecycleListWidget<GMSkillItemRight> m_skillItems = null!;
    private GameTimer? m_gameTimer;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    /// <summary>Soon, and once for several clicks.</summary>
    public void RefreshMySkill()
    {
        // Each request drops the waiting timer, so three quick clicks cause one refresh, 0.1
        // seconds after the last.
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        m_gameTimer = GameTimerMgr.Instance.CreateOnceTimer("GMSkillItemRight_timer", RefreshDelay, OnRefreshMySkill);
    }

    public void OnClickSkillTabItem(GMSkillItemLeft item) => RefreshSkill(item.BuildConfigs);

    public void RefreshSkill(List<BuildConfig> list)
    {
        // Drops rows that have neither name nor description. The result is a new list, so the
        // tab's own stays whole, and it must be stored before the count is set because filling
        // indexes it.
        m_shown = list.FindAll(row => row.Name != "" || row.Desc != "");
        m_skillItems.SetItemCount(m_shown.Count, resetPosition: true);
    }

    protected override void OnCreate()
    {
        m_itemLift.SetActive(false);
        m_skillItems = CreateWidget<UIRecycleListWidget<GMSkillItemRight>>(m_scrollBuilds.sceneObject)!;
        m_skillItems.Init(
            0,
            m_itemRight,
            (item, index) =>
            {
                // Init resets the count to zero, so the real counts have to come second.
                item.Init(m_shown[index]);
                item.RefreshSkillCnt(m_buildIDDatas);
            }
        );
        var groups = BuildConfigMgr.Instance.GetAllBuildShowGroupID();
        m_skillItemTabs = new(this, m_tfContentL, index => OnClickSkillTabItem(m_skillItemTabs[index]), m_itemLift);
        m_skillItemTabs.Fill(groups, static (tab, group) => tab.Init(group));
        // Without any group there is no first tab to choose.
        if (groups.Count > 0)
            m_skillItemTabs.Choose(0);
        OnRefreshMySkill();
    }

    /// <summary>
    /// The queue is emptied here, so lines left when the panel closes stay in it.
    /// </summary>
    protected override void OnUpdate() => GMSkillImpHelper.Instance.Update();

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_gameTimer);

    private void OnRefreshMySkill()
    {
        // Without a player of one's own in battle, the counts stay as they were.
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;

        BuildIDData.Group(player.GetSelectedBuildIdList(), m_buildIDDatas);
        foreach (var tab in m_skillItemTabs.Tabs)
            tab.RefreshSkillCnt(m_buildIDDatas);
        m_skillItems.GetItemList().ForEach(row => row.RefreshSkillCnt(m_buildIDDatas));
    }

    private void OnClickClearAllBtn()
    {
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;

        // Queues one removal for each id in the list, repeated ids included; the battle gets them
        // over the next frames.
        player.GetSelectedBuildIdList().ForEach(GMSkillImpHelper.Instance.RemoveSkill);
        UIManager.ShowTipMsg(Texts.Gm.ClearAllSent);
        RefreshMySkill();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A group of affixes: the general ones, the bullets', or a weapon's.</summary>
[Template("GMSkillPanel/m_itemLift")]
public sealed partial class GMSkillItemLeft : SwitchTabItem
{
    /// <summary>
    /// Two group ids with fixed titles. Any other is taken as a weapon's id, and shown as a number
    /// if no such weapon is configured.
    /// </summary>
    private const uint General = 0,
        Bullets = 100;

    public uint ShowGroupID { get; private set; }
    public List<BuildConfig> BuildConfigs { get; private set; } = [];

    public void Init(uint showGroupID)
    {
        ShowGroupID = showGroupID;
        BuildConfigs = BuildConfigMgr.Instance.GetBuildsByShowGroupID(showGroupID) ?? [];
        m_textSkillName.text = showGroupID switch
        {
            General => G.R(Texts.Gm.GeneralSkills),
            Bullets => G.R(Texts.Gm.BulletSkills),
            _ => G.R(Texts.Gm.WeaponSkills, BagWeaponConfigMgr.Instance.GetBagWeaponConfig((int)showGroupID)?.Name ?? $"{showGroupID}"),
        };
        RefreshSkillCnt([]);
    }

    /// <summary>
    /// A group that is missing from the list counts as 0.
    /// </summary>
    public void RefreshSkillCnt(List<BuildIDData> list) =>
        m_textSkillCnt.text = G.R(Texts.Gm.AffixCount, list.Find(group => group.ShowGroupID == ShowGroupID)?.GetBuildIDList().Count ?? 0);
}

[Template("GMSkillPanel/m_itemRight")]
public sealed partial class GMSkillItemRight : UILoopItemWidget
{
    private List<BuildIDData> m_buildIDDataList = [];

    public BuildConfig BuildConfig { get; private set; } = null!;
    public uint BuildID => BuildConfig.BuildID;
    public uint ShowGroupID => BuildConfig.ShowGroupID;

    /// <summary>
    /// Counts copies across the groups: with 5, 7, 5 held, the row for 5 gives 2. It is worked out
    /// at each use from the list last passed in.
    /// </summary>
    private int Held => m_buildIDDataList.Sum(group => group.GetBuildIDList().Count(id => id == BuildID));

    public void Init(BuildConfig cfg)
    {
        BuildConfig = cfg;
        m_textSkillName.text = $"Id:{cfg.BuildID} {cfg.Name}";
        m_textSkillDesc.text = cfg.Desc;
        RefreshSkillCnt([]);
    }

    public void RefreshSkillCnt(List<BuildIDData> list)
    {
        m_buildIDDataList = list;
        m_textSkillCnt.text = G.R(Texts.Gm.AffixCount, Held);
    }

    private void OnClickAddBtn()
    {
        GMSkillImpHelper.Instance.AddSkill(BuildID);
        Tell(Texts.Gm.AddSent);
    }

    private void OnClickClearAddBtn()
    {
        // One removal line per copy. Held is read once at the start, and queueing does not change
        // it.
        for (var i = Held; i > 0; i--)
            GMSkillImpHelper.Instance.RemoveSkill(BuildID);
        Tell(Texts.Gm.RemoveSent);
    }

    private void Tell(TextDefine what)
    {
        UIManager.ShowTipMsg(what, BuildID, BuildConfig.Name);
        // The refresh is skipped when the panel is no longer there.
        UISys.Mgr.GetWindow<GMSkillPanel>()?.RefreshMySkill();
    }
}

/// <summary>Lines for the battle, handed over a few in each frame while the panel is open.</summary>
public sealed class GMSkillImpHelper : Singleton<GMSkillImpHelper>
{
    /// <summary>
    /// The most lines handed over in one frame; 25 lines take three frames, as 10, 10 and 5.
    /// </summary>
    private const int DO_CNT = 10;

    private readonly Queue<string> m_gmImpList = [];

    /// <summary>
    /// Here addbd, like rmvbd below, is a name that GmCmdHandle registers, so a change must be made
    /// in both places.
    /// </summary>
    public void AddSkill(uint BuildID) => m_gmImpList.Enqueue($"addbd {BuildID}");

    public void RemoveSkill(uint BuildID) => m_gmImpList.Enqueue($"rmvbd {BuildID}");

    public void Update()
    {
        // The limit is tested before a line is taken out, so none is lost when it is reached.
        for (var i = 0; i < DO_CNT && m_gmImpList.TryDequeue(out var line); i++)
            ClientGm.Instance.HandleClientGM(line);
    }
}
