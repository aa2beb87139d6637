/*
 * Carries a mirror duel from the request to the record, as a played battle or a skipped one. For a
 * battle, Attack notes the Target and starts it, Admit spends the attempt, Prepare builds the
 * rival's defence, and Settle passes the result to End. A skipped duel goes from Attack through
 * Begin straight to End as a victory. End works out the new place, changes the ladder or pays the
 * place of an ended season, writes the records and returns the booty.
 */
using static ResDef.VirtualFightFuncID;

namespace Holm.Server;

// A duel from its start to its record.
internal sealed partial class MirrorDuel
{
    private const int MostRecords = 8;

    // The level is made for a rival of this power.
    private const double UsualPower = 10_000;

    // A player's damage grows so much faster than his power; the guards' health keeps up with it.
    private const double DamageGrowth = 1.6;

    public override void Admit(Player player, ChapterConfig chapter)
    {
        // An ID of 0 means that Attack has noted nobody, so the chapter cannot be entered without
        // choosing a rival.
        Refuse.If(player.Note<Target>().Id == 0, Why.NotOpen);
        Begin(player);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign)
    {
        var (fighter, weapons, rival) = (campaign.Of(captain), WeaponsOf(captain), captain.Note<Target>().Id);
        // A weapon may lie on the grid several times. Its battle data is needed once for each
        // kind, while the grid below lists every piece with its own level and position.
        var kinds = weapons
            .Select(weapon => weapon.ItemID)
            .Distinct()
            .Select(id => BagWeapons.ToBattle(captain.State<Armoury>().Require(id)));
        fighter.Base.WeaponData.WeaponCnt = (uint)fighter.Base.WeaponData.WeaponList.Fill(kinds);
        fighter.Run.GridItemCnt = fighter.Run.GridItemList.Fill(
            weapons.Select(weapon => new CSBattleGridItemData
            {
                ItemId = weapon.ItemID,
                MergeLevel = weapon.MergeLevel,
                Pos = weapon.Pos,
            })
        );

        // The least rate that the battle knows is twice the table.
        var might = Math.Max(1, PowerOf(rival) / UsualPower);
        campaign.Mode.HaveVirtualFightData = 1;
        // The rival and his place are copied into the campaign, and Settle reads them from here,
        // so a later change of Target does not alter this duel. A rival of power 20,000 has a
        // might of 2, which gives an attack rate of 3 and a health rate of about 5.06; at 10,000
        // or less both are 1.
        var defence = campaign.Mode.BattleVirtualFightData;
        (defence.DefRoleID, defence.DefRank) = (rival, captain.Note<Target>().Place);
        (defence.AtkRate, defence.HpRate) = ((2 * might - 1).ToFixed(), (2 * Math.Pow(might, DamageGrowth) - 1).ToFixed());
        defence.SlotCnt = (ushort)
            defence.SlotList.Fill(
                GuardsOf(rival)
                    .Select(guard => new CSBattleVirtualFightSlotData { SlotID = (byte)guard.SlotID, MonsterID = (ushort)guard.UnitID })
            );
    }

    protected override bool HasLateScores => true;

    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        var defence = campaign.Mode.BattleVirtualFightData;
        campaign.Of(player).Rewards.AddRange(End(player, defence.DefRoleID, defence.DefRank, result));
    }

    public override List<Gift> Sweep(Player player)
    {
        // Tested before Begin, so a refused sweep does not spend an attempt. A sweep pays the
        // victory booty of the player's band and leaves the ladder alone.
        Refuse.If(SweptRankOf(player) == 0, Why.NotOpen);
        Begin(player);
        return player.Wallet.GiveBooty(BandOf(player).WinBootyID);
    }

    private void Attack(Player player, CSVirtualFightStartBattleReq request, CSVirtualFightStartBattleRes reply)
    {
        RequireOpen(player);
        var isThere = player.State<Duelist>().Rivals.Contains(request.Rank) && Ladder.At(request.Rank) == request.RoleID;
        // The rival must either still hold a place on the player's list, or have been offered
        // there as WasHeld remembers. This lets a duel go on when the place has just changed
        // hands.
        Refuse.Unless(isThere || player.State<Offer>().WasHeld(request.Rank, request.RoleID, Clock.Now), Why.Outdated);
        Refuse.If(request.RoleID == player.Id, Why.Outdated);
        if (request.JumpBattle == 0)
        {
            // Must be filled before the battle starts, since Admit and Prepare read it. The
            // attempt is not spent here but in Admit.
            var target = player.Note<Target>();
            (target.Id, target.Place) = (request.RoleID, request.Rank);
            Use<Battles>().Start(Chapter, Use<Teams>().Muster(player, Chapter));
            return;
        }

        // A duel may be skipped only by a player whose power is at least the rival's times this
        // parameter.
        Refuse.If(player.FightVal < (long)PowerOf(request.RoleID) * Param(VIRTUAL_FIGHT_SKIP_BATTLE_FIGHT_PERCENT), Why.Outdated);
        Begin(player);
        // End takes an IsFinChapter of 1 as a victory, so a skipped duel is won.
        var result = new CSNotifyFinChapter
        {
            Chapter = { ChapterID = Chapter.ChapterID, Difficult = Chapter.Difficult },
            Stage = 1,
            IsFinChapter = 1,
            JumpBattle = 1,
        };
        result.BootyAwardList = End(player, request.RoleID, request.Rank, result).ToAwards();
        // The reply goes before the push, so the client has its answer when the result arrives.
        player.Reply();
        player.Push(result);
    }

    private void Begin(Player player)
    {
        UseAttempt(player);
        Refuse.If(WeaponsOf(player).Count == 0, Why.NoWeapon);
        // Battles, skipped duels and sweeps all pass through here, so each counts as a fight.
        player.State<Duelist>().Fights++;
    }

    /// <summary>A victory wins the place that was attacked, whoever holds it by now. Of a season that has ended, it is the place that is paid.</summary>
    private List<Gift> End(Player player, ulong rival, int place, CSNotifyFinChapter result)
    {
        // No late score means that the season is still running. The loser stays 0 unless a place
        // is taken from someone.
        var (duelist, isWon, late, loser) = (player.State<Duelist>(), result.IsFinChapter == 1, LateScoreOf(player), 0UL);
        // Where the player stood: his place in the ended season if he had one, his current rank in
        // a running one, or else Places + 1, just below the last.
        var before =
            late is { Place: > 0 } ended ? ended.Place
            : late == null ? RankOrLast(player.Id)
            : Places + 1;
        // A smaller number is better, and a victory never worsens a place: from 50, beating place
        // 30 gives 30, but from 20 the player stays at 20. A defeat changes nothing.
        var now = isWon ? Math.Min(before, late == null ? place : NextUnpaid(player, place)) : before;
        // An ended season only has its score rewritten, with 0 for no place. In a running one the
        // holder is read before the swap, and he may be someone other than the rival who was
        // fought.
        if (late is { } own)
            PayLate(player, own with { Place = now > Places ? 0 : now });
        else if (now < before)
            TakePlace(player, loser = Ladder.At(place));
        // A best rank of 0 means none yet.
        if (now <= Places && (duelist.BestRank == 0 || now < duelist.BestRank))
            duelist.BestRank = now;

        // Ranks are those after the duel: a victory from 50 over 30 records 30 for the attacker
        // and 50 for the defender, a defeat 50 and 30.
        var duel = new Duel(Clock.Now, isWon, player.Id, now, rival, isWon ? before : place);
        result.VirtualFightData = new CSVirtualFightData { AtkRank = duel.AttackerRank, DefRank = duel.DefenderRank };
        Note(player, duel);
        // The one who really lost the place is named as defender in his own record.
        if (IsReal(loser))
            Note(Players.Get(loser), duel with { Defender = loser });
        // Whoever stands elsewhere by now keeps his place.
        if (IsReal(rival) && rival != loser)
            Note(Players.Get(rival), duel with { DefenderRank = now });
        return player.Wallet.GiveBooty(isWon ? BandOf(now).WinBootyID : BandOf(now).LoseBootyID);
    }

    /// <summary>Each place of a season is paid once. Who wins one after its end that another player has been paid for gets the next.</summary>
    private int NextUnpaid(Player player, int place)
    {
        var paid = LateScores(player)!
            .Where(score => IsReal(score.RoleId) && score.RoleId != player.Id)
            .Select(score => score.Place)
            .ToHashSet();
        // If 30 and 31 have been paid to others, a victory over place 30 yields 32. Mirrors and
        // the player's own score do not block a place.
        while (paid.Contains(place))
            place++;
        return place;
    }

    private void TakePlace(Player player, ulong holder)
    {
        // Income must be counted before the swap, while the ladder still shows the places where it
        // was earned. Mirrors are left out.
        foreach (var side in new[] { player.Id, holder }.Where(IsReal))
            CountIncome(Players.Get(side), Ladder, Clock.Now);
        Ladder.Swap(player.Id, holder);
        ExpectAttack(player.State<Duelist>(), Clock.Now);
    }

    /// <summary>A changed place brings other rivals.</summary>
    private void Note(Player side, Duel duel)
    {
        var duelist = side.State<Duelist>();
        // A ninth record pushes out the oldest.
        duelist.Records = [.. duelist.Records.Append(duel).TakeLast(MostRecords)];
        // IsWon is the attacker's victory, so the defender's list of rivals is cleared by it too.
        if (duel.IsWon)
            duelist.Rivals.Clear();
        TellLater(side);
    }

    private void TellRecords(Player player)
    {
        var data = new CSVirtualFightNotifyBattleRecordData();
        // Records keep only IDs, so names and looks are those of the moment of sending.
        data.BattleRecordCnt = data.BattleRecordList.Fill(
            player
                .State<Duelist>()
                .Records.Select(duel => new CSVirtualFightBattleRecordEntry
                {
                    Time = duel.Time,
                    Win = duel.IsWon.ToFlag(),
                    AtkRank = (uint)duel.AttackerRank,
                    DefRank = (uint)duel.DefenderRank,
                    AtkPlayerData = LooksOf(duel.Attacker),
                    DefPlayerData = LooksOf(duel.Defender),
                })
        );
        player.Push(data);
    }

    /// <summary>Whom the request attacks, and the place that it is about. He may have left that since he was offered.</summary>
    private sealed class Target
    {
        public ulong Id;
        public int Place;
    }
}
