/*
 * Sends the requests of the profile windows and deals with the replies. Name, body and gift
 * requests go over the game's connection, feedback by HTTP to an address from the platform config.
 * Init subscribes to CSSettingData, through which the change counts reach PersonSettingDataMgr.
 */
namespace Holm.Game;

/// <summary>A new name, another body, gift codes and feedback.</summary>
public sealed class PersonSettingNetMgr : DataCenterModule<PersonSettingNetMgr>
{
    public override void Init() =>
        Net.On<CSSettingData>(static data =>
        {
            GameEvent.Get<ITeamUI>().CloseInviteShock(data.IsCloseInviteShock == 1);
            PersonSettingDataMgr.Instance.HandleNotifySettingData(data);
        });

    /// <summary>
    /// The reply only sets off a sound here; the raised count arrives with a CSSettingData.
    /// </summary>
    public void ChangeRoleNameReq(string roleName) =>
        Net.Ask<CSChangeRoleNameRes>(new CSChangeRoleNameReq { RoleName = roleName }, static _ => AudioSys.PlayWorn());

    public void ChangeRoleBodyTypeReq(byte bodyType) =>
        Net.Ask<CSChangeRoleBodyTypeRes>(new CSChangeRoleBodyTypeReq { BodyType = bodyType }, static _ => AudioSys.PlayWorn());

    public void ExchangeGiftReq(string code) =>
        GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(new CSGetChannelGiftReq { Seq = code }), Cmd.GetChannelGiftRes, OnGift, true);

    /// <summary>The player's words and name travel in the address, so it must not be logged.</summary>
    public void SendReflectionReq(string content)
    {
        // Missing platform info, a null path and an empty one all fail this pattern, so url has at
        // least one character below.
        if (PlatformConfigMgr.Instance.m_currPlatInfo?.FeedBackPath is not { Length: > 0 } url)
        {
            DLogger.Error("FeedBack url is null");
            return;
        }
        var address = new HttpRequestUrl(url)
            .AddParam("Uin", $"{PlayerData.Current?.uin}")
            .AddParam("RoleName", PlayerData.Current?.roleName)
            .AddParam("ChannelName", DZavLib.GetChannelName())
            .AddParam("Content", content)
            .AddParam("loginkey", AccountAuthMgr.CurrentKey);
        DHttpRequest.Request(address.UrlFullPath, OnFeedback, 0, false);
    }

    private static void OnGift(CSMsgResult result, CSPkg? msg)
    {
        // A failed send or a missing message gets a tip. A refused reply shows no rewards; "is
        // var" matches whatever comes and only gives the reply its name.
        if (result != CSMsgResult.NoError || msg == null)
            UIManager.ShowTipMsg(G.R(TextDefine.ID_EXCHANGE_GIFT_ERROR, result));
        else if (msg.Body.Get<CSGetChannelGiftRes>() is var reply && !Net.IsRefused(reply.Result))
            BootyHelper.ShowRewards(ProtoUtil.Clone(reply.BootyAwardList));
    }

    private static void OnFeedback(CSMsgResult result, string? response)
    {
        if (result != CSMsgResult.NoError)
        {
            UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_SETTING_FEEDBACK_FAIL, result));
            return;
        }
        // An "info" text in the reply means the server turned the feedback down, and it is shown
        // as it came. Only a reply without one counts as success and reaches SetFeedBackTime, so a
        // failed attempt does not start the cool-down.
        if (DJson.Deserialize(response ?? "")?.GetStringDataByKey("info") is { } why)
        {
            UIManager.ShowTipMsg(why);
            return;
        }
        UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_SETTING_FEEDBACK_SUCCESS));
        TimeUtil.SetFeedBackTime();
    }
}
