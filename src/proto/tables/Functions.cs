using Holm.Core;

namespace ResDef;

/// <summary>One unlockable function.</summary>
[Record, TableKey(nameof(FuncID))]
public sealed partial class FuncOpenConfig
{
    public uint FuncID; // FuncType
    [MaxBytes(128)] public string FuncNameID; // display name, shown as it is
    [MaxBytes(128)] public string FuncIcon;
    [MaxBytes(128)] public string FuncSelectIcon; // icon name of the selected or active entry
    [MaxBytes(128)] public string FuncLockIcon; // icon name of the locked entry
    [MaxBytes(128)] public string FuncOpenIcon; // icon name shown when the function opens
    public uint OpenLevel; // player level of the unlock condition
    public uint CreateRoleDay; // days since role creation of the unlock condition
    public uint OpenChapter; // chapter of the unlock condition
    public uint ParentFuncID; // function whose on-screen entry the opening effect goes to
    public byte UseOpenHint; // 1 when opening the function shows the opening hint
    public uint OpenTipsDesc;
    [MaxBytes(256)] public string NotOpenTipsDesc; // tip shown, as it is, when the player uses the function while it is locked
}

/// <summary>One guide of the forced tutorial.</summary>
[Record, TableKey(nameof(GuideID))]
public sealed partial class ForceGuideConfig
{
    public int GroupID; // guide group; a group is finished when all its guides are
    public int GuideID;
    public byte OpenType; // when the guide may start, a ForceGuideOpenType
    public int OpenParam; // the value the open type compares with: level id, player level or chapter id
    public byte MaskType;
    public int MaskParam;
}

/// <summary>One step of a guide.</summary>
[Record, TableKey(nameof(GuideID), nameof(SeqID))]
public sealed partial class ForceGuideSequenceCfg
{
    public int GuideID; // guide the step belongs to
    public int SeqID; // step id within the guide
    public int NextSeqID; // step that follows; 0 ends the guide
    public byte GuideType; // what the player has to do, a ForceGuideSequenceType
    // parameters of the step: for the drag types the item id and the grid index as decimal texts; for the button type the window name and the
    // name of the button inside it
    [Fixed(2), MaxBytes(128)] public string[] GuideParam;
    public byte MaskType; // what the mask highlights, a ForceGuideSequenceMaskType
    [Fixed(2)] public int[] MaskParam; // parameters of the mask (for example the bag item id it highlights)
    public int MaskWidth;
    public int MaskHeight;
    public byte ArrowType; // pointer shown, a ForceGuideArrowType
    public byte DragStop;
    [MaxBytes(256)] public string TipText; // tip text of the step
    public int TipWidth; // tip box width
    public int TipHeight; // tip box height
    public float TipPosX; // tip box position, x
    public float TipPosY; // tip box position, y
}

public enum ForceGuideOpenType
{
    FORCE_GUIDE_OPEN_NONE = 0, FORCE_GUIDE_OPEN_ENTER_LEVEL = 1, FORCE_GUIDE_OPEN_PLAYER_LEVEL = 2, FORCE_GUIDE_OPEN_FIN_CHAPTER = 3,
}

public enum ForceGuideSequenceType
{
    GUIDE_SEQUENCE_TYPE_NONE = 0, GUIDE_SEQUENCE_TYPE_NORMAL = 1, GUIDE_SEQUENCE_TYPE_DRAG_ITEM = 2, GUIDE_SEQUENCE_TYPE_CLICK_BTN = 3,
    GUIDE_SEQUENCE_TYPE_DRAG_GRID = 4,
}

public enum ForceGuideSequenceMaskType
{
    FORCE_GUIDE_SEQUENCE_MASK_NONE = 0, FORCE_GUIDE_SEQUENCE_MASK_ITEM = 1, FORCE_GUIDE_SEQUENCE_MASK_BTN = 2,
    FORCE_GUIDE_SEQUENCE_MASK_POS = 3,
}

public enum ForceGuideArrowType
{
    FORCE_GUIDE_ARROW_NONE = 0, FORCE_GUIDE_ARROW_MASK = 1, FORCE_GUIDE_ARROW_MOVE = 2,
}
