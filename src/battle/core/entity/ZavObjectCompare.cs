namespace Holm.Battle;

/// <summary>Deep equality of two records, for debugging: names the first difference.</summary>
public static class ZavObjectCompare
{
    public static bool Compare(object? obj1, object? obj2, PbStack stack, ref string error) => throw new NotImplementedException();
}
