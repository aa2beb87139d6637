/*
 * Works out which spare elements can be merged into the next quality, shows both sides and sends
 * the request once the player confirms. ElementMergePlan.Of does all the arithmetic; the window
 * keeps its plan from Init, draws it and sends just what the plan uses. Leftovers that don't make
 * up a whole merge stay out of it.
 */
namespace Holm.Game;

/// <summary>Which of the offered elements one merge uses up, and what it makes. Both lists are in the order in which they are shown.</summary>
public sealed record ElementMergePlan(List<(WeaponElementBaseConfig Element, uint Count)> Used, List<(uint Picture, uint Count)> Made)
{
    /// <summary>The request has room for so many entries, each of one element at least.</summary>
    public const uint MostElements = 64;

    public static ElementMergePlan Of(IEnumerable<(WeaponElementBaseConfig Element, uint Count)> offered)
    {
        List<(WeaponElementBaseConfig Element, uint Count)> used = [];
        List<(WeaponElementComposeConfig Rule, uint Count)> made = [];
        // Shared by all qualities and lowered by each, so the quality that is offered first takes
        // its room first.
        var room = MostElements;
        foreach (var stacks in offered.GroupBy(static stack => stack.Element.Quality))
        {
            // The rule is found under the quality that is made, one above the stacks. Requiring a
            // positive NeedCount also keeps the division below from dividing by zero.
            if (ItemConfigMgr.Instance.GetWeaponElementComposeCfg(stacks.Key + 1) is not { NeedCount: > 0 } rule)
                continue;
            // Rounds down to whole merges. With NeedCount 3, 11 elements give 3 merges that use 9;
            // 70 are first cut to 64, giving 21 merges that use 63 and leave room for 1.
            var merges = (uint)(Math.Min(stacks.Sum(static stack => stack.Count), room) / rule.NeedCount);
            if (merges == 0)
                continue;

            var need = merges * (uint)rule.NeedCount;
            // Has to come before the loop, which counts need down to 0.
            room -= need;
            made.Add((rule, merges));
            // TakeWhile reads need afresh before each stack. For a need of 9 and stacks of 5 and
            // 7, it takes 5, then 4, then stops.
            foreach (var (element, count) in stacks.TakeWhile(_ => need > 0))
            {
                used.Add((element, Math.Min(count, need)));
                need -= used[^1].Count;
            }
        }
        // IsRare is negated, so within a quality the lower values come first in this descending
        // order.
        return new ElementMergePlan(
            [.. used.OrderByDescending(static stack => (stack.Element.Quality, -stack.Element.IsRare, stack.Element.ItemID))],
            [
                .. made.OrderByDescending(static merge => merge.Rule.Quality)
                    .Select(static merge => ((uint)merge.Rule.NextQuaItem, merge.Count)),
            ]
        );
    }
}

/// <summary>Merges spare elements into fewer of the next quality.</summary>
[Template("ElementMergeUI")]
public sealed partial class ElementMergeUI : UIWindow
{
    private List<RewardItem>? m_usedItems,
        m_madeItems;
    /// <summary>
    /// Empty rather than null, so confirming before Init only gives the message.
    /// </summary>
    private ElementMergePlan m_plan = new([], []);

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(List<ItemInfo> itemList)
    {
        m_plan = ElementMergePlan.Of(
            itemList
                .Where(static item => BagWeaponData.ElementOf(item) != null)
                .Select(static item => (BagWeaponData.ElementOf(item)!, item.ItemNum))
        );
        this.Fill(
            ref m_usedItems,
            m_plan.Used,
            m_tfContentTop,
            static (cell, stack) => cell.InitItem(stack.Element.ItemID, (int)stack.Count, BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT)
        );
        this.Fill(
            ref m_madeItems,
            m_plan.Made,
            m_tfContentDown,
            static (cell, made) => cell.InitItem(made.Picture, (int)made.Count, BootyItemType.BOOTY_ITEM_TYPE_GOODS)
        );
    }

    private void OnClickSureBtn()
    {
        if (m_plan.Used.Count == 0)
            UIManager.ShowTipMsg(G.R(Texts.Weapons.NothingToMerge));
        else
            BagWeaponNetMgr.Instance.SendWeaponElementComposeReq(
                m_plan.Used.ConvertAll(static stack => new CSWeaponElementComposeEntry
                {
                    ItemID = stack.Element.ItemID,
                    ItemCnt = stack.Count,
                })
            );
        Close();
    }

    private void OnClickCancelBtn() => Close();

    private void OnClickCloseBtn() => Close();
}
