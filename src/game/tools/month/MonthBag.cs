namespace Holm.Game;

using System.Collections;
using static Holm.Game.MonthHand;

/// <summary>What the player of a month does with what lies in his bag: he opens the boxes, merges what is left over and rolls his gear anew.</summary>
internal static class MonthBag
{
    // Of what makes something better, and isn't left over, he merges no less.
    private const int Heap = 200;

    // Rolls of his gear in one go.
    private const int MostRolls = 5;

    public static List<ItemInfo> Goods => Bag.GetItemListByType(ItemType.ITEM_GOODS);

    private static EquipData Bag => Role.EquipData;

    private static bool IsGrown => PlayerExpConfigMgr.Instance.GetPlayerExpConfigSafely(Role.Level + 1)!.Level == Role.Level;

    public static bool IsDrink(ItemInfo stack) =>
        UseOf(stack) == GoodsFuncType.GOODS_FUNCTYPE_CURRENCY && ParamOf(stack) == (int)CurrencyType.CURRENCY_STMA;

    public static IEnumerable Unpack()
    {
        foreach (var stack in Goods.Where(static stack => !IsDrink(stack) && stack.ConfigData!.GoodsConfig!.UseLevel <= Role.Level))
        {
            switch (UseOf(stack))
            {
                case GoodsFuncType.GOODS_FUNCTYPE_CUSTOM_BOX or GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX:
                    yield return Do(() => ItemHelper.AskBootyEntries(ParamOf(stack), static _ => { }));
                    yield return Do(() => ItemHelper.Use(stack, stack.ItemNum, [ChoiceOf(stack), (int)stack.ItemNum]));
                    break;
                case GoodsFuncType.GOODS_FUNCTYPE_EXP when IsGrown:
                    break;
                case GoodsFuncType.GOODS_FUNCTYPE_EXP
                or GoodsFuncType.GOODS_FUNCTYPE_CURRENCY
                or GoodsFuncType.GOODS_FUNCTYPE_NORMAL_BOX
                or GoodsFuncType.GOODS_FUNCTYPE_SHOW_BOX
                or GoodsFuncType.GOODS_FUNCTYPE_GET_GEM
                or GoodsFuncType.GOODS_FUNCTYPE_PET
                or GoodsFuncType.GOODS_FUNCTYPE_WEAPON_ELEMENT:
                    yield return Do(() => ItemHelper.Use(stack, stack.ItemNum));
                    break;
            }
        }
    }

    /// <summary>What becomes a box is left over; of the rest he waits for a heap.</summary>
    public static Action? Merge()
    {
        var heap = Goods.Find(static stack => stack.MergeEnough && (stack.ItemNum >= Heap || IsBox(RecipeOf(stack).DstItemID)));
        return heap == null
            ? null
            : () => EquipNetMgr.Instance.ItemComboundReq(RecipeOf(heap), (int)(heap.ItemNum / RecipeOf(heap).SrcItemCount));
    }

    /// <summary>So many he lets gather, since they become something else together: a box, or a pet's next star.</summary>
    public static long CountToGather(ItemInfo stack) =>
        stack.ConfigData!.CanCompose ? Math.Max(Heap, RecipeOf(stack).SrcItemCount)
        : UseOf(stack) == GoodsFuncType.GOODS_FUNCTYPE_PET_CHIP
            ? PetDataMgr.Instance.GetPetData((uint)ParamOf(stack))?.GetPetUpStarCfg?.CostItemCnt ?? 0
        : 0;

    private static bool IsBox(uint goods) => ItemConfigMgr.Instance.GetGoodsConfig((int)goods)!.Func.FuncValue != 0;

    private static ItemComposeConfig RecipeOf(ItemInfo stack) => ItemConfigMgr.Instance.GetItemComposCfg(stack.ItemID)!;

    /// <summary>Rolls the poorest of his worn pieces anew, with the ore that no upgrade needs, and keeps what is worth more.</summary>
    public static IEnumerable Roll()
    {
        for (var i = 0; i < MostRolls; i++)
        {
            var worn = IsOpen(FuncType.FUNC_TYPE_EQUIP) ? Bag.GetEquippedData() : [];
            var saved =
                worn.Where(static piece => piece.GetNextEquipReforgeConfig != null)
                    .Max(static piece => piece.GetEquipReforgeConfig?.MoneyNum)
                ?? 0;
            var poorest = worn.Where(piece =>
                    piece.ExtraAttrs.Count > 0
                    && Role.Level >= piece.GetEquipReforgeConfig!.MinPlayerLv
                    && Has(CurrencyType.CURRENCY_ORE, saved + piece.GetEquipReforgeConfig.XiLianMoneyNum)
                )
                .MinBy(static piece => WorthOf(piece.ExtraAttrs));
            if (poorest == null)
                yield break;
            yield return Do(() => EquipNetMgr.Instance.EquipXiLianReq(poorest.ItemGID));
            var rolled = Bag.GetItemDataByGID(poorest.ItemGID, true)!;
            var isBetter =
                WorthOf(rolled.ExtraXiLianAttrData!.ExtraAttrList.Take(rolled.ExtraXiLianAttrData.ExtraAttrCount))
                > WorthOf(rolled.ExtraAttrs);
            yield return Do(() => EquipNetMgr.Instance.EquipDealXiLianReq(poorest.ItemGID, isBetter));
        }
    }

    private static float WorthOf(IEnumerable<CSExtraAttrEntry> extras) =>
        extras.Sum(static extra =>
            extra.AttrValue * (AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(extra.AttrID)?.FightValWeight ?? 1)
        );

    /// <summary>Chips for the weapon that lags behind, first in his line-up; tags for a pet; or else the first thing.</summary>
    private static int ChoiceOf(ItemInfo box)
    {
        var answer = ShopDataMgr.Instance.GetSvrBootyCfgEntryList((uint)ParamOf(box))!;
        var offered = ItemHelper
            .EntriesOf(answer, ParamOf(box))!
            .ConvertAll(static entry => (int)BootyHelper.GetBaseShowData(entry).ItemId);
        return MonthGrowth
            .LineUp.OrderBy(static weapon => (weapon.StarLv, weapon.WeaponLevel))
            .Concat(MonthGrowth.Ranking)
            .Where(static weapon => weapon.MissingChips > 0)
            .Select(static weapon => (int)weapon.WeaponCfg.ChipItemID)
            .Concat(WantedTags())
            .FirstOrDefault(offered.Contains, offered[0]);
    }

    /// <summary>Of a pet that he lacks, or else of his best one.</summary>
    private static IEnumerable<int> WantedTags() =>
        PetDataMgr
            .Instance.GetAllPetDataList()
            .Where(static pet => pet.GetNextPetUpStarConfig != null)
            .OrderBy(static pet => pet.IsActive)
            .ThenByDescending(static pet => pet.PetStar)
            .Select(static pet => (int)pet.GetPetUpStarCfg!.CostItemID);

    private static GoodsFuncType UseOf(ItemInfo stack) => (GoodsFuncType)stack.ConfigData!.GoodsConfig!.Func.FuncValue;

    private static int ParamOf(ItemInfo stack) => stack.ConfigData!.GoodsConfig!.Func.ArrFuncParam[0];
}
