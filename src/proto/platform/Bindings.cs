using Holm.Core;

namespace Holm.Proto;

[Message(10077)]
public sealed partial class CSBindPhoneCfg
{
    public uint FirstBindMoneyType;
    public uint FirstBindMoney;
}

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

[Message(10132)]
public sealed partial class CSGetAccountBindActAwardReq
{
    public byte Reserved;
}

[Message(10133)]
public sealed partial class CSGetAccountBindActAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10134)]
public sealed partial class CSNotifyAccountBindActCfg
{
    public byte IsOpen;
    public CSBootyAwardList BootyLists;
}

[Message(10135)]
public sealed partial class CSNotifyAccountBindActData
{
    public int AwardTime;
}

[Message(10210)]
public sealed partial class CSMobileBindCfg
{
    [MaxBytes(512)] public string Url;
    [MaxBytes(256)] public string Desc;
    public CSBootyAwardList Award;
}

[Message(10211)]
public sealed partial class CSMobileBindData
{
    public uint BindTime;
    public byte IsDraw;
    public byte RedDot;
}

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
