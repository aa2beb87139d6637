/*
 * Builds small tables from JSON, CSV and weapon files and compares the result byte for byte with
 * what the game's readers expect. In the results read here, rows begin after a head of 20 bytes
 * and numbers are big-endian, which is why slices start at 20. The tests go from plain rows
 * through shared folders, rows made by formulas and weapon parts to texts in several languages.
 * One test builds nothing and checks the schema against itself, and failing input is checked by
 * the lines that Build returns.
 */
using System.Buffers.Binary;
using System.Text;
using Holm.Content.Tables;
using Holm.Core;
using ResDef;

namespace Holm.Content.Tests;

public sealed class TableTests
{
    [Fact]
    public void One_row_feeds_the_client_and_the_battle()
    {
        // The comment and the comma after the last field are part of the test: the build has to
        // accept both. The rows keep the order of the file, 502 before 3.
        using var content = new ContentFolder(
            (
                "tables/FuncParamConfig.json",
                """
                [
                  // seconds, exact in neither reader's numbers
                  { "FuncID": 502, "FuncVal": 5.3 },
                  { "FuncID": 3, "FuncVal": -0.1, },
                ]
                """
            )
        );
        content.Build();
        // 502 is 0x1F6, and 5.3 as a float is 40A9999A. The second word of the head is 16, the
        // bytes of two rows of 8, and the fourth is 2; both are zero in an empty table.
        Assert.Equal(
            "00002DEF000000100000000100000002" + "A10ED12F" + "000001F640A9999A" + "00000003BDCCCCCD",
            Convert.ToHexString(content.Result("ResBin/FuncParamConfig.bytes"))
        );
        // Here a value takes eight bytes: a whole part and a fraction in 1/2^32. 5.3 becomes 5 and
        // 4CCCCCCD, rounded from the decimal text; by way of the float it would be 4CCCD000. -0.1
        // is -1 + 0.9, hence FFFFFFFF and E6666666.
        Assert.Equal(
            "000001F6000000054CCCCCCD" + "00000003FFFFFFFFE6666666",
            Convert.ToHexString(content.Result("ResBin_fp/FuncParamConfig.bytes")[20..])
        );
    }

    [Theory]
    [InlineData("content/tables/more/FuncParamConfig.json", """[{ "FuncID": 3, "FuncVal": 2 }]""", true)]
    [InlineData("src/battle/Rule.cs", "class Rule { int m_damage = 2; }\n", true)]
    [InlineData("src/battle/Rule.cs", "// Hits hard.\nclass Rule { int m_damage = 1; }\n", false)]
    [InlineData("src/game/Window.cs", "class Window;\n", false)]
    [InlineData("content/tables/ShopItemConfig.json", "[]", false)]
    public void Battles_have_another_version_when_their_rules_change(string file, string text, bool isOther)
    {
        // Both sides build a whole folder of their own. The left one writes the same Rule.cs twice
        // and so gives the version of the unchanged rules. A changed number in a rule or in
        // FuncParamConfig must show; a comment, a window or an empty shop table must not.
        Assert.Equal(isOther, VersionWith("src/battle/Rule.cs", "class Rule { int m_damage = 1; }\n") != VersionWith(file, text));

        static string VersionWith(string file, string text)
        {
            // The table says 0 for BattleVersion, so any difference between two versions must have
            // been put in by the build.
            using var content = new ContentFolder(("tables/FuncParamConfig.json", """[{ "FuncID": "BattleVersion", "FuncVal": 0 }]"""));
            // The sources lie beside the content folder, hence the "../". This file goes first so
            // that a case that names Rule.cs can overwrite it.
            content.Write("../src/battle/Rule.cs", "class Rule { int m_damage = 1; }\n");
            content.Write("../" + file, text);
            content.Build();
            // One row: four bytes of id, then four of value.
            return Convert.ToHexString(content.Result("ResBin/FuncParamConfig.bytes")[20..28]);
        }
    }

    [Fact]
    public void A_table_that_nobody_has_filled_is_empty()
    {
        using var content = new ContentFolder(("config/Config.bytes", "{}"));
        content.Build();
        Assert.Equal(
            "00002DEF" + "00000000" + "00000001" + "00000000" + "00000000",
            Convert.ToHexString(content.Result("ResBin/PetBaseConfig.bytes"))
        );
        // Each table with a client record gets a file even though the folder has no tables, and
        // nothing else lands in ResBin.
        Assert.Equal(
            Schema.OfTheGame().Tables.Count(table => table.Client != null),
            Directory.GetFiles(Path.Combine(content.Target, "ResBin")).Length
        );
    }

    [Fact]
    public void Keys_groups_and_references_name_what_exists()
    {
        var schema = Schema.OfTheGame();
        foreach (var record in schema.Tables)
        {
            var shape = RecordShape.Of(record.Main);
            // Group may be null, and OfType drops it, so only names that are set are looked up.
            Assert.All(
                record.Keys.SelectMany(key => key).Append(record.Group).OfType<string>(),
                field => Assert.NotNull(shape.Find(field))
            );
            // A reference is a single value, so its target must be found by a group or by a key of
            // one field. A key of two fields couldn't be matched with it.
            foreach (var target in shape.Fields.SelectMany(field => field.References))
                Assert.True(
                    schema.Find(target) is { } table && (table.Group != null || table.Keys.Any(key => key.Length == 1)),
                    $"{record.Name} points at {target}, which has neither a group nor a key of one field"
                );
        }
    }

    [Fact]
    public void Folders_share_a_table()
    {
        using var content = new ContentFolder(
            ("tables/around/FuncParamConfig.json", """[{ "FuncID": 1, "FuncVal": 2 }]"""),
            ("tables/battle/FuncParamConfig.json", """[{ "FuncID": 502, "FuncVal": 2 }]""")
        );
        content.Build();
        Assert.Equal("0000000140000000" + "000001F640000000", Convert.ToHexString(content.Result("ResBin/FuncParamConfig.bytes")[20..]));

        // The second build runs in the same folder with one file replaced. Rows from both folders
        // form one table, so an id has to be unique across them, and the complaint names both
        // places.
        content.Write("tables/battle/FuncParamConfig.json", """[{ "FuncID": 1 }]""");
        Assert.Contains(
            "tables/battle/FuncParamConfig.json:1: FuncID: 1 stands already in tables/around/FuncParamConfig.json, line 1",
            content.Build()
        );
    }

    [Fact]
    public void A_row_stands_for_all_levels_of_all_weapons()
    {
        // every.json supplies the parts that a weapon doesn't set: the axe takes its 2 levels from
        // there, the bow has its own 3. Power at level 2 of the axe is round(3 * 1.5 ^ 1, 1) =
        // 4.5. The bow's own FuncParamConfig replaces the value of the made row 12, so that is 2 *
        // 4 = 8 and not 3. "when" leaves out the bow, whose heavy is 0.
        using var content = new ContentFolder(
            ("weapons/every.json", """{ "levels": 2, "power": "=round(weapon.damage * 1.5 ^ (level - 1), 1)", "heavy": 0 }"""),
            ("weapons/axe.json", """{ "id": 2, "name": { "en": "Axe", "cn": "斧" }, "damage": 3, "heavy": 1 }"""),
            (
                "weapons/bow.json",
                """{ "id": 1, "name": { "en": "Bow", "cn": "弓" }, "damage": 2, "levels": 3, "FuncParamConfig": [{ "FuncID": 12, "FuncVal": "=weapon.damage * 4" }] }"""
            ),
            (
                "tables/FuncParamConfig.json",
                """[{ "FuncID": 5 }, { "for": { "weapon": "weapons", "level": "1..weapon.levels" }, "FuncID": "=weapon.id * 10 + level", "FuncVal": "=weapon.power" }]"""
            ),
            (
                "tables/GrowUpWayConfig.json",
                """[{ "for": { "weapon": "weapons" }, "when": "weapon.heavy", "Name": { "en": "Find {weapon.name}", "cn": "寻找{weapon.name}" } }]"""
            )
        );
        Assert.Contains("Content built", content.Build()[^1]);
        // Row 5 gives no FuncVal and gets 0. The bow's rows come before the axe's, by id and not
        // by file name.
        var rows = new[] { (5, 0f), (11, 2), (12, 8), (13, 4.5f), (21, 3), (22, 4.5f) };
        Assert.Equal(
            string.Concat(rows.Select(row => $"{row.Item1:X8}{BitConverter.SingleToInt32Bits(row.Item2):X8}")),
            Convert.ToHexString(content.Result("ResBin/FuncParamConfig.bytes")[20..])
        );
        var ways = Encoding.UTF8.GetString(content.Result("ResBin/GrowUpWayConfig.bytes"));
        Assert.Contains("Find Axe", ways);
        Assert.DoesNotContain("Bow", ways);
    }

    /// <summary>
    /// The cases fix the rules of the formula language: a power binds tighter than a minus sign, so
    /// -2 ^ 2 is -4; equal operators go from the left; lists count from 1; a range includes both
    /// ends. The branch not taken isn't computed, or 1 / 0 would spoil the sixth case. A half
    /// rounds to the even side: 1250 to hundreds is 1200, which with 1.14 gives 1201.14.
    /// </summary>
    [Fact]
    public void Formulas_count_as_on_paper()
    {
        (string Formula, float Value)[] cases =
        [
            ("2 + 3 * 4 ^ 2", 50),
            ("-2 ^ 2", -4),
            ("10 - 3 - 2", 5),
            ("12 / 4 / 3", 1),
            ("7 % 4", 3),
            ("1 < 2 & !(2 < 1) ? 5 : 1 / 0", 5),
            ("0 | 2 >= 3 ? 5 : 6", 6),
            ("[4, 5, 6][2]", 5),
            ("count(2..5)", 4),
            ("round(1.07 ^ 2, 2) + round(1250, -2)", 1201.14f),
            ("neat(1287) + neat(7.6)", 1308),
            ("max(floor(3.7), min(2, 9))", 3),
            ("CURRENCY_GOLD", 2),
        ];
        // The list with one entry makes one row of each formula, and FuncID follows the order of
        // the cases, so row i belongs to case i.
        var rows = cases.Select((one, i) => $$"""{ "for": { "once": [1] }, "FuncID": {{i + 1}}, "FuncVal": "={{one.Formula}}" }""");
        using var content = new ContentFolder(("tables/FuncParamConfig.json", $"[{string.Join(",\n", rows)}]"));
        Assert.StartsWith("Content built", content.Build()[^1]);
        var bytes = content.Result("ResBin/FuncParamConfig.bytes");
        // 20 bytes of head and 4 of id come before the first value; each further row adds 8.
        var values = cases.Select((_, i) => BinaryPrimitives.ReadSingleBigEndian(bytes.AsSpan(24 + 8 * i)));
        Assert.Equal(cases.Select(one => one.Value), values);
    }

    [Theory]
    [InlineData(
        """ "id": 1, "dammage": 2 """,
        "weapons/axe.json:1: damage: is missing",
        "weapons/axe.json:2: dammage: there is no such part"
    )]
    [InlineData(""" "damage": 2 """, "weapons/axe.json:1: id: is missing")]
    [InlineData(""" "id": 3, "damage": 2 """, "weapons/axe.json:2: id: 3 belongs to weapons/ace.json")]
    [InlineData(""" "id": 1, "damage": "=2 +" """, "weapons/axe.json:2: \"=2 +\": expected a value, found the end")]
    [InlineData(""" "id": 1, "damage": "=weapon.damage" """, "weapons/axe.json:2: leads back to itself")]
    [InlineData(""" "id": 1, "damage": 2, "FuncParamConfig": [{ "FuncID": 7 }] """, "weapons/axe.json:2: changes no row")]
    [InlineData(""" "id": 7000000000, "damage": 2 """, "weapons/axe.json:2: FuncParamConfig.FuncID: 7000000000 is out of range")]
    public void A_slip_in_a_weapon_is_shown_at_its_own_line(string parts, params string[] expected)
    {
        using var content = new ContentFolder(
            ("weapons/ace.json", """{ "id": 3, "damage": 1 }"""),
            ("weapons/axe.json", "{\n" + parts + "}"),
            ("tables/FuncParamConfig.json", """[{ "for": { "weapon": "weapons" }, "FuncID": "=weapon.id", "FuncVal": "=weapon.damage" }]""")
        );
        var complaints = content.Build().Where(line => line.StartsWith("weapons/")).ToList();
        // The count comes first because Zip stops at the shorter list and would hide a missing or
        // extra complaint. The order of the complaints matters too.
        Assert.Equal(expected.Length, complaints.Count);
        Assert.All(expected.Zip(complaints), pair => Assert.StartsWith(pair.First, pair.Second));
    }

    [Fact]
    public void Texts_take_names_and_quotes_and_names_stand_for_numbers()
    {
        using var content = new ContentFolder(
            ("texts/common.csv", "id,args,en,cn\nCommon.Ok=ID_LABEL_COMM_CONFIRM,1,\"Yes, \"\"{0}\"\"\",\"好，{0}\"\n"),
            ("tables/MultiplayerExpressionConfig.json", """[{ "ChatTextID": "Common.Ok" }]"""),
            ("tables/ChapterBoxConfig.json", """[{ "ChapterType": "CHAPTER_TYPE_TOWER" }]""")
        );
        var log = content.Build();
        Assert.DoesNotContain("The content has errors.", log);
        // 0x01315461 is 20010081, the number that ID_LABEL_COMM_CONFIRM stands for; the next two
        // bytes are 1.
        Assert.Equal("013154610001", Convert.ToHexString(content.Result("ResBin/TextConfig.bytes"), 20, 6));
        // The second number is 4, the value of CHAPTER_TYPE_TOWER; the first belongs to a field
        // not given and is 0.
        Assert.Equal("0000000000000004", Convert.ToHexString(content.Result("ResBin/ChapterBoxConfig.bytes"), 20, 8));
    }

    /// <summary>
    /// Korean is missing in two ways, as an empty last column in the CSV and as no entry in the
    /// table, and English stands in for both.
    /// </summary>
    [Theory, InlineData("US", "Axe", "Say \"chop\"!"), InlineData("CN", "斧", "砍！"), InlineData("KR", "Axe", "Say \"chop\"!")]
    public void Tables_hold_all_languages_and_english_fills_the_gaps(string area, string name, string text)
    {
        using var content = new ContentFolder(
            ("texts/a.csv", "id,args,en,cn,kr\nCommon.Chop=20010081,0,\"Say \"\"chop\"\"!\",砍！,"),
            ("tables/GrowUpWayConfig.json", """[{ "Name": { "en": "Axe", "cn": "斧" } }]""")
        );
        content.Build();
        Assert.Equal(name, Read<GrowUpWayConfig>().Name);
        Assert.Equal(text, Read<TextConfig>().Content);

        T Read<T>()
            where T : ProtoBaseStruct, new()
        {
            var (bytes, row) = (content.Result($"ResBin/{typeof(T).Name}.bytes"), new T());
            // The language is chosen while reading, from the same bytes in each case. Position 20
            // skips the head, and the name of T has to be the name of the table's file.
            row.unpack(new PbReadBuf(bytes, bytes.Length) { position = 20, language = Multilingual.LanguageOf(area) }, 0, new PbStack());
            return row;
        }
    }
}
