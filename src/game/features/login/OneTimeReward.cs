namespace Holm.Game;

/// <summary>An activity with a reward that can be taken once. The server says what it is, and when it was taken.</summary>
public abstract class OneTimeReward<T> : DataCenterModule<T>
    where T : OneTimeReward<T>, new()
{
    public List<CSBootyAwardItem> AwardList { get; } = [];
    public bool IsOpen { get; private set; }

    /// <summary>0 as long as the reward waits.</summary>
    public int GetAwardTime { get; private set; }

    protected void SetConfig(bool isOpen, CSBootyAwardList awards)
    {
        IsOpen = isOpen;
        AwardList.Clear();
        AwardList.AddRange(ProtoUtil.CloneAll(awards.AwardItem, awards.AwardItemCnt));
        Refresh();
    }

    protected void SetAwardTime(int time)
    {
        GetAwardTime = time;
        Refresh();
    }

    protected abstract void Refresh();

    protected void OnClaimed(CSBootyAwardList awards)
    {
        BootyHelper.ShowRewards(awards);
        Refresh();
    }
}

/// <summary>Thanks for a review in the store.</summary>
public sealed class PingLunActNetMgr : OneTimeReward<PingLunActNetMgr>
{
    /// <summary>The player level from which it is offered.</summary>
    public uint m_openLv { get; private set; }

    public override void Init()
    {
        Net.On<CSNotifyPingLunActCfg>(push =>
        {
            m_openLv = push.OpenLv;
            SetConfig(push.IsOpen == 1, push.BootyLists);
        });
        Net.On<CSNotifyPingLunActData>(push => SetAwardTime(push.AwardTime));
    }

    public void ReqGetPingLunActAward() =>
        Net.Ask<CSGetPingLunActAwardRes>(new CSGetPingLunActAwardReq(), reply => OnClaimed(reply.BootyAwardList));

    protected override void Refresh() => GameEvent.Get<IPingLunActUI>().RefreshPingLunActUI();
}

/// <summary>Thanks for binding a guest's account to one of the platform.</summary>
public sealed class BindAccountActNetMgr : OneTimeReward<BindAccountActNetMgr>
{
    /// <summary>The platform has bound it since this role logged in.</summary>
    public bool BindSuccess { get; private set; }

    public override void Init()
    {
        Net.On<CSNotifyAccountBindActCfg>(push => SetConfig(push.IsOpen == 1, push.BootyLists));
        Net.On<CSNotifyAccountBindActData>(push => SetAwardTime(push.AwardTime));
        SDKCallback.BindAccountSuccessAction += OnBindAccountSuccess;
    }

    public override void OnRoleLogout() => BindSuccess = false;

    public bool IsGetAwasrd() => GetAwardTime > 0;

    public void ReqGetBindActAward() =>
        Net.Ask<CSGetAccountBindActAwardRes>(new CSGetAccountBindActAwardReq(), reply => OnClaimed(reply.BootyAwardList));

    protected override void Refresh() => GameEvent.Get<IBindAccountActUI>().RefreshBindAccountActUI();

    private void OnBindAccountSuccess()
    {
        BindSuccess = true;
        Refresh();
    }
}
