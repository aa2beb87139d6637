using Holm.Core;

namespace ResDef;

/// <summary>Per attribute, up to ten per-hero replacements of the attribute shown.</summary>
[Record, TableKey(nameof(AttrID))]
public sealed partial class AttrShowChangeConfig
{
    [References(typeof(AttrDataConfig))]
    public int AttrID;

    [Fixed(10)]
    public AttrShowChangeInfo[] ChangeInfo;
}

/// <summary>The attribute shown for one hero instead.</summary>
[Record]
public sealed partial class AttrShowChangeInfo
{
    public uint HeroID;
    public uint ShowAttrID;
}
