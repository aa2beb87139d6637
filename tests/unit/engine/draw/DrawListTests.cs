/*
 * Checks how a DrawList turns quads and meshes into as few draw calls as it can without changing
 * what is seen. Tests add pieces through Add, close the list with Finish, and then read its calls,
 * vertices and indices. Those that call Clear with a view let the list know where pieces lie in
 * the picture, which it needs for joining calls across others and for leaving out what can't be
 * seen.
 */
namespace Holm.Engine.Tests;

public sealed class DrawListTests : EngineTest
{
    private const float Size = 0.01f;

    /// <summary>
    /// Takes x and y of a position over unchanged, so the tests can give places in the picture
    /// directly.
    /// </summary>
    private static readonly View s_view = new(new(1, 0, 0, 0), new(0, 1, 0, 0));

    private readonly DrawList m_list = new();
    private readonly Texture m_atlas = new(64, 64),
        m_other = new(64, 64);

    private void Add(Texture? texture, Material? material = null, float x = 0, float height = Size)
    {
        // The corners are filled after AddQuad has returned, so the list can judge a quad's place
        // no sooner than at a later call. That is why the last piece needs a Finish.
        var corners = m_list.AddQuad(texture, material);
        corners.Fill(new Vertex(new Vector3(x, 0, 0), new Vector2(0.5f, 0.25f), Color.white));
        // Only the opposite corner is moved. That is enough to give the quad an extent of Size by
        // height; with height 0 it has no area.
        corners[2].position += new Vector3(Size, height, 0);
    }

    [Fact]
    public void What_fits_into_vertices_stays_in_one_draw_call()
    {
        foreach (var material in new[] { null, Material.flash, Material.gray, Material.additive, new Material(Shader.sprite) })
            Add(m_atlas, material);
        Add(null);
        m_list.Finish();
        Assert.Equal(1, m_list.drawCalls);

        var vertices = m_list.Vertices;
        // Each quad has four vertices, so the n-th material starts at vertex 4n: flash at 4, gray
        // at 8, additive at 12, the plain one at 16 and the quad without a texture at 20.
        Assert.Equal(Color32.white, vertices[4].overlay);
        Assert.Equal((255, 0), (vertices[8].effects.r, vertices[8].effects.g));
        Assert.Equal((0, 255), (vertices[12].effects.r, vertices[12].effects.g));
        Assert.Equal(default, vertices[16].effects);
        Assert.Equal(255, vertices[20].effects.b);
    }

    [Fact]
    public void Another_texture_blend_shader_value_or_clip_begins_a_draw_call()
    {
        Shader.Add("#pragma name Test/Wave\nuniform float _Height;\nvoid main() {}");
        var wave = new Material("Test/Wave");
        wave.SetFloat("_Height", 2);
        // The clone has the same shader but its own value, which must be enough to part it from
        // wave.
        var higher = wave.Clone();
        higher.SetFloat("_Height", 3);
        Add(m_atlas);
        Add(m_other);
        Add(m_other, Material.multiply);
        Add(m_other, wave);
        Add(m_other, wave);
        Add(m_other, higher);
        Add(m_other);
        m_list.Finish();
        // Seven quads make six calls, as just the two with wave can share one. The last doesn't go
        // back to the call of the second, which has the same texture, since others lie over it at
        // the same place.
        Assert.Equal(6, m_list.drawCalls);

        m_list.PushClip(new Rect(0, 0, 10, 10));
        Add(m_other, higher);
        m_list.PushClip(new Rect(5, 5, 10, 10));
        Add(m_other, higher);
        m_list.PopClip();
        m_list.PopClip();
        Add(m_other, higher);
        m_list.Finish();
        var clips = m_list.Calls[^3..];
        // An inner clip is cut to the outer one: (5, 5, 10, 10) within (0, 0, 10, 10) leaves (5,
        // 5, 5, 5). After both are popped there is none.
        Assert.Equal([new Rect(0, 0, 10, 10), new Rect(5, 5, 5, 5), null], [clips[0].clip, clips[1].clip, clips[2].clip]);
    }

    [Fact]
    public void Pieces_join_earlier_calls_unless_something_between_them_lies_in_the_way()
    {
        m_list.Clear(Vector3.forward, s_view);
        // Three buttons with a word on each, and a dot on the word of the last one.
        foreach (var x in (float[])[-0.5f, 0, 0.5f])
        {
            Add(m_atlas, x: x);
            Add(m_other, x: x);
        }
        Add(m_atlas, x: 0.5f);
        m_list.Finish();
        Assert.Equal(3, m_list.drawCalls);
        var order = new List<float>();
        foreach (var index in m_list.Indices)
            order.Add(m_list.Vertices[(int)index].position.x);
        // A quad has six indices, so every sixth one stands for a quad, in the order of drawing.
        Assert.Equal([-0.5f, 0, 0.5f, -0.5f, 0, 0.5f, 0.5f], order.Where((_, i) => i % 6 == 0));
        // Three buttons make 18 indices, three words another 18. The dot can't join the buttons,
        // because the last word lies between, and takes a call of its own with 6.
        Assert.Equal([(0, 18), (18, 18), (36, 6)], m_list.Calls.ToArray().Select(call => (call.firstIndex, call.indexCount)));
    }

    [Fact]
    public void A_crowd_of_effects_takes_a_call_for_each_texture()
    {
        m_list.Clear(Vector3.forward, s_view);
        // Three shots at one place, each with a picture over its sparks.
        for (var i = 0; i < 3; i++)
        {
            // Members of one crowd may be drawn through each other: the pieces overlap, yet the
            // three with m_atlas share a call and so do the three with m_other. Within a member
            // the second still covers the first.
            m_list.BeginMember(new Crowd(7, null, 1));
            Add(m_atlas);
            Add(m_other);
        }
        Assert.Equal(2, m_list.drawCalls);
        // What comes after them covers them all.
        m_list.BeginMember(null);
        Add(m_atlas);
        m_list.Finish();
        Assert.Equal([(18, m_atlas), (18, m_other), (6, m_atlas)], m_list.Calls.ToArray().Select(call => (call.indexCount, call.texture)));
    }

    [Fact]
    public void What_lies_outside_of_the_picture_or_of_its_clip_is_left_out()
    {
        m_list.Clear(Vector3.forward, s_view);
        Add(m_atlas, x: 0.2f);
        Add(m_other, x: 1);
        // Seen from its edge it shows nothing either.
        Add(m_other, x: 0.2f, height: 0);
        m_list.PushClip(new Rect(-0.5f, -0.5f, 0.6f, 1));
        // The clip ends at x = -0.5 + 0.6 = 0.1, so this one is left out and the next one stays.
        Add(m_other, x: 0.2f);
        Add(m_other, x: 0);
        m_list.PopClip();
        m_list.Finish();
        Assert.Equal((2, 8), (m_list.drawCalls, m_list.vertexCount));
        // What is left out takes no vertices either: the two remaining quads are numbered 0 to 3
        // and 4 to 7, with two triangles each.
        Assert.Equal([0, 1, 2, 2, 3, 0, 4, 5, 6, 6, 7, 4], m_list.Indices.ToArray());
    }

    [Fact]
    public void A_mask_marks_its_pixels_and_takes_the_marks_away_again()
    {
        m_list.BeginMask(showMask: true);
        Add(m_atlas);
        m_list.BeginMasked();
        Add(m_atlas);
        m_list.BeginMask(showMask: false);
        Add(m_atlas);
        m_list.BeginMasked();
        Add(m_atlas);
        m_list.EndMask();
        m_list.EndMask();
        Add(m_atlas);
        m_list.Finish();

        var steps = new List<(Stencil, int)>();
        foreach (var call in m_list.Calls)
            steps.Add((call.stencil, call.maskDepth));
        // Five pieces make eight calls. A mask that is shown is painted as well as raised, and
        // each EndMask draws its mask once more to lower the marks, the inner one first. Content
        // is painted at the depth of the masks around it: 1, then 2, then 0 again.
        Assert.Equal(
            [
                (Stencil.Paint, 0),
                (Stencil.Raise, 0),
                (Stencil.Paint, 1),
                (Stencil.Raise, 1),
                (Stencil.Paint, 2),
                (Stencil.Lower, 1),
                (Stencil.Lower, 0),
                (Stencil.Paint, 0),
            ],
            steps
        );
    }

    [Fact]
    public void Meshes_keep_their_own_indices_when_lists_grow()
    {
        for (var i = 0; i < 3000; i++)
            m_list.AddMesh(3, [2, 1, 0], m_atlas)[0].uv1 = new Vector2(i, 0);
        m_list.Finish();
        Assert.Equal(1, m_list.drawCalls);
        // The last of 3000 meshes starts at vertex 2999 * 3 = 8997, which is added to its own
        // indices 2, 1, 0.
        Assert.Equal([8999u, 8998u, 8997u], m_list.Indices[^3..].ToArray());
        Assert.Equal(2999, m_list.Vertices[8997].uv1.x);
    }

    [Fact]
    public void A_material_shows_one_field_of_a_texture_in_rows_and_columns()
    {
        var field = new Material(Shader.sprite)
        {
            mainTextureScale = new Vector2(0.25f, 0.5f),
            mainTextureOffset = new Vector2(0.5f, 0.5f),
        };
        // In u, 1 * 0.25 + 0.5 gives 0.75. The offset counts rows from below while v runs
        // downwards, so v becomes 1 - ((1 - 1) * 0.5 + 0.5) = 0.5.
        m_list.AddQuad(m_atlas, field)[0] = new Vertex(default, new Vector2(1, 1), Color.white);
        m_list.Finish();
        // The upper row, third column; its lower right corner.
        Assert.Equal(new Vector2(0.75f, 0.5f), m_list.Vertices[0].uv);
    }
}
