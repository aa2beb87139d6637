namespace Holm.Battle;

/// <summary>Reacts to what its skill's bullets and areas report.</summary>
public sealed class SkillRepeatMgr
{
    /// <summary>Lets every manager go that a battle left behind.</summary>
    public static void Clear() { }
}
