/*
 * Keeps one number per red-node type for each player. Record overwrites it and Clear removes it.
 * Both then push the whole list, as OnEnter does, so the client can replace what it holds.
 */
namespace Holm.Server;

/// <summary>Marks by which the client remembers, on any device, that the player has seen something.</summary>
internal sealed class RedNodes : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSRecordRedNodeReq, CSRecordRedNodeRes>(Record);
        routes.On<CSClearRedNodeReq, CSClearRedNodeRes>(Clear);
    }

    public override void OnEnter(Player player) => Tell(player);

    private static void Record(Player player, CSRecordRedNodeReq request, CSRecordRedNodeRes reply)
    {
        // Bounds the saved dictionary: types outside the enum are refused before anything is
        // stored.
        Refuse.Unless(Enum.IsDefined((RedNodeType)request.RedNodeType));
        player.State<State>().Marks[request.RedNodeType] = request.RedNodeParam;
        Tell(player);
    }

    private static void Clear(Player player, CSClearRedNodeReq request, CSClearRedNodeRes reply)
    {
        // Removing a type that has no mark changes nothing, and the list is pushed all the same.
        player.State<State>().Marks.Remove(request.RedNodeType);
        Tell(player);
    }

    private static void Tell(Player player)
    {
        var marks = new CSNotifyRedNodeData();
        marks.RedNodeCount = marks.RedNodeList.Fill(
            player.State<State>().Marks.Select(mark => new CSRedNodeEntry { RedNodeType = mark.Key, RedNodeParam = mark.Value })
        );
        player.Push(marks);
    }

    [Saved("RedNodes.State")]
    private sealed class State
    {
        public Dictionary<int, int> Marks = [];
    }
}
