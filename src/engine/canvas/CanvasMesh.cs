namespace Holm.Engine;

/// <summary>One corner of a canvas graphic, in its own rectangle's space. The further texture coordinates are free for effects and their shaders.</summary>
public record struct CanvasVertex(Vector2 position, Vector2 uv0, Color32 color)
{
    public Vector2 uv1;
    public Vector2 uv2;
}

/// <summary>What a graphic looks like: vertices and the triangles between them. Effects may change it before it is drawn.</summary>
public sealed class CanvasMesh
{
    public List<CanvasVertex> vertices { get; } = [];
    public List<ushort> indices { get; } = [];

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
    }

    /// <summary>Joins the last four vertices, which run around the piece, into two triangles.</summary>
    public void CloseQuad()
    {
        var first = vertices.Count - 4;
        indices.Add((ushort)first);
        indices.Add((ushort)(first + 1));
        indices.Add((ushort)(first + 2));
        indices.Add((ushort)(first + 2));
        indices.Add((ushort)(first + 3));
        indices.Add((ushort)first);
    }

    public void AddRect(Rect place, Rect uv, Color32 color)
    {
        vertices.Add(new CanvasVertex(new Vector2(place.x, place.y), new Vector2(uv.x, uv.y), color));
        vertices.Add(new CanvasVertex(new Vector2(place.x, place.yMax), new Vector2(uv.x, uv.yMax), color));
        vertices.Add(new CanvasVertex(new Vector2(place.xMax, place.yMax), new Vector2(uv.xMax, uv.yMax), color));
        vertices.Add(new CanvasVertex(new Vector2(place.xMax, place.y), new Vector2(uv.xMax, uv.y), color));
        CloseQuad();
    }

    /// <summary>Copies the corners triangle by triangle: three entries for each.</summary>
    public void GetTriangles(List<CanvasVertex> stream)
    {
        foreach (var index in indices) stream.Add(vertices[index]);
    }

    /// <summary>Takes the place of everything by triangles of three entries each.</summary>
    public void SetTriangles(List<CanvasVertex> stream)
    {
        Clear();
        for (var i = 0; i < stream.Count; i++)
        {
            vertices.Add(stream[i]);
            indices.Add((ushort)i);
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
