/*
 * Remembers what a player had at the end of a lost normal chapter, picks one weapon or skill of it
 * at random, and puts that into the data of his next normal battle. OnChapterEnd collects the
 * candidates and makes the first Roll, an advert can roll again, and FillFighter hands over the
 * pick. FillFighter reads the weapons already in the fighter's data, so BagWeapons has to fill
 * them before it.
 */
namespace Holm.Server;

/// <summary>A consolation for a lost chapter: one of its weapons, as far as it was merged, or one of its skills is there in the next chapter.</summary>
internal sealed class KeptWeapon : Feature, IAdvertListener
{
    private const int MostBuilds = 3;

    public override void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result)
    {
        if (chapter.ChapterType != (int)ChapterType.CHAPTER_TYPE_NORMAL)
            return;
        var state = player.State<State>();
        // The candidates of the chapter before are dropped even after a win. The old pick may
        // stay, since FillFighter ignores one that isn't among the candidates.
        state.MergeLevels.Clear();
        state.Builds.Clear();
        // The first battle is laid out by the guide.
        if (result.IsFinChapter == 1 || !player.Role.IsGuideDone)
            return;

        // Keeps the highest merge level of each owned weapon. Level 1 is the floor to beat, so
        // unmerged pieces are left out: pieces of one weapon at 1, 3 and 2 leave 3.
        foreach (var piece in end.GridItemList.Take((int)end.GridItemCnt))
            if (
                piece.Pos >= 0
                && piece.MergeLevel > state.MergeLevels.GetValueOrDefault((int)piece.ItemId, 1)
                && player.State<Armoury>().Find((int)piece.ItemId) != null
            )
                state.MergeLevels[(int)piece.ItemId] = (int)piece.MergeLevel;
        // Repeats go before the cut, so they don't use up places: 11, 12, 11, 13, 14 leaves 12,
        // 13, 14, if all of them can be chosen.
        state.Builds.AddRange(
            end.BuildGroupKeyLists.Take(end.BuildGroupKeyCount)
                .Select(static id => (int)id)
                .Distinct()
                .Where(id => ChosenBuild(id) != null)
                .TakeLast(MostBuilds)
        );
        (state.Kept, state.KeptBuild) = (0, 0);
        // Roll refuses when there are no candidates, which must not happen at the end of a
        // chapter.
        if (state.MergeLevels.Count + state.Builds.Count > 0)
            Roll(player);
    }

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        if (chapter.ChapterType != (int)ChapterType.CHAPTER_TYPE_NORMAL)
            return;
        var state = player.State<State>();
        // A kept weapon counts only if it is in the plan for this battle, and a skill tied to a
        // weapon only if that weapon is. The pick is not used up here and stays until the next
        // normal chapter ends.
        if (state.MergeLevels.TryGetValue(state.Kept, out var level) && IsTakenAlong((uint)state.Kept))
            fighter.BattleAfterWeaponData = new CSBattleAfterWeaponData { WeaponID = state.Kept, WeaponLv = level };
        else if (
            state.Builds.Contains(state.KeptBuild)
            && ChosenBuild(state.KeptBuild) is { } build
            && (build.RelevanceID == 0 || IsTakenAlong(build.RelevanceID))
        )
            fighter.BattleAfterWeaponData = new CSBattleAfterWeaponData { BuildID = state.KeptBuild };

        bool IsTakenAlong(uint id) =>
            fighter.WeaponData.WeaponList.Take((int)fighter.WeaponData.WeaponCnt).Any(weapon => weapon.WeaponId == id);
    }

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type == AdType.AD_TYPE_RERAND_SAVE_BATTLE_DATA)
            Roll(player);
    }

    /// <summary>Null for those that come with a piece or a cell.</summary>
    private BuildConfig? ChosenBuild(int id) =>
        Tables.All<BuildConfig>().Find(row => row.BuildID == id && row is { Weight: > 0, ShowType: 0 });

    /// <summary>Another roll brings another one, where there is one.</summary>
    private void Roll(Player player)
    {
        var state = player.State<State>();
        Refuse.If(state.MergeLevels.Count + state.Builds.Count == 0, Why.Gone);

        var message = new CSNotifyBattleAfterData();
        message.WeaponCnt = message.WeaponList.Fill(
            state
                .MergeLevels.Select(own => new CSBattleAfterWeaponEntry { WeaponID = own.Key, Lv = own.Value })
                .Concat(state.Builds.Select(static id => new CSBattleAfterWeaponEntry { BuildID = id }))
                .Take(message.WeaponList.Length)
        );
        // The present pick is left out of the draw, so with three entries and the second kept, the
        // first or third comes up. A lone candidate is simply picked again. The list must be
        // complete before the new pick is stored, as IsKept compares with the old one.
        var others = Enumerable.Range(0, message.WeaponCnt).Where(i => !IsKept(message.WeaponList[i])).ToList();
        message.WeaponIdx = others.Count == 0 ? 0 : Draws.OneOf(others);
        (state.Kept, state.KeptBuild) = (message.WeaponList[message.WeaponIdx].WeaponID, message.WeaponList[message.WeaponIdx].BuildID);
        player.Push(message);

        bool IsKept(CSBattleAfterWeaponEntry entry) => (entry.WeaponID, entry.BuildID) == (state.Kept, state.KeptBuild);
    }

    [Saved("KeptWeapon.State")]
    private sealed class State
    {
        /// <summary>
        /// A roll sets one of these two and leaves the other 0, depending on whether a weapon or a
        /// skill came up.
        /// </summary>
        public int Kept;
        public int KeptBuild;
        public List<int> Builds = [];
        public SortedDictionary<int, int> MergeLevels = [];
    }
}
