/*
 * Gathers independent helpers for battle scenes and tools. CFanMesh turns world points into ground
 * meshes, and MapSpriteMask hands the places of two sprites to a shader whenever either is
 * swapped. PhysicsTriggerBehaviour compares the overlaps of two physics steps to tell entering,
 * staying and leaving apart. The remaining types pass light changes from a tool to registered
 * handlers or hold data for a debugger.
 */
using Vector4 = System.Numerics.Vector4;

namespace Holm.Game;

/// <summary>One edge of a fan, from its inner to its outer end.</summary>
public readonly record struct FanSection(Vector3 point0, Vector3 point1);

public readonly record struct RectSection(Vector3 LeftUp, Vector3 RightUp, Vector3 LeftDown, Vector3 RightDown);

/// <summary>Builds the meshes that mark areas on the ground.</summary>
public static class CFanMesh
{
    /// <summary>A strip through the edges; false for fewer than two.</summary>
    public static bool BuildFan(Mesh mesh, Transform space, IReadOnlyList<FanSection> sections)
    {
        // The mesh is left untouched in this case. One edge spans no area, and count - 1 below
        // would be zero.
        if (sections.Count < 2)
            return false;
        var count = sections.Count;
        var (vertices, uv, triangles) = (new Vector3[2 * count], new Vector2[2 * count], new ushort[6 * (count - 1)]);
        for (var i = 0; i < count; i++)
        {
            // Each edge gives two vertices, the outer end at the even index and the inner one
            // after it. Sections are in world space, the mesh in that of its transform.
            vertices[2 * i] = space.InverseTransformPoint(sections[i].point1);
            vertices[2 * i + 1] = space.InverseTransformPoint(sections[i].point0);
            (uv[2 * i], uv[2 * i + 1]) = (new Vector2(i / (count - 1f), 0), new Vector2(i / (count - 1f), 1));
        }
        // Six indices per gap between edges: 0 1 2 and 2 1 3, moved on by two vertices for each
        // gap. For i = 9 that is 9 / 6 * 2 = 2 plus the digit 2, so vertex 4. Indices have 16
        // bits, which is enough for 32768 edges.
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = (ushort)(i / 6 * 2 + "012213"[i % 6] - '0');
        Fill(mesh, vertices, uv, triangles);
        return true;
    }

    /// <summary>
    /// The corners are reordered to left down, right down, left up, right up; texture coordinates
    /// and indices count on that order.
    /// </summary>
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

/// <summary>Lets a picture of the map show only where a second one is opaque. Its material must have the map's shader.</summary>
public sealed class MapSpriteMask : Behaviour
{
    private const string ShaderName = "Varnok/Map Sprite";

    private Sprite? m_lastSprite,
        m_lastMaskSprite;

    public Sprite? MaskSprite { get; set; }
    /// <summary>
    /// Looked up again as long as none is found, then kept.
    /// </summary>
    public SpriteRenderer? SpriteRenderer => field = field != null ? field : GetComponent<SpriteRenderer>();

    public void RefreshMask()
    {
        // Leaves before the sprites are remembered, so Update tries again each frame while they
        // differ, until the material has the right shader.
        if (SpriteRenderer is not { sharedMaterial.shader.name: ShaderName } picture)
            return;
        (m_lastSprite, m_lastMaskSprite) = (picture.sprite, MaskSprite);
        picture.material.SetVector("_SpriteUVAndWH", GetPlace(picture.sprite));
        picture.material.SetVector("_MaskUVAndWH", GetPlace(MaskSprite));
        // Without a mask the texture is null and its place the full 0, 0, 1, 1.
        picture.material.SetTexture("_MaskTex", MaskSprite != null ? MaskSprite.texture : null);
    }

    protected override void OnCreate() => RefreshMask();

    protected override void Update()
    {
        if (MaskSprite != m_lastMaskSprite || SpriteRenderer != null && SpriteRenderer.sprite != m_lastSprite)
            RefreshMask();
    }

    private static Vector4 GetPlace(Sprite? sprite) =>
        sprite == null ? new Vector4(0, 0, 1, 1) : new Vector4(sprite.uv.x, sprite.uv.y, sprite.uv.width, sprite.uv.height);
}

/// <summary>Tells who comes into the collider of its object, who stays there, and who leaves.</summary>
public sealed class PhysicsTriggerBehaviour : Behaviour
{
    /// <summary>
    /// The colliders of this step and of the one before; the two lists swap roles, so no new ones
    /// are made.
    /// </summary>
    private List<Collider> m_inside = [],
        m_before = [];
    /// <summary>
    /// Adding a handler twice calls it twice, and removing one that was not added does nothing.
    /// </summary>
    private Action<Collider>? m_triggerEnter,
        m_triggerExit,
        m_triggerStay;

    public void AddTriggerEnter(Action<Collider> onEnter) => m_triggerEnter += onEnter;

    public void RemoveTriggerEnter(Action<Collider> onEnter) => m_triggerEnter -= onEnter;

    public void AddTriggerExit(Action<Collider> onExit) => m_triggerExit += onExit;

    public void RemoveTriggerExit(Action<Collider> onExit) => m_triggerExit -= onExit;

    public void AddTriggerStay(Action<Collider> onStay) => m_triggerStay += onStay;

    public void RemoveTriggerStay(Action<Collider> onStay) => m_triggerStay -= onStay;

    protected override void FixedUpdate()
    {
        // Without a collider the lists stay as they are, so nobody is reported as leaving until
        // there is one again.
        if (GetComponent<Collider>() is not { } zone)
            return;
        (m_before, m_inside) = (m_inside, m_before);
        // The list swapped in still holds colliders from two steps ago, so this relies on
        // FindOverlaps to replace its content.
        Physics.FindOverlaps(zone, m_inside);

        // A collider inside during steps 1 to 3 gets enter, stay, stay, and its exit in step 4.
        // Exits are told after all enters and stays of a step.
        foreach (var other in m_inside)
            (m_before.Contains(other) ? m_triggerStay : m_triggerEnter)?.Invoke(other);
        foreach (var other in m_before)
            if (!m_inside.Contains(other))
                m_triggerExit?.Invoke(other);
    }
}

/// <summary>Through it a tool changes the light that actors stand in.</summary>
public sealed class ActorLightEditorMgr : Singleton<ActorLightEditorMgr>
{
    /// <summary>
    /// One handler each: registering another replaces the first, unlike the trigger handlers above.
    /// With none registered, a change is dropped.
    /// </summary>
    private Action<string>? m_editorChangeEnvLight;
    private Action<Vector4>? m_editorChangeMainLight;

    public void RegEditorChangeEnvLight(Action<string> onAction) => m_editorChangeEnvLight = onAction;

    public void RegEditorChangeMainLight(Action<Vector4> onAction) => m_editorChangeMainLight = onAction;

    public void EditorStartChangeEnvLight(string envLightPath) => m_editorChangeEnvLight?.Invoke(envLightPath);

    public void EditorStartChangeMainLight(Vector3 mainLight) =>
        m_editorChangeMainLight?.Invoke(new Vector4(mainLight.x, mainLight.y, mainLight.z, 0));
}

public sealed record RedNoteStateData(string m_redNoteType, ulong m_param, bool m_state);

/// <summary>Holds the state of a red dot where a debugger finds it.</summary>
public sealed class RedNoteDebugBehaviour : Behaviour
{
    public string m_redNoteNotify { get; set; } = "";
    public ulong m_idParam { get; set; }
    public bool m_redNoteState { get; set; }
    public List<RedNoteStateData> listRedNoteData { get; } = [];
}

/// <summary>Marks an object of the interface for a debugger.</summary>
public sealed class UIDebugBehaviour : Behaviour
{
    public static void AddUIDebug(SceneObject go) => DEngineUtil.AddBehaviour<UIDebugBehaviour>(go);
}
