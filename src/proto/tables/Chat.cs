using Holm.Core;

namespace ResDef;

/// <summary>One chat face (an inline picture that chat text can name).</summary>
[Record]
public sealed partial class ChatExpressionConfig
{
    [MaxBytes(32)] public string FormatStr; // the code that stands for the face in chat text
    public byte FrameNo; // frame number of the face picture
    [MaxBytes(64)] public string AtlasName; // sprite atlas of the face
    [MaxBytes(64)] public string IconName; // sprite name of the face
    public byte IsChat; // 1 = offered in the chat face list
    public byte EmojiType;
    public byte IsEmojiPackage;
    [MaxBytes(64)] public string EmojiTypeIcon;
}

/// <summary>One chat channel.</summary>
[Record, TableKey(nameof(ChannelId))]
public sealed partial class ChatChannelConfig
{
    public int ChannelId; // the channel (CS_CHAT_TYPE)
    [MaxBytes(32)] public string ChannelName;
    [MaxBytes(32)] public string SampleName; // short name
    [MaxBytes(64)] public string ChannelTips; // hint text
    public int paramNum;
    [MaxBytes(32)] public string IconColor; // colour of the channel tag, as a colour string
    [MaxBytes(32)] public string TextColor; // colour of the channel's text
    public int OpenLv; // player level at which the channel opens
    public int CostID;
    public int OpenVip; // VIP level at which the channel opens
    [MaxBytes(256)] public string TextId;
    public int VipLimit;
}

/// <summary>One chat parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class ChatParamConfig
{
    public int FuncID; // the parameter id
    public float FuncVal; // the value; the chat feature reads it as a whole number, the fraction dropped
}

/// <summary>One reason a player can give when reporting another.</summary>
[Record, TableKey(nameof(Bit))]
public sealed partial class ReportReasonConfig
{
    public byte Bit; // the reason's id
    [MaxBytes(64)] public string ReportReason;
}

/// <summary>What a battle emoji takes to activate.</summary>
[Record]
public sealed partial class GifActiveParamData
{
    [Fixed(2)] public int[] ArrParam; // two parameters read by the owner's ActiveType
}

/// <summary>One frame of a battle emoji or quick text. Frame 1 stands for it in lists.</summary>
[Record, TableKey(nameof(GifID), nameof(FrameNo))]
public sealed partial class MultiplayerExpressionConfig
{
    public byte FrameNo; // the frame number, from 1
    public byte ActiveType; // how the emoji is activated
    public int GifID; // the emoji id
    public GifActiveParamData ActiveParam; // activation parameters
    [MaxBytes(128)] public string FormatStr; // the code that stands for the emoji in text
    [MaxBytes(128)] public string AtlasName;
    [MaxBytes(128)] public string IconName;
    [MaxBytes(256)] public string ActiveDesc; // text describing how the emoji is obtained
    [MaxBytes(128)] public string IOSVestBag;
    public byte ChatType; // battle chat kind (0 emoji, 1 text)
    public int ChatTextID; // the text id of a quick-text entry
}

/// <summary>One profile emoji.</summary>
[Record, TableKey(nameof(EmojiID))]
public sealed partial class EmojiConfig
{
    public uint EmojiID;
    [MaxBytes(128)] public string Name;
    [MaxBytes(128)] public string SmallIcon;
    [MaxBytes(128)] public string Icon;
    [MaxBytes(256)] public string Desc;
    [MaxBytes(128)] public string AniRes; // animation resource
    [MaxBytes(128)] public string SoundRes; // sound resource
    public uint Quality; // quality grade
    [MaxBytes(256)] public string GetWay; // text on how to obtain it
    public byte IsDefault; // 1 = owned from the start
    public byte ShowType;
    public int ActiveCostMoneyType; // CurrencyType paid to activate
    public int ActiveCostMoneyCnt; // the amount
    public int RepeatActGetMoneyType; // CurrencyType gained when an emoji that is already active is activated again
    public int RepeatActGetMoneyCnt; // the amount
}

/// <summary>One friend parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class FriendParamConfig
{
    public int FuncID; // the parameter (FriendFuncIdDef)
    public float FuncVal; // the value; the friend feature reads it as a whole number, the fraction dropped, and uses 0 when the row is missing
}

/// <summary>One preset GM command of the test panel.</summary>
[Record, TableKey(nameof(GmId))]
public sealed partial class GMCommandConfig
{
    public uint GmId;
    public uint GmType; // 1 = a client-side command (run locally, written with a leading "$"); otherwise the command is sent to the server
    [MaxBytes(128)] public string GmDes; // description shown in the panel
    [MaxBytes(128)] public string GmOrder; // the command line
    public uint ItemId; // item id put into the panel's item field; 0 = none
    public uint ItemNum; // count put into the count field; 0 = none
    public uint ExecuteDirectly; // 1 = run at once when chosen
    public uint ExecuteClose; // whether the panel closes after running
    public uint AssConfig; // which list of ids the panel offers beside the command (0 = none)
}

/// <summary>One command line of a batch.</summary>
[Record]
public sealed partial class BatchData
{
    [MaxBytes(256)] public string BatchDName; // the command line; empty = no command
}

/// <summary>One batch of GM commands run in order.</summary>
[Record, TableKey(nameof(BatchId))]
public sealed partial class GMBatchConfig
{
    public uint BatchId;
    [MaxBytes(128)] public string BatchDes; // description
    [Fixed(10)] public BatchData[] BatchOders; // up to ten command lines, run in order, empty ones skipped
}

public enum FriendFuncIdDef
{
    FriendFuncIdStart = 0, FriendCntLimit = 1, ApplyCntLimit = 2, BlackCntLimit = 3, NearDivision = 4, RecommendNum = 5, DayApplyLimit = 6,
    SendOnePlayerTiLiLimit = 7, DailyTiLiMaxCnt = 8, SendTiLiVal = 9, DailyTiLiCntLimit = 10, FriendFuncIdMax = 11,
}

public enum BattleChatType
{
    EmojiType = 0, TextType = 1,
}
