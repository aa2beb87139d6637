using Holm.Core;

namespace ResDef;

/// <summary>One bubble trigger.</summary>
[Record, TableKey(nameof(TriggerID))]
public sealed partial class BubbleTriggerConfig
{
    public ushort TriggerID;
    public int TalkGroupID; // the group of talks to draw from
    public int DelayTime; // delay in seconds between choosing the talk and showing the bubble
}

/// <summary>One talk of a group, drawn by weight.</summary>
[Record, TableGroup(nameof(TalkGroupID))]
public sealed partial class BubbleWeightConfig
{
    public int TalkGroupID;
    public int TalkID;
    public int RandomWeight; // the talk's weight in the draw
}

/// <summary>One talk.</summary>
[Record, TableKey(nameof(TalkID))]
public sealed partial class BubbleTalkConfig
{
    public int TalkID;
    [MaxBytes(256)] public string TalkContent; // the bubble text, shown as it stands
    public int AudioID;
    public int durTime;
    [MaxBytes(128)] public string BubbleImage; // sprite name of the bubble background; empty keeps the current picture
    public float OffSetX; // x offset of the bubble from its actor, in world units, added before the position is converted to screen space
    public float OffSetZ; // z offset of the bubble from its actor, likewise
    public int IsRotate; // 1 = the bubble is turned 180 degrees about its vertical axis (mirrored)
}
