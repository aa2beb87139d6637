using Holm.Core;

namespace Holm.Proto;

/// <summary>A text of the start screen or of the framework.</summary>
[Record]
public sealed partial class AppTextConfig
{
    public uint ID;
    public short ArgNum;

    [MaxBytes(1024)]
    public string Content;
}

/// <summary>A colour that such a text can name: hexadecimal digits without "#".</summary>
[Record]
public sealed partial class AppColorConfig
{
    public uint ID;

    [MaxBytes(32)]
    public string Color;
}
