/*
 * Lists reward tiers for the total sum topped up, with a button to take them all at once. OnCreate
 * asks the server for the tiers and for the player's sum, and draws at once with what
 * WelfareDataMgr already holds; each answer raises an event that draws again. StateOf is shared by
 * the sorting, the button and the rows, so that they agree on what can be claimed.
 */
namespace Holm.Game;

/// <summary>Rewards for all that the player has topped up.</summary>
[Template("TotalRechargePage")]
public sealed partial class TotalRechargePage : ChildPageBase
{
    private List<TotalChargGiftUIItem>? m_limitChargUIItems;

    private static WelfareDataMgr Welfare => WelfareDataMgr.Instance;

    /// <summary>
    /// A tier already taken is done, one within the sum can be claimed, and any other leads to the
    /// shop because of canGo.
    /// </summary>
    public static ClaimState StateOf(CSCumuKJActEntry tier) =>
        ClaimButton.StateOf(Welfare.GetGiftIsRwardByDangwei(tier.CumuMoneyNum), Welfare.CurCumuMoneyNum >= tier.CumuMoneyNum, canGo: true);

    protected override void RegisterEvent() => AddUIEvent(IWelfareUI_Event.UpdataTotalChargeData, Refresh);

    protected override void OnCreate()
    {
        WelfareNetMgr.Instance.SendGetCumuChargeConfReq();
        WelfareNetMgr.Instance.SendGetCumuChargeDataReq();
        Refresh();
    }

    private void Refresh()
    {
        var tiers = Welfare.CumuKJActEntryList.ClaimableFirst(StateOf, static tier => tier.CumuMoneyNum);
        this.Fill(ref m_limitChargUIItems, tiers, m_tfRows, (cell, row) => cell.SetValue(row), m_itemTemp);

        // Taking all at once is for those who have come some way: every tier that was reached counts, and one that waits counts twice.
        var (rounds, rest) = Math.DivRem(Welfare.CurCumuMoneyNum, tiers.Select(tier => tier.CumuMoneyNum).Append(1).Max());
        // A sum beyond the largest tier counts the whole set once per full round, then the tiers
        // within the rest. With tiers of 100, 300 and 500 and a sum of 700, that is one round of 3
        // and a rest of 200, which covers one more: 4, plus 1 for each tier waiting to be claimed.
        // The 1 appended above keeps the division from failing on an empty list.
        var score =
            tiers.Count(tier => StateOf(tier) == ClaimState.Claim) + rounds * tiers.Count + tiers.Count(tier => tier.CumuMoneyNum <= rest);
        // The score must exceed the configured number; reaching it isn't enough.
        m_btnOneClick.sceneObject.SetActive(score > Params.Int(FuncIdDef.TotalKJOneClick));
        m_btnOneClick.IsPromising = tiers.Exists(tier => StateOf(tier) == ClaimState.Claim);
    }

    private void OnClickOneClickBtn() => WelfareNetMgr.Instance.GetAllCumuChargeAwardReq();
}

public sealed class TotalChargGiftUIItem : GoalRow
{
    private CSCumuKJActEntry m_entry = null!;

    public void SetValue(CSCumuKJActEntry tier)
    {
        m_entry = tier;
        sceneObject.name = $"total{tier.CumuMoneyNum}";
        var state = TotalRechargePage.StateOf(tier);
        var goal = G.R(Texts.Events.SpendInAll, tier.CumuMoneyNum);
        // Tiers already taken get the claim caption too; only those still out of reach invite a
        // top-up.
        var caption = state == ClaimState.Go ? Texts.Events.TopUp : Texts.Events.Claim;
        ShowGoal(goal, WelfareDataMgr.Instance.CurCumuMoneyNum, tier.CumuMoneyNum, state, caption: caption, countsOn: true);
        ShowRewards(tier.BootyAwardList);
    }

    /// <summary>
    /// The tier's amount serves as its key, both in the request and in the record of what was
    /// taken.
    /// </summary>
    protected override void OnClaim() => WelfareNetMgr.Instance.SendGetCumuChargeAwardReq(m_entry.CumuMoneyNum);

    protected override void OnGo() => GameEvent.Get<IShopUI>().ShowQuickBuyUI();
}
