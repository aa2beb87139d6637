using Holm.Core;

namespace Holm.Proto;

/// <summary>Rewards for raising one weapon's star.</summary>
[Message(10676, Member = "CSNotifyWeaponUpLevActCfg")]
public sealed partial class CSNotifyWeaponUpLevActCfg
{
    public uint WeaponID;
    public uint ActivityID;
    public uint ActivityType; // ActivityType
    public uint WeaponUpLevBootyCnt;

    [Counted(nameof(WeaponUpLevBootyCnt), 16)]
    public CSWeaponUpLevBootyCfg[] WeaponUpLevBootyList;
}

/// <summary>The free and the paid reward of a star.</summary>
[Record]
public sealed partial class CSWeaponUpLevBootyCfg
{
    public uint Level;
    public uint GoodID; // good that pays for the second
    public CSBootyAwardList FreeBootyAwardList;
    public CSBootyAwardList PPPBootyAwardList;
    public uint ResrcID; // looks of the activity, in the first entry
}

/// <summary>The player's progress.</summary>
[Message(10677, Member = "CSNotifyWeaponUpLevActData")]
public sealed partial class CSNotifyWeaponUpLevActData
{
    public uint RecvAwardCnt;

    [Counted(nameof(RecvAwardCnt), 16)]
    public CSWeaponUpLevAwardEntry[] RecvAwardList; // in the order of the rewards
    public uint CurrLevel; // the weapon's star
    public uint WeaponID;
    public uint ActivityID;
    public uint ActivityType;
}

/// <summary>What was taken of a star's rewards.</summary>
[Record]
public sealed partial class CSWeaponUpLevAwardEntry
{
    public uint Level;
    public byte Status;
    public byte FreeBootyReceived;
    public byte PPPBootyReceived;
}

/// <summary>Takes a star's free reward.</summary>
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
