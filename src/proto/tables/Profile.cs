using Holm.Core;

namespace ResDef;

/// <summary>One avatar for one body type.</summary>
[Record, TableKey(nameof(HeadID), nameof(Sex))]
public sealed partial class HeadConfig
{
    public int HeadID; // the avatar id
    [MaxBytes(128)] public string Name;
    public byte IsDefault; // 1 = owned and active from the start
    public byte Sex; // the body type the row is for (RoleBodyType)
    public int SortID; // sort key of the avatar list
    [MaxBytes(128)] public string Icon; // sprite name of the picture
    public byte UnlockType; // HeadUnlockType
    [References(typeof(FashionConfig))] public uint FashionID; // the costume that unlocks the avatar when UnlockType is 1
    public uint HeroID;
    public int ValidTime; // validity time
    [MaxBytes(256)] public string Desc; // the text shown while the avatar is locked and UnlockType is 1
    public byte ShowType;
    public int ActiveCostMoneyType; // the CurrencyType paid to activate an unlocked avatar
    public int ActiveCostMoneyCnt; // the amount paid
}

/// <summary>What a head frame or chat frame takes to activate.</summary>
[Record]
public sealed partial class HeadActiveConditionData
{
    [Fixed(2)] public int[] ArrConditionParam; // two parameters, read by the owner's ActiveType as listed above
}

/// <summary>One head frame.</summary>
[Record, TableKey(nameof(HeadFrameID))]
public sealed partial class HeadFrameConfig
{
    public int HeadFrameID; // the frame id; ids below 1 mean no frame
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon;
    public int ValidTime; // validity time
    [MaxBytes(256)] public string Desc;
    public uint Quality; // quality grade
    public byte ShowType;
    public byte ActiveType; // activation type of frames
    public HeadActiveConditionData ActiveCondition; // the activation parameters
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // attributes granted by the frame 
    public int SortID; // sort key of the frame list
}

/// <summary>One chat bubble frame.</summary>
[Record, TableKey(nameof(ChatFrameID))]
public sealed partial class ChatFrameConfig
{
    public int ChatFrameID;
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string Icon; // sprite name of the bubble background
    [MaxBytes(128)] public string TextColor; // colour of the chat text in this bubble, as a colour string
    public float IconLeftOffset; // left inset of the bubble picture
    public float IconRightOffset; // right inset
    public float IconTopOffset; // top inset
    public float IconBottomOffset; // bottom inset
    public float FrameScale; // scale of the bubble
    public int ValidTime; // validity time
    [MaxBytes(256)] public string Desc;
    public uint Quality; // quality grade
    public byte ShowType;
    public byte ActiveType; // activation type of frames; 0 marks the default bubbles
    public HeadActiveConditionData ActiveCondition; // the activation parameters
    [Fixed(2)] public ResAttrImpactData[] ImpactData; // attributes granted by the bubble 
    public int SortID; // sort key of the bubble list
}

/// <summary>One title.</summary>
[Record, TableKey(nameof(TitleID))]
public sealed partial class TitleConfig
{
    public uint TitleID;
    [MaxBytes(128)] public string TitleName;
    [MaxBytes(128)] public string TitleIcon; // sprite name of the title plate
    public int Duration; // how long the title lasts
    [MaxBytes(256)] public string Desc;
    public int ActiveType; // activation type of titles
    [Fixed(4)] public int[] ActiveParam; // activation parameters (see above; [2] and [3] are not read)
    public int DisplayType; // show type
    public int EffectivePathID;
    public int Scale;
    [MaxBytes(256)] public string ActiveDesc; // text describing how the title is obtained
    [Fixed(4)] public ResAttrImpactData[] AttrList; // attributes granted by the title 
    [MaxBytes(256)] public string ColorTop; // top colour of the title text's vertical gradient, as a colour string
    [MaxBytes(256)] public string ColorBottom; // bottom colour of that gradient
    [MaxBytes(256)] public string ColorOutline; // outline colour of the title text
}

public enum PlayerHeadItemShowType
{
    Show = 0, ActiveConditionShow = 1, Hide = 2,
}

public enum HeadUnlockType
{
    DEFAULT = 0, FASHION = 1,
}
