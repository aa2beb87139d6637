using Holm.Core;

namespace Holm.Proto;

/// <summary>Push: the reward for the first binding of a phone.</summary>
[Message(10077)]
public sealed partial class CSBindPhoneCfg
{
    public uint FirstBindMoneyType;
    public uint FirstBindMoney;
}

/// <summary>Takes it.</summary>
[Message(10079)]
public sealed partial class CSBindPhoneAwardReq
{
    public byte Reserve;
}

[Message(10080)]
public sealed partial class CSBindPhoneAwardRes
{
    public byte State;
    public ProtoResult Result;
}

/// <summary>Push: the state of the binding.</summary>
[Message(10211)]
public sealed partial class CSMobileBindData
{
    public uint BindTime; // 0: not bound
    public byte IsDraw;
    public byte RedDot;
}

/// <summary>Takes the reward.</summary>
[Message(10212)]
public sealed partial class CSMobileBindAwardReq
{
    public byte Reserve;
}

[Message(10213)]
public sealed partial class CSMobileBindAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList Award;
}

/// <summary>The player looked at the offer.</summary>
[Message(10214)]
public sealed partial class CSMobileBindClickReq
{
    public byte Reserve;
}

[Message(10215)]
public sealed partial class CSMobileBindClickRes
{
    public ProtoResult Result;
}
