namespace Holm.Battle;

/// <summary>Makes the functions that the buff table names by number.</summary>
public static class BuffFuncFactory
{
}
