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
        foreach (var award in awards.AwardItem.Take(awards.AwardItemCnt))
        {
            CSBootyAwardItem? copy = null;
            if (ProtoUtil.Copy(award, ref copy) != null)
                AwardList.Add(copy);
        }
        Refresh();
    }

    protected void SetAwardTime(int time)
    {
        GetAwardTime = time;
        Refresh();
    }

    protected abstract void Refresh();

    /// <summary>The reply has the number after the request.</summary>
    protected void Claim(int command, Func<CSPkgBody, (ProtoResult result, CSBootyAwardList awards)> read) =>
        GameClient.Instance.SendCSMsg(
            ProtoUtil.BuildCSMsg(command),
            command + 1,
            (result, msg) =>
            {
                if (ZavUtil.CheckHaveError(result, msg, typeof(T)))
                    return;
                var (outcome, awards) = read(msg!.Body);
                if (LoginShareData.ShowError(outcome))
                    return;
                GameEvent.Get<ICommUI>().ShowGetRewardUI(awards, false, false);
                Refresh();
            },
            true
        );
}

/// <summary>Thanks for a review in the store.</summary>
public sealed class PingLunActNetMgr : OneTimeReward<PingLunActNetMgr>
{
    /// <summary>The player level from which it is offered.</summary>
    public uint m_openLv { get; private set; }

    public override void Init()
    {
        DataCenterSys.On(
            Cmd.NotifyPingLunActCfg,
            body =>
            {
                m_openLv = body.NotifyPingLunActCfg.OpenLv;
                SetConfig(body.NotifyPingLunActCfg.IsOpen == 1, body.NotifyPingLunActCfg.BootyLists);
            }
        );
        DataCenterSys.On(Cmd.NotifyPingLunActData, body => SetAwardTime(body.NotifyPingLunActData.AwardTime));
    }

    public void ReqGetPingLunActAward() =>
        Claim(Cmd.GetPingLunActAwardReq, static body => (body.GetPingLunActAwardRes.Result, body.GetPingLunActAwardRes.BootyAwardList));

    protected override void Refresh() => GameEvent.Get<IPingLunActUI>().RefreshPingLunActUI();
}

/// <summary>Thanks for binding a guest's account to one of the platform.</summary>
public sealed class BindAccountActNetMgr : OneTimeReward<BindAccountActNetMgr>
{
    /// <summary>The platform has bound it since this role logged in.</summary>
    public bool BindSuccess { get; private set; }

    public override void Init()
    {
        DataCenterSys.On(
            Cmd.NotifyAccountBindActCfg,
            body => SetConfig(body.NotifyAccountBindActCfg.IsOpen == 1, body.NotifyAccountBindActCfg.BootyLists)
        );
        DataCenterSys.On(Cmd.NotifyAccountBindActData, body => SetAwardTime(body.NotifyAccountBindActData.AwardTime));
        SDKCallback.BindAccountSuccessAction += OnBindAccountSuccess;
    }

    public override void OnRoleLogout() => BindSuccess = false;

    public bool IsGetAwasrd() => GetAwardTime > 0;

    public void ReqGetBindActAward() =>
        Claim(
            Cmd.GetAccountBindActAwardReq,
            static body => (body.GetAccountBindActAwardRes.Result, body.GetAccountBindActAwardRes.BootyAwardList)
        );

    protected override void Refresh() => GameEvent.Get<IBindAccountActUI>().RefreshBindAccountActUI();

    private void OnBindAccountSuccess()
    {
        BindSuccess = true;
        Refresh();
    }
}
