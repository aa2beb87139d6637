/*
 * Carries a prize board: the player picks a prize for each field, draws, and claims further
 * rewards for the number of draws made. A draw's answer keeps the fields hit in a nested record
 * and the booty in one list for the whole draw. The other two pairs, for looking at the board and
 * for its animation, send no choice and get back only a result.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>Picks prizes.</summary>
[Message(10373)]
public sealed partial class CSTimeLuckActChooseAwardReq
{
    public uint ChooseDataCnt;

    [Counted(nameof(ChooseDataCnt), 15)]
    public CSTimeLuckActChooseGridDataList[] ChooseDataList;
}

/// <summary>The prize for one field.</summary>
[Record]
public sealed partial class CSTimeLuckActChooseGridDataList
{
    public uint GridID;
    /// <summary>
    /// Belongs to the GridID beside it: choosing for three fields takes three entries and a
    /// ChooseDataCnt of 3.
    /// </summary>
    public uint BootyID;
}

[Message(10374)]
public sealed partial class CSTimeLuckActChooseAwardRes
{
    public ProtoResult Result;
}

/// <summary>Draws.</summary>
[Message(10375)]
public sealed partial class CSTimeLuckActLotteryReq
{
    public uint LotteryCnt;
}

/// <summary>The fields hit, and what they gave.</summary>
[Message(10376)]
public sealed partial class CSTimeLuckActLotteryRes
{
    public ProtoResult Result;
    public CSTimeLuckActHitGridDataList HitGridData;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The fields hit.</summary>
[Record]
public sealed partial class CSTimeLuckActHitGridDataList
{
    public uint HitGridCnt;

    [Counted(nameof(HitGridCnt), 32)]
    public uint[] HitGridList;
}

/// <summary>Takes the reward for so many draws.</summary>
[Message(10377)]
public sealed partial class CSTimeLuckActRecvAwardReq
{
    /// <summary>
    /// Names the reward by its number of draws; it doesn't ask for draws, as the field of the same
    /// name in CSTimeLuckActLotteryReq does.
    /// </summary>
    public uint LotteryCnt;
}

[Message(10378)]
public sealed partial class CSTimeLuckActRecvAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyAwardList;
}

/// <summary>The player looked at the board.</summary>
[Message(10380)]
public sealed partial class CSTimeLuckActClickReq
{
    public byte Reserve;
}

[Message(10381)]
public sealed partial class CSTimeLuckActClickRes
{
    public ProtoResult Result;
}

/// <summary>Skips the animation, or not.</summary>
[Message(10382)]
public sealed partial class CSTimeLuckActJumpAnimationReq
{
    public byte Reserve;
}

[Message(10383)]
public sealed partial class CSTimeLuckActJumpAnimationRes
{
    public ProtoResult Result;
}
