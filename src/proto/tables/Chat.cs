using Holm.Core;

namespace ResDef;

/// <summary>One chat face (an inline picture that chat text can name).</summary>
[Record]
public sealed partial class ChatExpressionConfig
{
    [MaxBytes(32)]
    public string FormatStr; // Stands for the face in a text
    public byte FrameNo;

    [MaxBytes(64)]
    public string AtlasName;

    [MaxBytes(64)]
    public string IconName;
    public byte IsChat; // 1: offered in the list of faces
    public byte EmojiType;
    public byte IsEmojiPackage;

    [MaxBytes(64)]
    public string EmojiTypeIcon;
}

/// <summary>One chat channel.</summary>
[Record, TableKey(nameof(ChannelId))]
public sealed partial class ChatChannelConfig
{
    public int ChannelId; // CS_CHAT_TYPE

    [MaxBytes(32)]
    public string ChannelName;

    [MaxBytes(32)]
    public string SampleName;

    [MaxBytes(64)]
    public string ChannelTips;
    public int paramNum;

    [MaxBytes(32)]
    public string IconColor;

    [MaxBytes(32)]
    public string TextColor;
    public int OpenLv; // Player level
    public int CostID;
    public int OpenVip; // VIP level

    [MaxBytes(256)]
    public string TextId;
    public int VipLimit;
}

/// <summary>One chat parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class ChatParamConfig
{
    public int FuncID;
    public float FuncVal;
}

/// <summary>One reason a player can give when reporting another.</summary>
[Record, TableKey(nameof(Bit))]
public sealed partial class ReportReasonConfig
{
    public byte Bit;

    [MaxBytes(64)]
    public string ReportReason;
}

/// <summary>What a battle emoji takes to activate.</summary>
[Record]
public sealed partial class GifActiveParamData
{
    [Fixed(2)]
    public int[] ArrParam;
}

/// <summary>One frame of a battle emoji or quick text. Frame 1 stands for it in lists.</summary>
[Record, TableKey(nameof(GifID), nameof(FrameNo))]
public sealed partial class MultiplayerExpressionConfig
{
    public byte FrameNo; // From 1
    public byte ActiveType;
    public int GifID;
    public GifActiveParamData ActiveParam;

    [MaxBytes(128)]
    public string FormatStr; // Stands for the emoji in a text

    [MaxBytes(128)]
    public string AtlasName;

    [MaxBytes(128)]
    public string IconName;

    [MaxBytes(256)]
    public string ActiveDesc; // How to obtain it

    [MaxBytes(128)]
    public string IOSVestBag;
    public byte ChatType; // BattleChatType

    [References(typeof(TextConfig))]
    public int ChatTextID; // Of a quick text
}

/// <summary>One profile emoji.</summary>
[Record, TableKey(nameof(EmojiID))]
public sealed partial class EmojiConfig
{
    public uint EmojiID;

    [MaxBytes(128)]
    public string Name;

    [MaxBytes(128)]
    public string SmallIcon;

    [MaxBytes(128)]
    public string Icon;

    [MaxBytes(256)]
    public string Desc;

    [MaxBytes(128)]
    public string AniRes;

    [MaxBytes(128)]
    public string SoundRes;
    public uint Quality;

    [MaxBytes(256)]
    public string GetWay; // How to obtain it
    public byte IsDefault; // 1: owned from the start
    public byte ShowType;

    [References(typeof(CurrencyTypeConfig))]
    public int ActiveCostMoneyType; // Cost of activating it
    public int ActiveCostMoneyCnt;

    [References(typeof(CurrencyTypeConfig))]
    public int RepeatActGetMoneyType; // Gained for activating it again
    public int RepeatActGetMoneyCnt;
}

/// <summary>One friend parameter.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class FriendParamConfig
{
    public int FuncID; // FriendFuncIdDef
    public float FuncVal;
}

/// <summary>One preset GM command of the test panel.</summary>
[Record, TableKey(nameof(GmId))]
public sealed partial class GMCommandConfig
{
    public uint GmId;
    public uint GmType; // 1: run by the client (starts with "$"); otherwise by the server

    [MaxBytes(128)]
    public string GmDes;

    [MaxBytes(128)]
    public string GmOrder;
    public uint ItemId; // Put into the panel's fields; 0: none
    public uint ItemNum;
    public uint ExecuteDirectly; // 1: run as soon as it is chosen
    public uint ExecuteClose; // 1: closes the panel
    public uint AssConfig; // Which list of ids the panel offers beside it; 0: none
}

/// <summary>One command line of a batch.</summary>
[Record]
public sealed partial class BatchData
{
    [MaxBytes(256)]
    public string BatchDName;
}

/// <summary>One batch of GM commands run in order.</summary>
[Record, TableKey(nameof(BatchId))]
public sealed partial class GMBatchConfig
{
    public uint BatchId;

    [MaxBytes(128)]
    public string BatchDes;

    [Fixed(10)]
    public BatchData[] BatchOders;
}

/// <summary>The numeric parameters of friendships.</summary>
public enum FriendFuncIdDef
{
    FriendFuncIdStart = 0,
    FriendCntLimit = 1,
    ApplyCntLimit = 2,
    BlackCntLimit = 3,
    NearDivision = 4,
    RecommendNum = 5,
    DayApplyLimit = 6,
    SendOnePlayerTiLiLimit = 7,
    DailyTiLiMaxCnt = 8,
    SendTiLiVal = 9,
    DailyTiLiCntLimit = 10,
    FriendFuncIdMax = 11,
}

/// <summary>What players send each other in a battle.</summary>
public enum BattleChatType
{
    EmojiType = 0,
    TextType = 1,
    Max = 2,
}

/// <summary>The numeric parameters of the chat.</summary>
public enum ChatParam
{
    WorldPause = 8,
    ServerPause = 20,
    WorldPrice = 23,
    HasWorldChannel = 24,
    ServerLines = 101,
    FreeWorldLines = 102,
    PaidWorldLines = 103,
}

/// <summary>Something that a made-up player can say.</summary>
[Record, TableKey(nameof(LineID)), TableGroup(nameof(Channel))]
public sealed partial class ChatLineConfig
{
    /// <summary>With the id of a sound behind it, the address of a voice message.</summary>
    public const string VoiceAddress = "voice:";

    public int LineID;
    public int Channel; // CS_CHAT_TYPE; private lines are answers
    public int MinLevel; // Of the speaker

    [MaxBytes(256)]
    public string Text;

    [MaxBytes(256)]
    public string Meaning; // Of a text in a foreign tongue
    public byte TextType; // 1: faces only, shown large

    [References(typeof(SoundBaseConfig))]
    public int VoiceSound;
    public int VoiceSeconds;
}
