namespace Holm.Server;

/// <summary>The videos of a battle that the server has a part in: a relive, and a chapter's rewards once more. All others act within the battle.</summary>
internal sealed class BattleAdverts : Feature, IAdvertListener
{
    public override void OnChapterEnd(Player player, ChapterConfig chapter, CSLevelActorRunData end, CSNotifyFinChapter result)
    {
        var awards = result.BootyAwardList.AwardItem.Take(
            chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_NORMAL ? result.BootyAwardList.AwardItemCnt : 0
        );
        player.State<State>().Again = [.. awards.Select(GiftOf).Where(gift => gift.Type != BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON)];
    }

    public void OnAdvert(Player player, AdType type, List<Gift> given)
    {
        if (type == AdType.AD_TYPE_RELIVE)
            Use<Battles>().GrantRelive(player);
        if (type != AdType.AD_TYPE_BATTLE_BOOTY_DOUBLE)
            return;
        var state = player.State<State>();
        Refuse.If(state.Again.Count == 0, Why.NothingToClaim);
        given.AddRange(player.Wallet.Give(state.Again));
        state.Again = [];
    }

    private static Gift GiftOf(CSBootyAwardItem award) =>
        new((BootyItemType)award.AwardItemType, award.AwardItemID, award.AwardItemCnt, award.AwardItemParam[0], award.AwardItemParam[1]);

    [Saved("BattleAdverts.State")]
    private sealed class State
    {
        /// <summary>Until the next chapter ends.</summary>
        public List<Gift> Again = [];
    }
}
