using Holm.Core;

namespace Holm.Proto;

[Message(10676, Member = "CSNotifyWeaponUpLevActCfg")]
public sealed partial class CSNotifyWeaponUpLevActCfg
{
    public uint WeaponID;
    public uint ActivityID;
    public uint ActivityType;
    public uint WeaponUpLevBootyCnt;
    [Counted(nameof(WeaponUpLevBootyCnt), 16)] public CSWeaponUpLevBootyCfg[] WeaponUpLevBootyList;
}

[Record]
public sealed partial class CSWeaponUpLevBootyCfg
{
    public uint Level;
    public uint GoodID;
    public CSBootyAwardList FreeBootyAwardList;
    public CSBootyAwardList PPPBootyAwardList;
    public uint ResrcID;
}

[Message(10677, Member = "CSNotifyWeaponUpLevActData")]
public sealed partial class CSNotifyWeaponUpLevActData
{
    public uint RecvAwardCnt;
    [Counted(nameof(RecvAwardCnt), 16)] public CSWeaponUpLevAwardEntry[] RecvAwardList;
    public uint CurrLevel;
    public uint WeaponID;
    public uint ActivityID;
    public uint ActivityType;
}

[Record]
public sealed partial class CSWeaponUpLevAwardEntry
{
    public uint Level;
    public byte Status;
    public byte FreeBootyReceived;
    public byte PPPBootyReceived;
}

[Message(10678, Member = "CSWeaponUpLevActRecvAwardReq")]
public sealed partial class CSWeaponUpLevActRecvAwardReq
{
    public uint ActivityType;
    public uint ActivityID;
    public uint StarLevel;
}

[Message(10679, Member = "CSWeaponUpLevActRecvAwardRes")]
public sealed partial class CSWeaponUpLevActRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}
