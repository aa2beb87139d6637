[assembly: TemplateElement("UIBackgroundImageStretch", typeof(Holm.Game.UIBackgroundImageStretch))]
[assembly: TemplateElement("UIBackgroundImageStretchEx", typeof(Holm.Game.UIBackgroundImageStretchEx))]

namespace Holm.Game;

/// <summary>Lets a background that was drawn for a phone of 9 : 16 grow until it covers the screen.</summary>
public class UIBackgroundImageStretch : Behaviour
{
    public const float PhoneAspect = 0.5625f;

    private (int width, int height) m_screen;

    protected virtual float StandardAspect => PhoneAspect;

    /// <summary>How much bigger it has to be on this screen.</summary>
    public static Vector3 ScaleFor(float standardAspect)
    {
        var aspect = (float)Screen.width / Screen.height;
        var factor = Math.Max(standardAspect / aspect, aspect / standardAspect);
        return new Vector3(factor, factor, 1);
    }

    public void DoImageStretch(float standardAspect) => transform.localScale = ScaleFor(standardAspect);

    protected override void Start() => Update();

    // The player may drag the window to another shape.
    protected override void Update()
    {
        if (m_screen == (Screen.width, Screen.height))
            return;
        m_screen = (Screen.width, Screen.height);
        DoImageStretch(StandardAspect);
    }
}

/// <summary>The same for one of other proportions.</summary>
public sealed class UIBackgroundImageStretchEx : UIBackgroundImageStretch
{
    /// <summary>Width to height; 0 for the phone's.</summary>
    public float m_defaultAspect { get; set; }

    protected override float StandardAspect => m_defaultAspect == 0 ? PhoneAspect : m_defaultAspect;
}
