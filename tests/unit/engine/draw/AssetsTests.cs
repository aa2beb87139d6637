/*
 * Checks that content in a mounted folder is found by name, and that missing or malformed files
 * give errors which name the culprit. The Write helpers fill a temporary folder, Assets.Mount
 * takes it over, and the getters are then asked for what was written. The folder belongs to one
 * test instance and is deleted when that is disposed of.
 */
using SkiaSharp;

namespace Holm.Engine.Tests;

public sealed class AssetsTests : EngineTest
{
    private static readonly byte[] s_picture = MakePicture();

    private readonly string m_folder = Directory.CreateTempSubdirectory("holm-content").FullName;

    public override void Dispose()
    {
        Directory.Delete(m_folder, true);
        base.Dispose();
    }

    private void Write(string file, string text) => Write(file, System.Text.Encoding.UTF8.GetBytes(text));

    private void Write(string file, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(m_folder, file))!);
        File.WriteAllBytes(Path.Combine(m_folder, file), bytes);
    }

    private static byte[] MakePicture()
    {
        using var picture = new SKBitmap(2, 1);
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        // ToArray copies the encoded bytes, so they outlive both objects disposed of here.
        return file.ToArray();
    }

    [Fact]
    public void Each_kind_of_file_can_be_read_before_there_is_one()
    {
        // Nothing has been mounted by this test, so it passes if neither call throws without
        // content.
        Assets.GetReadyForEffects();
        Assets.GetReadyForFigures();
    }

    [Fact]
    public void Everything_is_found_by_its_name_and_a_missing_one_is_named()
    {
        Write("atlas/kit.png", s_picture);
        Write(
            "atlas/index.json",
            """{ "pages": ["kit.png"], "sprites": { "coin": { "page": 0, "x": 1, "y": 0, "w": 1, "h": 1, "size": [3, 4], "slice": [1, 2, 0, 1], "trim": [0.5, 1, 2, 3] } } }"""
        );
        Write("pictures/sky.png", s_picture);
        Write(
            "skeletal/beast.json",
            """{ "bones": [{ "name": "root" }], "slots": [{ "name": "head", "bone": "root", "shows": "head" }], "skins": { "default": { "head": { "sprite": "coin" } } }, "clips": { "idle": { "length": 1 } } }"""
        );
        Write("skeletal/wolf.json", """{ "base": "beast", "skins": { "default": { "head": { "sprite": "sky" } } } }""");
        Write("skeletal/odd.json", """{ "bones": [{ "name": "root", "hangs": "high" }] }""");
        Assets.Mount(m_folder);

        var coin = Assets.GetSprite("coin");
        // The page is 2 by 1 pixels, so x 1 becomes u 0.5. The v range starts at the lower edge,
        // 1, and runs upwards, hence the height of -1.
        Assert.Equal((new Rect(0.5f, 1, 0.5f, -1), new Vector2(3, 4)), (coin.uv, coin.size));
        // The second and fourth numbers change places on reading: slice [1, 2, 0, 1] becomes
        // border (1, 1, 0, 2).
        Assert.Equal(((1f, 1f, 0f, 2f), (0.5f, 3f, 2f, 1f)), (coin.border, coin.trim));
        // A loose picture counts two pixels to one unit of size, so 2 by 1 becomes 1 by 0.5.
        Assert.Equal(new Vector2(1, 0.5f), Assets.GetSprite("sky").size);
        var wolf = Assets.GetSkeleton("wolf");
        // The clip comes from the base, while the wolf's own skin replaces the coin, so the coin's
        // page is not among its atlases.
        Assert.Equal(("idle", "pictures/sky"), (Assert.Single(wolf.clips).name, Assert.Single(wolf.atlases).texture.name));

        Assert.Contains("sprite 'con'", Assert.Throws<FileNotFoundException>(() => Assets.GetSprite("con")).Message);
        Assert.Contains("particles 'boom'", Assert.Throws<FileNotFoundException>(() => Assets.GetParticles("boom")).Message);
        var broken = Assert.Throws<InvalidDataException>(() => Assets.GetSkeleton("odd")).Message;
        Assert.Contains("odd.json", broken);
        Assert.Contains("hangs", broken);
        Assert.Null(Assets.FindSprite("con"));
    }
}
