/*
 * Feeds pushes straight into the managers of pets, comics and the codex and reads back what they
 * made of them. TableFiles supplies the config rows that the pets and comics are looked up in, so
 * a test puts its rows there before it pushes anything. The codex test needs no rows of its own.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Pets;

/// <summary>What pets, comics and the codex make of pushes that a journey doesn't meet.</summary>
public sealed class CollectionTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly TableFiles m_files;
    private readonly int[] m_ids = [.. Enumerable.Range(1, 5)];

    public CollectionTests()
    {
        TestGame.Start();
        m_files = new TableFiles();
    }

    public void Dispose()
    {
        m_files.Dispose();
        m_engine.Dispose();
    }

    [Fact]
    public void Of_several_new_pets_the_last_is_announced_and_those_of_a_login_never()
    {
        m_files.Put([.. m_ids.Select(id => new PetBaseConfig { PetID = (uint)id })]);
        List<uint> announced = [];
        GameEvent.AddListener<uint>(IPetUI_Event.PetActive, announced.Add);
        var pets = new PetDataMgr();

        // The first push counts as the login and announces nothing.
        pets.UpdateAllPetData(PetsOf(1));
        // Pet 1 is known and 99 has no row in the table, so 3 and 2 are new, and 2 comes last.
        pets.UpdateAllPetData(PetsOf(3, 2, 1, 99));
        // After a logout the next push is a login again: pet 4 stays unannounced, and the former
        // pets are gone.
        pets.OnRoleLogout();
        pets.UpdateAllPetData(PetsOf(4));

        // The cast makes a new delegate, but it equals the added one, having the same target and
        // method, so the listener is found.
        GameEvent.RemoveListener(IPetUI_Event.PetActive, (Action<uint>)announced.Add);
        Assert.Equal([2u], announced);
        Assert.Equal([4u], pets.GetActivePetDataList().Select(pet => pet.PetId));
    }

    [Fact]
    public void Each_quality_begins_a_board_of_the_shelf_and_a_slotted_comic_stands_first()
    {
        // Comic 1 has quality 3, the others 5.
        m_files.Put([.. m_ids.Select(id => new ManhuaBaseConfig { ManhuaID = id, Quality = id == 1 ? 3 : 5 })]);
        var (comics, owned) = (new ManHuaDataMgr(), new CSNotifyManhuaData { IsAll = 1, ManhuaCount = 5 });
        foreach (var id in m_ids)
            owned.ManhuaList[id - 1] = new() { ManhuaID = id, Level = 1 };
        var slots = new CSNotifyManhuaBattleData { ManhuaBattleCount = 1 };
        slots.ManhuaBattleList[0] = new() { ManhuaID = 4, Pos = 2 };

        comics.UpdateNotifyManHuaData(owned);
        comics.UpdateNotifyManHuaBattleData(slots);
        comics.DestroyRefreshMHBS();

        // Rows have three places and are filled up with zeros. Quality 5 takes 4, 2, 3 and then 5,
        // with 4 in front because it is slotted; quality 3 begins a new row with comic 1.
        Assert.Equal([4, 2, 3, 5, 0, 0, 1, 0, 0], comics.GetBookShelfList());
    }

    [Fact]
    public void A_codex_entry_outlasts_the_reuse_of_its_packet()
    {
        var (codex, push) = (new TuJianDataMgr(), new CSNotifyTuJianData { TuJianCnt = 1 });
        push.TuJianList[0] = new()
        {
            ID = 7,
            Type = 2,
            CompleteTime = 1,
        };
        codex.UpdateNotifyTuJianData(push);
        (push.TuJianList[0].ID, push.TuJianList[0].Recv) = (8, 1);
        // The same packet object comes again with another entry in it. Had the codex kept a
        // reference to the first entry, number 7 would now read as 8 and as received.
        codex.UpdateNotifyTuJianData(push);

        Assert.True(codex.GetTuJianData(7, 2)!.GetRedPoint());
        Assert.Equal(1, codex.GetOpenTuJianCount(2, 0));
    }

    /// <summary>
    /// The order of the numbers is kept, since the announcement depends on it.
    /// </summary>
    private static CSNotifyPetData PetsOf(params uint[] ids)
    {
        var data = new CSNotifyPetData { PetCnt = (uint)ids.Length };
        foreach (var (index, id) in ids.Index())
            data.PetList[index] = new()
            {
                PetID = id,
                Level = 1,
                Star = 1,
            };
        return data;
    }
}
