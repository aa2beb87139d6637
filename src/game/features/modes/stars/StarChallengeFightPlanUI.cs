/*
 * Lets the player pick weapons for the slots that the current library's config gives to each size,
 * and sends the pick as the star challenge plan. The dialog owns the one list of chosen weapons.
 * Its two kinds of rows, slots and weapon cards, draw what they are handed and raise
 * OnStarChallengePlanFightChange on a click; OnChange then edits the list and redraws both.
 * Nothing goes to the server before the confirm button, so closing drops the changes.
 */
namespace Holm.Game;

/// <summary>Chooses the week's weapons: the course says how many of each size.</summary>
[Template("StarChallengeFightPlanUI")]
public sealed partial class StarChallengeFightPlanUI : ModeDialog, IEventWindow
{
    private const FIGHT_PLAN_TYPE Plan = FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_STAR_CHALLENGE;

    /// <summary>
    /// The working copy of the plan: filled from the saved one in OnCreate, changed by OnChange,
    /// sent on confirm.
    /// </summary>
    private readonly List<BagWeaponData> m_chosen = [];

    // The largest first.
    private List<(byte Size, int Slots)> m_sizes = [];
    private List<StarFightWeaponNodeItem>? m_starFightWeaponNodeList;
    private List<StarPlanWeaponItem>? m_starPlanWeaponList;

    public ActivityType? Event => StarChallengeDataMgr.Activity;

    /// <summary>
    /// Empty, never null, when the manager, the plan or its list is missing. StarChapterDetailUI
    /// relies on that when it counts the weapons before a battle.
    /// </summary>
    public static List<int> SavedPlan => BagWeaponDataMgr.Current?.GetCurFightPlanDataByType(Plan)?.WeaponIDList ?? [];

    protected override void RegisterEvent() => AddUIEvent<int, int, bool>(IChallenge_Event.OnStarChallengePlanFightChange, OnChange);

    protected override void OnCreate()
    {
        var wanted =
            StarChallengeConfigMgr.Instance.GetChallengeLibConfig(StarChallengeDataMgr.Instance.Data?.LibID ?? 0)?.PlanFightGridTypeList
            ?? [];
        // The place in the config's list is the size less one. With [2, 0, 1] there are two slots
        // of size 1, none of size 2 and one of size 3; the empty size drops out and the reversal
        // leaves (3, 1), (1, 2).
        m_sizes =
        [
            .. wanted.Select(static (slots, i) => (Size: (byte)(i + 1), Slots: slots)).Where(static size => size.Slots > 0).Reverse(),
        ];
        // Saved weapons that can't be found any more come back as null and are dropped by OfType,
        // and so are those of a size without slots this time. Current can't be null inside the
        // lambda, since SavedPlan would then be empty.
        m_chosen.AddRange(
            SavedPlan
                .Select(static id => BagWeaponDataMgr.Current!.GetBagWeaponData(id))
                .OfType<BagWeaponData>()
                .Where(weapon => m_sizes.Exists(size => size.Size == weapon.GridCnt))
        );
        Refresh();
    }

    private void OnChange(int gridType, int weaponId, bool isFight)
    {
        // Removing first keeps a weapon from being in the list twice when the same pick is
        // reported again. The size isn't needed here, because Refresh reads it from the weapon.
        m_chosen.RemoveAll(weapon => weapon.WeaponID == weaponId);
        if (isFight && BagWeaponDataMgr.Current?.GetBagWeaponData(weaponId) is { } added)
            m_chosen.Add(added);
        Refresh();
    }

    private void Refresh()
    {
        this.Fill(
            ref m_starFightWeaponNodeList,
            m_sizes,
            m_tfSlots,
            (row, size) => row.RefreshUi(size.Size, size.Slots, Of(size.Size)),
            m_itemSlots
        );
        this.Fill(
            ref m_starPlanWeaponList,
            m_sizes,
            m_tfRows,
            (row, size) => row.RefreshUi(size.Size, size.Slots, Of(size.Size)),
            m_itemChoices
        );

        // FindAll makes a new list, so a row holds a snapshot of the choice, and any change to
        // m_chosen must be followed by Refresh.
        List<BagWeaponData> Of(byte size) => m_chosen.FindAll(weapon => weapon.GridCnt == size);
    }

    private void OnClickConfirmBtn()
    {
        // Compares totals only: slots of (3, 1) and (1, 2) ask for three weapons. The limit of a
        // single size is applied earlier, when a card is clicked.
        if (!ActivityDataMgr.Instance.IsActivtyOpen(StarChallengeDataMgr.Activity))
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_COMM_ACT_END);
        else if (m_chosen.Count >= m_sizes.Sum(static size => size.Slots))
            BagWeaponNetMgr.Instance.FightPlanEntryReq(Plan, m_chosen.ConvertAll(static weapon => weapon.WeaponID));
        else
        {
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_BAG_WEAPON_FIGHT_PLAN_HAS_NO_SLOT_TIP);
            // Too few weapons keep the dialog open with the choice intact; the other two outcomes
            // go on to Close.
            return;
        }
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>The slots for weapons of one size.</summary>
[Template("StarChallengeFightPlanUI/m_itemSlots")]
public sealed partial class StarFightWeaponNodeItem : UIWindowWidget
{
    private List<BagWeaponPageEquipItem>? m_bagWeaponList;

    public void RefreshUi(byte gridType, int slots, List<BagWeaponData> chosen)
    {
        m_textSize.text = G.R(Texts.Modes.Cells, gridType);
        // Brings the list to one cell per slot, and must come before the loop, as the list is null
        // at first.
        AdjustIconNum(ref m_bagWeaponList, slots, m_tfCells);
        foreach (var (i, slot) in m_bagWeaponList.Index())
        {
            // Chosen weapons fill the cells from the front. With three slots and one weapon, cells
            // 1 and 2 get null and are drawn empty.
            slot.UpdateItem(chosen.ElementAtOrDefault(i), false);
            slot.BindClickEvent(cell =>
            {
                // Looks at what the cell holds when clicked: a weapon is taken out of the plan,
                // while an empty cell (ID 0) gives a hint.
                if (cell.WeaponID != 0)
                    GameEvent.Get<IChallenge>().OnStarChallengePlanFightChange(gridType, cell.WeaponID, false);
                else
                    UIManager.ShowTipMsg(Texts.Weapons.LineUpHint);
            });
        }
    }
}

/// <summary>The player's weapons of one size.</summary>
[Template("StarChallengeFightPlanUI/m_itemChoices")]
public sealed partial class StarPlanWeaponItem : UIWindowWidget
{
    private List<BagWeaponPageBagItem>? m_bagWeaponItemList;

    public void RefreshUi(byte gridType, int slots, List<BagWeaponData> chosen)
    {
        var weapons = BagWeaponDataMgr.Current?.GetBagWeaponListByGridCnt(gridType) ?? [];
        // A size of which the player owns nothing has its whole row hidden.
        Show(weapons.Count > 0);
        m_textSize.text = G.R(Texts.Modes.WeaponsOfCells, gridType);
        this.Fill(ref m_bagWeaponItemList, weapons, m_tfCards, ShowWeapon);

        void ShowWeapon(BagWeaponPageBagItem cell, BagWeaponData weapon)
        {
            // Fixed when the card is drawn. The click handler uses it together with the chosen
            // list, so it is right only because the dialog redraws after each change.
            var isChosen = chosen.Contains(weapon);
            cell.InitBagItem(weapon);
            cell.SetSliderGo(false);
            cell.SetWearState(isChosen);
            cell.BindClickEvent(_ =>
            {
                // The limit stops adding, not removing. With two slots and two weapons chosen, a
                // third card shows the tip, while either chosen one can still be taken off.
                if (!isChosen && chosen.Count >= slots)
                    UIManager.ShowTipMsg(Texts.Modes.AtMostOfCells, gridType, slots);
                else
                    GameEvent.Get<IChallenge>().OnStarChallengePlanFightChange(gridType, weapon.WeaponID, !isChosen);
            });
        }
    }
}
