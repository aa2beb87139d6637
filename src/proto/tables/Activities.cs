using Holm.Core;

namespace ResDef;

/// <summary>The look of a login-welfare activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class LoginActResConfig
{
    public int ActResID; // resource id
    [MaxBytes(256)] public string ActBgImgPath; // top background image
    [MaxBytes(256)] public string ActTitleImgPath; // title image
    [MaxBytes(256)] public string ActCallBtnImgPath; // image of the go button
    [MaxBytes(256)] public string ActLeftTimeImgPath; // background of the countdown
    [MaxBytes(256)] public string ActLeftTimeStrColor; // colour of the countdown text
    [MaxBytes(256)] public string ActLeftTimeOutline; // outline colour of the countdown text
    [MaxBytes(256)] public string ActBtnBgImg; // background of the daily sign-in button
    [MaxBytes(256)] public string ActBtnTxtColor; // colour of the button text
    [MaxBytes(256)] public string EntrName; // entrance name
    [MaxBytes(256)] public string EntrIcon; // entrance icon
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target that the go button opens
}

/// <summary>The look of a continuous top-up activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class LianXuKJResConfig
{
    public int ActResID; // resource id
    [MaxBytes(256)] public string ActBgImgPath; // top background image
    [MaxBytes(256)] public string ActTitleImgPath; // title image
    [MaxBytes(256)] public string ActCallBtnImgPath; // image of the go button
    [MaxBytes(256)] public string ActLeftTimeImgPath; // background of the countdown
    [MaxBytes(256)] public string ActLeftTimeStrColor; // colour of the countdown text
    [MaxBytes(256)] public string ActLeftTimeOutlinColor; // outline colour of the countdown text
    [MaxBytes(256)] public string ActDangWeiDescBgImg; // background of the tier description
    [MaxBytes(256)] public string ActDangWeiDescOutline; // outline colour of the tier description
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target
}

/// <summary>The look of a star-up reward activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class StarUpRewardResConfig
{
    public int ActResID; // resource id
    [MaxBytes(256)] public string ActBgImgPath; // top background image
    [MaxBytes(256)] public string ActTitleImgPath; // title image
    [MaxBytes(256)] public string ActCallBtnImgPath; // image of the go button
    [MaxBytes(256)] public string ActLeftTimeImgPath; // background of the countdown
    [MaxBytes(256)] public string ActLeftTimeStrColor; // colour of the countdown text
    [MaxBytes(256)] public string ActLeftTimeOutlinColor; // outline colour of the countdown text
    [MaxBytes(256)] public string ActDescTxtBgImg; // background of the summary text
    [MaxBytes(256)] public string ActDescTxtOutline; // outline colour of the summary text
    [MaxBytes(256)] public string ActStarIconImg; // star background image of a reward row
    [MaxBytes(256)] public string ActStarProgressImg; // progress flag image of a reward row
    [MaxBytes(256)] public string ActBuyBtnImg; // buy button image of a reward row
    [MaxBytes(256)] public string ActTabName; // name of the activity's tab
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target
}

/// <summary>The look of a sale-gift activity.</summary>
[Record, TableKey(nameof(ActResID))]
public sealed partial class SaleGiftResConfig
{
    public int ActResID; // resource id
    [MaxBytes(256)] public string ActBgImgPath; // top background image
    [MaxBytes(256)] public string ActTitleImgPath; // title image
    [MaxBytes(256)] public string ActCallBtnImgPath; // image of the go button
    [MaxBytes(256)] public string ActLeftTimeImgPath; // background of the countdown
    [MaxBytes(256)] public string ActLeftTimeStrColor; // colour of the countdown text
    [MaxBytes(256)] public string ActLeftTimeOutlinColor; // outline colour of the countdown text
    [References(typeof(GetGoodsWayConfig))] public uint JumpID; // navigation target that the go button opens
}
