/*
 * Sends the requests for a random name and for a new role, and handles their replies. A reply
 * passes a general error check and then a check of the server's own result before it has an
 * effect. A name then goes out as the UpdateRandomName event; a new role is reported to the
 * platform and logged in at once through DataCenterSys.
 */
namespace Holm.Game;

/// <summary>The requests between an account's login and the game: names, a new role, and the role's own login.</summary>
public sealed class LoginShareData : Singleton<LoginShareData>
{
    public void ReqRandomName(RoleBodyType bodyType)
    {
        var request = ProtoUtil.BuildCSMsg(Cmd.QueryRandNameReq);
        request.Body.QueryRandNameReq.BodyType = (byte)bodyType;
        GameClient.Instance.SendCSMsg(
            request,
            Cmd.QueryRandNameRes,
            static (result, msg) =>
            {
                // The order matters: msg may be null, and is read only after CheckHaveError has
                // let it through.
                if (ZavUtil.CheckHaveError(result, msg, typeof(CSQueryRandNameRes)) || ShowError(msg!.Body.QueryRandNameRes.Result))
                    return;
                GameEvent.Get<ILoginUI>().UpdateRandomName(msg.Body.QueryRandNameRes.Name);
            },
            true
        );
    }

    public void RequestCreate(RoleBodyType bodyType, string roleName)
    {
        var request = ProtoUtil.BuildCSMsg(Cmd.RoleCreateReq);
        // The chosen body fills both BodyType and Sex, so the two can't differ in the request.
        var role = request.Body.RoleCreateReq;
        (role.BodyType, role.Sex, role.RoleName) = ((byte)bodyType, (byte)bodyType, roleName);
        GameClient.Instance.SendCSMsg(
            request,
            Cmd.RoleCreateRes,
            (result, msg) =>
            {
                if (ZavUtil.CheckHaveError(result, msg, typeof(CSRoleCreateRes)) || ShowError(msg!.Body.RoleCreateRes.Result))
                    return;
                // Name, time and id come from the reply, so the platform hears what the server
                // made and not what was asked for.
                var made = msg.Body.RoleCreateRes;
                ReportNewRole(made.RoleName, made.CreateTime, made.RoleID);
                DEventLogReport.EndCreateRole(AccountAuthMgr.CurrentUin);
                ReqRoleLogin(made.RoleID);
            },
            true
        );
    }

    /// <summary>The data centre hears the reply.</summary>
    public void ReqRoleLogin(ulong roleID)
    {
        DEventLogReport.StartEnterGameScene(AccountAuthMgr.CurrentUin);
        DataCenterSys.ReconnectRoleLogin(roleID);
    }

    public static void ReportNewRole(string name, uint createTime, ulong roleID)
    {
        DZavLib.DealMessage(PlatformReport.RoleName, name);
        DZavLib.DealMessage(PlatformReport.CreateTime, $"{createTime}");
        DZavLib.DealMessage(PlatformReport.RoleId, $"{roleID}");
        // Sent last, when name, time and id have been passed on.
        DZavLib.DealMessage(PlatformReport.RoleCreated, "");
    }

    /// <summary>True when the server refused, which the player then reads.</summary>
    public static bool ShowError(ProtoResult result)
    {
        // A Ret of 0 is success. For any other value the tip is shown here, so a caller only has
        // to return.
        if (result.Ret == 0)
            return false;
        UIManager.ShowTipMsg(result);
        return true;
    }
}
