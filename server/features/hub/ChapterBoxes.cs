/*
 * Pays the chapter boxes a player has reached and keeps, for each chapter type, only the furthest
 * one paid. Claim picks the boxes beyond that mark, moves the mark and tells the client.
 */
namespace Holm.Server;

/// <summary>The boxes along the chapters. A claim names none: it takes all that are reached, and the last one is remembered.</summary>
internal sealed class ChapterBoxes : Feature
{
    public override void Route(Routes routes) => routes.On<CSRecvChapterBoxAwardReq, CSRecvChapterBoxAwardRes>(Claim);

    public override void OnEnter(Player player)
    {
        Tell(player);
        // No challenge has boxes of its own; a client keeps the last role's until it hears so.
        player.Push(new CSNotifyNew2ChapterBoxData());
    }

    private void Claim(Player player, CSRecvChapterBoxAwardReq request, CSRecvChapterBoxAwardRes reply)
    {
        Refuse.Unless(request.Difficult == (int)LevelDifficultType.DifficultNormal);
        var claimed = player.State<State>().LastByType;
        // Without an earlier claim this is the default Box, chapter 0 and stage 0.
        var last = claimed.GetValueOrDefault(request.ChapterType);
        // The second filter compares chapter first and stage within it: with a last box of chapter
        // 3, stage 2, the boxes (3, 3) and (4, 1) are due, but (2, 5) and (3, 2) are not.
        var due = Tables
            .All<ChapterBoxConfig>()
            .Where(box => box.ChapterType == request.ChapterType && player.Progress.BestStage(box.ChapterID) >= box.ChapterPro)
            .Where(box => box.ChapterID > last.Chapter || box.ChapterID == last.Chapter && box.ChapterPro > last.Stage)
            .OrderBy(box => (box.ChapterID, box.ChapterPro))
            .ToList();
        Refuse.If(due.Count == 0, Why.NothingToClaim);

        // The order above makes the last one the furthest, and due is known not to be empty here.
        claimed[request.ChapterType] = new Box(due[^1].ChapterID, due[^1].ChapterPro);
        reply.BootyAwardList = due.SelectMany(box => player.Wallet.GiveBooty(box.RewardID)).ToAwards();
        Tell(player);
    }

    private static void Tell(Player player)
    {
        var boxes = new CSNotifyChapterBoxData();
        boxes.ChapterBoxCount = boxes.ChapterBoxList.Fill(
            player
                .State<State>()
                .LastByType.Select(last => new CSChapterBoxDataEntry
                {
                    ChapterType = last.Key,
                    Difficult = (int)LevelDifficultType.DifficultNormal,
                    BestChapterID = last.Value.Chapter,
                    MaxStage = last.Value.Stage,
                })
        );
        player.Push(boxes);
    }

    private readonly record struct Box(int Chapter, int Stage);

    [Saved("ChapterBoxes.State")]
    private sealed class State
    {
        /// <summary>
        /// Keyed by ChapterType, so claims in one type don't move the mark of another.
        /// </summary>
        public Dictionary<int, Box> LastByType = [];
    }
}
