namespace Holm.Game;

/// <summary>An invitation that has come, or somebody who can be invited.</summary>
public sealed class TeamInviteData
{
    public ulong RoleId;

    /// <summary>Ends the invitation, or the wait until he can be invited again.</summary>
    public GameTimer? m_timer;

    // Of an invitation; the two numbers go back to the server as they came.
    public CSRoleBaseShowData BaseShowData = new();
    public Proto.ChapterInfo chapterInfo = new();
    public int battleMgrInstanceID;
    public int redoubleCnt;

    /// <summary>The server's second at which he can be invited again; 0 when he can now.</summary>
    public int m_time;
    public ContactsData? FriendData;

    public void GenData(CSNotifyInviteBattle invitation)
    {
        RoleId = invitation.InviteRoleBaseData.RoleID;
        ProtoUtil.Copy(invitation.InviteRoleBaseData, ref BaseShowData);
        ProtoUtil.Copy(invitation.Chapter, ref chapterInfo);
        battleMgrInstanceID = invitation.BattleMgrInstanceID;
        redoubleCnt = invitation.RedoubleCnt;
    }

    public void GenData(ContactsData contact) => (FriendData, RoleId) = (contact, contact.roleId);

    public CSInviteFriendEntry ToEntry() => new() { RoleID = RoleId, Uin = FriendData?.Uin ?? 0 };

    public void DestroyTimer()
    {
        GameTimerMgr.Instance.DestroyTimer(m_timer);
        m_timer = null;
    }
}

/// <summary>Seconds that a button of the invitation window waits. A battle ends the wait.</summary>
internal sealed class TeamCountdown(string name, Action? onChange = null)
{
    private GameTimer? m_timer;

    public uint Left { get; set; }

    /// <param name="onEnd">Runs a second after it has reached 0.</param>
    public void Start(uint seconds, Action? onEnd = null)
    {
        Stop();
        Left = seconds;
        m_timer = GameTimerMgr.Instance.CreateLoopTimer(name, 1, () => Tick(onEnd));
        onChange?.Invoke();
    }

    public void Stop()
    {
        GameTimerMgr.Instance.DestroyTimer(m_timer);
        (m_timer, Left) = (null, 0);
    }

    private void Tick(Action? onEnd)
    {
        if (BattleSys.Instance.IsInBattle())
            Stop();
        else if (Left == 0)
        {
            Stop();
            onEnd?.Invoke();
        }
        else
        {
            Left--;
            onChange?.Invoke();
        }
    }
}
