namespace Holm.Battle;

/// <summary>One buff on one actor.</summary>
public sealed class BufferItem
{
    public int BuffID;
    public int BuffStackNum = 1;
    public int BuffMaxStackNum;
    public uint SourceSkillId;
    public uint SourceSubSkillId;
    public ActorEntity? CasterEntity;

    /// <summary>Lengthens the buff.</summary>
    public void AdjustDurtime(FP val) => throw new NotImplementedException();

    /// <summary>Removes the buff once the callbacks of this frame are through.</summary>
    public void MarkToFree() => throw new NotImplementedException();
    public void TriggerEffect() => throw new NotImplementedException();
}
