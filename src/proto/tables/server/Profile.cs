using Holm.Core;

namespace ResDef;

/// <summary>A code that a player can type into his profile.</summary>
[Record, ServerTable, TableKey(nameof(ID))]
public sealed partial class GiftCodeConfig
{
    public int ID;

    [MaxBytes(30)]
    public string Code; // Letters and digits, of either case

    [Fixed(4)]
    public ConsumeItemEntry[] Goods;
}

/// <summary>How the customer service is reached; the first row counts.</summary>
[Record, ServerTable, TableKey(nameof(ID))]
public sealed partial class ServiceContactConfig
{
    public int ID;

    [MaxBytes(512)]
    public string Url; // Empty: the button copies the number instead
    public uint Number; // 0: the player's own

    [Fixed(5)]
    public ServiceNotice[] Notices; // The last one stands over the button
}

[Record]
public sealed partial class ServiceNotice
{
    [MaxBytes(128)]
    public string Title;

    [MaxBytes(240)]
    public string Text; // #NUMBER stands for the number
}
