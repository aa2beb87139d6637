/*
 * Carries chapter sweeps, battle items, challenge boxes and battle records as pairs of messages.
 * The reply has the number after its request's: 4144 is answered by 4145, 4160 by 4161. Each reply
 * starts with a ProtoResult, and those for the two sweeps and the box also bring a list of
 * rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Sweeps a cleared chapter.</summary>
[Message(4144)]
public sealed partial class CSChapterSaoDangReq
{
    public int ChapterID;
}

[Message(4145)]
public sealed partial class CSChapterSaoDangRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

[Message(4146)]
public sealed partial class CSBattleItemReq
{
    public int ItemType;
    public int ItemID;
    public int ItemCnt;
    public int SpecData1;
    public int SpecData2;
}

[Message(4147)]
public sealed partial class CSBattleItemRes
{
    public ProtoResult Result;
}

/// <summary>Uses items in the battle.</summary>
[Message(4148)]
public sealed partial class CSUseBattleItemReq
{
    public int ItemType;
    public int ItemID;
    public int UseItemCnt;
}

[Message(4149)]
public sealed partial class CSUseBattleItemRes
{
    public ProtoResult Result;
}

/// <summary>Sweeps all cleared chapters of a kind.</summary>
[Message(4153)]
public sealed partial class CSChapterOneKeySaoDangReq
{
    public int ChapterType; // ChapterType
    /// <summary>
    /// A flag sent as a byte, not a bool.
    /// </summary>
    public byte IsUseBuy;
}

[Message(4154)]
public sealed partial class CSChapterOneKeySaoDangRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}

/// <summary>Opens a box of a challenge.</summary>
[Message(4155)]
public sealed partial class CSAwardNew2ChapterBoxReq
{
    public int ChapterType;
    public int ChallengeID;
    public int Difficult;
}

[Message(4156)]
public sealed partial class CSAwardNew2ChapterBoxRes
{
    public ProtoResult Result;
    /// <summary>
    /// Named BootyList in the two sweep replies, though the type is the same.
    /// </summary>
    public CSBootyAwardList BootyAwardList;
}

/// <summary>Asks for the record of a battle.</summary>
[Message(4160)]
public sealed partial class CSWatchBattleRecReq
{
    /// <summary>
    /// 64 bits wide, unlike the int ids of chapters and items above.
    /// </summary>
    public ulong BattleGID;
}

/// <summary>The battle's commands as text.</summary>
[Message(4161)]
public sealed partial class CSWatchBattleRecRes
{
    public ProtoResult Result;

    /// <summary>
    /// The limit is 200 * 1024 = 204800 and counts bytes, so text with multi-byte characters fits
    /// fewer characters.
    /// </summary>
    [MaxBytes(204800)]
    public string BattleCmd;
}
