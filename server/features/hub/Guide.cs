/*
 * Keeps a saved set of finished guide groups, and sends it whole on entering and after each
 * change. Being a set, it takes a group reported twice without harm.
 */
namespace Holm.Server;

/// <summary>Remembers which groups of the guide the player has gone through or skipped.</summary>
internal sealed class Guide : Feature
{
    public override void Route(Routes routes) => routes.On<CSForceGuideCompleteReq, CSForceGuideCompleteRes>(Complete);

    public override void OnEnter(Player player) => Tell(player);

    public void SkipAll(Player player)
    {
        // Adds to what is done already, one entry for each group however many rows the table has
        // for it.
        player.State<State>().Groups.UnionWith(Tables.All<ForceGuideConfig>().Select(row => (uint)row.GroupID));
        Login.FinishGuide(player);
        player.Later(Tell);
    }

    private void Complete(Player player, CSForceGuideCompleteReq request, CSForceGuideCompleteRes reply)
    {
        Refuse.Unless(Tables.All<ForceGuideConfig>().Exists(row => row.GroupID == request.TypeID), Why.Gone);
        player.State<State>().Groups.Add(request.TypeID);
        // Answers first, so that the list pushed by Tell comes after the reply.
        player.Reply();
        Tell(player);
    }

    private static void Tell(Player player)
    {
        var done = new CSForceGuideNotify();
        done.ForceGuideCnt = done.ForceGuideList.Fill(player.State<State>().Groups.Order());
        player.Push(done);
    }

    [Saved("Guide.State")]
    private sealed class State
    {
        public HashSet<uint> Groups = [];
    }
}
