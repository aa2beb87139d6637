using Holm.Core;

namespace ResDef;

/// <summary>The look of a login-welfare activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class LoginActResConfig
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
    public string ActLeftTimeOutline; // Outline colour of the countdown text

    [MaxBytes(256)]
    public string ActBtnBgImg; // Background of the daily sign-in button

    [MaxBytes(256)]
    public string ActBtnTxtColor; // Colour of the button text

    [MaxBytes(256)]
    public string EntrName;

    [MaxBytes(256)]
    public string EntrIcon;

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID; // Where the go button leads
}

/// <summary>The look of a star-up reward activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class StarUpRewardResConfig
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
    public string ActDescTxtBgImg; // Background of the summary text

    [MaxBytes(256)]
    public string ActDescTxtOutline; // Outline colour of the summary text

    [MaxBytes(256)]
    public string ActStarIconImg; // Star background image of a reward row

    [MaxBytes(256)]
    public string ActStarProgressImg; // Progress flag image of a reward row

    [MaxBytes(256)]
    public string ActBuyBtnImg; // Buy button image of a reward row

    [MaxBytes(256)]
    public string ActTabName; // Name of the activity's tab

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID;
}

/// <summary>The look of a sale-gift activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class SaleGiftResConfig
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

    [References(typeof(GetGoodsWayConfig))]
    public uint JumpID; // Where the go button leads
}
