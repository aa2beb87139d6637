/*
 * Offers the monkey a move that suits the moment: at home it asks for a chapter, over a bag it
 * drags a piece or presses a button, and in a fight it hands over to the plain player. The monkey
 * asks NextMove before it picks a press of its own; null leaves the choice to it, and anything
 * else is a run of frames for it to play. Counts of bags and moves gather over the whole run, and
 * End reports them once the last move is done.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Takes a monkey into battles of all kinds, and has it pack there: pieces go to cells, to each other, to pets and away.</summary>
internal sealed class MonkeyPacker(Tour tour, PlainPlayer player)
{
    // Of its moves at home, in a bag, and in a fight, which then is played to its end.
    private const double Starts = 0.3,
        Packs = 0.75,
        Fights = 0.1;

    private const int MostTries = 15,
        MovesInBag = 10;

    private static readonly ChapterType[] s_others = [ChapterType.CHAPTER_TYPE_SAMPLE, ChapterType.CHAPTER_TYPE_TEST];

    private readonly SortedDictionary<ChapterType, int> m_bags = [];
    /// <summary>
    /// The bag last packed, kept only to notice by reference that another has taken its place.
    /// </summary>
    private object? m_bag;
    private int m_moves;

    /// <summary>Null when the monkey does as it likes.</summary>
    public IEnumerable<object?>? NextMove(Random random, bool isAtPeace)
    {
        // One draw serves all the shares, since a call reaches only one of the comparisons.
        var draw = random.NextDouble();
        // With a second monkey about, the caller passes false even at home, so no chapter is
        // started from here.
        if (isAtPeace)
            return draw < Starts ? Start(random) : null;
        if (
            !BattleSys.Instance.IsInBattle()
            || JourneyDoors.Top is not BattleMainUI
            || BattleCoreSys.Instance.GetCurBattlePlayer() is not { } own
        )
            return null;
        if (BattleSys.Instance.LogicVisual.IsFightStage())
            return draw < Fights && BattleSys.Instance.IsSingleMode ? player.Play(() => PlainPlayer.IsPacking, mayEnd: true) : null;
        // A developers' bag doesn't come again.
        return draw < Packs || BattleSys.Instance.IsClientOnly ? Pack(random, own) : null;
    }

    public void End(int walls) =>
        tour.AddFigure(
            $"{m_moves} moves in bags: {string.Join(", ", m_bags.Select(static bags => $"{bags.Value} x {bags.Key}"))}; {walls} comparisons of a wall"
        );

    /// <summary>Asks for the chapters of a kind until one begins. Not all are open, and not today.</summary>
    private static IEnumerable<object?> Start(Random random)
    {
        // Grouped first, so that a kind with 50 chapters is as likely as a kind with 2.
        var kinds = ResBinUtil.ReadResBin<ChapterConfig>()!.ToLookup(static chapter => (ChapterType)chapter.ChapterType);
        int[] chapters =
        [
            .. Pick(random, [.. kinds.Where(static kind => !s_others.Contains(kind.Key))]).Select(static chapter => chapter.ChapterID),
        ];
        // The condition below is asked again before each chapter, after the wait for the one
        // before, so the asking stops once a battle runs.
        random.Shuffle(chapters);
        // The press before may be on its way to another server.
        foreach (
            var chapter in chapters
                .Take(MostTries)
                .TakeWhile(static _ => GameClient.Instance.IsEntered && !BattleSys.Instance.IsRunningBattle)
        )
        {
            DLogger.Warning("monkey: starts chapter {0}", chapter);
            BattleNetMgr.Instance.StartChapterReq(chapter, (int)LevelDifficultType.DifficultNormal);
            foreach (var frame in Tour.Wait(0.2f))
                yield return frame;
        }
    }

    private IEnumerable<object?>? Pack(Random random, BattlePlayer own)
    {
        if (own.m_mergeBagMgr != m_bag)
        {
            m_bag = own.m_mergeBagMgr;
            m_bags[BattleSys.Instance.DataMgr.ChapterType] = m_bags.GetValueOrDefault(BattleSys.Instance.DataMgr.ChapterType) + 1;
        }
        var parts = JourneyDoors.Top!.Descendants.Where(static part => part.sceneObject.activeInHierarchy).ToList();
        var pieces = parts.OfType<BattleMergeBagUIItem>().Where(static piece => piece.Data != null).ToList();
        var pets = parts.OfType<BattleMBPetWeaponItem>().ToList();
        List<UIWindowBase> movable = [.. pieces, .. pets.Where(static pet => pet.PetBagWeaponData != null)];
        // Null here and below hands the move back to the monkey; Pick would throw on an empty
        // list.
        if (movable.Count == 0)
            return null;
        var held = Pick(random, movable);
        // Twins are sought among the pieces in the bag only, though the held one may be a pet's.
        var twins = pieces.FindAll(piece => piece != held && IsTwin(piece.Data, held));
        // With twins and pets at hand the odds are 9/27 for a twin, 6/27 for a pet, 2/27 for any
        // piece, which may be the held one itself, and 10/27 for a cell. Without twins or pets
        // their share passes down the list.
        List<UIWindowBase> targets =
            random.Next(3) == 0 && twins.Count > 0 ? [.. twins]
            : random.Next(3) == 0 && pets.Count > 0 ? [.. pets]
            : random.Next(6) == 0 ? [.. pieces]
            : [.. parts.OfType<BattleMergeBagUIGridItem>()];
        if (targets.Count == 0)
            return null;
        m_moves++;
        // One move in ten looks for a button, and becomes a drag after all when none is found.
        if (random.Next(MovesInBag) == 0 && FindLastWord() is { } button)
            return tour.hand.Swipe(button, button);
        var target = Pick(random, targets);
        DLogger.Warning("monkey: drags {0} to {1}", NameOf(held), NameOf(target));
        return Tour.Join(tour.hand.Swipe(PlaceOf(held), PlaceOf(target)), Tour.Wait(0.3f));
    }

    /// <summary>What says that new cells lie well, or that all does.</summary>
    private static Vector2? FindLastWord() =>
        TourHand
            .FindControls()
            .Find(static control =>
                control.Node.name == "m_btnConfirm" || control.Node.name == "m_btnFight" && !BattleSys.Instance.IsClientOnly
            )
            is ({ }, var place)
            ? place
            : null;

    private static bool IsTwin(BattleBagItemData piece, UIWindowBase held) =>
        held switch
        {
            BattleMergeBagUIItem { Data: var data } => (piece.ItemID, piece.MergeLv) == (data.ItemID, data.MergeLv),
            BattleMBPetWeaponItem { PetBagWeaponData: { } data } => (piece.ItemID, piece.MergeLv) == (data.ItemID, data.Mergelevel),
            _ => false,
        };

    private static string NameOf(UIWindowBase part) =>
        part is BattleMergeBagUIItem { Data: var data }
            ? $"{data.uid}: {data.ItemID}/{data.MergeLv} at {data.GridIdx}"
            : TourNodes.PathOf(part.transform);

    /// <summary>
    /// A piece is taken by its first cell, all else by its own position, and either is turned from
    /// world to screen, where swipes are made.
    /// </summary>
    private static Vector2 PlaceOf(UIWindowBase part) =>
        UISys.Mgr.Camera.WorldToScreenPoint(part is BattleMergeBagUIItem piece ? piece.CellPositions.First() : part.transform.position);

    private static T Pick<T>(Random random, IReadOnlyList<T> among) => among[random.Next(among.Count)];
}
