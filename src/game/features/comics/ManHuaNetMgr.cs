namespace Holm.Game;

/// <summary>Asks for what is done with comics. Replies change nothing: a push does.</summary>
public sealed class ManHuaNetMgr : DataCenterModule<ManHuaNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyManhuaData>(ManHuaDataMgr.Instance.UpdateNotifyManHuaData);
        Net.On<CSNotifyManhuaBattleData>(ManHuaDataMgr.Instance.UpdateNotifyManHuaBattleData);
    }

    public void SendUpManHuaReq(int id) => Net.Ask<CSUpManhuaRes>(new CSUpManhuaReq { ManhuaID = id }, static _ => AudioSys.PlayGrown());

    /// <param name="manhuaID">0 empties the slot.</param>
    public void SendManHuaBattleReq(int manhuaID, int pos) =>
        Net.Ask<CSSetManhuaBattleRes>(new CSSetManhuaBattleReq { ManhuaID = manhuaID, Pos = pos }, _ => AudioSys.PlayWorn(manhuaID != 0));

    public void SendActiveManhuaReq(int manhuaID) => Net.Ask<CSActiveManhuaRes>(new CSActiveManhuaReq { ManhuaID = manhuaID });
}
