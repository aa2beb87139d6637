/*
 * Fills sample windows with made-up data, so that each kind of window can be seen without a game
 * behind it. The static methods marked as developer scenes open one window each, and the window
 * then fills itself in OnCreate, or in Init for the celebration. Lists hand their cells an index,
 * and the cell or a fill callback works out from it what to show. Cells are used again for other
 * indices, so a fill has to set each state both on and off. Rewards, Pets, ShowRewards and
 * ShowHead are shared by the windows.
 */
namespace Holm.Game;

/// <summary>For developers: a window of each family, written the way a feature would write it.</summary>
internal static class FamilyGallery
{
    public static readonly string[] Pets = ["penguin", "duck", "hamster", "otter", "unicorn", "lizard", "black-cat", "sauropod"];

    /// <summary>
    /// Made at the first use and then kept, so the windows share one list and should not change it.
    /// ShelfExampleCard reads it without wrapping, so it needs at least nine entries.
    /// </summary>
    public static List<BootyBaseShowData> Rewards => field ??= BootyHelper.GetBaseShowDataList(WindowGallery.Awards());

    /// <summary>
    /// The caller keeps the list of cells and passes it by reference, so a recycled row fills its
    /// old cells again. Rewards are taken from first onwards and wrap at the end: of 12 rewards,
    /// first 11 and count 3 show 11, 0 and 1.
    /// </summary>
    public static void ShowRewards(UIWindowBase owner, ref List<RewardItem>? items, Transform place, int first, int count)
    {
        owner.AdjustIconNum(ref items, count, place, justHideUnuse: true);
        for (var i = 0; i < count; i++)
            items[i].InitItem(Rewards[(first + i) % Rewards.Count]);
    }

    /// <summary>Stands in for the head of a player.</summary>
    public static void ShowHead(RectTransform place, int number)
    {
        string[] faces = ["avatars/lion", "avatars/panda", "avatars/fox", "avatars/koala", "avatars/tiger", "avatars/rabbit"];
        // A place that already has a head keeps it and gets another face, or a recycled row would
        // gather one head on top of another.
        var head = place.childCount > 0 ? place.GetChild(0) : Templates.Create("HeadExample", place).transform;
        // The number must not be negative. Rank 42 gives 42 % 6 = 0, the lion.
        UICommonCfg.SetSprite(head.Find("icon")!.GetComponent<Image>(), faces[number % faces.Length]);
    }

    [DeveloperScene]
    private static void GrowthGallery() => UISys.Mgr.ShowWindowAsync<GrowthExample>();

    [DeveloperScene]
    private static void CollectionGallery() => UISys.Mgr.ShowWindowAsync<CollectionExample>();

    [DeveloperScene]
    private static void ShelfGallery() => UISys.Mgr.ShowWindowAsync<ShelfExample>();

    /// <summary>
    /// Opened as a full window, in step with IsFullScreen in PacksExample; PlaceExample is paired
    /// in the same way.
    /// </summary>
    [DeveloperScene]
    private static void PacksGallery() => UISys.Mgr.ShowFullWindowAsync<PacksExample>();

    [DeveloperScene]
    private static void TrackGallery() => UISys.Mgr.ShowWindowAsync<TrackExample>();

    [DeveloperScene]
    private static void PeopleGallery() => UISys.Mgr.ShowWindowAsync<PeopleExample>();

    [DeveloperScene]
    private static void PlaceGallery() => UISys.Mgr.ShowFullWindowAsync<PlaceExample>();

    /// <summary>
    /// This window has no OnCreate of its own here, so the callback fills it through Init.
    /// </summary>
    [DeveloperScene]
    private static void CelebrationGallery() => UISys.Mgr.ShowWindowAsync<CelebrationExample>(static window => window.Init());
}

[Template("GrowthExample")]
internal sealed partial class GrowthExample : UIWindow
{
    private int m_level = 12;
    private List<AttrCell>? m_attrs;

    protected override void OnCreate()
    {
        TabRow.Create<FootTab>(this, m_tfTabs, ["Upgrade", "Stars", "Skins"], static _ => { })[1].SetRedNote(true);
        UICommonCfg.SetStage(m_imgStage, ColorQuality.COLOR_ZI);
        m_textQuality.text = UICommonCfg.GetQualityName(ColorQuality.COLOR_ZI);
        m_stars.Set(3);
        m_progressShards.Set(48, 60);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!.Init("buffs/freeze", "Cold Snap", "Every 5th bolt freezes for 1.5 s", true);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!
            .Init("buffs/pierce", "Icicle", "Bolts go through two more monsters, and each that they pass is slowed for a moment", true);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!.Init("buffs/split-shot", "Twin Bolts", "Unlocks at 4 stars", false);
        CreateWidgetByType<UnlockRow>(m_tfSteps)!.Init("buffs/area-up", "Blizzard", "Unlocks at 5 stars", false);
        Refresh();
    }

    /// <summary>
    /// Works out what depends on the level anew, so a change of m_level must come before the call.
    /// </summary>
    private void Refresh()
    {
        m_textLevel.text = G.R(Texts.Kit.Level, m_level);
        // Must come before the indexing below: the list is null at first and needs its four cells.
        AdjustIconNum(ref m_attrs, 4, m_tfAttrs);
        // At level 12 this is 88 + 96 * 12 = 1,240, and each level adds the 96 that stands beside
        // it.
        m_attrs[0].Init("buffs/attack-up", "Damage", $"{88 + 96 * m_level:N0}", "+96");
        m_attrs[1].Init("buffs/attack-speed", "Shots per second", "1.6");
        m_attrs[2].Init("buffs/freeze", "Freeze chance", $"{6 + m_level}%", "+1%");
        m_attrs[3].Init("buffs/range-up", "Range", "7.5");
        // Level 12 costs 12 * 300 - 400 = 3,200. The last argument turns false at level 13, so one
        // upgrade is enough to see the other look of the button.
        m_btnUpgrade.SetCost("items/gold", $"{m_level * 300 - 400:N0}", m_level < 13);
    }

    private void OnClickUpgradeBtn()
    {
        m_level++;
        Refresh();
    }

    private void OnClickCloseBtn() => Close();
}

[Template("CollectionExample")]
internal sealed partial class CollectionExample : UIWindow
{
    /// <summary>
    /// Indexed by the filter tabs: All has 1000 cells, Land 7, Water 3, and Air none, which brings
    /// up the empty note.
    /// </summary>
    private static readonly int[] s_counts = [1000, 7, 3, 0];

    private UIRecycleListWidget<CollectionExampleCell> m_list = null!;
    /// <summary>
    /// An index in the list and not a pet, so after a change of filter the mark stands on whichever
    /// cell has that index.
    /// </summary>
    private int m_chosen;

    protected override void OnCreate()
    {
        m_list = CreateWidget<UIRecycleListWidget<CollectionExampleCell>>(m_scrollList.sceneObject)!;
        // Made once here, so that filling a cell while scrolling does not make a new delegate each
        // time.
        Action<UILoopItemWidget> choose = Choose;
        m_list.Init(
            0,
            m_itemCell,
            (cell, index) =>
            {
                cell.m_goSelect.SetActive(index == m_chosen);
                cell.BindClickEvent(choose);
            }
        );
        // Comes after the list, since Filter works on m_list. The list starts with no items and
        // gets its count from Filter.
        TabRow.Create<ChipTab>(this, m_tfFilters, ["All", "Land", "Water", "Air"], Filter);
    }

    private void Filter(int kind)
    {
        m_list.SetItemCount(s_counts[kind], true);
        m_goEmpty.SetActive(s_counts[kind] == 0);
    }

    private void Choose(UILoopItemWidget cell)
    {
        m_chosen = cell.Index;
        m_imgChosen.sprite = ((CollectionExampleCell)cell).m_imgIcon.sprite;
        // Fills the visible cells again with the new m_chosen, which takes the mark from the old
        // cell and gives it to this one.
        m_list.LoopRectView.RefreshShownItems();
    }

    private void OnClickCloseBtn() => Close();
}

[Template("CollectionExample/m_itemCell")]
internal sealed partial class CollectionExampleCell : UILoopItemWidget
{
    /// <summary>
    /// Built once, so that scrolling does not put the names together again.
    /// </summary>
    private static readonly string[] s_icons = Array.ConvertAll(FamilyGallery.Pets, static pet => $"pets/{pet}");

    public override void UpdateItem(int index)
    {
        base.UpdateItem(index);
        // Every three cells the quality falls by one: 0 to 2 get 7, 3 to 5 get 6, and from 18 on
        // it stays at 1.
        UICommonCfg.SetSprite(m_imgSlot, UICommonCfg.GetItemQualityImgName((ColorQuality)Math.Max(7 - index / 3, 1)));
        UICommonCfg.SetSprite(m_imgIcon, s_icons[index % s_icons.Length]);
        m_textLevel.text = Math.Max(30 - index * 2, 1).ToString();
        // Level and lock exclude each other. The last level seen is that of index 13, 30 - 26 = 4.
        m_goLevel.SetActive(index < 14);
        m_goLock.SetActive(index >= 14);
        m_goWorn.SetActive(index == 1);
        m_goRed.SetActive(index == 3);
    }
}

[Template("ShelfExample")]
internal sealed partial class ShelfExample : UIWindow
{
    protected override void OnCreate()
    {
        m_textTime.RunFor(42_128);
        CreateWidget<UIRecycleListWidget<ShelfExampleCard>>(m_scrollList.sceneObject)!.Init(9, m_itemCard);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("ShelfExample/m_itemCard")]
internal sealed partial class ShelfExampleCard : UILoopItemWidget
{
    public override void UpdateItem(int index)
    {
        base.UpdateItem(index);
        var goods = FamilyGallery.Rewards[index];
        UICommonCfg.SetSprite(m_imgStage, UICommonCfg.GetShopGoodsQaBgName(goods.Quality));
        UICommonCfg.SetSprite(m_imgIcon, goods.Icon);
        (m_textName.text, m_textNum.text, m_textLimit.text) = (goods.ItemName, $"x{goods.Num}", "2 left today");
        m_textTag.text = "-60%";
        m_goTag.SetActive(index == 2);
        m_goRed.SetActive(index == 0);
        m_goSoldOut.SetActive(index >= 5);
        // One card for each kind of button: free, advert, money, then diamonds. Index 3 costs 120
        // with a last argument of true, index 4 costs 160 with false, and from 5 on the card is
        // sold out as well.
        if (index == 0)
            m_btnBuy.SetFree();
        else if (index == 1)
            m_btnBuy.SetAdvert("2/3");
        else if (index == 2)
            m_btnBuy.SetPrice("$2.99");
        else
            m_btnBuy.SetCost("items/diamond", $"{index * 40}", index < 4);
    }
}

[Template("PacksExample")]
internal sealed partial class PacksExample : UIWindow
{
    public override bool IsFullScreen => true;

    protected override void OnCreate()
    {
        string[] icons = ["features/weekly-gift", "features/daily-deals", "features/monthly-card", "features/growth-fund", "features/vip"];
        var tabs = TabRow.Create<BarTab>(this, m_tfTabs, ["Weekly", "Daily Deals", "Monthly Card", "Growth Fund", "VIP"], static _ => { });
        // Icons and tab names are matched by position, so the two arrays need the same length and
        // order.
        foreach (var (i, icon) in icons.Index())
            tabs[i].SetTabIcon(icon);
        tabs[1].SetRedNote(true);
        m_textTime.RunFor(200_000);
        CreateWidget<UIRecycleListWidget<PacksExampleRow>>(m_scrollList.sceneObject)!.Init(6, m_itemRow);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("PacksExample/m_itemRow")]
internal sealed partial class PacksExampleRow : UILoopItemWidget
{
    private List<RewardItem>? m_rewards;

    public override void UpdateItem(int index)
    {
        base.UpdateItem(index);
        (m_textName.text, m_textLimit.text, m_textTag.text) = ($"Builder's Pack {index + 1}", "1 left this week", "x8 value");
        // Later rows show more, to try the layout with few and many: row 0 has 2 rewards, row 1
        // has 4, and row 5 has 12.
        FamilyGallery.ShowRewards(this, ref m_rewards, m_tfRewards, index, 2 + index * 2);
        m_btnBuy.SetPrice($"${index * 3 + 0.99}");
        m_goTag.SetActive(index == 1);
        m_goSoldOut.SetActive(index >= 3);
    }
}

[Template("TrackExample")]
internal sealed partial class TrackExample : UIWindow
{
    private readonly List<(string goal, int now, int of, ClaimState state)> m_tasks =
    [
        ("Win 3 battles", 3, 3, ClaimState.Claim),
        ("Merge 40 weapons", 26, 40, ClaimState.Go),
        ("Be online for 30 minutes", 12, 30, ClaimState.Locked),
        ("Log in", 1, 1, ClaimState.Done),
    ];
    private UIRecycleListWidget<TrackExampleRow> m_list = null!;

    protected override void OnCreate()
    {
        TabRow.Create<FootTab>(this, m_tfTabs, ["Daily", "Weekly", "Feats"], static _ => { });
        m_textTime.RunFor(19_000);
        (m_textPointsName.text, m_textPoints.text) = ("Points", "55");
        m_progressPoints.Set(55, 100);
        ClaimState[] chests = [ClaimState.Done, ClaimState.Claim, ClaimState.Locked, ClaimState.Locked];
        // Four chests at 0.25, 0.5, 0.75 and 1 of the bar, marked 25 to 100. With 55 points the
        // first two are reached, which the states above agree with; the last one is gold.
        foreach (var (i, state) in chests.Index())
            CreateWidgetByType<MilestoneChest>(m_tfChests)!
                .Init((i + 1) / 4f, $"{(i + 1) * 25}", state, i == 3 ? "art-chest-gold" : "art-chest-wood");
        m_list = CreateWidget<UIRecycleListWidget<TrackExampleRow>>(m_scrollList.sceneObject)!;
        m_list.Init(m_tasks.Count, m_itemRow, Fill);
    }

    private void Fill(TrackExampleRow row, int index)
    {
        var task = m_tasks[index];
        row.m_textGoal.text = task.goal;
        row.m_progress.Set(task.now, task.of);
        row.m_btnClaim.SetState(task.state);
        // The row hands back its index at the time of the click, which is the task's present place
        // in m_tasks.
        row.OnClaim = Claim;
        // Taken from the task and not from the row, so the rewards stay with their task after
        // sorting. A goal of 3 shows 3 rewards from index 3 on, a goal of 40 shows 2.
        FamilyGallery.ShowRewards(row, ref row.Rewards, row.m_tfRewards, task.of, 2 + task.of % 2);
    }

    private void Claim(int index)
    {
        if (m_tasks[index].state != ClaimState.Claim)
            return;
        // The tasks are tuples, thus values, so a changed copy has to be written back into the
        // list.
        m_tasks[index] = m_tasks[index] with { state = ClaimState.Done };
        // Sorts by the numeric order of ClaimState, so changing that enum changes the order of the
        // rows. Tasks in an equal state may swap places, since this sort is not stable.
        m_tasks.Sort(static (a, b) => a.state.CompareTo(b.state));
        // The count is the same, but the rows have to follow the new order.
        m_list.SetItemCount(m_tasks.Count);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("TrackExample/m_itemRow")]
internal sealed partial class TrackExampleRow : UILoopItemWidget
{
    /// <summary>
    /// A field, because ShowRewards takes it by reference. It belongs to the row, whose cells it
    /// holds.
    /// </summary>
    public List<RewardItem>? Rewards;
    public Action<int>? OnClaim;

    private void OnClickClaimBtn() => OnClaim?.Invoke(Index);
}

[Template("PeopleExample")]
internal sealed partial class PeopleExample : UIWindow
{
    private static readonly string[] s_names = ["Nora", "Sir Pounce", "Juniper", "Big Bertha", "Ottoline", "Mossbeard", "Pip"];

    protected override void OnCreate()
    {
        TabRow.Create<SwitchTabItem>(this, m_tfTabs, ["Chapters", "Power", "Guilds"], static _ => { });
        foreach (var (i, step) in new[] { m_itemFirst, m_itemSecond, m_itemThird }.Index())
        {
            var place = CreateWidget<PodiumPlace>(step)!;
            place.Init(s_names[i], ScoreOf(i + 1));
            FamilyGallery.ShowHead(place.Head, i + 1);
        }
        // The podium takes ranks 1 to 3, so row 0 is rank 4 with the name at index 3, and the last
        // of the 997 rows is rank 1000.
        CreateWidget<UIRecycleListWidget<PeopleExampleRow>>(m_scrollList.sceneObject)!
            .Init(997, m_itemRow, static (row, i) => row.Init(i + 4, s_names[(i + 3) % s_names.Length], false));
        // The player's own row uses the class of the list's rows but stands outside the list, so
        // it is filled directly.
        CreateWidget<PeopleExampleRow>(m_itemSelf)!.Init(42, "Captain Milo", true);
    }

    /// <summary>
    /// Whole division, so scores never rise with the rank: rank 1 has 98,000 and rank 42 has
    /// 19,215.
    /// </summary>
    internal static string ScoreOf(int rank) => $"{980_000 / (rank + 9):N0}";

    private void OnClickCloseBtn() => Close();
}

[Template("PeopleExample/m_itemRow")]
internal sealed partial class PeopleExampleRow : UILoopItemWidget
{
    public void Init(int rank, string player, bool isSelf)
    {
        m_rank.Set(rank, isSelf);
        FamilyGallery.ShowHead(m_tfHead, rank);
        (m_textName.text, m_textFact.text, m_textScore.text) = (player, "Guild: Wallflowers", PeopleExample.ScoreOf(rank));
    }
}

[Template("PlaceExample")]
internal sealed partial class PlaceExample : UIWindow
{
    private List<RewardItem>? m_rewards;

    public override bool IsFullScreen => true;

    protected override void OnCreate()
    {
        m_textTime.RunFor(200_000);
        m_goShopRed.SetActive(true);
        m_textAttempts.text = "Attempts today: 2/3";
        m_btnFight.SetCost("items/stamina", "5");
        FamilyGallery.ShowRewards(this, ref m_rewards, m_tfRewards, 0, 5);
    }

    private void OnClickCloseBtn() => Close();
}

[Template("CelebrationExample")]
internal sealed partial class CelebrationExample : CelebrationWindow
{
    public void Init()
    {
        UICommonCfg.SetSprite(m_imgIcon, "weapons/crossbow");
        m_stars.Set(4);
        m_stars.Stamp(4, 0.6f);
        AddChange("Damage", "1,240", "1,610");
        AddChange("Freeze chance", "18%", "24%");
        AddChange("Highest level", "30", "40");
    }
}
