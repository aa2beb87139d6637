using Holm.Core;

namespace ResDef;

/// <summary>One bubble trigger.</summary>
[Record, TableKey(nameof(TriggerID))]
public sealed partial class BubbleTriggerConfig
{
    public ushort TriggerID;

    [References(typeof(BubbleWeightConfig))]
    public int TalkGroupID;
    public int DelayTime; // Seconds
}

/// <summary>One talk of a group, drawn by weight.</summary>
[Record, TableGroup(nameof(TalkGroupID))]
public sealed partial class BubbleWeightConfig
{
    public int TalkGroupID;

    [References(typeof(BubbleTalkConfig))]
    public int TalkID;
    public int RandomWeight;
}

/// <summary>One talk.</summary>
[Record, TableKey(nameof(TalkID))]
public sealed partial class BubbleTalkConfig
{
    public int TalkID;

    [MaxBytes(256)]
    public string TalkContent;

    [References(typeof(SoundBaseConfig))]
    public int AudioID;
    public int durTime;

    [MaxBytes(128)]
    public string BubbleImage; // Empty: as before
    public float OffSetX; // From the actor
    public float OffSetZ;
    public int IsRotate; // 1: mirrored
}
