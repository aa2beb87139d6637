namespace Holm.Game;

/// <summary>The requests about friends. The server sends the lists after each change.</summary>
public sealed class FriendNetMsgMgr : Singleton<FriendNetMsgMgr>
{
    private static FriendMgr Data => FriendMgr.Instance;

    public void Init()
    {
        Net.On<CSFriendDataRes>(Data.UpdateFriendData);
        Net.On<CSFriendRecommendRes>(Data.UpdateFriendReCommend);
        Net.On<CSFriendApplyListRes>(Data.UpdateFriendApplyList);
        Net.On<CSQueryBlackListDataRes>(Data.UpdateFriendBlackList);
        Net.On<CSFriendDelRes>(OnFriendshipEnded);
        Net.On<CSFriendTiLiListRes>(Data.UpdateFriendTiLiList);
        Net.On<CSFriendSearchRes>(ForgetFound);

        // The lists that come with these say it all.
        Net.On<CSNotifyAgreeFriend>(static _ => { });
        Net.On<CSNotifyRefuseFriend>(static _ => { });
        Net.On<CSFriendTiLiNotify>(static _ => { });
    }

    public void FriendDataReq() => Net.Send(new CSFriendDataReq());

    public void FriendReCommendReq() => Net.Send(new CSFriendRecommendReq());

    public void FriendApplyListReq() => Net.Send(new CSFriendApplyListReq());

    public void FriendBlackListReq() => Net.Send(new CSQueryBlackListDataReq());

    public void FriendTiLiListReq() => Net.Send(new CSFriendTiLiListReq());

    public void FriendDelReq(ulong roleId) => Net.Send(new CSFriendDelReq { DelRoleID = roleId });

    public void FriendSearchReq(string serchName) =>
        Net.Ask<CSFriendSearchRes>(new CSFriendSearchReq { Name = serchName }, Data.UpdateSearchData);

    /// <param name="onAsked">When the other one has yet to answer.</param>
    public void FriendAddReq(ulong roleId, Action? onAsked = null) =>
        Net.Ask<CSFriendApplyRes>(
            new CSFriendApplyReq { ApplyRoleID = roleId },
            _ =>
            {
                // Two who ask each other need no answer.
                var isFriend = Data.IsFriend(roleId);
                UIManager.ShowTipMsg(isFriend ? Texts.Social.FriendsNow : TextDefine.ID_LABEL_FRIEND_ADD_FRIEND_REQUEST_SUCC);
                if (!isFriend)
                    onAsked?.Invoke();
            }
        );

    /// <summary>Answers an application, or with role 0 all.</summary>
    public void HandleFriendAddReq(ulong roleId, ApplyProcEnum proType) =>
        Net.Ask<CSFriendApplyProcRes>(
            new CSFriendApplyProcReq { RoleID = roleId, Proc = (byte)proType },
            static reply => Data.DelFriendApplyList(reply.RoleID)
        );

    public void SetFriendBlackReq(ulong roleID) => Net.Ask<CSAddBlackListRes>(new CSAddBlackListReq { RoleID = roleID });

    public void FriendDelBlackReq(ulong roleId) => Net.Ask<CSDelBlackListRes>(new CSDelBlackListReq { RoleID = roleId });

    /// <param name="yijian">To all friends.</param>
    public void FriendSendTiliReq(ulong roleID, bool yijian) =>
        Net.Ask<CSFriendSendTiLiRes>(
            new CSFriendSendTiLiReq { RoleID = roleID, IsOneClick = (byte)(yijian ? 1 : 0) },
            static _ => UIManager.ShowTipMsg(TextDefine.ID_TIPS_FRIEND_SENDSTMA_SUCC)
        );

    /// <param name="onekey">All gifts.</param>
    public void FriendGetTiliReq(ulong roleId, bool onekey) =>
        Net.Ask<CSFriendGetTiLiRes>(
            new CSFriendGetTiLiReq { RoleID = roleId, IsOneClick = (byte)(onekey ? 1 : 0) },
            static reply =>
            {
                Data.DelFriendTiList(reply.GetedRoleID);
                AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundJuWaiHuoBi);
                UIManager.ShowTipMsg(TextDefine.ID_TIPS_FRIEND_GETSTMA_SUCC);
            }
        );

    private static void OnFriendshipEnded(CSFriendDelRes end)
    {
        if (!Net.IsRefused(end.Result) && Data.DelFriendData(end.DelRoleID) is not "" and var name && end.IsPassive == 1)
            UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_FRIEND_DELETE_SUCC, name));
    }

    // Whom the search has found before must not stand below the new name.
    private static void ForgetFound(CSFriendSearchRes reply)
    {
        if (reply.Result.Ret != 0)
            GameEvent.Get<IFriendUI>().UpdateSearchData(new FriendSearchResultData());
    }
}
