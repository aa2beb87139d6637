namespace Holm.Engine;

/// <summary>
/// A component that a camera draws. Cameras sort by sorting layer, order, render queue and distance, then call Draw.
/// Who overrides OnEnable or OnDisable has to call them here too.
/// </summary>
public abstract class Renderer : Behaviour
{
    private static readonly List<Renderer> s_active = [];

    private readonly PropertyBlock m_values = new();

    [NotCloned]
    private Material? m_ownMaterial;

    [NotCloned]
    private int m_activeIndex;

    [NotCloned]
    private bool m_failed;

    public string sortingLayerName
    {
        get => SortingLayer.IDToName(sortingLayerID);
        set => sortingLayerID = SortingLayer.NameToID(value);
    }

    public int sortingLayerID { get; set; } = SortingLayer.NameToID("Default");
    public int sortingOrder { get; set; }

    /// <summary>Cameras leave it to the <see cref="RendererGraphic"/> above it.</summary>
    public bool isOnCanvas { get; set; }

    /// <summary>Whether it is switched on, and a canvas or a camera draws it.</summary>
    public bool isVisible => isActiveAndEnabled && (isOnCanvas || Camera.AnyDraws(sceneObject.layer));

    /// <summary>What it is drawn with, perhaps together with others; null for the plain way.</summary>
    public Material? sharedMaterial { get; set; }

    /// <summary>A material of its own, copied from the shared one when it is first asked for.</summary>
    public Material material
    {
        get
        {
            if (m_ownMaterial == null || sharedMaterial != m_ownMaterial)
                sharedMaterial = m_ownMaterial = sharedMaterial != null ? sharedMaterial.Clone() : new Material(Shader.sprite);
            return m_ownMaterial!;
        }
        set => sharedMaterial = m_ownMaterial = value;
    }

    /// <summary>Makes room for so many values of its own.</summary>
    public void ReserveProperties(int count) => m_values.Reserve(count);

    /// <summary>
    /// Takes over the values of the block. Tint "_Color", highlight "_HightLightOpen", "_HighlightColor" and "_HighlightVal",
    /// "_GrayPhase" and the rim "_OutLineOpen", "_OutlineColor" and "_OutlineWidth" (design pixels) work with every shader;
    /// others reach the shaders that declare them.
    /// </summary>
    public void SetPropertyBlock(PropertyBlock? block)
    {
        if (block is null)
            m_values.Clear();
        else
            m_values.CopyFrom(block);
        Wear = m_values.count == 0 ? null : Engine.Wear.Of(m_values);
    }

    protected internal override void OnEnable()
    {
        m_activeIndex = s_active.Count;
        s_active.Add(this);
    }

    protected internal override void OnDisable()
    {
        var last = s_active[^1];
        s_active[last.m_activeIndex = m_activeIndex] = last;
        s_active.RemoveAt(s_active.Count - 1);
    }

    internal static List<Renderer> Active => s_active;

    [field: NotCloned]
    internal Wear? Wear { get; private set; }
    internal PropertyBlock Values => m_values;

    /// <summary>Appends what it looks like to the frame; nothing here may allocate once it is warm.</summary>
    protected internal abstract void Draw(DrawList list);

    internal void Show(DrawList list, Camera camera)
    {
        list.Owner = this;
        try
        {
            if (Wear is { outlineWidth: > 0 } wear)
                ShowRim(list, camera, wear);
            list.Begin(Fade(Wear), m_values);
            Draw(list);
            m_failed = false;
        }
        catch (Exception e)
        {
            // It will most likely fail again in each frame to come; once is enough to find it.
            if (!m_failed)
                EngineLog.Exception(e, $"drawing {GetType().Name} on '{name}'");
            m_failed = true;
        }
    }

    /// <summary>What lies on a canvas fades with the groups there.</summary>
    private Wear? Fade(Wear? wear) =>
        this is not Canvas && Afterimage.OpacityOf(sceneObject) is < 1 and var opacity
            ? (wear ?? Engine.Wear.Nothing).Faded(opacity)
            : wear;

    /// <summary>The rim is the picture's own shape in one colour, stamped around it.</summary>
    private void ShowRim(DrawList list, Camera camera, in Wear wear)
    {
        const int Stamps = 12;
        var width = wear.outlineWidth / Sprite.PixelsPerUnit * Math.Abs(transform.lossyScale.x);
        for (var i = 0; i < Stamps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Stamps);
            list.Begin(
                Engine.Wear.Nothing with
                {
                    overlay = wear.outline with { a = 255 },
                    shift = width * (cos * camera.Right + sin * camera.Up),
                },
                null
            );
            Draw(list);
        }
    }
}
