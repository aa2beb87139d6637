namespace Holm.Game;

/// <summary>The treasures that the player has carried out, and how the places of the map stand.</summary>
public sealed class GoldMatchDataMgr : BaseLogicSys<GoldMatchDataMgr>
{
    public const CurrencyType Ticket = CurrencyType.CURRENCY_GOLD_MATCH_CHALLENGE_TICKET;

    private readonly Dictionary<int, GoldMatchChapterData> m_dicGoldMatchChapterData = [];

    public static uint Tickets => PlayerData.Current?.GetMoney(Ticket) ?? 0;

    public int DailyBuyTicketCnt { get; private set; }

    /// <summary>The most precious kind first.</summary>
    public List<CSGoldMatchTreasureEntry> TreasureList { get; private set; } = [];
    public int RichValue => TreasureList.Sum(static pile => (WorthOf(pile.ItemID) ?? 0) * pile.ItemCnt);

    /// <summary>Null for what is no treasure.</summary>
    public static int? WorthOf(int itemId) => GoldMatchConfigMgr.Instance.GetBootyCfg(itemId)?.RichesValue;

    /// <summary>The treasures that are packed in the battle that is on. What lies beside the bag is lost.</summary>
    public static IEnumerable<GoldMatchBootyConfig> FindTreasures() =>
        BattleSys.Instance.GetSelfBattlePlayer() is { } player
            ? player
                .GetMergeBagData()
                .AllInBagItemDatas.Select(static item => item.ItemID)
                .Concat(player.GetPetBagDatas().SelectMany(static pet => pet.PetBagWeaponList).Select(static weapon => weapon.ItemID))
                .Select(GoldMatchConfigMgr.Instance.GetBootyCfg)
                .OfType<GoldMatchBootyConfig>()
            : [];

    public GoldMatchChapterData? GetChapterData(int areaID) => m_dicGoldMatchChapterData.GetValueOrDefault(areaID);

    public void UpdateGoldMatchData(CSNotifyGoldMatchData push)
    {
        DailyBuyTicketCnt = push.DailyBuyTicketCnt;
        TreasureList =
        [
            .. ProtoUtil
                .CloneAll(push.TreasureList, push.TreasureCnt)
                .OrderByDescending(static pile => WorthOf(pile.ItemID) ?? int.MaxValue),
        ];
    }

    /// <summary>Places that it doesn't name stay as they are.</summary>
    public void UpdateGoldMatchData(CSNotifyGoldMatchGlobalData push)
    {
        foreach (var entry in push.ChapterList.Take(push.ChapterCnt))
            m_dicGoldMatchChapterData[entry.BootyAreaID] = new GoldMatchChapterData(
                entry.BootyAreaID,
                entry.ChapterID,
                entry.ChallengeCnt,
                entry.JoinCnt,
                [.. ProtoUtil.CloneAll(entry.HisTreasureList, entry.HisTreasureCnt)]
            );
    }

    public override void OnRoleLogout()
    {
        (DailyBuyTicketCnt, TreasureList) = (0, []);
        m_dicGoldMatchChapterData.Clear();
    }
}

/// <summary>A place today: how often all players have been there, how many of them, and what they have found lately.</summary>
public sealed record GoldMatchChapterData(
    int AreaID,
    int ChapterID,
    uint ChallengeCnt,
    int JoinCnt,
    List<CSGoldMatchHisTreasureEntry> HisList
)
{
    public string Name => LevelCfgMgr.Instance.GetChapterCfg(ChapterID)?.Name ?? "";

    public int VisitsLeft(GoldMatchBootyAreaConfig area) => Math.Max(0, area.ChallengeCnt - (int)ChallengeCnt);
}

public sealed class GoldMatchNetMgr : DataCenterModule<GoldMatchNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyGoldMatchData>(static push =>
        {
            GoldMatchDataMgr.Instance.UpdateGoldMatchData(push);
            GameEvent.Get<IGoldMatchUI>().UpdateGoldMatchData();
        });
        Net.On<CSNotifyGoldMatchGlobalData>(static push =>
        {
            GoldMatchDataMgr.Instance.UpdateGoldMatchData(push);
            GameEvent.Get<IGoldMatchUI>().UpdateGoldMatchChapterData();
        });
    }

    public void ReqGetGoldMatchGlobalData(int chapterID) => Net.Send(new CSGetGoldMatchGlobalDataReq { ChapterID = chapterID });

    public void ReqBuyGoldMatchTicket() => Net.Ask<CSBuyGoldMatchTicketRes>(new CSBuyGoldMatchTicketReq());
}
