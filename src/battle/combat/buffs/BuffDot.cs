namespace Holm.Battle;

/// <summary>A buff's damage or healing over time.</summary>
public sealed class BuffDot
{
}
