namespace Holm.Battle;

internal static class ListSearch
{
    /// <summary>The first with that key, or null. With a static function for the key it allocates nothing, as a search with a closure would.</summary>
    public static T? FindBy<T>(this List<T> list, Func<T, long> keyOf, long key)
        where T : class
    {
        foreach (var item in list)
            if (keyOf(item) == key)
                return item;
        return null;
    }
}
