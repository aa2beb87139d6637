using Holm.Core;

namespace ResDef;

/// <summary>One unlockable function.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class FuncOpenConfig
{
    public uint FuncID; // FuncType

    [MaxBytes(128)]
    public string FuncNameID; // Display name, shown as it is

    [MaxBytes(128)]
    public string FuncIcon;

    [MaxBytes(128)]
    public string FuncSelectIcon; // Icon name of the selected or active entry

    [MaxBytes(128)]
    public string FuncLockIcon; // Icon name of the locked entry

    [MaxBytes(128)]
    public string FuncOpenIcon; // Icon name shown when the function opens
    public uint OpenLevel; // Player level of the unlock condition
    public uint CreateRoleDay; // Days since role creation of the unlock condition

    [References(typeof(ChapterConfig))]
    public uint OpenChapter; // Chapter of the unlock condition

    [References(typeof(FuncOpenConfig))]
    public uint ParentFuncID; // Function whose on-screen entry the opening effect goes to
    public byte UseOpenHint; // 1: opening the function shows the opening hint
    public uint OpenTipsDesc;

    [MaxBytes(256)]
    public string NotOpenTipsDesc; // Tip shown, as it is, when the player uses the function while it is locked
}

/// <summary>One guide of the forced tutorial.</summary>
[Record, TableKey(nameof(GuideID))]
public sealed partial class ForceGuideConfig
{
    public int GroupID; // Guide group; a group is finished when all its guides are
    public int GuideID;
    public byte OpenType; // ForceGuideOpenType
    public int OpenParam; // The value the open type compares with: level id, player level or chapter id
    public byte MaskType;
    public int MaskParam;
}

/// <summary>One step of a guide.</summary>
[Record, TableKey(nameof(GuideID), nameof(SeqID))]
public sealed partial class ForceGuideSequenceCfg
{
    [References(typeof(ForceGuideConfig))]
    public int GuideID; // Guide the step belongs to
    public int SeqID; // Step id within the guide
    public int NextSeqID; // Step that follows; 0 ends the guide
    public byte GuideType; // ForceGuideSequenceType

    [Fixed(2), MaxBytes(128)]
    public string[] GuideParam; // To drag: item id and grid index. To press a button: names of window and button
    public byte MaskType; // ForceGuideSequenceMaskType

    [Fixed(2)]
    public int[] MaskParam; // Parameters of the mask (for example the bag item id it highlights)
    public int MaskWidth;
    public int MaskHeight;
    public byte ArrowType; // ForceGuideArrowType
    public byte DragStop;

    [MaxBytes(256)]
    public string TipText; // Tip text of the step
    public int TipWidth;
    public int TipHeight;
    public float TipPosX;
    public float TipPosY;
}

/// <summary>When a guide may start.</summary>
public enum ForceGuideOpenType
{
    FORCE_GUIDE_OPEN_NONE = 0,
    FORCE_GUIDE_OPEN_ENTER_LEVEL = 1,
    FORCE_GUIDE_OPEN_PLAYER_LEVEL = 2,
    FORCE_GUIDE_OPEN_FIN_CHAPTER = 3,
}

/// <summary>What the player has to do in a step.</summary>
public enum ForceGuideSequenceType
{
    GUIDE_SEQUENCE_TYPE_NONE = 0,
    GUIDE_SEQUENCE_TYPE_NORMAL = 1,
    GUIDE_SEQUENCE_TYPE_DRAG_ITEM = 2,
    GUIDE_SEQUENCE_TYPE_CLICK_BTN = 3,
    GUIDE_SEQUENCE_TYPE_DRAG_GRID = 4,
}

/// <summary>What the mask of a step leaves visible.</summary>
public enum ForceGuideSequenceMaskType
{
    FORCE_GUIDE_SEQUENCE_MASK_NONE = 0,
    FORCE_GUIDE_SEQUENCE_MASK_ITEM = 1,
    FORCE_GUIDE_SEQUENCE_MASK_BTN = 2,
    FORCE_GUIDE_SEQUENCE_MASK_POS = 3,
}

/// <summary>The pointer that a step shows.</summary>
public enum ForceGuideArrowType
{
    FORCE_GUIDE_ARROW_NONE = 0,
    FORCE_GUIDE_ARROW_MASK = 1,
    FORCE_GUIDE_ARROW_MOVE = 2,
}
