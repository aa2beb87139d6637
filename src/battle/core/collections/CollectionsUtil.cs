/*
 * Sorts a list in place, wholly or just as far as its k smallest elements. SortTopK keeps the best
 * k so far as a max-heap at the front, built by ToMaxHeap and repaired by SiftDown after each
 * replacement, then has QuickSort order that front. Nothing random enters, so equal input gives
 * equal output.
 */
namespace Holm.Battle;

/// <summary>Sorting whose order for equal elements is fixed, and the same on every peer.</summary>
public static partial class CollectionsUtil
{
    /// <summary>
    /// Both ends are inclusive. Equal elements may change places: 2a, 2b, 1 becomes 1, 2b, 2a,
    /// because the first swap carries 2a to the end.
    /// </summary>
    public static void QuickSort<T>(List<T> list, int start, int end, Comparison<T>? comparison)
    {
        if (start >= end || comparison == null)
            return;
        var pivot = list[start];
        var i = start;
        var j = end;
        while (i < j)
        {
            while (i < j && comparison(list[j], pivot) > 0)
                j--;
            while (i < j && comparison(list[i], pivot) < 0)
                i++;
            // Both elements equal the pivot here. Swapping them would move neither index, so i
            // steps on to let the loop end.
            if (i < j && comparison(list[i], list[j]) == 0)
                i++;
            else
                Swap(list, i, j);
        }
        QuickSort(list, start, i - 1, comparison);
        QuickSort(list, j + 1, end, comparison);
    }

    /// <summary>
    /// The parent formula counts from index 0, where SortTopK has its heap start.
    /// </summary>
    public static void ToMaxHeap<T>(List<T> list, int start, int end, Comparison<T> comparison)
    {
        for (var position = start + 1; position <= end; position++)
        {
            for (var child = position; child > start; child = (child - 1) / 2)
            {
                var parent = (child - 1) / 2;
                if (comparison(list[child], list[parent]) > 0)
                    Swap(list, child, parent);
            }
        }
    }

    /// <summary>Brings the k smallest elements to the front, in ascending order.</summary>
    public static void SortTopK<T>(List<T> list, int k, Comparison<T>? comparison)
    {
        if (k < 1 || list.Count == 0 || comparison == null)
            return;
        if (k < list.Count)
        {
            ToMaxHeap(list, 0, k - 1, comparison);
            for (var i = k; i < list.Count; i++)
            {
                // The root is the largest of the k kept, so a tie leaves the earlier element in.
                // With 5, 1, 4, 2 and k = 2, 4 ousts 5, then 2 ousts 4, and the front ends as 1,
                // 2.
                if (comparison(list[i], list[0]) >= 0)
                    continue;
                Swap(list, i, 0);
                SiftDown(list, k, comparison);
            }
        }
        QuickSort(list, 0, Math.Min(k, list.Count) - 1, comparison);
    }

    private static void SiftDown<T>(List<T> list, int count, Comparison<T> comparison)
    {
        for (var top = 0; ; )
        {
            var largest = top;
            for (var child = 2 * top + 1; child <= 2 * top + 2 && child < count; child++)
                if (comparison(list[child], list[largest]) > 0)
                    largest = child;
            if (largest == top)
                return;
            Swap(list, top, largest);
            top = largest;
        }
    }

    private static void Swap<T>(List<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);
}
