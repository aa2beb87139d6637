/*
 * Turns the kills and weapons of a played stage into saved entries, and pays a currency reward for
 * each entry on request. OnStagePlayed matches them to two config tables, stores the rows not yet
 * held and pushes those alone to the client, while OnEnter pushes the whole list. An entry must be
 * stored before Claim can find it, and its Recv mark lets it pay once.
 */
namespace Holm.Server;

/// <summary>The codex notes each monster that was slain and each weapon that was made, and pays for it once.</summary>
internal sealed class Codex : Feature
{
    public override void Route(Routes routes) => routes.On<CSRecvTuJianReq, CSRecvTuJianRes>(Claim);

    public override void OnEnter(Player player) => Tell(player, player.State<State>().Entries);

    // Also before the codex opens: what was met until then waits in it.
    public override void OnStagePlayed(Player player, ChapterConfig chapter, CSBattlePlayerRunData end)
    {
        var slain = end.KillDataList.Take(end.KillDataCnt).Select(kill => kill.MonsterId).ToHashSet();
        var made = end.WeaponRecordDataList.Take(end.WeaponRecordDataCnt).ToList();
        var monsters = Tables.All<MonsterTuJianConfig>().Where(row => slain.Contains(row.RelationMonsterID));
        // One weapon can match several rows: made with a MaxMergeLv of 3, it matches its rows of
        // MergeLv 1, 2 and 3.
        var weapons = Tables
            .All<BagWeaponTuJianConfig>()
            .Where(row => made.Exists(weapon => weapon.WeaponId == row.RelationBagWeaponID && weapon.MaxMergeLv >= row.MergeLv));

        // The queries above are lazy and run to their end here, so Find searches the old entries
        // before the new ones join them.
        List<CSTuJianEntry> news =
        [
            .. NewOnes(player, TuJianType.TUJIAN_TYPE_MONSTER, monsters.Select(row => row.ID)),
            .. NewOnes(player, TuJianType.TUJIAN_TYPE_BAG_WEAPON, weapons.Select(row => row.ID)),
        ];
        if (news.Count == 0)
            return;
        player.State<State>().Entries.AddRange(news);
        Tell(player, news);
    }

    // Monsters and weapons have ids in common.
    private static CSTuJianEntry? Find(Player player, TuJianType type, int id) =>
        player.State<State>().Entries.Find(entry => entry.Type == (int)type && entry.ID == id);

    private static void Tell(Player player, List<CSTuJianEntry> entries)
    {
        var data = new CSNotifyTuJianData();
        data.TuJianCnt = (uint)data.TuJianList.Fill(entries);
        player.Push(data);
    }

    private IEnumerable<CSTuJianEntry> NewOnes(Player player, TuJianType type, IEnumerable<int> ids) =>
        ids.Where(id => Find(player, type, id) == null)
            .Select(id => new CSTuJianEntry
            {
                ID = id,
                Type = (byte)type,
                CompleteTime = (int)Clock.Now,
            });

    private void Claim(Player player, CSRecvTuJianReq request, CSRecvTuJianRes reply)
    {
        player.RequireOpen(FuncType.FUNC_TYPE_TUJIAN);
        var entry = Find(player, (TuJianType)request.Type, request.ID) ?? throw new Refusal(Why.NothingToClaim);
        Refuse.If(entry.Recv != 0, Why.Claimed);

        // Find returns the saved entry itself, so this mark is kept, and the Tell below shows the
        // client the entry as paid.
        entry.Recv = 1;
        reply.BootyList = player.Wallet.Give(RewardOf(entry)).ToAwards();
        Tell(player, [entry]);
    }

    /// <summary>
    /// Whatever isn't a monster is read as a weapon, which holds because OnStagePlayed stores only
    /// these two types.
    /// </summary>
    private Gift RewardOf(CSTuJianEntry entry)
    {
        if (entry.Type == (byte)TuJianType.TUJIAN_TYPE_MONSTER)
        {
            var monster = Tables.Row<MonsterTuJianConfig>(entry.ID);
            return Tables.Money((CurrencyType)monster.CurrencyType, monster.CurrencyCnt);
        }
        var weapon = Tables.Row<BagWeaponTuJianConfig>(entry.ID);
        return Tables.Money((CurrencyType)weapon.CurrencyType, weapon.CurrencyCnt);
    }

    [Saved("Codex.State")]
    private sealed class State
    {
        public List<CSTuJianEntry> Entries = [];
    }
}
