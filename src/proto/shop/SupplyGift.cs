/*
 * Describes one supply gift pack with its rewards and price fields, then lets the player take it
 * by GiftID; the reply lists the rewards.
 */
using Holm.Core;

namespace Holm.Proto;

/// <summary>A gift pack of supplies.</summary>
[Message(10124)]
public sealed partial class CSNotifySupplyGiftData
{
    public uint GiftID;

    [MaxBytes(128)]
    public string GiftName;
    public uint FreeTime;
    public uint MoneyType;
    public uint Money;
    public CSBootyAwardList BootyList;
}

/// <summary>Takes it.</summary>
[Message(10125)]
public sealed partial class CSSupplyGiftAwardReq
{
    /// <summary>
    /// Same type as the GiftID announced in CSNotifySupplyGiftData.
    /// </summary>
    public uint GiftID;
}

[Message(10126)]
public sealed partial class CSSupplyGiftAwardRes
{
    public ProtoResult Result;
    public CSBootyAwardList BootyList;
}
