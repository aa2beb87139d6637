using Holm.Core;

namespace Holm.Proto;

/// <summary>The main gun's skill level and effect.</summary>
[Message(8100)]
public sealed partial class CSNotifyGunData
{
    public uint Level;
    public uint EffectID;
}

/// <summary>Raises the gun's skill.</summary>
[Message(8101)]
public sealed partial class CSGunSkillUpLevelReq
{
    public byte Reserve;
}

[Message(8102)]
public sealed partial class CSGunSkillUpLevelRes
{
    public ProtoResult Result;
}

/// <summary>Unlocks the gun's build.</summary>
[Message(8103)]
public sealed partial class CSGunActiveBuildReq
{
    public byte Reserve;
}

[Message(8104)]
public sealed partial class CSGunActiveBuildRes
{
    public ProtoResult Result;
}
