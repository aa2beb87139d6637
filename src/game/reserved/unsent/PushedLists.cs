namespace Holm.Game;

internal static class PushedLists
{
    /// <summary>Stores copies of the used elements of a counted list, each over what had its key.</summary>
    public static void Keep<TKey, T>(this IDictionary<TKey, T> map, T[] list, long count, Func<T, TKey> keyOf)
        where T : class, ProtoBaseStruct, new()
    {
        foreach (var entry in ProtoUtil.CloneAll(list, count))
            map[keyOf(entry)] = entry;
    }
}
