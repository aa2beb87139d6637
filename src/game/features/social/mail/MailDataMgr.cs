/*
 * Keeps the mailbox in two stores: the entries of the list, and the full letters that were opened
 * or claimed, by their ID. Requests go out through GameClient; the replies are cloned into the
 * stores, and IMailUI events then tell the windows to redraw. A notice of new mail just starts
 * another list query. Claiming everything runs in batches, each started by the reply to the one
 * before, with the gifts gathered in one list on the way.
 */
namespace Holm.Game;

/// <summary>The mailbox. A letter changes only as the server's replies say, and stays in the list until the logout.</summary>
public sealed class MailDataMgr : DataCenterModule<MailDataMgr>
{
    private readonly Dictionary<ulong, CSMailData> m_mailData = [];
    private readonly List<CSMailListData> m_mailListData = [];
    /// <summary>
    /// The greatest SendTime received so far, sent as LatestTime with a list query. It has to go
    /// back to 0 whenever the list is emptied.
    /// </summary>
    private uint m_latestMailTime;

    private static IMailUI Events => GameEvent.Get<IMailUI>();

    public override void Init()
    {
        m_latestMailTime = 0;
        GameClient.Instance.RegCmdHandle(CommandOf<CSMailQueryNewNumRes>.Id, (_, _) => OnNewMail());
        // QueryMailList passes no handler of its own, so its replies are dealt with by this
        // registration.
        GameClient.Instance.RegCmdHandle(
            CommandOf<CSMailQueryListRes>.Id,
            Handler<CSMailQueryListRes>(OnQueryMailList, TextDefine.ID_MAIL_QUERY_MAIL_LIST_ERROR)
        );
    }

    /// <summary>The list is made anew. After a lost connection a letter may be claimed without a word of it.</summary>
    public void OnLoginData()
    {
        // The opened letters stay in m_mailData on purpose: OnQueryMailList compares them with the
        // new list to find those claimed in the meantime.
        m_latestMailTime = 0;
        m_mailListData.Clear();
    }

    public override void OnRoleLogout()
    {
        m_latestMailTime = 0;
        m_mailData.Clear();
        m_mailListData.Clear();
    }

    public static bool IsUnclaimed(CSMailListData mail) => mail is { HaveAttach: not 0, AttachFetched: 0 };

    /// <summary>
    /// A letter that was read still counts as pending while its gifts wait. This rule drives both
    /// the dot of a row and that of the mailbox.
    /// </summary>
    public static bool IsPending(CSMailListData mail) => mail.ReadTime == 0 || IsUnclaimed(mail);

    /// <summary>The newest first.</summary>
    public List<CSMailListData> GetMailList() => m_mailListData;

    /// <summary>Null for a letter that wasn't opened since the login.</summary>
    public CSMailData? GetMailData(ulong mailID) => m_mailData.GetValueOrDefault(mailID);

    public bool HasUnReadOrUnGetMail() => m_mailListData.Exists(IsPending);

    public bool CheckSame(ulong mailId) => m_mailListData.Exists(mail => mail.MailID == mailId);

    public void UpdateMailListData(CSMailData mailData)
    {
        // The list entry and the full letter are separate objects, so the two fields that change
        // have to be carried over. A letter that isn't listed changes nothing here.
        if (m_mailListData.Find(mail => mail.MailID == mailData.MailID) is { } listed)
            (listed.ReadTime, listed.AttachFetched) = (mailData.ReadTime, mailData.AttachFetched);
    }

    public void QueryMailList() =>
        GameClient.Instance.SendCSMsg(
            ProtoUtil.BuildCSMsg(new CSMailQueryListReq { LatestTime = m_latestMailTime }),
            CommandOf<CSMailQueryListRes>.Id,
            null,
            false
        );

    /// <summary>
    /// The callback keeps the ID that was asked for, since a refusal must be matched to its letter.
    /// </summary>
    public void QueryMailDetail(ulong MailID) =>
        Ask<CSMailQueryDetailRes>(
            new CSMailQueryDetailReq { MailID = MailID },
            reply => OnQueryMailDetail(reply, MailID),
            TextDefine.ID_MAIL_QUERY_MAIL_DETAIL_ERROR
        );

    public void FetchMailAttach(ulong mailID) =>
        Ask<CSMailGetAttachRes>(
            new CSMailGetAttachReq { MailID = mailID },
            reply => OnFetchMailAttach(reply, mailID),
            TextDefine.ID_MAIL_FETCH_MAIL_ATTACH_ERROR
        );

    /// <summary>Claims all, the newest first. One request holds some of them, so others follow, and what all have brought is shown at the end.</summary>
    public void FetchAllMailAttach() => FetchMailAttach([.. m_mailListData.Where(IsUnclaimed).Select(static mail => mail.MailID)], new());

    /// <summary>
    /// Sends as many IDs as the request's array holds, but hands the callback the whole remaining
    /// list, from which it cuts what was answered. With no IDs nothing is sent or shown.
    /// </summary>
    private void FetchMailAttach(List<ulong> ids, CSBootyAwardList brought)
    {
        var request = new CSMailGetAllAttachReq();
        foreach (var id in ids.Take(request.AllMailID.Length))
            request.AllMailID[request.MailCount++] = id;
        if (request.MailCount > 0)
            Ask<CSMailGetAllAttachRes>(
                request,
                reply => OnFetchAllMailAttach(reply, ids, brought),
                TextDefine.ID_MAIL_FETCH_MAIL_ATTACH_ERROR,
                () =>
                {
                    // If a later batch fails on the line, the gifts of the earlier ones were
                    // already received and are still shown.
                    if (brought.AwardItemCnt > 0)
                        BootyHelper.ShowRewards(brought);
                }
            );
    }

    private void OnNewMail() => QueryMailList();

    private void OnQueryMailList(CSMailQueryListRes reply)
    {
        // The filter runs lazily, entry by entry, so it also sees letters added earlier in this
        // loop; an ID that comes twice in one reply is added once.
        foreach (var mail in reply.MailListData.Take(reply.MailCount).Where(mail => !CheckSame(mail.MailID)))
        {
            m_mailListData.Add(ProtoUtil.Clone(mail));
            m_latestMailTime = Math.Max(m_latestMailTime, mail.SendTime);
            // The list says the gifts are taken while the opened copy says they aren't, so the
            // claim's own reply never got here. The copy is corrected and GetReward raised, which
            // closes the letter if it is open.
            if (mail.AttachFetched != 0 && GetMailData(mail.MailID) is { AttachFetched: 0 } opened)
            {
                opened.AttachFetched = mail.AttachFetched;
                Events.GetReward(mail.MailID);
            }
        }
        // Replies are appended, so the order is restored before the windows hear of it.
        // FetchAllMailAttach relies on it too.
        m_mailListData.Sort(static (a, b) => b.SendTime.CompareTo(a.SendTime));
        Events.RefreshMailList();
        Events.UpdateMail();
    }

    private void OnQueryMailDetail(CSMailQueryDetailRes reply, ulong id)
    {
        if (Net.IsRefused(reply.Result))
        {
            ForgetIfGone(id, reply.Result);
            return;
        }
        // Keep runs first, so that the stores are up to date when the listeners read them.
        Events.RefreshMailData(Keep(reply.MailData));
        Events.UpdateMail();
    }

    private void OnFetchMailAttach(CSMailGetAttachRes reply, ulong id)
    {
        if (Net.IsRefused(reply.Result))
        {
            ForgetIfGone(id, reply.Result);
            return;
        }
        Events.GetReward(Keep(reply.MailData).MailID);
        Events.UpdateMail();
    }

    private void OnFetchAllMailAttach(CSMailGetAllAttachRes reply, List<ulong> ids, CSBootyAwardList brought)
    {
        // Entries are matched to the IDs by position: the third entry answers the third ID sent.
        // That is how a refused entry is traced to its letter.
        foreach (var (entry, id) in reply.MailGetAllAttach.Take(reply.MailCount).Zip(ids))
        {
            // One refused letter is reported and passed over; the others in the reply are still
            // kept.
            if (entry.Result.Ret != 0)
            {
                UIManager.ShowTipMsg(TextDefine.ID_MAIL_FETCH_MAIL_ATTACH_ERROR);
                UIManager.ShowTipMsg(entry.Result);
                ForgetIfGone(id, entry.Result);
                continue;
            }
            var gifts = Keep(entry.MailData).AttachData;
            foreach (var gift in gifts.AwardItem.Take(gifts.AwardItemCnt))
                Add(brought, gift);
        }
        Events.GetAllReward();
        Events.UpdateMail();
        // The answered IDs are cut off the front: of 25 IDs with 10 answered, 15 go into the next
        // request. Refused ones count as answered and aren't tried again in this run. A reply with
        // a count of 0 ends the run, as the same request would otherwise repeat forever.
        if (ids.Count > reply.MailCount && reply.MailCount > 0)
            FetchMailAttach(ids[reply.MailCount..], brought);
        else
            BootyHelper.ShowRewards(brought);
    }

    /// <summary>What several letters bring is shown as one.</summary>
    private static void Add(CSBootyAwardList all, CSBootyAwardItem gift)
    {
        // Gifts merge if type, ID and all run parameters agree: 100 and 50 of the same item become
        // one entry of 150, while a differing parameter makes a second entry. A new kind is added
        // only while the array has room. It is cloned because its count may grow later, which
        // would otherwise alter the stored letter.
        var same = all
            .AwardItem.Take(all.AwardItemCnt)
            .FirstOrDefault(known =>
                (known.AwardItemType, known.AwardItemID) == (gift.AwardItemType, gift.AwardItemID)
                && known.AwardItemRunParam.SequenceEqual(gift.AwardItemRunParam)
            );
        if (same != null)
            same.AwardItemCnt += gift.AwardItemCnt;
        else if (all.AwardItemCnt < all.AwardItem.Length)
            all.AwardItem[all.AwardItemCnt++] = ProtoUtil.Clone(gift);
    }

    /// <summary>A letter that has expired while the game was open leaves the list, with its dot.</summary>
    private void ForgetIfGone(ulong id, ProtoResult refusal)
    {
        // Any other refusal leaves the letter where it is, so that it can be tried again.
        if (refusal.Ret != (int)Texts.Replies.Gone)
            return;
        m_mailData.Remove(id);
        m_mailListData.RemoveAll(mail => mail.MailID == id);
        // Nothing was received here; the event serves to close the letter if it is open and to
        // redraw the mailbox.
        Events.GetReward(id);
    }

    private CSMailData Keep(CSMailData mail)
    {
        var copy = m_mailData[mail.MailID] = ProtoUtil.Clone(mail);
        UpdateMailListData(copy);
        return copy;
    }

    private static void Ask<TReply>(IMessage request, Action<TReply> done, TextDefine failure, Action? failed = null)
        where TReply : IMessage =>
        GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(request), CommandOf<TReply>.Id, Handler(done, failure, failed), true);

    // Where the line fails, the player is also told what has failed.
    private static CSMsgDelegate Handler<TReply>(Action<TReply> done, TextDefine failure, Action? failed = null)
        where TReply : IMessage =>
        (result, msg) =>
        {
            // The message is read only on success. Otherwise the tips come first and then the
            // caller's own failure step, if it gave one.
            if (result == CSMsgResult.NoError)
            {
                done(msg!.Body.Get<TReply>());
                return;
            }
            UIManager.ShowTipMsg(failure);
            UIManager.ShowTipMsg(result);
            failed?.Invoke();
        };
}
