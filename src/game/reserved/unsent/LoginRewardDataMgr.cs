/*
 * Keeps the latest login reward configuration and progress, and passes reward replies on to the
 * interface. LoginRewardNetMgr.Init binds the three messages to LoginRewardDataMgr, which stores
 * first and raises its events afterwards, so listeners read the new values.
 */
namespace Holm.Game;

/// <summary>Rewards for logging in, as the server tells them. No window shows them.</summary>
public sealed class LoginRewardDataMgr : BaseLogicSys<LoginRewardDataMgr>
{
    /// <summary>
    /// Starts as an empty message and returns to one at logout, so readers find an object even
    /// before the first push.
    /// </summary>
    public CSLoginAwardCfg m_loginAwardCfg { get; private set; } = new();
    public CSLoginAwardData m_loginAwardData { get; private set; } = new();

    private static ILoginRewardUI Tell => GameEvent.Get<ILoginRewardUI>();

    public void SaveServerCfg(CSLoginAwardCfg cfg)
    {
        m_loginAwardCfg = ProtoUtil.Clone(cfg);
        Tell.OnLoginRewardEntrenceClose();
    }

    public void SaveServerData(CSLoginAwardData data)
    {
        m_loginAwardData = ProtoUtil.Clone(data);
        Tell.LoginRewardRedCheck();
        Tell.OnLoginRewardEntrenceClose();
    }

    /// <summary>
    /// Stores nothing: m_loginAwardData changes only through SaveServerData or logout. The caller
    /// has already dropped refused replies.
    /// </summary>
    public void ResRecvHandle(CSLoginAwardRes res)
    {
        BootyHelper.ShowRewards(res.BootyAwardList);
        Tell.OnLoginRewardDataChanged();
    }

    public override void OnRoleLogout()
    {
        m_loginAwardCfg = new();
        m_loginAwardData = new();
    }
}

public sealed class LoginRewardNetMgr : DataCenterModule<LoginRewardNetMgr>
{
    public override void Init()
    {
        Net.On<CSLoginAwardCfg>(static push => LoginRewardDataMgr.Instance.SaveServerCfg(push));
        Net.On<CSLoginAwardData>(static push => LoginRewardDataMgr.Instance.SaveServerData(push));
        Net.On<CSLoginAwardRes>(static reply =>
        {
            if (!Net.IsRefused(reply.Result))
                LoginRewardDataMgr.Instance.ResRecvHandle(reply);
        });
    }
}
