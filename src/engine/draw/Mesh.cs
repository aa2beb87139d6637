namespace Holm.Engine;

/// <summary>A free shape of triangles. Its arrays may be changed and set again at any time.</summary>
public sealed class Mesh : EngineObject
{
    public Vector3[] vertices { get; set; } = [];

    /// <summary>Places in the texture from its lower left corner; as many as vertices, or none.</summary>
    public Vector2[] uv { get; set; } = [];

    /// <summary>As many as vertices, or none for white.</summary>
    public Color[] colors { get; set; } = [];

    /// <summary>Three indices for each triangle.</summary>
    public ushort[] triangles { get; set; } = [];

    public void Clear()
    {
        vertices = [];
        uv = [];
        colors = [];
        triangles = [];
    }
}

/// <summary>Shows a mesh in the space of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? mesh { get; set; }
    public Texture? texture { get; set; }
    public Color color { get; set; } = Color.white;

    protected internal override void Draw(DrawList list)
    {
        if (mesh == null || mesh.triangles.Length == 0)
            return;
        var place = Placement.Of(transform);
        var corners = list.AddMesh(mesh.vertices.Length, mesh.triangles, texture, sharedMaterial);
        for (var i = 0; i < corners.Length; i++)
        {
            var uv = i < mesh.uv.Length ? new Vector2(mesh.uv[i].x, 1 - mesh.uv[i].y) : default;
            corners[i] = new Vertex(place.Point(mesh.vertices[i]), uv, i < mesh.colors.Length ? mesh.colors[i] * color : color);
        }
    }
}
