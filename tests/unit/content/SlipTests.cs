/*
 * Lays small, deliberately broken content files over a tiny valid content folder, builds it and
 * checks the line the build writes about the slip. Slips supplies the cases as file, text and the
 * beginning of the expected line, and one theory runs them through a fresh ContentFolder each. The
 * log is filtered by folder, so the rest of the build's lines don't matter, but a second complaint
 * about content fails the case. A separate test covers a rule between two tables: a task's text
 * against the elements that its chapter shows.
 */
namespace Holm.Content.Tests;

/// <summary>
/// A new case should hold exactly one slip, because a consequence of it that is reported separately
/// fails the case too. The base BuffAttrConfig names buff 7, for instance, so a readable
/// BuffConfig.json without that buff could add a complaint of its own.
/// </summary>
public sealed class SlipTests
{
    /// <summary>
    /// A log line counts as a complaint only if it begins with one of these. A case whose complaint
    /// is placed in another folder, such as weapons/ or skills/, would find no line at all until
    /// that folder is added here.
    /// </summary>
    private static readonly string[] s_folders = ["tables/", "texts/", "sound/", "ui/", "skeletal/"];

    /// <summary>
    /// The one buff that the base tables agree on. It needs a row for StackNum 1 in BuffAttrConfig
    /// beside it, since a buff without one is a slip itself, as one of the cases shows.
    /// </summary>
    private const string Buff = """[{ "BuffID": 7 }]""";

    /// <summary>What designers get wrong, and the one line that tells them where.</summary>
    public static TheoryData<string, string, string> Slips =>
        new()
        {
            { "tables/PetConfigs.json", "[]", "tables/PetConfigs.json: there is no record PetConfigs" },
            { "tables/BuffConfig.json", "[\n  { \"BuffID\": 7\n    \"BuffName\": \"Burn\" }]", "tables/BuffConfig.json:3: " },
            { "tables/BuffConfig.json", "[\n  { \"BufID\": 7 }]", "tables/BuffConfig.json:2: BufID: there is no such field" },
            {
                "tables/BuffConfig.json",
                """[{ "BuffID": 7, "BuffName": { "en": "Burn", "ch": "燃烧" } }]""",
                "tables/BuffConfig.json:1: BuffName.ch: there is no such field"
            },
            {
                "tables/BuffConfig.json",
                """[{ "BuffID": 7, "BuffName": { "cn": "燃烧" } }]""",
                "tables/BuffConfig.json:1: BuffName: has no text in en"
            },
            {
                "tables/BuffConfig.json",
                """[{ "BuffID": 7, "BuffName": { "en": "Burn" } }]""",
                "tables/BuffConfig.json:1: BuffName: has no text in cn"
            },
            { "texts/a.csv", "id,args,en,cn\nCommon.Ok,0,Yes", "texts/a.csv:2: has no text in cn" },
            {
                "tables/BuffConfig.json",
                "[{ \"BuffID\": \"seven\" }]",
                "tables/BuffConfig.json:1: BuffID: expected a number or one name for it, found \"seven\""
            },
            {
                "tables/BuffConfig.json",
                "[{ \"BuffID\": 7, \"TimeType\": 300 }]",
                "tables/BuffConfig.json:1: TimeType: 300 is out of range (0 to 255)"
            },
            {
                "tables/SkillBaseConfg.json",
                "[{ \"SkillID\": 1 },\n { \"SkillID\": 1 }]",
                "tables/SkillBaseConfg.json:2: SkillID: 1 stands already in line 1"
            },
            {
                "tables/BuffAttrConfig.json",
                """[{ "BuffID": 7, "StackNum": 1 }, { "BuffID": 8, "StackNum": 1 }]""",
                "tables/BuffAttrConfig.json:1: BuffID: there is no 8 in BuffConfig"
            },
            {
                "tables/BuffAttrConfig.json",
                """[{ "BuffID": 7, "StackNum": 2 }]""",
                "tables/BuffConfig.json:1: BuffID: buff 7 has no row in BuffAttrConfig for StackNum 1"
            },
            {
                "tables/BuffAttrConfig.json",
                """[{ "BuffID": 7, "FuncData": { "FuncParam": [1, 2, 3, 4, 5, 6, 7, 8, 9] } }]""",
                "tables/BuffAttrConfig.json:1: FuncData.FuncParam: has 9 entries, room is for 8"
            },
            {
                "tables/GrowUpWayConfig.json",
                """[{ "GrowUpWayID": 1, "Icon": "features/shoop" }]""",
                "tables/GrowUpWayConfig.json:1: Icon: there is no picture features/shoop"
            },
            {
                "tables/BuffConfig.json",
                $$"""[{ "BuffID": 7, "BuffIcon": "{{new string('弩', 22)}}" }]""",
                "tables/BuffConfig.json:1: BuffIcon: the text takes 67 bytes, room is for 64"
            },
            {
                "tables/BattleBagItemGraphDataCfg.json",
                """[{ "GraphDataID": 1, "Data": "2x1" }]""",
                "tables/BattleBagItemGraphDataCfg.json:1: Data: \"2x1\" isn't a shape: its width, then a digit for each cell"
            },
            {
                "tables/LevelWaveConfig.json",
                """[{ "WaveTriggerType": 1 }]""",
                "tables/LevelWaveConfig.json:1: WaveEndType: 0 is neither 1 (all monsters dead) nor 2 (after EndParam seconds)"
            },
            {
                "tables/SuperWeaponBaseConfig.json",
                $"[{string.Join(",\n", Enumerable.Range(1, 20).Select(id => $$"""{ "SuperWeaponID": {{id}} }"""))}]",
                "tables/SuperWeaponBaseConfig.json:20: SuperWeaponID: a battle can carry the damage of 20 weapons"
            },
            { "texts/a.csv", "id,args,en\nCommon.Ok,1,Take {0} more coins", "texts/a.csv:2: en: \"{0} more coins\" must fit 1 as well" },
            { "texts/a.csv", "id,args,en\nCommon.Ok,1,+<b>{0}</b> Coins", "texts/a.csv:2: en: \"{0}</b> Coins\" must fit 1 as well" },
            { "texts/a.csv", "id,args,en\nCommon.Ok,0,New Outfits", "texts/a.csv:2: en: \"Outfits\" has another word here: costume" },
            {
                "texts/a.csv",
                "id,args,en,cn\nCommon.Ok,1,Yes {0},\"{0}, 好\"",
                "texts/a.csv:2: cn: beside a Chinese letter the comma is ，"
            },
            {
                "tables/BuffConfig.json",
                """[{ "BuffID": 7, "BuffName": { "en": "Burn", "cn": "皮肤" } }]""",
                "tables/BuffConfig.json:1: BuffName.cn: \"皮肤\" has another word here: 时装"
            },
            {
                "tables/BuffConfig.json",
                """[{ "BuffID": 7, "BuffDesc": { "en": "Takes 1,200 hits, 15% harder", "cn": "承受1200次攻击，伤害提高12%" } }]""",
                "tables/BuffConfig.json:1: BuffDesc.cn: 15% stands only in the text in en"
            },
            { "texts/a.csv", "id,args,en\nCommon.Ok,1,Take {0} of {1}", "texts/a.csv:2: en: the text has 2 arguments, args says 1" },
            {
                "texts/a.csv",
                "id,args,en,ch\nCommon.Ok,0,Yes,是",
                "texts/a.csv:1: the first line must be: id,args,en, then other languages"
            },
            {
                "texts/a.csv",
                "id,args,en\nCommon.Ok,0,Yes, please",
                "texts/a.csv:2: has 4 columns, the first line names 3: a text with a comma needs quotes"
            },
            {
                "tables/SoundBaseConfig.json",
                """[{ "SoundName": "sound/ui/clack" }]""",
                "tables/SoundBaseConfig.json:1: SoundName: there is no sound sound/ui/clack"
            },
            {
                "sound/a.json",
                """{ "main": { "grid": 2, "chords": "C | F", "tracks": [{ "play": "bass", "follow": "1:4 5:3 | 1:8 |" }] } }""",
                "sound/a.json: main: bar 1 has 7 steps in place of 8"
            },
            {
                "sound/a.json",
                """
                    {
                        "click": { "tracks": [{ "play": "wood", "notes": "A5" }] },
                        "boom": { "loudness": -13, "tracks": [{ "play": "drums", "hits": "b" }] },
                        "tick": { "tracks": [{ "play": "wood", "notes": "A6" }] }
                    }
                    """,
                "sound/a.json: boom: its loudness is more than 6 from -20, the middle of this file"
            },
            { "texts/a.csv", "id,args,en\nCommon.Ok,0,\"Yes", "texts/a.csv: the quotes that open in the row of line 2 don't close" },
            { "ui/Bag.xml", "<Window>\n<Image sprite=\"btn-primry\"/></Window>", "ui/Bag.xml:2: sprite: there is no picture btn-primry" },
            { "ui/Bag.xml", "<Window>\n<Text style=\"boddy\"/></Window>", "ui/Bag.xml:2: style: there is no style boddy" },
            { "ui/Bag.xml", "<Window>\n<Text text=\"Bag.Emty\"/></Window>", "ui/Bag.xml:2: text: there is no text Bag.Emty" },
            { "ui/Bag.xml", "<Window title=\"20010081\"/>", "ui/Bag.xml:1: title: the text 20010081 has a name: use that" },
            {
                "texts/a.csv",
                "id,args,en\n20010081,0,OK",
                "texts/a.csv:2: id: 20010081 is neither a name such as Shop.SoldOut nor one of TextDefine"
            },
            {
                "tables/ModelConfig.json",
                """[{ "ModelID": 1, "FrameConfigFile": "unicorn" }]""",
                "tables/ModelConfig.json:1: FrameConfigFile: there is no figure unicorn"
            },
            {
                "tables/BagWeaponConfig.json",
                """[{ "WeaponID": 1, "LinkBagItemId": 1, "UnlockType": 1, "UnlockParam": 999 }]""",
                "tables/BagWeaponConfig.json:1: UnlockParam: there is no 999 in ChapterConfig"
            },
            {
                "skeletal/horse.json",
                "{\n \"skins\": { \"default\": { \"all\": { \"sprite\": \"hoof\" } } } }",
                "skeletal/horse.json:2: sprite: there is no picture hoof"
            },
            { "sound/a.json", "{\n \"main\": { \"tracks\": [], \"tempi\": 1 } }", "sound/a.json:2: " },
            { "ui/Shop.xml", "<Window>\n<Panel></Window>", "ui/Shop.xml:2: " },
        };

    [Theory, MemberData(nameof(Slips))]
    public void A_slip_gives_one_line_with_its_place(string file, string text, string expected)
    {
        // The case's own file comes last because it often has the name of a base table and has to
        // take its place. WORDS.md gives the wanted word in English and Chinese and then the words
        // to refuse, which is why "New Outfits" is told of costume in spite of its capital and
        // plural, and 皮肤 of 时装.
        using var content = new ContentFolder(
            ("tables/BuffConfig.json", Buff),
            ("tables/BuffAttrConfig.json", """[{ "BuffID": 7, "StackNum": 1 }]"""),
            ("WORDS.md", "| what weapons wear | costume | 时装 | outfit, 皮肤 |"),
            (file, text)
        );
        // The filter goes by folder and not by the case's file, because the complaint may be
        // placed elsewhere: a BuffAttrConfig.json with StackNum 2 alone is reported at the buff in
        // BuffConfig.json. Single fails on no match as well as on two, and returns the one line
        // for the next check.
        var complaint = Assert.Single(content.Build(), static line => s_folders.Any(folder => line.StartsWith(folder)));
        // Only the beginning is compared, so a case can leave out the tail of a message. Those
        // that end right after the line number, such as "ui/Shop.xml:2: ", check the place and
        // leave the wording of the parser free.
        Assert.StartsWith(expected, complaint);
    }

    /// <summary>
    /// Chapter 1002 shows ice and fire, and each of the three tasks names that chapter in its
    /// Param. The first text speaks of ice alone, so it is told of fire; the second names both
    /// elements and the third names none.
    /// </summary>
    [Fact]
    public void A_task_tells_of_the_weapons_that_its_chapter_asks_for()
    {
        // This begins at the field because the file and line stand before it in the log. The
        // message offers the missing element's word in English and in Chinese.
        const string Told = "Desc: the chapter's page also shows elements/fire; call it fire or 火系";
        // The raw string drops its common indentation and has one task in each line, so a task's
        // TaskID is also the line number that a complaint about it would carry. Keep that layout
        // when adding tasks, as the check below relies on it.
        using var content = new ContentFolder(
            ("tables/ChapterConfig.json", """[{ "ChapterID": 1002, "ElementTitle": ["elements/ice", "elements/fire"] }]"""),
            (
                "tables/BeginnerTaskConfig.json",
                """
                [{ "TaskID": 1, "Rule": { "Param": [1, 1002] }, "Desc": { "en": "They fear ice.", "cn": "冰系" } },
                 { "TaskID": 2, "Rule": { "Param": [1, 1002] }, "Desc": { "en": "They fear ice and fire.", "cn": "冰系和火系" } },
                 { "TaskID": 3, "Rule": { "Param": [1, 1002] }, "Desc": { "en": "Good luck!", "cn": "好运！" } }]
                """
            )
        );
        Assert.Single(content.Build(), static line => line.Contains(Told) && line.StartsWith("tables/BeginnerTaskConfig.json:1:"));
    }
}
