/*
 * Draws items from a list with a chance proportional to their weight, by turning the weights into
 * running sums and taking the first sum above a random number. RandomItem picks several and takes
 * a drawn item out unless the callback puts it back; RandomOneItem picks one. Both work on one
 * list of sums per thread, so the callbacks must not call this class again on the same thread.
 */
namespace Holm.Battle;

/// <summary>Picks by weight. One draw a pick.</summary>
public static class RandomUtil
{
    /// <summary>
    /// Created on first use in RunningSums, since an initialiser would run for one thread alone.
    /// </summary>
    [ThreadStatic]
    private static List<uint>? t_sums;

    /// <summary>Appends randomNum picks; false when the weights ran out before.</summary>
    public static bool RandomItem<T>(
        BattleContext context,
        IReadOnlyList<T> randomList,
        uint randomNum,
        Func<T, uint> GetWeight,
        Func<T, bool> isPutBackFunc,
        ref List<T>? resultList,
        bool isClearResult
    )
    {
        resultList ??= [];
        if (isClearResult)
            resultList.Clear();
        var sums = RunningSums(randomList, GetWeight);
        var sumWeight = sums.Count == 0 ? 0 : sums[^1];
        for (var round = 0; round < randomNum; round++)
        {
            if (sumWeight == 0)
            {
                BLogger.Warning("RandomItem error. sumWeight is 0");
                return false;
            }
            var index = FindFirstAbove(sums, context.random.Next(FP.Zero, (FP)(long)sumWeight));
            // The draw can land on or just above the total, where no sum is higher. The round then
            // adds nothing, so true can come with fewer than randomNum picks.
            if (index < 0)
                continue;
            resultList.Add(randomList[index]);
            if (isPutBackFunc(randomList[index]))
                continue;

            // Being drawn may change an item's weight, so it is read back from the sums.
            var weight = sums[index] - SumBefore(sums, index);
            // Weights 2, 0, 3 give sums 2, 2, 5; taking the first item leaves 0, 0, 3, so the
            // others keep their own share.
            for (var i = index + 1; i < sums.Count; i++)
                if (sums[i] != 0)
                    sums[i] -= weight;
            sums[index] = 0;
            sumWeight -= weight;
        }
        return true;
    }

    public static T? RandomOneItem<T>(TSRandom random, IReadOnlyList<T> randomList, Func<T, uint> GetWeight)
    {
        var sums = RunningSums(randomList, GetWeight);
        if (sums.Count == 0)
            return default;
        // When the weights add up to 0 the bounds are equal, so nothing is drawn and the result is
        // default.
        var index = FindFirstAbove(sums, random.Next(FP.Zero, (FP)(int)sums[^1]));
        return index < 0 ? default : randomList[index];
    }

    private static List<uint> RunningSums<T>(IReadOnlyList<T> items, Func<T, uint> getWeight)
    {
        var sums = t_sums ??= [];
        sums.Clear();
        var sum = 0u;
        for (var i = 0; i < items.Count; i++)
            sums.Add(sum += getWeight(items[i]));
        return sums;
    }

    private static uint SumBefore(List<uint> sums, int index)
    {
        while (--index >= 0)
            if (sums[index] != 0)
                return sums[index];
        return 0;
    }

    // A sum of 0 is a leading item without weight, or one that has been taken.
    private static int FindFirstAbove(List<uint> sums, FP draw)
    {
        for (var i = 0; i < sums.Count; i++)
            if (sums[i] != 0 && draw < (FP)(long)sums[i])
                return i;
        return -1;
    }
}
