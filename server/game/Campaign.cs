namespace Holm.Server;

/// <summary>A chapter that a player is in. It is kept with the role, so that it can go on another day.</summary>
internal sealed class Campaign
{
    public ulong Gid;
    public int Chapter;
    public int Stage = 1;
    public int Seed;

    /// <summary>The stage is won; the next one begins when the player asks for it.</summary>
    public bool IsStageWon;
    public int PaidRelives;

    /// <summary>What the stages before have left, packed; nothing before the first is won.</summary>
    public byte[]? Run;

    /// <summary>Everything that the stages have given; the player has it already.</summary>
    public List<Gift> Rewards = [];

    public void SetRun(CSLevelActorRunData run)
    {
        var packed = new PbWriteBuf(1 << 16);
        if (run.pack(packed, 0, new PbStack()) != PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidDataException("the state between two stages can't be kept");
        Run = packed.beginPtr![..packed.position];
    }

    public void GetRun(CSLevelActorRunData run)
    {
        if (Run != null && run.unpack(new PbReadBuf(Run, Run.Length), 0, new PbStack()) != PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidDataException("the state between two stages is damaged");
    }
}
