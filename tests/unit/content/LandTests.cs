/*
 * Compiles a tiny set of drawings and reads single pixels of the packed pictures, to show how a
 * land is put together from shared ground, things and its own overrides. The ground is 2250 wide
 * and starts at -750, so it is cut into three pictures of 750: left, middle and right. After the
 * good build the test spoils the land's files one after the other and looks for the message in the
 * log.
 */
using Holm.Content.Art;

namespace Holm.Content.Tests;

public sealed class LandTests
{
    private const string Ground = """
        <svg xmlns="http://www.w3.org/2000/svg" height="8"><defs/>
        <rect x="-750" width="2250" height="8" fill="var(--grass,#FF0000)"/><rect x="300" width="20" height="8" fill="#000000"/><g id="things"/></svg>
        """;

    private const string Trees = """
        <svg xmlns="http://www.w3.org/2000/svg"><defs><g id="tree"><use href="things/tree.svg"/></g></defs>
        <use href="#tree" transform="translate(-700 4)"/><use href="#tree" transform="translate(100 4)"/><use href="#tree" transform="translate(800 4)"/></svg>
        """;

    /// <summary>
    /// Defines the tree anew with another leaf colour, so the trees that the grass drawing places
    /// turn from green to blue in this land.
    /// </summary>
    private const string Own = """
        <svg xmlns="http://www.w3.org/2000/svg"><defs><g id="tree"><use href="things/tree.svg" style="--leaf:var(--needles,#0000FF)"/></g></defs>
        <path d="M-9-4h18v4h-18z" fill="#FFFF00" transform="translate(110 4)" data-room="20"/></svg>
        """;

    [Fact]
    public void A_land_is_the_ground_in_its_own_colours_with_things_of_its_own()
    {
        using var content = new ContentFolder(
            (
                "art/things/tree.svg",
                """<svg xmlns="http://www.w3.org/2000/svg"><path d="M-9-4h18v4h-18z" fill="var(--leaf,#00FF00)"/></svg>"""
            ),
            ("art/lands/drawings/ground.svg", Ground),
            ("art/lands/drawings/grass.svg", Trees),
            ("art/lands/mill.json", """{ "like": "grass", "colours": { "grass": "#FF00FF" } }"""),
            ("art/lands/mill.svg", Own),
            ("art/lands/pass.json", """{ "like": "grass", "mirrored": true, "colours": {} }""")
        );
        Assert.StartsWith("Content built", content.Build()[^1]);

        // Other ground, other trees, and one has made room for what stands only here.
        Assert.Equal("FF00FF 0000FF", Colours("ground-mill-left", 10, 50));
        // The tree at 100 would cover 91 to 109, and the land's own shape at 110 covers 101 to
        // 119. Grass at 93 therefore shows that the tree is gone, not just hidden. The black is
        // the bar from 300 to 320.
        Assert.Equal("FF00FF FFFF00 000000", Colours("ground-mill", 93, 110, 310));
        Assert.Equal("FF00FF 0000FF", Colours("ground-mill-right", 10, 50));
        // Mirroring turns x into 750 - x: the bar at 310 is found at 440 and the tree at 100 is
        // found at 650. With no colours given, the ground keeps its default red.
        Assert.Equal("FF0000 000000 00FF00", Colours("ground-pass", 100, 440, 650));

        content.Write("art/lands/mill.json", """{ "like": "grass", "colours": { "gras": "#FF00FF" } }""");
        Assert.Contains("art/lands/mill.json: colours: no drawing has gras", content.Build());
        // The misspelt colour is still in place, so this problem must be reported even beside
        // another one.
        content.Write("art/lands/mill.svg", Own.Replace("tree.svg", "fir.svg"));
        Assert.Contains("art/lands/mill.svg: there is no art/things/fir.svg", content.Build());

        // The packed picture has nearly the colours that it was drawn in.
        string Colours(string picture, params int[] places)
        {
            var pixels = Raster.FromPicture(content.Result($"pictures/{picture}.webp"));
            return string.Join(
                ' ',
                places.Select(x => string.Concat(Enumerable.Range(0, 3).Select(i => Channel(pixels, x, i) > 127 ? "FF" : "00")))
            );
        }
    }

    /// <summary>
    /// Reads row 4 of the pixels; x is in units of the drawing and is scaled. Channel 0 lies in the
    /// lowest byte, and the shift is done before the mask.
    /// </summary>
    private static uint Channel(Raster picture, int x, int channel) =>
        picture.Pixels[4 * picture.Width + x * Raster.Scale] >> (8 * channel) & 255;
}
