using Holm.Core;

namespace ResDef;

/// <summary>One avatar for one body type.</summary>
[Record, TableKey(nameof(HeadID), nameof(Sex))]
public sealed partial class HeadConfig
{
    public int HeadID;

    [MaxBytes(128)]
    public string Name;
    public byte IsDefault; // 1: owned from the start
    public byte Sex; // RoleBodyType
    public int SortID;

    [MaxBytes(128)]
    public string Icon; // Sprite name of the picture
    public byte UnlockType; // HeadUnlockType

    [References(typeof(FashionConfig))]
    public uint FashionID; // Costume of HeadUnlockType.FASHION
    public uint HeroID;
    public int ValidTime;

    [MaxBytes(256)]
    public string Desc; // Shown while the costume is missing
    public byte ShowType; // PlayerHeadItemShowType

    [References(typeof(CurrencyTypeConfig))]
    public int ActiveCostMoneyType; // Cost of activating it
    public int ActiveCostMoneyCnt;
}

/// <summary>What a head frame or chat frame takes to activate.</summary>
[Record]
public sealed partial class HeadActiveConditionData
{
    [Fixed(2)]
    public int[] ArrConditionParam; // Currency or item, then how many
}

/// <summary>One head frame.</summary>
[Record, TableKey(nameof(HeadFrameID))]
public sealed partial class HeadFrameConfig
{
    public int HeadFrameID; // From 1

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon;
    public int ValidTime;

    [MaxBytes(256)]
    public string Desc;
    public uint Quality;
    public byte ShowType; // PlayerHeadItemShowType
    public byte ActiveType; // 0 free, 1 for a currency, 2 for an item
    public HeadActiveConditionData ActiveCondition;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
    public int SortID;
}

/// <summary>One chat bubble frame.</summary>
[Record, TableKey(nameof(ChatFrameID))]
public sealed partial class ChatFrameConfig
{
    public int ChatFrameID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(128)]
    public string TextColor;
    public float IconLeftOffset; // Insets of the bubble
    public float IconRightOffset;
    public float IconTopOffset;
    public float IconBottomOffset;
    public float FrameScale;
    public int ValidTime;

    [MaxBytes(256)]
    public string Desc;
    public uint Quality;
    public byte ShowType; // PlayerHeadItemShowType
    public byte ActiveType; // 0 free (a default bubble), 1 for a currency, 2 for an item
    public HeadActiveConditionData ActiveCondition;

    [Fixed(2)]
    public ResAttrImpactData[] ImpactData;
    public int SortID;
}

/// <summary>One title.</summary>
[Record, TableKey(nameof(TitleID))]
public sealed partial class TitleConfig
{
    public uint TitleID;

    [MaxBytes(128)]
    public string TitleName;

    [MaxBytes(128)]
    public string TitleIcon; // Plate below the text
    public int Duration;

    [MaxBytes(256)]
    public string Desc;
    public int ActiveType; // 1: for an item; otherwise the server grants it

    [Fixed(4)]
    public int[] ActiveParam; // Item, then how many
    public int DisplayType; // PlayerHeadItemShowType
    public int EffectivePathID;
    public int Scale;

    [MaxBytes(256)]
    public string ActiveDesc; // How to obtain it

    [Fixed(4)]
    public ResAttrImpactData[] AttrList;

    [MaxBytes(256)]
    public string ColorTop; // Gradient of the text

    [MaxBytes(256)]
    public string ColorBottom;

    [MaxBytes(256)]
    public string ColorOutline;
}

/// <summary>When an avatar, frame or title is listed.</summary>
public enum PlayerHeadItemShowType
{
    Show = 0,
    ActiveConditionShow = 1,
    Hide = 2,
}

/// <summary>What unlocks an avatar.</summary>
public enum HeadUnlockType
{
    DEFAULT = 0,
    FASHION = 1,
}
