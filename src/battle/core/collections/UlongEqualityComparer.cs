namespace Holm.Battle;

/// <summary>For keys that are two small numbers side by side: the usual hash would fold many such pairs into one.</summary>
public sealed class UlongGridEqualityComparer : IEqualityComparer<ulong>
{
    public bool Equals(ulong x, ulong y) => x == y;

    public int GetHashCode(ulong key) => (int)((key * 0x9E3779B97F4A7C15) >> 32);
}

public static class UlongEqualityComparer
{
    public static UlongGridEqualityComparer GridComparer { get; } = new();

    /// <summary>The comparer for a map with such keys; null, the usual one, unless they have 64 bits.</summary>
    public static IEqualityComparer<K>? For<K>() => GridComparer as IEqualityComparer<K>;
}
