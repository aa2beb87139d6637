namespace Holm.Battle;

/// <summary>Sorting whose order for equal elements is fixed, and the same on every peer.</summary>
public static class CollectionsUtil
{
    public static T? RemoveLast<T>(List<T> list) => throw new NotImplementedException();
    public static void QuickSort<T>(List<T> list, int start, int end, Comparison<T>? comparison) => throw new NotImplementedException();
    public static void ToMaxHeap<T>(List<T> list, int start, int end, Comparison<T> comparison) => throw new NotImplementedException();

    /// <summary>Brings the k smallest elements to the front, in ascending order.</summary>
    public static void SortTopK<T>(List<T> list, int k, Comparison<T>? comparison) => throw new NotImplementedException();
}
