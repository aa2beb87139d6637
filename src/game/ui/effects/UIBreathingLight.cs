/*
 * Swings the alpha of a text between two values with one ping-pong tween, which Start begins and
 * Destroy cancels.
 */
[assembly: TemplateElement("UIBreathingLight", typeof(Holm.Game.UIBreathingLight))]

namespace Holm.Game;

/// <summary>Lets a text, its own unless told, grow fainter and clearer without end.</summary>
public sealed class UIBreathingLight : Behaviour
{
    /// <summary>
    /// A clone must start without an id, or it would take the other's tween for its own and never
    /// begin one.
    /// </summary>
    [NotCloned]
    private int? m_loopTweenId;

    public ZavText? m_zavText { get; set; }
    public float m_startAlpha { get; set; } = 0.5f;
    public float m_endAlpha { get; set; } = 1;

    /// <summary>Seconds for one way.</summary>
    public float m_animTime { get; set; } = 1.5f;

    public void ShowBreathingLightEffect()
    {
        if (m_zavText == null)
            m_zavText = GetComponent<ZavText>();
        // Repeated calls keep the one tween. Alphas and time are read here, so later changes don't
        // reach it.
        if (m_zavText != null)
            m_loopTweenId ??= Tween.Value(m_zavText.sceneObject, m_startAlpha, m_endAlpha, m_animTime, OnUpdateValue).SetPingPong().id;
    }

    /// <summary>Ends it for good.</summary>
    public void Destroy()
    {
        // The id stays set, which keeps ShowBreathingLightEffect from starting again.
        if (m_loopTweenId is { } id)
            Tween.Cancel(id);
    }

    protected override void Start() => ShowBreathingLightEffect();

    private void OnUpdateValue(float val) => m_zavText!.color = m_zavText.color with { a = val };
}
