namespace Holm.Game;

/// <summary>What the server says of one fashion.</summary>
public sealed record FashionInfoParam(
    uint m_fashionID,
    bool m_isWearing = false,
    bool m_isActive = false,
    uint m_fashionStar = 0,
    uint m_fashionEndTime = 0
);

/// <summary>One fashion of one player: locked until it is activated, then worn or not, with its stars.</summary>
public sealed partial class FashionInfo
{
    public FashionConfigData FashionCfgData { get; } = new();
    public uint FashionID { get; private set; }
    public bool IsWearing { get; private set; }

    /// <summary>Owned.</summary>
    public bool IsActive { get; set; }

    /// <summary>0 while it is locked.</summary>
    public uint FashionStar { get; private set; }
    public uint FashionEndTime { get; set; }
    public bool IsHaveSkill { get; private set; }
    public FashionType FashionType => FashionCfgData.FashionType;

    /// <summary>Whether lists show it: some stay secret until they can be had.</summary>
    public bool IsListed =>
        FashionCfgData.ShowType switch
        {
            FashionShowType.Hide => false,
            FashionShowType.ActiveConditionShow => IsActive || CanActive(),
            _ => true,
        };

    public void UpdateInfo(FashionInfoParam? param)
    {
        if (param == null)
            return;
        FashionID = param.m_fashionID;
        IsWearing = param.m_isWearing;
        IsActive = param.m_isActive;
        FashionStar = param.m_fashionStar;
        FashionEndTime = param.m_fashionEndTime;
        FashionCfgData.UpdateData(FashionID, FashionStar);
        CheckHaveSkill();
    }

    public void CheckHaveSkill() => IsHaveSkill = FashionCfgData.FashionUpStarConfig?.BuildID.Any(static id => id != 0) == true;

    public bool IsMaxStar() =>
        FashionCfgData.UpStarConsumeItemId == 0 || FashionConfigMgr.Instance.GetFashionUpStarConfig(FashionID, FashionStar + 1) == null;

    /// <summary>Whether the player who is logged in can pay the next star in one of its two ways.</summary>
    public bool CheckUpStarCost(bool ShowTips = false) =>
        CanPay(FashionCfgData.UpStarConsumeItemId, FashionCfgData.UpStarConsumeItemCnt)
        || CanPay(FashionCfgData.UpStarOtherConsumeItemId, FashionCfgData.UpStarOtherConsumeItemCnt);

    public bool IsCanUpStar() => IsActive && !IsMaxStar() && CheckUpStarCost();

    public bool CanActive() => ActorHelper.GetPlayerFashionData()?.CheckCanActiveFashion(this) == true;

    // A cost without an item is no way to pay.
    private static bool CanPay(uint itemId, uint count) => itemId != 0 && ActorHelper.GetItemCountByItemId(itemId) >= count;
}
