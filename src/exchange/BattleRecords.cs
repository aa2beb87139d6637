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

    /// <summary>Tells the count. More than there is room for would start another battle than the one that was played, so that throws.</summary>
    public static int Write<TBattle, TCs>(this List<TBattle> source, TCs[] target, Func<TBattle, TCs> convert)
    {
        if (source.Count > target.Length)
            throw new ArgumentException($"{source.Count} of {typeof(TCs).Name}, but there is room for {target.Length}");
        for (var i = 0; i < source.Count; i++)
            target[i] = convert(source[i]);
        return source.Count;
    }
}
