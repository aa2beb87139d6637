namespace Holm.Exchange;

/// <summary>The protocol's lists: an array with room for so many, and a count beside it.</summary>
public static class BattleRecords
{
    public static List<TBattle> Read<TCs, TBattle>(this TCs[] source, long count, Converter<TCs, TBattle> convert)
    {
        var result = new List<TBattle>((int)count);
        for (var i = 0; i < count && i < source.Length; i++)
            result.Add(convert(source[i]));
        return result;
    }

    /// <summary>Tells the count. What there is no room for is left out and reported: a stage that isn't sent at all would be lost.</summary>
    public static int Write<TBattle, TCs>(this List<TBattle> source, TCs[] target, Func<TBattle, TCs> convert)
    {
        if (source.Count > target.Length)
            BLogger.Warning(
                "checkData array not enough! {0} of {1}, but there is room for {2}",
                source.Count,
                typeof(TCs).Name,
                target.Length
            );
        var count = Math.Min(source.Count, target.Length);
        for (var i = 0; i < count; i++)
            target[i] = convert(source[i]);
        return count;
    }
}
