namespace Holm.Battle;

public static partial class CollectionsUtil
{
    /// <summary>Takes the last element out; an empty list gives none.</summary>
    public static T? RemoveLast<T>(List<T> list)
    {
        if (list.Count == 0)
            return default;
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }
}
