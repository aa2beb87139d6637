[assembly: TemplateElement("Wings", typeof(Holm.Game.Wings))]

namespace Holm.Game;

/// <summary>
/// On a screen that is wider than the design, its children show the picture that it lies on, side by side. Covering such a screen, a
/// room would be all floor.
/// </summary>
public sealed class Wings : Behaviour
{
    private const float WidestWithout = 0.58f;

    private readonly List<Image> m_copies = [];
    private Image m_picture = null!;

    protected override void Start()
    {
        m_picture = transform.parent!.GetComponent<Image>()!;
        sceneObject.GetComponentsInChildren(m_copies, true);
    }

    protected override void LateUpdate()
    {
        var isWide = Screen.width > Screen.height * WidestWithout;
        foreach (var copy in m_copies)
        {
            copy.sceneObject.SetActive(isWide);
            if (isWide && copy.sprite != m_picture.sprite)
                copy.sprite = m_picture.sprite;
        }
    }
}
