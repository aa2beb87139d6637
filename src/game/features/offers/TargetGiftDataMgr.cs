namespace Holm.Game;

/// <summary>Gift packs that are offered when the player reaches a goal, and which of them still wait to show themselves.</summary>
public sealed partial class TargetGiftDataMgr : DataCenterModule<TargetGiftDataMgr>
{
    /// <summary>The kind of gift that the shop's page offers.</summary>
    public const uint ShopGiftType = 2;

    private readonly HashSet<uint> m_seen = [];
    private readonly List<uint> m_targetGiftUIToBeShow = [];
    private CSNotifyTargetGiftData m_notifyTargetGiftData = new() { TargetGiftList = [] };
    private uint m_maxReachTime;
    private bool m_hasNews;

    private IEnumerable<CSTargetGiftEntry> Gifts => GiftsOf(m_notifyTargetGiftData);
    private IEnumerable<CSTargetGiftEntry> ValidGifts => Gifts.Where(gift => CheckTargetGiftValid(gift.GiftID, 0));

    public override void OnRoleLogout()
    {
        m_notifyTargetGiftData = new() { TargetGiftList = [] };
        m_maxReachTime = 0;
        m_hasNews = false;
        m_targetGiftUIToBeShow.Clear();
        m_seen.Clear();
    }

    /// <summary>Keeps the message itself.</summary>
    public void UpdateTargetGiftData(CSNotifyTargetGiftData data)
    {
        CheckChangeType(data);
        m_notifyTargetGiftData = data;
        GameEvent.Get<IWelfareUI>().TargetGiftDataChange();
    }

    public CSTargetGiftEntry? GetTargetGiftEntry(uint giftID) => Gifts.FirstOrDefault(gift => gift.GiftID == giftID);

    /// <summary>Whether it is on offer at that second of the server's clock, or with 0 now.</summary>
    public bool CheckTargetGiftValid(uint giftID, int serverSeconds) =>
        GetTargetGiftEntry(giftID) is { BuyTime: 0 } gift && IsInTime(gift, serverSeconds);

    /// <summary>The shop's own gifts count even when they were bought.</summary>
    public bool CheckTargetGiftValidForShop(uint giftID, int serverSeconds) =>
        GetTargetGiftEntry(giftID) is { } gift && (gift.BuyTime == 0 || gift.Type == ShopGiftType) && IsInTime(gift, serverSeconds);

    /// <summary>The offers of a group of the main screen, or with 0 of all; the one that ends first comes first.</summary>
    public List<CSTargetGiftEntry> GetLastestValidTargetGiftUIEntryList(byte groupID) =>
        [.. ValidGifts.Where(gift => IsOnMainScreen(gift) && IsIn(gift, groupID)).OrderBy(EndOf).ThenByDescending(gift => gift.GiftID)];

    public CSTargetGiftEntry? GetLastestValidTargetGiftUIEntry(byte groupID) =>
        GetLastestValidTargetGiftUIEntryList(groupID).FirstOrDefault();

    public List<CSTargetGiftEntry> GetTargetGiftEntryListByType(uint type) =>
        [.. Gifts.Where(gift => gift.Type == type && gift.BuyTime == 0)];

    public List<uint> GetAllValidTargetGiftType() => [.. ValidGifts.Select(gift => gift.Type).Distinct()];

    public bool CheckTargetGiftRedPoint(byte groupID) => GetLastestValidTargetGiftUIEntryList(groupID).Exists(gift => !IsSeen(gift.GiftID));

    public bool IsSeen(uint giftID) => m_seen.Contains(giftID);

    public void SetTargetGiftCheck(uint giftID)
    {
        m_seen.Add(giftID);
        RedDots.MarkAllDue();
    }

    /// <summary>Whether the last message has brought a gift that waits to show itself. When a lost line is taken up, all are told once more.</summary>
    public bool HasToBeShowTargetGiftUI() => m_hasNews;

    /// <summary>The gift of a group, or with 0 of any, that has waited longest to show itself.</summary>
    public CSTargetGiftEntry? TryDequeueToBeShowTargetGiftEntry(byte groupID)
    {
        ClearInvaildTargetGiftData();
        var next = m_targetGiftUIToBeShow.Select(GetTargetGiftEntry).FirstOrDefault(gift => IsIn(gift!, groupID));
        if (next != null)
            m_targetGiftUIToBeShow.Remove(next.GiftID);
        return next;
    }

    public void ClearInvaildTargetGiftData() => m_targetGiftUIToBeShow.RemoveAll(id => !CheckTargetGiftValid(id, 0));

    /// <summary>The second at which the offer ends; the largest there is for one that holds for good.</summary>
    public static long EndOf(CSTargetGiftEntry gift) => gift.DelayTime < 1 ? long.MaxValue : gift.ReachTime + gift.DelayTime;

    // Only what is reached while playing shows itself.
    private void CheckChangeType(CSNotifyTargetGiftData data)
    {
        m_hasNews = false;
        var latest = m_maxReachTime;
        foreach (var gift in GiftsOf(data))
        {
            if (data.IsLogIn == 0 && !IsNews(gift))
                continue;
            latest = Math.Max(latest, gift.ReachTime);
            if (data.IsLogIn != 0 || m_targetGiftUIToBeShow.Contains(gift.GiftID))
                continue;
            m_targetGiftUIToBeShow.Add(gift.GiftID);
            m_hasNews = true;
        }
        m_maxReachTime = latest;
    }

    private bool IsNews(CSTargetGiftEntry gift) =>
        gift is { ReachTime: not 0, BuyTime: 0 }
        && gift.ReachTime >= m_maxReachTime
        && IsOnMainScreen(gift)
        && GetTargetGiftEntry(gift.GiftID) == null;

    private static IEnumerable<CSTargetGiftEntry> GiftsOf(CSNotifyTargetGiftData data) => data.TargetGiftList.Take((int)data.TypeCnt);

    private static bool IsInTime(CSTargetGiftEntry gift, int serverSeconds) =>
        gift.ReachTime != 0 && EndOf(gift) > (serverSeconds < 1 ? TimeUtil.GetServerSeconds() : serverSeconds);

    private static bool IsOnMainScreen(CSTargetGiftEntry gift) =>
        ShopConfigMgr.Instance.GetTargetGiftShowLogicConfig((int)gift.Type) is { IsDisplayedInMain: not 0 };

    private static bool IsIn(CSTargetGiftEntry gift, byte groupID) =>
        groupID == 0 || ShopConfigMgr.Instance.GetTargetGiftTypeGroupID((int)gift.Type) == groupID;
}
