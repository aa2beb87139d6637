namespace Holm.Game;

/// <summary>Hears what the codex has noted, and asks for its rewards.</summary>
public sealed class TuJianNetMgr : DataCenterModule<TuJianNetMgr>
{
    public override void Init() => Net.On<CSNotifyTuJianData>(TuJianDataMgr.Instance.UpdateNotifyTuJianData);

    public void SendRecvTuJianAward(int id, int type) =>
        Net.Ask<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = type, ID = id }, static reply => BootyHelper.ShowRewards(reply.BootyList));
}
