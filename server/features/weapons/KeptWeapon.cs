namespace Holm.Server;

/// <summary>A consolation for a lost chapter: one of its weapons, as far as it was merged, lies ready at the next try.</summary>
internal sealed class KeptWeapon : Feature, IAdvertListener
{
    public override void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result)
    {
        if (chapter.ChapterType != (int)ChapterType.CHAPTER_TYPE_NORMAL)
            return;
        var state = player.State<State>();
        state.Chapter = chapter.ChapterID;
        state.MergeLevels.Clear();
        // The first battle is laid out by the guide.
        if (result.IsFinChapter == 1 || !player.Role.IsGuideDone)
            return;

        foreach (var piece in end.GridItemList.Take((int)end.GridItemCnt))
            if (
                piece.Pos >= 0
                && piece.MergeLevel > state.MergeLevels.GetValueOrDefault((int)piece.ItemId, 1)
                && player.State<Armoury>().Find((int)piece.ItemId) != null
            )
                state.MergeLevels[(int)piece.ItemId] = (int)piece.MergeLevel;
        if (state.MergeLevels.Count > 0)
            Roll(player);
    }

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        var state = player.State<State>();
        var isTakenAlong = fighter
            .WeaponData.WeaponList.Take((int)fighter.WeaponData.WeaponCnt)
            .Any(weapon => weapon.WeaponId == state.Kept);
        if (state.Chapter == chapter.ChapterID && isTakenAlong && state.MergeLevels.TryGetValue(state.Kept, out var level))
            fighter.BattleAfterWeaponData = new CSBattleAfterWeaponData { WeaponID = state.Kept, WeaponLv = level };
    }

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type == AdType.AD_TYPE_RERAND_SAVE_BATTLE_DATA)
            Roll(player);
    }

    private void Roll(Player player)
    {
        var state = player.State<State>();
        Refuse.If(state.MergeLevels.Count == 0, Why.Gone);

        var message = new CSNotifyBattleAfterData();
        message.WeaponCnt = message.WeaponList.Fill(
            state.MergeLevels.Select(own => new CSBattleAfterWeaponEntry { WeaponID = own.Key, Lv = own.Value })
        );
        message.WeaponIdx = Draws.Between(0, message.WeaponCnt - 1);
        state.Kept = message.WeaponList[message.WeaponIdx].WeaponID;
        player.Push(message);
    }

    private sealed class State
    {
        public int Chapter;
        public int Kept;
        public SortedDictionary<int, int> MergeLevels = [];
    }
}
