/*
 * Supplies one shared, stateless comparer for ulong keys, which hashes a key by folding its high
 * half into its low.
 */
namespace Holm.Battle;

/// <summary>Compares the 64-bit keys of tables.</summary>
public sealed class UlongGridEqualityComparer : IEqualityComparer<ulong>
{
    public bool Equals(ulong x, ulong y) => x == y;
    public int GetHashCode(ulong key) => (int)key ^ (int)(key >> 32);
}

public static class UlongEqualityComparer
{
    public static readonly UlongGridEqualityComparer GridComparer = new();
}
