/*
 * Draws the rows that a drop library yields and creates the entity that fits an item's function
 * type. BattleDropItemMgr uses both in turn: it draws the rows, looks up the item of each, and has
 * the entity made from that item's type. Neither method keeps state.
 */
namespace Holm.Battle;

public static class BattleDropItemHelper
{
    /// <summary>A library row is a candidate for the draw, or certain.</summary>
    private enum LibFuncType
    {
        Weighted = 1,
        Certain = 2,
    }

    /// <summary>What a library gives: all that is certain, then drawn rows until there are that many.</summary>
    public static List<BattleDropLibCfg> GetRandomDropItemParam(BattleContext context, uint libID, int itemCnt)
    {
        var result = new List<BattleDropLibCfg>();
        if (DropItemConfigMgr.Instance.GetDropItemLibCfgs(libID) is not { } rows)
            return result;

        var candidates = new List<BattleDropLibCfg>();
        foreach (var row in rows)
        {
            // optFuncVal[0] is read by type: a weight for a candidate, a number of copies for a
            // certain row. Rows of other types are ignored.
            if (row.optFuncType == (byte)LibFuncType.Weighted)
                candidates.Add(row);
            else if (row.optFuncType == (byte)LibFuncType.Certain)
                for (var i = row.optFuncVal[0].AsInt; i > 0; i--)
                    result.Add(row);
        }
        List<BattleDropLibCfg>? picks = null;
        // Certain rows use up the count: with itemCnt 3 and two of them, one is drawn. With four,
        // Max keeps the difference from wrapping to a huge uint, and all four stay.
        if (RandomUtil.RandomItem(context, candidates, (uint)Math.Max(itemCnt - result.Count, 0), GetWeight, IsPutBack, ref picks, true))
            result.AddRange(picks!);
        return result;
    }

    public static DropItemEntity CreateDropItemEntityByType(BattleContext context, DropItemFuncType funcType) =>
        funcType switch
        {
            DropItemFuncType.SILVER_COIN_CHEST => new DropBoxEntity(context),
            DropItemFuncType.RANDOM_BUIL_CHEAT => new DropBoxBuildEntity(context),
            DropItemFuncType.MONSTER_BOOTY_COIN => new DropGoldEntity(context),
            DropItemFuncType.ADD_BAG_ITEM => new DropBoxBagItemEntity(context),
            _ => new DropItemEntity(context),
        };

    private static uint GetWeight(BattleDropLibCfg row) => (uint)row.optFuncVal[0].AsInt;

    private static bool IsPutBack(BattleDropLibCfg row) => row.optFuncVal[1].AsInt == 1;
}
