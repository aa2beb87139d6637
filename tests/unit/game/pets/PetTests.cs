/*
 * Checks which pet PetDataMgr announces through GameEvent when pushes follow each other across a
 * login and a logout, with a pet table of five rows.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Pets;

/// <summary>What pets make of pushes that a journey doesn't meet.</summary>
public sealed class PetTests
{
    [Fact]
    public void Of_several_new_pets_the_last_is_announced_and_those_of_a_login_never()
    {
        // Disposal runs in reverse, so the table files go before the engine.
        using var engine = EngineHost.Silent();
        TestGame.Start();
        using var files = new TableFiles();
        files.Put([.. Enumerable.Range(1, 5).Select(static id => new PetBaseConfig { PetID = (uint)id })]);
        List<uint> announced = [];
        GameEvent.AddListener<uint>(IPetUI_Event.PetActive, announced.Add);
        var pets = new PetDataMgr();

        pets.UpdateAllPetData(PetsOf(1));
        // Only 3 and 2 are new here: 1 came with the login push, and 99 has no row. The later of
        // the two is announced.
        pets.UpdateAllPetData(PetsOf(3, 2, 1, 99));
        pets.OnRoleLogout();
        // This push follows a logout, so it counts as a login and stays silent.
        pets.UpdateAllPetData(PetsOf(4));

        GameEvent.RemoveListener(IPetUI_Event.PetActive, (Action<uint>)announced.Add);
        Assert.Equal([2u], announced);
        Assert.Equal([4u], pets.GetActivePetDataList().Select(pet => pet.PetId));
    }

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
