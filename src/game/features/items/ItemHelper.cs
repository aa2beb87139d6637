namespace Holm.Game;

/// <summary>Adds up rewards, and uses goods.</summary>
public static class ItemHelper
{
    /// <summary>Rewards that are told apart by their kind alone, whatever id they carry.</summary>
    public static int[] CurrencyItemTypes { get; } =
    [
        (int)BootyItemType.BOOTY_ITEM_TYPE_GOLD,
        (int)BootyItemType.BOOTY_ITEM_TYPE_DIAMOND,
        (int)BootyItemType.BOOTY_ITEM_TYPE_EXP,
        (int)BootyItemType.BOOTY_ITEM_TYPE_STMA,
    ];

    public static CSBootyAwardList MergeTwoBootyList(CSBootyAwardList? a, CSBootyAwardList? b) => Merge(Entries(a).Concat(Entries(b)));

    /// <summary>A new list with equal rewards as one, in the order in which they first come. It grows where it must.</summary>
    public static CSBootyAwardList MergeBootyList(CSBootyAwardList? list) => Merge(Entries(list));

    /// <summary>How often the stack can be used.</summary>
    /// <param name="multiNum">How many one use takes; 0 stands for one.</param>
    public static uint GetItemCanUseCount(ItemInfo? goodsInfo, out uint multiNum)
    {
        multiNum = goodsInfo?.ConfigData?.GoodsConfig?.UseComposeNeedCnt ?? 0;
        return (goodsInfo?.ItemNum ?? 0) / Math.Max(1, multiNum);
    }

    /// <param name="choices">For a box of choice: pairs of an item and how often it is chosen.</param>
    public static void Use(ItemInfo stack, uint count, int[]? choices = null) =>
        ShopNetMgr.Instance.ItemUseReq(stack.ItemGID, count, stack.ItemID, (uint)(choices?.Length ?? 0), choices);

    /// <summary>So many more of a weapon's chips or a pet's tags are of use; null for all other goods.</summary>
    public static long? Missing(uint goodsId)
    {
        if (ItemConfigMgr.Instance.GetGoodsConfig((int)goodsId) is not { } goods)
            return null;
        var served = goods.Func.ArrFuncParam[0];
        return (GoodsFuncType)goods.Func.FuncValue switch
        {
            GoodsFuncType.GOODS_FUNCTYPE_BAG_WEAPON_CHIP => BagWeaponDataMgr.Current?.GetBagWeaponData(served)?.MissingChips,
            GoodsFuncType.GOODS_FUNCTYPE_PET_CHIP => PetDataMgr.Instance.GetPetData((uint)served)?.MissingTags,
            _ => null,
        };
    }

    /// <summary>The gold into which goods turn that nothing needs any more; 0 while something does.</summary>
    public static long GoldFor(uint goodsId, long count) =>
        Missing(goodsId) <= 0 ? count * ItemConfigMgr.Instance.GetGoodsConfig((int)goodsId)!.DecomposeMoneyCnt : 0;

    /// <summary>What has to happen before chips serve their weapon; empty when they do now, or make it themselves.</summary>
    public static string WaitsFor(uint goodsId) =>
        ItemConfigMgr.Instance.GetGoodsConfig((int)goodsId)?.Func is { FuncValue: (int)GoodsFuncType.GOODS_FUNCTYPE_BAG_WEAPON_CHIP } chip
        && BagWeaponDataMgr.Current?.GetBagWeaponData(chip.ArrFuncParam[0]) is { IsActive: false, WeaponCfg: var weapon }
        && (BagWeaponUnlockType)weapon.UnlockType != BagWeaponUnlockType.Chips
            ? BagWeaponUnlockTip.Describe(weapon)
            : "";

    /// <summary>Hands over what the server has said that a reward holds, or else asks it; the answer then comes as an event.</summary>
    public static void AskBootyEntries(int bootyId, Action<CSGetBootyCfgRes> known)
    {
        if (ShopDataMgr.Instance.GetSvrBootyCfgEntryList((uint)bootyId) is { } cached)
            known(cached);
        else
            ShopNetMgr.Instance.GetBootyCfgReq((uint)bootyId);
    }

    /// <summary>The entries of such an answer; null when it is about another reward.</summary>
    public static List<CSBootyConfigEntry>? EntriesOf(CSGetBootyCfgRes answer, int bootyId) =>
        answer.BootyCfgCnt > 0 && answer.BootyConfigList[0].BootyID == bootyId
            ? [.. answer.BootyConfigList.Take((int)answer.BootyCfgCnt)]
            : null;

    private static IEnumerable<CSBootyAwardItem> Entries(CSBootyAwardList? list) => list?.AwardItem.Take(list.AwardItemCnt) ?? [];

    private static CSBootyAwardList Merge(IEnumerable<CSBootyAwardItem> rewards)
    {
        var merged = new CSBootyAwardList();
        foreach (var same in rewards.GroupBy(KeyOf))
        {
            var sum = ProtoUtil.Clone(same.First());
            sum.AwardItemCnt = same.Sum(static reward => reward.AwardItemCnt);
            if (merged.AwardItemCnt == merged.AwardItem.Length)
                merged.AwardItem = [.. merged.AwardItem, sum];
            merged.AwardItem[merged.AwardItemCnt++] = sum;
        }
        return merged;
    }

    private static (int, int, int, int, int) KeyOf(CSBootyAwardItem reward)
    {
        var id = CurrencyItemTypes.Contains(reward.AwardItemType) ? 0 : reward.AwardItemID;
        return (reward.AwardItemType, id, reward.AwardItemParam[0], reward.AwardItemParam[1], reward.AwardItemParam[2]);
    }
}
