/*
 * Walks two object graphs by reflection and stops at the first mismatch, leaving a short text in
 * error. Compare settles references, nulls, types and simple values itself, then hands lists to
 * CompareElements and other objects to CompareFields, which both call it again for each item.
 */
using System.Collections;
using System.Reflection;

namespace Holm.Battle;

/// <summary>Deep equality of two records, for debugging: names the first difference.</summary>
public static class ZavObjectCompare
{
    /// <summary>
    /// DeclaredOnly goes with the climb through the base types in CompareFields: each level gives
    /// its own fields once, private ones included.
    /// </summary>
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static bool Compare(object? obj1, object? obj2, PbStack stack, ref string error)
    {
        // Covers two nulls as well, so the next test is true only when exactly one side is
        // missing.
        if (ReferenceEquals(obj1, obj2))
            return true;
        if (obj1 == null || obj2 == null)
            return Differ(out error, "null compare");
        var type = obj1.GetType();
        if (type != obj2.GetType())
            return Differ(out error, $"type compare: {type.Name},{obj2.GetType().Name}");
        // Structs and strings are judged by their own Equals, without going into their fields.
        if (type.IsValueType || obj1 is string)
            return obj1.Equals(obj2) || Differ(out error, $"value compare: {obj1}, {obj2}");

        // The order of cases matters: arrays are also IList, and lists are also IEnumerable, so
        // the broader cases must stay below.
        switch (obj1, obj2)
        {
            case (Array array1, Array array2):
                if (array1.Length != array2.Length)
                    return Differ(out error, $"array len compare: {array1.Length},{array2.Length}");
                return CompareElements(array1, array2, stack, ref error);
            case (IDictionary, _):
                return true;
            case (IList list1, IList list2):
                if (list1.Count != list2.Count)
                    return Differ(out error, $"list count compare: {list1.Count}, {list2.Count}");
                return CompareElements(list1, list2, stack, ref error);
            case (IEnumerable, _):
                return Differ(out error, "not support");
            case (Delegate, _):
                throw new InvalidOperationException("Unknown type");
            default:
                return CompareFields(obj1, obj2, stack, ref error);
        }
    }

    /// <summary>
    /// The caller has already compared the counts, so the length of the first list serves for both.
    /// </summary>
    private static bool CompareElements(IList list1, IList list2, PbStack stack, ref string error)
    {
        for (var i = 0; i < list1.Count; i++)
            if (!Compare(list1[i], list2[i], stack, ref error))
                return false;
        return true;
    }

    private static bool CompareFields(object obj1, object obj2, PbStack stack, ref string error)
    {
        for (var type = obj1.GetType(); type != null && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(Fields))
                if (!Compare(field.GetValue(obj1), field.GetValue(obj2), stack, ref error))
                    return false;
        return true;
    }

    /// <summary>
    /// The constant false lets callers set the text and return in one statement. When objects are
    /// equal, error keeps what the caller put in it.
    /// </summary>
    private static bool Differ(out string error, string text)
    {
        error = text;
        return false;
    }
}
