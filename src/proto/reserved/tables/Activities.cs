using Holm.Core;

namespace ResDef;

/// <summary>The look of a continuous top-up activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class LianXuKJResConfig
{
    public int ActResID;

    [MaxBytes(256)]
    public string ActBgImgPath; // Top background image

    [MaxBytes(256)]
    public string ActTitleImgPath;

    [MaxBytes(256)]
    public string ActCallBtnImgPath; // Image of the go button

    [MaxBytes(256)]
    public string ActLeftTimeImgPath; // Background of the countdown

    [MaxBytes(256)]
    public string ActLeftTimeStrColor; // Colour of the countdown text

    [MaxBytes(256)]
    public string ActLeftTimeOutlinColor; // Outline colour of the countdown text

    [MaxBytes(256)]
    public string ActDangWeiDescBgImg; // Background of the tier description

    [MaxBytes(256)]
    public string ActDangWeiDescOutline; // Outline colour of the tier description

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID;
}
