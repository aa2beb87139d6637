using Holm.Core;

namespace Holm.Proto;

/// <summary>Sets the signature that others see.</summary>
[Message(2026)]
public sealed partial class CSSetPersonalSignReq
{
    [MaxBytes(128)]
    public string Sign;
}

[Message(2027)]
public sealed partial class CSSetPersonalSignRes
{
    public ProtoResult Result;
}

/// <summary>Switches the shake of team invitations off (1) or on.</summary>
[Message(2036)]
public sealed partial class CSCloseInviteShockReq
{
    public byte IsCloseInviteShock;
}

[Message(2037)]
public sealed partial class CSCloseInviteShockRes
{
    public ProtoResult Result;
}
