/*
 * Hands the current player's identity and progress, with a page path that carries the survey's id,
 * to the host's call that opens another mini program.
 */
namespace Holm.Game;

/// <summary>In a mini game, surveys and support are another program of the host's. The settings say which.</summary>
public static class SurveyProgram
{
    public static void Open()
    {
        // Before a player exists there is nobody to describe, so the call ends without a message.
        if (PlayerData.Current is not { } player)
            return;
        var (center, settings) = (DataCenterSys.Instance, PlatformConfigMgr.Instance.m_currPlatInfo?.Json);
        var path = new HttpRequestUrl("pages/wjxqList/wjxqList").AddParam("activityId", settings?.GetStringDataByKey("SurveyActivityId"));
        var who = new Dictionary<string, string>
        {
            ["Uin"] = $"{center.CurrAccount.m_uin}",
            ["ChannelType"] = $"{center.CurrAccount.m_channeltype}",
            ["WorldId"] = $"{center.DirMgr.LoginWorldId}",
            ["RoleName"] = player.roleName,
            ["RoleId"] = $"{player.roleid}",
            ["Level"] = $"{player.Level}",
            ["TotalRmb"] = $"{player.TotalRmb}",
            ["FightVal"] = $"{player.FightVal}",
        };
        // A CustomerAppId that is not empty wins over the platform's SurveyAppId. With neither,
        // the id is "" and the call is still made.
        MiniGameLib.NavigateToMiniProgram(
            BaseConfigInfo.CustomerAppId is { Length: > 0 } appId ? appId : settings?.GetStringDataByKey("SurveyAppId") ?? "",
            path.UrlFullPath,
            who
        );
    }
}
