namespace Holm.Battle;

public enum SkillPlayStatus
{
    PlayInit,
    PlayingAim,
    PlayingFront,
    PlayingBack,
    PlayingToFree,
}

/// <summary>One run of one skill.</summary>
public sealed class SkillPlayData : FMemPoolObject
{
    public uint m_skillGID;
    public uint m_skillId;
    public int m_skillDispId;
    public ActorEntity? m_targetActor;
    public SkillDispData? m_dispData;
    public int m_killNum;

    /// <summary>Set with the run's first bullet.</summary>
    public bool FirstBulletCreated;

    public SkillPlayStatus Status { get; private set; }
    public SkillPlayVisualInterface VisualInterface { get; } = new();
    public ActorEntity? CasterActor { get; set; }

    public bool TryGetDestPosition(out TSVector pos) => throw new NotImplementedException();
    public bool TryGetFireTargetPos(out TSVector pos) => throw new NotImplementedException();
    public void InitFromPool() { }
    public void Destroy() { }
}
