namespace Holm.Server;

/// <summary>The latest winners of the events that list theirs.</summary>
internal sealed class AwardHistory : Feature
{
    private const int Kept = 10;

    public override void Route(Routes routes) =>
        routes.On<CSGetSvrAwardHistoryReq>((player, request) => Tell(player, (SvrAwardHistoryType)request.Type));

    // The wheels' winners are asked for. Of the records that are pushed there are none, and a client forgets those of another server.
    public override void OnEnter(Player player) => player.Push(new CSCommBootyNotifyMgrRecord { IsAll = 1 });

    public void Add(SvrAwardHistoryType type, CSSvrAwardHistoryEntry entry)
    {
        var winners = Store.Get<Winners>((ulong)type);
        winners.Latest = [entry, .. winners.Latest.Take(Kept - 1)];
    }

    /// <summary>The newest first.</summary>
    public IReadOnlyList<CSSvrAwardHistoryEntry> Of(SvrAwardHistoryType type) => Store.Find<Winners>((ulong)type)?.Latest ?? [];

    public void Tell(Player player, SvrAwardHistoryType type)
    {
        Refuse.Unless(Enum.IsDefined(type));
        var list = new CSNotifySvrAwardHistoryData { Type = (int)type };
        // The oldest first.
        list.AwardHistoryCnt = list.AwardHistoryList.Fill(Of(type).Reverse());
        player.Push(list);
    }

    [Saved("AwardHistory.Winners")]
    private sealed class Winners
    {
        public List<CSSvrAwardHistoryEntry> Latest = [];
    }
}
