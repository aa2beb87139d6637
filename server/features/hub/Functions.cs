namespace Holm.Server;

/// <summary>Tells the player which functions are open, when he asks and whenever more may be.</summary>
internal sealed class Functions : Feature
{
    public override void Route(Routes routes) =>
        routes.On<CSGuideFuncOpenedReq, CSGuideFuncOpenedRes>((player, _, reply) => Fill(player, reply));

    // The main screen comes up with the login's reply, so the list is there before it is asked for.
    public override void OnEnter(Player player) => Tell(player);

    public override void OnProgress(Player player) => Tell(player);

    private void Tell(Player player)
    {
        if (player.IsOnline)
            player.Push(Fill(player, new CSGuideFuncOpenedRes()));
    }

    private CSGuideFuncOpenedRes Fill(Player player, CSGuideFuncOpenedRes list)
    {
        list.FuncOpenedCnt = list.FuncOpenedList.Fill(Tables.All<FuncOpenConfig>().Where(player.Progress.IsOpen).Select(row => row.FuncID));
        return list;
    }
}
