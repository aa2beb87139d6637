/*
 * Checks the corners and texture coordinates that a SpriteRenderer makes for trimmed, sliced,
 * tiled and rimmed sprites, and the size limit for decoding pictures. Most tests go through Draw,
 * which sets up a renderer for m_sprite and draws it straight into m_list without a camera.
 * Positions are in units of 100 design pixels around the sprite's middle, while texture
 * coordinates count within the 90 by 60 that are left after trimming.
 */
namespace Holm.Engine.Tests;

public sealed class SpriteTests : EngineTest
{
    private readonly DrawList m_list = new();

    // 100 x 60 design pixels, 10 of them cut off on the left.
    private readonly Sprite m_sprite = new()
    {
        texture = new Texture(180, 120),
        uv = new Rect(0, 1, 1, -1),
        size = new Vector2(100, 60),
        border = (20, 10, 30, 10),
        trim = (10, 0, 0, 0),
    };

    private Vertex[] Draw(Action<SpriteRenderer> setUp)
    {
        var renderer = new SceneObject("sprite").AddComponent<SpriteRenderer>();
        renderer.sprite = m_sprite;
        setUp(renderer);
        // The list is not cleared here, so a second call in one test would return the first
        // sprite's corners too.
        renderer.Draw(m_list);
        return m_list.Vertices.ToArray();
    }

    private static void AssertAt(float x, float y, Vector2 at)
    {
        Assert.Equal(x, at.x, 4);
        Assert.Equal(y, at.y, 4);
    }

    [Fact]
    public void A_trimmed_sprite_keeps_its_place()
    {
        var corners = Draw(static _ => { });
        // The left edge of the whole sprite would be at -0.5; the 10 pixels cut off move it to
        // -0.4.
        AssertAt(-0.4f, -0.3f, corners[0].position);
        AssertAt(0.5f, 0.3f, corners[2].position);
    }

    [Fact]
    public void Borders_of_a_sliced_sprite_keep_their_size()
    {
        var corners = Draw(static r => (r.drawMode, r.size) = (SpriteDrawMode.Sliced, new Vector2(4, 1)));
        Assert.Equal(9 * 4, corners.Length);
        // Nine quads make three rows of three, so the fifth is the middle.
        var middle = corners.AsSpan(4 * 4, 4);
        // The sprite reaches from -2 to 2. The borders of 20 and 30 pixels leave -1.8 to 1.7,
        // however wide it is.
        AssertAt(-1.8f, -0.4f, middle[0].position);
        AssertAt(1.7f, 0.4f, middle[2].position);
        // Ten of the ninety pixels that are left lie before the middle, thirty after it.
        AssertAt(10 / 90f, 50 / 60f, middle[0].uv);
        AssertAt(60 / 90f, 10 / 60f, middle[2].uv);
    }

    [Fact]
    public void The_middle_of_a_small_sliced_sprite_stays_sharp()
    {
        var corners = Draw(static r => (r.drawMode, r.size) = (SpriteDrawMode.Sliced, new Vector2(0.6f, 0.6f)));
        var middle = corners.AsSpan(4 * 4, 4);
        // Ten pixels of room show fifteen of fifty.
        Assert.Equal(27.5f / 90, middle[0].uv.x, 4);
        Assert.Equal(42.5f / 90, middle[2].uv.x, 4);
    }

    [Fact]
    public void A_tiled_sprite_is_cut_at_the_end()
    {
        var corners = Draw(static r => (r.drawMode, r.size) = (SpriteDrawMode.Tiled, new Vector2(1.5f, 0.6f)));
        Assert.Equal(2 * 4, corners.Length);
        // The second tile begins at -0.75 + 1 = 0.25, and its own trimmed 10 pixels put the first
        // corner at 0.35.
        AssertAt(0.35f, -0.3f, corners[4].position);
        AssertAt(0.75f, 0.3f, corners[6].position);
        // Half a tile fits in, which is 50 pixels of the sprite, or 40 of the trimmed picture.
        Assert.Equal(40 / 90f, corners[6].uv.x, 4);
    }

    [Fact]
    public void A_rim_is_the_shape_in_one_colour_behind_the_picture()
    {
        new SceneObject("camera").AddComponent<Camera>();
        var renderer = new SceneObject("coin").AddComponent<SpriteRenderer>();
        renderer.sprite = m_sprite;
        var values = new PropertyBlock();
        values.SetFloat("_OutLineOpen", 1);
        values.SetFloat("_OutlineWidth", 4);
        values.SetColor("_OutlineColor", new Color(1, 0, 0));
        renderer.SetPropertyBlock(values);
        Engine.Step();
        // The rim adds twelve quads to the picture's own, without another draw call.
        Assert.Equal((1, 13 * 4), (Graphics.drawCalls, Graphics.vertexCount));
        values.SetFloat("_OutLineOpen", 0);
        renderer.SetPropertyBlock(values);
        Engine.Step();
        Assert.Equal(4, Graphics.vertexCount);
    }

    [Fact]
    public void A_picture_that_may_be_anything_has_a_largest_size()
    {
        var file = Pictures.ToPng(new byte[33 * 4], 33, 1);
        // The limit itself is still allowed; one less gives null, and so does a file that is no
        // picture, without an exception.
        Assert.Equal(33, Texture.TryDecode(file, 33)?.width);
        Assert.Null(Texture.TryDecode(file, 32));
        Assert.Null(Texture.TryDecode("no picture"u8.ToArray()));
    }
}
