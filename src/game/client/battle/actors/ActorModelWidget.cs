/*
 * Changes the look of one model through a single property block and plays clips on its skeleton,
 * if it has one. Each setter writes its values into the block and then hands the whole block to
 * the renderers through Apply, so outline, highlight and tint can stand together. The flags record
 * which of them is on and let calls that would change nothing return early. The renderers are
 * gathered once, in the constructor. Restore takes the overrides off again before the object
 * passes to another holder.
 */
namespace Holm.Game;

/// <summary>The colours, rims and clips of one model object. Each has values of its own, so that all monsters of a kind share a material.</summary>
public sealed partial class ActorModelWidget
{
    private static readonly PropertyName s_outlineOpen = "_OutLineOpen",
        s_outlineWidth = "_OutlineWidth",
        s_outlineColor = "_OutlineColor";
    private static readonly PropertyName s_highlightOpen = "_HightLightOpen",
        s_highlightColor = "_HighlightColor",
        s_highlightVal = "_HighlightVal";
    private static readonly PropertyName s_color = "_Color",
        s_gray = "_GrayPhase";

    public const float BirthTime = 1;

    // Those of a flash, which nearly every monster shows once.
    private const int UsualValues = 3;

    private readonly SceneObject m_modelObject;
    private readonly PropertyBlock m_mpb = new();
    private readonly List<Renderer> m_renderers = [];
    private readonly SkeletonAnimation? m_character;
    private bool m_isEnabledOutLine,
        m_isEnabledHighLight,
        m_isEnabledColor,
        m_isEnableGray;

    public ActorModelWidget(SceneObject go, bool isInWindow)
    {
        m_modelObject = go;
        // Inactive children count too, so parts shown later are covered. A renderer added after
        // this is not.
        go.GetComponentsInChildren(m_renderers, true);
        foreach (var renderer in m_renderers)
        {
            renderer.isOnCanvas = isInWindow;
            renderer.ReserveProperties(UsualValues);
        }
        m_mpb.Reserve(UsualValues);
        m_character = go.GetComponentInChildren<SkeletonAnimation>(true);
        // In a window the clips run on unscaled time and go on while the game's own time is slowed
        // or stopped.
        if (m_character != null)
            m_character.useUnscaledTime = isInWindow;
    }

    private SkeletonState? State => m_character == null ? null : m_character.state;

    public void SetSorting(int layer, int order)
    {
        foreach (var renderer in m_renderers)
        {
            // What lies on the ground stays under the monsters.
            if (renderer.name == BattleModels.Ground)
                continue;
            (renderer.sortingLayerID, renderer.sortingOrder) = (layer, order);
        }
    }

    /// <summary>Clips are numbered for those who have several; others play the one that they have.</summary>
    public void PlayClip(string name, bool loop, bool forceReplay)
    {
        // Without a skeleton, or without a clip that fits the name, nothing happens.
        if (State is not { } state || Known(state.data, name) is not { } clip)
            return;
        // Compares the clip found, not the name asked for: if a rig has only "skill", asking for
        // "skill2" while "skill" still runs doesn't start it over.
        if (!forceReplay && state.GetCurrent(0) is { isComplete: false } current && current.clip.name == clip)
            return;
        state.SetAnimation(0, clip, loop);
        // A clip played once hands over to idle. Death has no follower, so idle doesn't raise the
        // dead.
        if (!loop && clip != "death")
            state.AddAnimation(0, "idle", true, 0);
    }

    /// <summary>A short squeeze, whatever else it does.</summary>
    public void Squash()
    {
        // Track 1 lies over track 0, so the clip that runs there isn't replaced.
        if (State is { } state && state.data.FindClip("hurt") != null)
            state.SetAnimation(1, "hurt", false);
    }

    public void DisplayBronEffect() => GrowIn(m_modelObject);

    public static void GrowIn(SceneObject go)
    {
        // The scale at the time of the call is the one grown to, so the object must have its full
        // size by then.
        var size = go.transform.localScale;
        go.transform.localScale = Vector3.zero;
        Tween.Scale(go, size, BirthTime).SetEase(Ease.OutQuad);
    }

    public void EnableOutLine(float width, string color)
    {
        m_isEnabledOutLine = true;
        m_mpb.SetFloat(s_outlineOpen, 1);
        m_mpb.SetFloat(s_outlineWidth, width);
        m_mpb.SetColor(s_outlineColor, Color.Parse(color));
        Apply();
    }

    public void DisableOutLine()
    {
        // Only the switch is turned off; width and colour stay in the block, and EnableOutLine
        // overwrites both.
        if (!m_isEnabledOutLine)
            return;
        m_isEnabledOutLine = false;
        m_mpb.SetFloat(s_outlineOpen, 0);
        Apply();
    }

    public void EnableHighLight(Color color, float phase)
    {
        m_isEnabledHighLight = true;
        m_mpb.SetFloat(s_highlightOpen, 1);
        m_mpb.SetColor(s_highlightColor, color);
        m_mpb.SetFloat(s_highlightVal, phase);
        Apply();
    }

    public void DisableHighLight()
    {
        if (!m_isEnabledHighLight)
            return;
        m_isEnabledHighLight = false;
        m_mpb.SetFloat(s_highlightOpen, 0);
        m_mpb.SetFloat(s_highlightVal, 0);
        Apply();
    }

    public void SetColor(Color color)
    {
        // White is the untinted state. Of the calls red, white, white, the first two reach the
        // renderers and the third returns.
        var isTinted = color != Color.white;
        if (!isTinted && !m_isEnabledColor)
            return;
        m_isEnabledColor = isTinted;
        m_mpb.SetColor(s_color, color);
        Apply();
    }

    /// <summary>As it was made, for whoever gets the object next.</summary>
    public void Restore()
    {
        // Ends a GrowIn that still runs, or it would go on scaling the object for its next holder.
        Tween.Cancel(m_modelObject);
        m_mpb.Clear();
        foreach (var renderer in m_renderers)
            if (renderer != null)
                renderer.SetPropertyBlock(null);
    }

    private void Apply()
    {
        // A renderer's block is replaced as a whole, so the one block has to carry every effect
        // that is on.
        foreach (var renderer in m_renderers)
            renderer.SetPropertyBlock(m_mpb);
    }

    private static string? Known(SkeletonData data, string name)
    {
        // An exact match wins. Only names that begin with "skill" may fall back to the common
        // clip.
        if (data.FindClip(name) != null)
            return name;
        return name.StartsWith("skill", StringComparison.Ordinal) && data.FindClip("skill") != null ? "skill" : null;
    }
}
