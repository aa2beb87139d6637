using System.Runtime.InteropServices;

namespace Holm.Engine;

/// <summary>One corner of a canvas graphic, in its own rectangle's space. The further texture coordinates are free for effects and their shaders.</summary>
public record struct CanvasVertex(Vector2 position, Vector2 uv0, Color32 color)
{
    public Vector2 uv1;
    public Vector2 uv2;

    /// <summary>How far to the right in the texture the rimmed copy of a letter lies.</summary>
    internal float rimShift;
}

/// <summary>
/// What a graphic looks like: pieces of four corners that run around each piece. Effects may change it before it is drawn.
/// In a text every character has its piece, from the upper left corner clockwise, also one that shows nothing.
/// </summary>
public sealed class CanvasMesh
{
    public List<CanvasVertex> vertices { get; } = [];

    internal Span<CanvasVertex> Corners => CollectionsMarshal.AsSpan(vertices);

    public void Clear() => vertices.Clear();

    /// <summary>Adds an upright rectangle with the part of the texture that it shows.</summary>
    public void AddRect(Rect place, Rect uv, Color32 color)
    {
        vertices.Add(new CanvasVertex(new Vector2(place.x, place.yMax), new Vector2(uv.x, uv.yMax), color));
        vertices.Add(new CanvasVertex(new Vector2(place.xMax, place.yMax), new Vector2(uv.xMax, uv.yMax), color));
        vertices.Add(new CanvasVertex(new Vector2(place.xMax, place.y), new Vector2(uv.xMax, uv.y), color));
        vertices.Add(new CanvasVertex(new Vector2(place.x, place.y), new Vector2(uv.x, uv.y), color));
    }

    /// <summary>Appends every piece as two triangles of three corners each.</summary>
    public void GetTriangles(List<CanvasVertex> stream)
    {
        for (var i = 0; i + 3 < vertices.Count; i += 4)
        {
            stream.Add(vertices[i]);
            stream.Add(vertices[i + 1]);
            stream.Add(vertices[i + 2]);
            stream.Add(vertices[i + 2]);
            stream.Add(vertices[i + 3]);
            stream.Add(vertices[i]);
        }
    }

    /// <summary>Replaces everything by triangles of three corners each. Pairs that still form a piece become one again.</summary>
    public void SetTriangles(List<CanvasVertex> stream)
    {
        Clear();
        for (var i = 0; i + 2 < stream.Count; i += 3)
        {
            vertices.Add(stream[i]);
            vertices.Add(stream[i + 1]);
            vertices.Add(stream[i + 2]);
            var isPair = i + 5 < stream.Count && stream[i + 2] == stream[i + 3] && stream[i + 5] == stream[i];
            vertices.Add(stream[isPair ? i + 4 : i + 2]);
            if (isPair)
                i += 3;
        }
    }
}

/// <summary>Changes the mesh of the graphic on the same object each time it was rebuilt.</summary>
public abstract class MeshEffect : Behaviour
{
    protected internal abstract void ModifyMesh(CanvasMesh mesh);

    protected internal override void OnEnable() => Refresh();

    protected internal override void OnDisable() => Refresh();

    /// <summary>Has the graphic rebuilt before it is drawn again.</summary>
    public void Refresh() => GetComponent<Graphic>()?.SetVerticesDirty();
}
