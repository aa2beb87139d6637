/*
 * Sends an account's requests for a name and a new role, and starts a role's login. RequestCreate
 * continues in its reply: it reports the new role, logs the end of the creation step and goes on
 * to ReqRoleLogin, which LoginSys calls directly for an account that already has a role. No state
 * is kept here between calls.
 */
namespace Holm.Game;

/// <summary>The requests between an account's login and the game: names, a new role, and the role's own login.</summary>
public sealed class LoginShareData : Singleton<LoginShareData>
{
    public void ReqRandomName(RoleBodyType bodyType) =>
        Net.Ask<CSQueryRandNameRes>(
            new CSQueryRandNameReq { BodyType = (byte)bodyType },
            static reply => GameEvent.Get<ILoginUI>().UpdateRandomName(reply.Name)
        );

    public void RequestCreate(RoleBodyType bodyType, string roleName) =>
        Net.Ask<CSRoleCreateRes>(
            new CSRoleCreateReq
            {
                BodyType = (byte)bodyType,
                Sex = (byte)bodyType,
                RoleName = roleName,
            },
            made =>
            {
                ReportNewRole(made.RoleName, made.CreateTime, made.RoleID);
                DEventLogReport.EndCreateRole(AccountAuthMgr.CurrentUin);
                ReqRoleLogin(made.RoleID);
            }
        );

    /// <summary>The data centre hears the reply.</summary>
    public void ReqRoleLogin(ulong roleID)
    {
        DEventLogReport.StartEnterGameScene(AccountAuthMgr.CurrentUin);
        DataCenterSys.ReconnectRoleLogin(roleID);
    }

    public static void ReportNewRole(string name, uint createTime, ulong roleID)
    {
        // Name, creation time and id go out before RoleCreated, whose own message is empty and
        // carries none of them.
        DZavLib.DealMessage(PlatformReport.RoleName, name);
        DZavLib.DealMessage(PlatformReport.CreateTime, $"{createTime}");
        DZavLib.DealMessage(PlatformReport.RoleId, $"{roleID}");
        DZavLib.DealMessage(PlatformReport.RoleCreated, "");
    }
}
