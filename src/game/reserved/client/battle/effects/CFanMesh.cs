namespace Holm.Game;

/// <summary>One edge of a fan, from its inner to its outer end.</summary>
public readonly record struct FanSection(Vector3 point0, Vector3 point1);

public readonly record struct RectSection(Vector3 LeftUp, Vector3 RightUp, Vector3 LeftDown, Vector3 RightDown);

/// <summary>Builds the meshes that mark areas on the ground.</summary>
public static class CFanMesh
{
    // The two triangles between an edge and the next, by the numbers of their corners.
    private static readonly int[] s_corners = [0, 1, 2, 2, 1, 3];

    /// <summary>A strip through the edges; false for fewer than two.</summary>
    public static bool BuildFan(Mesh mesh, Transform space, IReadOnlyList<FanSection> sections)
    {
        if (sections.Count < 2)
            return false;
        var count = sections.Count;
        var (vertices, uv, triangles) = (new Vector3[2 * count], new Vector2[2 * count], new ushort[6 * (count - 1)]);
        for (var i = 0; i < count; i++)
        {
            vertices[2 * i] = space.InverseTransformPoint(sections[i].point1);
            vertices[2 * i + 1] = space.InverseTransformPoint(sections[i].point0);
            (uv[2 * i], uv[2 * i + 1]) = (new Vector2(i / (count - 1f), 0), new Vector2(i / (count - 1f), 1));
        }
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = (ushort)(i / 6 * 2 + s_corners[i % 6]);
        Fill(mesh, vertices, uv, triangles);
        return true;
    }

    public static void BuildRect(Mesh mesh, Transform space, RectSection section) =>
        Fill(
            mesh,
            [.. new[] { section.LeftDown, section.RightDown, section.LeftUp, section.RightUp }.Select(space.InverseTransformPoint)],
            [new Vector2(0, 0), new Vector2(1, 0), new Vector2(0, 1), new Vector2(1, 1)],
            [0, 1, 2, 1, 3, 2]
        );

    private static void Fill(Mesh mesh, Vector3[] vertices, Vector2[] uv, ushort[] triangles)
    {
        mesh.vertices = vertices;
        mesh.uv = uv;
        mesh.triangles = triangles;
    }
}
