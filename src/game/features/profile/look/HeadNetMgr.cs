/*
 * Sends the requests that change the player's look and routes the server's messages to
 * HeadDataMgr. The reply to a change only plays a sound or shows a tip; the pieces change when
 * CSGetHeadInfoRes or CSTitleDataNotify reaches the handlers set in Init. Setting a head goes out
 * with Net.Send and is answered by a handler from Init, while the other changes hand their reply
 * handler to Net.Ask.
 */
namespace Holm.Game;

/// <summary>Unlocks and wears the pieces of a look. The new state follows each request as a message of its own.</summary>
public sealed class HeadNetMgr : DataCenterModule<HeadNetMgr>
{
    public override void Init()
    {
        Net.On<CSGetHeadInfoRes>(HeadDataMgr.Instance.UpdatePlayerHeadInfo);
        // SendSetHeadReq passes no handler of its own, so its reply is caught here and is checked
        // for refusal before success is told.
        Net.On<CSSetHeadRes>(static reply =>
        {
            if (!Net.IsRefused(reply.Result))
                TellWorn(reply);
        });
        Net.On<CSTitleDataNotify>(HeadDataMgr.Instance.UpdataPlayerTitleInfo);
    }

    public void SendHeadInfoReq() => Net.Send(new CSGetHeadInfoReq());

    /// <param name="gid">A photo, or 0 for a drawn head.</param>
    public void SendSetHeadReq(uint id, byte sex, ulong gid) =>
        Net.Send(
            new CSSetHeadReq
            {
                HeadID = id,
                Sex = sex,
                GID = gid,
            }
        );

    public void SendSetHeadFrameReq(uint id) => Net.Ask<CSSetHeadFrameRes>(new CSSetHeadFrameReq { HeadFrameID = id }, TellWorn);

    public void SendUnlockHeadReq(uint id, byte sex) =>
        Net.Ask<CSUnlockHeadRes>(new CSUnlockHeadReq { HeadID = id, Sex = sex }, static _ => AudioSys.PlayGrown());

    public void SendUnlockHeadFrameReq(uint id) =>
        Net.Ask<CSUnlockHeadFrameRes>(new CSUnlockHeadFrameReq { HeadFrameID = id }, static _ => AudioSys.PlayGrown());

    public void SendUploadPhotoReq(string url, byte wxHead = 0) =>
        Net.Ask<CSUploadPhotoRes>(
            new CSUploadPhotoReq { URL = url },
            static _ => UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_HEAD_UPLOAD_PHOTO_SUCC_TIP))
        );

    public void SetChatFrameReq(uint id) => Net.Ask<CSSetChatFrameRes>(new CSSetChatFrameReq { ChatFrameID = id }, TellWorn);

    public void UnlockChatFrameReq(uint id) =>
        Net.Ask<CSUnlockChatFrameRes>(new CSUnlockChatFrameReq { ChatFrameID = id }, static _ => AudioSys.PlayGrown());

    public void TitleUnlockReq(uint id) =>
        Net.Ask<CSTitleUnlockRes>(new CSTitleUnlockReq { TitleID = id }, static _ => AudioSys.PlayGrown());

    public void TitleWearReq(uint id) => Net.Ask<CSTitleWearRes>(new CSTitleWearReq { TitleID = id }, static _ => AudioSys.PlayWorn());

    public void TitleUnwearReq(uint TitleID) =>
        Net.Ask<CSTitleUnwearRes>(new CSTitleUnwearReq { TitleID = TitleID }, static _ => AudioSys.PlayWorn(false));

    /// <summary>
    /// Takes a plain IMessage because the replies for head, frame and bubble share it and no field
    /// is read. Titles play the sound without this tip.
    /// </summary>
    private static void TellWorn(IMessage reply)
    {
        AudioSys.PlayWorn();
        UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_HEAD_CHANGE_SUC));
    }
}
