/*
 * Keeps the customer service config and the record of the player's contact, both as the server
 * sends them. Each handler stores its data before it raises an event, because PersonInfoPage reads
 * this state when it answers.
 */
namespace Holm.Game;

/// <summary>How the player reaches his own contact at the customer service, and whether he has done so.</summary>
public sealed class ServiceDataMgr : DataCenterModule<ServiceDataMgr>
{
    /// <summary>
    /// Starts as an empty message, and logout puts another in its place, so readers need no null
    /// check.
    /// </summary>
    public CSNotifyVipServiceCfg NotifyVipCfg { get; private set; } = new();
    public bool RedDot { get; private set; }
    public uint ServerRecordTime { get; private set; }
    public bool IsServerHaveRecorded { get; private set; }

    private static IPersonalServiceUI Tell => GameEvent.Get<IPersonalServiceUI>();

    public override void Init()
    {
        Net.On<CSNotifyVipServiceCfg>(HandleNotifyVipServicecfg);
        Net.On<CSNotifyVipServiceData>(HandleVipServiceData);
    }

    public override void OnRoleLogout()
    {
        Tell.StopGameTimer();
        NotifyVipCfg = new CSNotifyVipServiceCfg();
        ServerRecordTime = 0;
        IsServerHaveRecorded = false;
    }

    public void UpdateServiceRedDot(int show) => RedDot = show != 0;

    /// <summary>The server answers with the request's own command.</summary>
    public void ReqServiceRecord() => Net.Ask<CSVipServiceRecordReq>(new CSVipServiceRecordReq());

    private void HandleNotifyVipServicecfg(CSNotifyVipServiceCfg cfg)
    {
        // Cloned, so the stored config does not depend on the message object after the handler
        // returns.
        NotifyVipCfg = ProtoUtil.Clone(cfg);
        Tell.RefreshServiceBtn();
    }

    private void HandleVipServiceData(CSNotifyVipServiceData data)
    {
        ServerRecordTime = data.RecordTime;
        // A time of 0 is stored but neither sets the flag nor raises the event. Only OnRoleLogout
        // lowers the flag again.
        if (data.RecordTime == 0)
            return;
        IsServerHaveRecorded = true;
        Tell.CountRecordTime();
    }
}
