/*
 * Checks the shelf order that ManHuaDataMgr works out from the owned comics, their slots and the
 * Quality in the table.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Comics;

/// <summary>The order of the comics on their shelf.</summary>
public sealed class ComicsTests
{
    [Fact]
    public void Each_quality_begins_a_board_of_the_shelf_and_a_slotted_comic_stands_first()
    {
        using var engine = EngineHost.Silent();
        TestGame.Start();
        using var files = new TableFiles();
        int[] ids = [.. Enumerable.Range(1, 5)];
        files.Put([.. ids.Select(id => new ManhuaBaseConfig { ManhuaID = id, Quality = id == 1 ? 3 : 5 })]);
        var (comics, owned) = (new ManHuaDataMgr(), new CSNotifyManhuaData { IsAll = 1, ManhuaCount = 5 });
        foreach (var id in ids)
            owned.ManhuaList[id - 1] = new() { ManhuaID = id, Level = 1 };
        var slots = new CSNotifyManhuaBattleData { ManhuaBattleCount = 1 };
        slots.ManhuaBattleList[0] = new() { ManhuaID = 4, Pos = 2 };

        comics.UpdateNotifyManHuaData(owned);
        comics.UpdateNotifyManHuaBattleData(slots);
        comics.DestroyRefreshMHBS();

        // A board has three places. Quality 5 comes first, with the slotted 4 ahead of 2, 3 and 5,
        // and zeros fill up its second board; quality 3 then starts a new board with 1.
        Assert.Equal([4, 2, 3, 5, 0, 0, 1, 0, 0], comics.GetBookShelfList());
    }
}
