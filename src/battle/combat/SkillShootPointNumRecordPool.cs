namespace Holm.Battle;

/// <summary>Remembers when an area last hit whom.</summary>
public static class SkillShootPointNumRecordPool
{
    public static void Clear() { }
}
