/*
 * Builds small made-up content folders and reads the atlases back, to check where sprites land,
 * how their clear borders are trimmed and which pages an edit redraws. The tests follow one path:
 * fill a ContentFolder, call Build, then compare the index with pixels or bytes of the pages. They
 * share only Square, whose clear border makes places and trims easy to work out by hand.
 */
using System.Text.Json;
using Holm.Content.Art;

namespace Holm.Content.Tests;

public sealed class AtlasTests
{
    /// <summary>
    /// The coloured part covers 5 to 15 of 20 units, so a quarter of the width stays clear on each
    /// side. Drawn at size 8, that border is 2 units.
    /// </summary>
    private static string Square(string colour) =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="20" height="20"><rect x="5" y="5" width="10" height="10" fill="{colour}"/></svg>""";

    [Fact]
    public void A_sprite_lies_where_the_index_says()
    {
        using var content = new ContentFolder(
            (
                "art/atlases.json",
                """{ "atlases": { "ui": ["kit", "icons/items"] }, "icons": { "items": 16 }, "rims": { "coloured": 0.1 } }"""
            ),
            ("art/kit/kit.json", """{ "sprites": { "panel": { "size": [20, 20], "slice": [6, 6, 6, 6] } } }"""),
            ("art/icons.json", """{ "items": { "gold": "kit:coin" } }"""),
            ("art/kit/panel.svg", Square("#FF0000")),
            ("art/kit/coin.svg", Square("#0000FF"))
        );
        Assert.DoesNotContain("The content has errors.", content.Build());

        var sprites = JsonDocument.Parse(content.Result("atlas/index.json")).RootElement.GetProperty("sprites");
        var page = Raster.FromPicture(content.Result("atlas/ui.png"));
        // Offsets count from the sprite's corner in pixels of the full page, whose rows lie one
        // after another.
        uint Pixel(JsonElement sprite, int x, int y) =>
            page.Pixels[(sprite.GetProperty("y").GetInt32() + y) * page.Width + sprite.GetProperty("x").GetInt32() + x];

        var (panel, coin) = (sprites.GetProperty("panel"), sprites.GetProperty("items/gold"));
        // An icon that points at a drawing of the kit gets the same entry as that drawing, place
        // included.
        Assert.Equal(sprites.GetProperty("coin").GetRawText(), coin.GetRawText());
        var half = Raster.FromPicture(content.Result("atlas/ui-half.png"));
        // The index counts in pixels of the full page, so its places are halved for this one.
        uint HalfPixel(int at) =>
            half.Pixels[(panel.GetProperty("y").GetInt32() / 2 + at) * half.Width + panel.GetProperty("x").GetInt32() / 2 + at];
        // At one pixel per unit the square begins at 5. Alpha is the top byte and red the lowest,
        // so 0xFF0000FF is solid red.
        Assert.Equal((0u, 0xFF0000FFu), (HalfPixel(4), HalfPixel(5)));
        Assert.Equal("[6,6,6,6]", panel.GetProperty("slice").GetRawText());
        // At two pixels per unit the same edge lies at 10, counted from an untrimmed corner.
        Assert.Equal((0u, 0xFF0000FFu), (Pixel(panel, 9, 9), Pixel(panel, 10, 10)));
        // One clear pixel, half a unit, is kept around the square: 5 - 0.5 = 4.5. So pixel 0 is
        // clear and pixel 1 blue.
        Assert.Equal("[4.5,4.5,4.5,4.5]", coin.GetProperty("trim").GetRawText());
        Assert.Equal((0u, 0xFFFF0000u), (Pixel(coin, 0, 0), Pixel(coin, 1, 1)));
    }

    [Fact]
    public void An_own_drawing_needs_no_source_and_fills_the_size_of_its_group()
    {
        using var content = new ContentFolder(
            ("art/atlases.json", """{ "atlases": { "ui": ["icons/items"] }, "icons": { "items": 8 }, "rims": {} }"""),
            ("art/kit/kit.json", """{ "sprites": {} }"""),
            ("art/icons.json", """{ "items": {} }"""),
            ("art/icons/items/kite.svg", Square("#FF0000")),
            ("tables/GrowUpWayConfig.json", """[{ "Icon": "items/kite" }]""")
        );
        Assert.StartsWith("Content built", content.Build()[^1]);
        var kite = JsonDocument.Parse(content.Result("atlas/index.json")).RootElement.GetProperty("sprites").GetProperty("items/kite");
        Assert.Equal("[8,8]", kite.GetProperty("size").GetRawText());
        // The square fills the middle half; one clear pixel stays around it.
        Assert.Equal("[1.5,1.5,1.5,1.5]", kite.GetProperty("trim").GetRawText());

        // Now a drawing and an entry of icons.json both claim the name items/kite.
        content.Write("art/icons.json", """{ "items": { "kite": "kit:coin" } }""");
        Assert.Contains("art/icons/items/kite.svg: there is an icon items/kite already; choose another name", content.Build());
    }

    [Fact]
    public void An_edit_draws_only_its_own_atlas_anew()
    {
        using var content = new ContentFolder(
            ("art/atlases.json", """{ "atlases": { "ui": ["kit"] }, "apart": { "money": ["coin*"] }, "icons": {}, "rims": {} }"""),
            ("art/kit/kit.json", """{ "sprites": {} }"""),
            ("art/icons.json", "{}"),
            ("art/kit/coin.svg", Square("#0000FF")),
            ("art/kit/panel.svg", Square("#FF0000"))
        );
        content.Build();
        // Taken before the edit, because the second build writes into the same target.
        var (index, other) = (content.Result("atlas/index.json"), Path.Combine(content.Target, "atlas/ui.png"));
        var (before, written) = (content.Result("atlas/money.png"), File.GetLastWriteTimeUtc(other));

        // Only the colour differs. Shape, trim and place stay, so the index must not change.
        content.Write("art/kit/coin.svg", Square("lime"));
        content.Build();

        Assert.NotEqual(before, content.Result("atlas/money.png"));
        Assert.Equal(written, File.GetLastWriteTimeUtc(other));
        Assert.Equal(index, content.Result("atlas/index.json"));
    }
}
