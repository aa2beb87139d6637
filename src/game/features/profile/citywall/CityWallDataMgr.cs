namespace Holm.Game;

/// <summary>The wall's level, and what waits at the wall. Its skins are fashions.</summary>
public sealed class CityWallDataMgr : DataCenterModule<CityWallDataMgr>
{
    public int Level { get; private set; } = 1;

    /// <summary>The row of the level, with the cost of leaving it.</summary>
    public CityWallConfig? Current => CityWallConfigMgr.Instance.GetCityWallUpgradeConfig(Level);

    /// <summary>Null at the top.</summary>
    public CityWallConfig? Next => CityWallConfigMgr.Instance.GetCityWallUpgradeConfig(Level + 1);

    public void UpdateNotifyCityWallData(CSNotifyCityWallData res)
    {
        Level = res.Level;
        GameEvent.Get<ICityWallUI>().UpdateNotifyCityWallData();
    }

    /// <summary>A new list of the skins that may be shown, not sorted.</summary>
    public List<FashionInfo>? GetCityWallFashionData() =>
        ActorHelper.GetPlayerFashionData()?.GetFashions(FashionType.WallFashionType).FindAll(static info => info.IsListed);

    public bool CheckUpgradeRed() =>
        Next != null && Current is { } row && ActorHelper.GetItemCountByItemId(row.CostItemID) >= row.CostItemCnt;

    public bool CheckSkinRed() => GetCityWallFashionData()?.Exists(info => CheckSkinActivate(info) || CheckSkinUpStarRed(info)) == true;

    public bool CheckSkillEquipRed() => ActorHelper.GetPlayerFashionData()?.CheckSkillRedPoint(FashionType.WallFashionType) == true;

    public bool CheckAllRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_CITY_WALL, false)
        && (CheckUpgradeRed() || CheckSkinRed() || CheckSkillEquipRed());

    public bool CheckSkinActivate(FashionInfo? info) => info?.CanActive() == true;

    public bool CheckSkinUpStarRed(FashionInfo? info) => info?.IsCanUpStar() == true;
}
