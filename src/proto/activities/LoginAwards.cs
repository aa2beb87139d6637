using Holm.Core;

namespace Holm.Proto;

[Message(10054)]
public sealed partial class CSNotifyFestivalSignActCfg
{
    public int ConfigCnt;
    [Counted(nameof(ConfigCnt), 30)] public CSFestivalSignActCfgEntry[] ConfigList;
}

[Record]
public sealed partial class CSFestivalSignActCfgEntry
{
    public uint Days;
    public CSBootyAwardList BootyAwardList;
    [MaxBytes(64)] public string Title;
}

[Message(10055)]
public sealed partial class CSNotifyFestivalSignActData
{
    public int GiftCnt;
    [Counted(nameof(GiftCnt), 30)] public CSFestivalSignActGiftEntry[] FestivalSignActGiftList;
}

[Record]
public sealed partial class CSFestivalSignActGiftEntry
{
    public uint Days;
    public byte State;
}

[Message(10056)]
public sealed partial class CSFestivalSignActSignReq
{
    public int SignDay;
}

[Message(10057)]
public sealed partial class CSFestivalSignActSignRes
{
    public int SignDay;
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10086)]
public sealed partial class CSLoginAwardCfg
{
    public uint CfgNum;
    [Counted(nameof(CfgNum), 14)] public CSLoginAwardCfgEntry[] CfgList;
}

[Record]
public sealed partial class CSLoginAwardCfgEntry
{
    public uint Day;
    public CSBootyAwardList BootyAwardList;
}

[Message(10087)]
public sealed partial class CSLoginAwardReq
{
    public byte Reserve;
}

[Message(10088)]
public sealed partial class CSLoginAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

[Message(10089)]
public sealed partial class CSLoginAwardData
{
    public uint Num;
    [Counted(nameof(Num), 14)] public CSLoginAwardDataEntry[] DataList;
}

[Record]
public sealed partial class CSLoginAwardDataEntry
{
    public uint Day;
    public byte State;
}
