using System.IO.Compression;
using System.Reflection;
using System.Text.Json.Nodes;

namespace Holm.Server.Tests;

/// <summary>
/// Mara is in the third stage of a chapter, and there is hardly anything that she hasn't done. Her game was saved by the first version of the store,
/// and every later one must open it.
/// </summary>
public sealed class SavedGameTests : IDisposable
{
    private const string Guest = "guest-3F81A2";

    private readonly TestServer m_server = new();

    public SavedGameTests() =>
        m_server.Restart(() =>
        {
            m_server.Clock.Now = new DateTimeOffset(2027, 1, 15, 18, 0, 0, TimeSpan.Zero);
            foreach (var file in Directory.GetFiles(m_server.Folder))
                File.Delete(file);
            using var packed = new GZipStream(
                File.OpenRead(TestServer.InRepository("tests/unit/server/saves/1.db.gz")),
                CompressionMode.Decompress
            );
            using var saved = File.Create(Path.Combine(m_server.Folder, Database.FileName));
            packed.CopyTo(saved);
        });

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void A_chapter_goes_on_with_its_bag_and_the_fighter_as_he_was()
    {
        var client = m_server.Enter(Guest);
        Assert.Equal(("Mara", 60), (client.Base.RoleName, client.Base.Level));

        client.Ask<CSContinueChapterRes>(new CSContinueChapterReq());
        var stage = client.Last<CSLevelNotifyEnterStage>();
        var (own, run) = (stage.PlayerData[0].PlayerBattleData.PlayerBaseData, stage.PlayerData[0].PlayerBattleData.PlayerRunData);
        Assert.Equal((1008, 3), (stage.Chapter.ChapterID, stage.Stage));
        Assert.Equal(
            [(101u, 30u, 5u), (102u, 25u, 4u), (103u, 30u, 5u), (104u, 20u, 3u)],
            own.WeaponData.WeaponList.Take((int)own.WeaponData.WeaponCnt).Select(weapon => (weapon.WeaponId, weapon.Lv, weapon.Star))
        );
        Assert.Equal(
            [(103, 1, 7), (101, 2, 9), (301, 2, 10), (104, 3, 19), (102, 3, 21)],
            run.GridItemList.Take(run.GridItemCnt).Select(item => (item.ItemId, item.MergeLevel, item.Pos))
        );
    }

    /// <summary>A class or a field that was renamed or removed is named here. If it isn't to be lost, give it its old name; else list it.</summary>
    [Fact]
    public void No_document_and_no_field_of_it_is_lost()
    {
        var classes = typeof(Store)
            .Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(SavedAttribute)))
            .ToDictionary(type => type.GetCustomAttribute<SavedAttribute>()!.Name);
        var kinds = (string)m_server.Server.Visit(world => world.Database.Run("SELECT group_concat(DISTINCT kind) FROM documents"))!;
        Assert.Equal([], kinds.Split(',').Except(classes.Keys));
        var lost = m_server.Server.Visit(world =>
            classes
                .SelectMany(each => world.Database.Read(each.Key).Select(document => (each.Key, each.Value, document.Json)))
                .SelectMany(document => Lost(document.Key, JsonNode.Parse(document.Json), Again(document.Json, document.Value)))
                .Distinct()
                .ToList()
        );
        // Only missions went by the best merge of each weapon. They count each merge now.
        Assert.Equal(["Campaign.Fighters.Merges"], lost);

        static JsonNode? Again(string json, Type type) => JsonNode.Parse(Documents.Write(Documents.Read(json, type)));
    }

    [Fact]
    public void A_record_keeps_what_it_can_when_its_fields_change()
    {
        var weapons = new CSBattleWeaponData { WeaponCnt = 1 };
        weapons.WeaponList[0].WeaponId = 101;
        weapons.WeaponList[0].Lv = 30;
        weapons.WeaponList[0].Star = 5;

        // One field has another name, and the list had more room.
        var json = Documents.Write(weapons).Replace("\"Lv\"", "\"Rank\"").Replace("]", string.Concat(Enumerable.Repeat(",{}", 8)) + "]");
        var read = (CSBattleWeaponData)Documents.Read(json, typeof(CSBattleWeaponData));
        var first = read.WeaponList[0];
        Assert.Equal((8u, 101u, 0u, 5u), (read.WeaponCnt, first.WeaponId, first.Lv, first.Star));
    }

    /// <summary>The places of all values that aren't there any more. Records were packed into texts, and are objects now.</summary>
    private static IEnumerable<string> Lost(string place, JsonNode? before, JsonNode? now) =>
        (before, now) switch
        {
            (JsonObject all, JsonObject) => all.SelectMany(field => Lost($"{place}.{field.Key}", field.Value, now[field.Key])),
            (JsonArray all, JsonArray others) when all.Count == others.Count => all.SelectMany((each, i) => Lost(place, each, others[i])),
            (JsonValue, JsonObject) => [],
            _ => JsonNode.DeepEquals(before, now) ? [] : [place],
        };
}
