namespace Holm.Game;

/// <summary>Hears the wall's level and asks for the next one.</summary>
public sealed class CityWallNetMgr : DataCenterModule<CityWallNetMgr>
{
    public override void Init() => Net.On<CSNotifyCityWallData>(CityWallDataMgr.Instance.UpdateNotifyCityWallData);

    public void SendUpgradeCityWall() =>
        Net.Ask<CSCityWallUpLvRes>(new CSCityWallUpLvReq(), static _ => GameEvent.Get<ICityWallUI>().UpgradeSucceed());
}
