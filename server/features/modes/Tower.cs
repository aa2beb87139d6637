namespace Holm.Server;

/// <summary>The tower: a run begins above the highest floor that is passed, with the bag of the last one, and goes on until the wall falls.</summary>
internal sealed class Tower() : Mode(ChapterType.CHAPTER_TYPE_TOWER, FuncType.FUNC_TYPE_TOWER, CSRankIDCommonList.RANKID_TOWER)
{
    private const double FloorsForAChapter = 5;

    private ChapterConfig Chapter => Tables.Row<ChapterConfig>(Tables.All<TowerConfig>()[0].ChapterID);

    private int FloorOf(Player player) => player.Progress.BestStage(Chapter.ChapterID);

    protected override IEnumerable<Score> ScoresOn(int day) =>
        Scores(
            0,
            player => FloorOf(player),
            standing => Math.Min(standing.ChaptersWon * FloorsForAChapter + standing.Taste("tower").Between(-6, 3), Chapter.StageCount)
        );

    public override void Tell(Player player)
    {
        var attempts = AttemptsOf(player);
        player.Push(
            new CSNotifyTowerData
            {
                ChallengeCnt = attempts.Used,
                BuyChallengeCnt = attempts.Bought,
                AdChallengeCnt = attempts.FromAdverts,
            }
        );
    }

    public override void Admit(Player player, ChapterConfig chapter)
    {
        Refuse.If(FloorOf(player) >= chapter.StageCount, Why.AtTheTop);
        UseAttempt(player);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign)
    {
        campaign.Stage = campaign.Mode.StartStage = FloorOf(captain) + 1;
        var (bag, fighter) = (captain.State<KeptBag>(), campaign.Of(captain));

        // Who has left one of its weapons at home since begins with an empty bag, and gets all the coins anew.
        var taken = fighter.Base.WeaponData.WeaponList.Take((int)fighter.Base.WeaponData.WeaponCnt).Select(weapon => (int)weapon.WeaponId);
        var pieces = bag.Items.Select(item => item.ItemId);
        pieces = pieces.Concat(bag.Pets.SelectMany(pet => pet.PetBagWeaponList.Take(pet.PetBagWeaponCnt)).Select(item => item.ItemId));
        if (pieces.Except(taken).Any(id => Tables.Find<BagWeaponConfig>(id) != null))
            return;

        campaign.Mode.TowerData.LastStartStage = bag.StartStage;
        fighter.Run.UnlockGridDataCnt = fighter.Run.UnlockGridDataList.Fill(bag.Cells);
        fighter.Run.GridItemCnt = fighter.Run.GridItemList.Fill(bag.Items);
        fighter.Run.PetCnt = fighter.Run.PetList.Fill(bag.Pets);
        fighter.Run.Gold = bag.Coins;
    }

    public override void OnStagePlayed(Player player, ChapterConfig chapter, CSBattlePlayerRunData end)
    {
        if (!Plays((ChapterType)chapter.ChapterType))
            return;
        var (bag, campaign) = (player.State<KeptBag>(), Use<Battles>().Find(player)!);
        // The bag is packed on the first floor of a run only. The coins of those above it come with the next run.
        if (campaign.Stage == campaign.Mode.StartStage)
            bag.Coins = end.Gold;
        bag.StartStage = campaign.Mode.StartStage;
        bag.Cells = [.. end.UnlockGridDataList.Take(end.UnlockGridDataCnt)];
        bag.Items = [.. end.GridItemList.Take(end.GridItemCnt).Where(item => item.Pos >= 0)];
        bag.Pets = [.. end.PetList.Take(end.PetCnt)];
    }

    public override void OnStageWon(Player player, Campaign campaign, LevelBaseConfig level)
    {
        base.OnStageWon(player, campaign, level);
        if (campaign.Stage > FloorOf(player))
            campaign.Of(player).Rewards.AddRange(player.Wallet.GiveBooty(Tables.Row<TowerConfig>(campaign.Stage).BootyID));
        player.Reached(BehaviorType.BEHAVIOR_TOWER_FLOOR, campaign.Stage);
    }

    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        base.Settle(player, campaign, result);
        TellLater(player);
    }

    /// <summary>What the floors up to the last checkpoint pay each time.</summary>
    public override List<Gift> Sweep(Player player)
    {
        var (floor, least) = (FloorOf(player), Tables.Row<TowerFuncConfig>((int)TowerFuncType.TOWER_TYPE_SAODANG_STAGE).FuncParam);
        Refuse.If(floor < least, Why.NotOpen);
        UseAttempt(player);

        var reach = Tables.All<TowerConfig>().LastOrDefault(row => row.RecordPoint > 0 && row.LevelNO <= floor)?.LevelNO ?? 0;
        var levels = Tables.All<LevelBaseConfig>().Where(level => level.ChapterID == Chapter.ChapterID && level.Stage <= reach);
        return player.Wallet.Give(levels.SelectMany(level => level.BootyIdList).SelectMany(booty => player.Wallet.Roll(booty)).Merged());
    }

    [Saved("Tower.KeptBag")]
    private sealed class KeptBag
    {
        /// <summary>Where the run began whose coins have bought all this.</summary>
        public int StartStage;

        /// <summary>What of them is left.</summary>
        public int Coins;
        public List<CSMergeBagUnlockGirdData> Cells = [];
        public List<CSBattleGridItemData> Items = [];
        public List<CSBattlePetRunData> Pets = [];
    }
}
