namespace Holm.Game;

/// <summary>The skills that a chapter offers before it starts.</summary>
public sealed class RandomSkillData;
