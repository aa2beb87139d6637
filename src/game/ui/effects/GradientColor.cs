/*
 * Tints the vertices of a mesh by their place within its bounds. ModifyMesh passes the vertices to
 * ModifyVertices, which cuts them into groups, and Shade measures each group and multiplies its
 * colours. The properties all set their values through Change, which calls Refresh only when
 * something really differs.
 */
using System.Runtime.InteropServices;

namespace Holm.Game;

/// <summary>Multiplies the colours of a graphic with two gradients, one from top to bottom and one from left to right.</summary>
public sealed class GradientColor : MeshEffect
{
    // Vertices of one character.
    private const int ONE_TEXT_VERTEX = 4;

    public Color colorTop
    {
        get;
        set => Change(ref field, value);
    } = Color.white;
    public Color colorBottom
    {
        get;
        set => Change(ref field, value);
    } = Color.white;
    public Color colorLeft
    {
        get;
        set => Change(ref field, value);
    } = Color.white;
    public Color colorRight
    {
        get;
        set => Change(ref field, value);
    } = Color.white;

    /// <summary>Moves the gradient, as a share of the height; from -1 to 1.</summary>
    public float gradientOffsetVertical
    {
        get;
        // Clamped before Change compares, so going from 2 to 3 counts as no change: both are
        // stored as 1.
        set => Change(ref field, ZavMath.Clamp(value, -1, 1));
    }
    public float gradientOffsetHorizontal
    {
        get;
        set => Change(ref field, ZavMath.Clamp(value, -1, 1));
    }

    /// <summary>Every character gets the whole gradient, instead of its share.</summary>
    public bool splitTextGradient
    {
        get;
        set => Change(ref field, value);
    }

    protected override void ModifyMesh(CanvasMesh mesh) => ModifyVertices(mesh.vertices);

    public void ModifyVertices(List<CanvasVertex> vList)
    {
        // The span lies directly on the list's storage, so colours are written in place; the list
        // must not grow or shrink meanwhile.
        var vertices = CollectionsMarshal.AsSpan(vList);
        // Eight vertices give the groups 0-3 and 4-7 when split, otherwise one group of eight.
        // Splitting needs a multiple of four, or the last Slice throws. An empty list gives a step
        // of 0, but the loop then never runs.
        var step = splitTextGradient ? ONE_TEXT_VERTEX : vertices.Length;
        for (var i = 0; i < vertices.Length; i += step)
            Shade(vertices.Slice(i, step));
    }

    private void Shade(Span<CanvasVertex> vertices)
    {
        var (min, max) = (vertices[0].position, vertices[0].position);
        foreach (ref readonly var vertex in vertices)
        {
            min = new Vector2(Math.Min(min.x, vertex.position.x), Math.Min(min.y, vertex.position.y));
            max = new Vector2(Math.Max(max.x, vertex.position.x), Math.Max(max.y, vertex.position.y));
        }
        foreach (ref var vertex in vertices)
        {
            // With y from 10 to 30, a vertex at 15 has a share of 0.25; an offset of 0.5 makes it
            // 0.75, three quarters of the way from colorBottom to colorTop.
            var up = Share(vertex.position.y, min.y, max.y) + gradientOffsetVertical;
            var right = Share(vertex.position.x, min.x, max.x) + gradientOffsetHorizontal;
            vertex.color = vertex.color * Color.Lerp(colorBottom, colorTop, up) * Color.Lerp(colorLeft, colorRight, right);
        }
    }

    /// <summary>
    /// A group without extent gets 0, the bottom or left end, instead of a division by zero.
    /// </summary>
    private static float Share(float at, float min, float max) => max > min ? (at - min) / (max - min) : 0;

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Refresh();
    }
}
