namespace Holm.Battle;

/// <summary>What a buff does besides its attributes and its state.</summary>
public abstract class BuffBaseFunc
{
}
