[assembly: TemplateElement("Wings", typeof(Holm.Game.Wings))]

namespace Holm.Game;

/// <summary>
/// On a screen that is wider than the design, it shows the picture that it lies on whole, and goes on to both sides: with what has been drawn
/// there, or else with its own edges, mirrored to and fro. Covering such a screen, a room would be all floor.
/// </summary>
public sealed class Wings : Image
{
    private const float WidestWithout = 0.58f,
        Width = 750,
        Reach = 1900;

    private readonly List<Image> m_sides = [];
    private Image m_picture = null!;
    private string? m_shown;
    private bool m_isDrawnOn;

    /// <summary>A drawing whose sides it shows in place of those of the picture, which stays as it is.</summary>
    public string? sides { get; set; }

    protected override void Start() => m_picture = transform.parent!.GetComponent<Image>()!;

    protected override void LateUpdate()
    {
        var picture = Screen.width > Screen.height * WidestWithout ? m_picture.sprite : null;
        var shown = picture != null ? sides ?? picture.name : null;
        if (shown == m_shown)
            return;
        m_shown = shown;
        ShowSides(shown);
        sprite = sides == null ? picture : null;
    }

    protected override void OnPopulateMesh(CanvasMesh mesh)
    {
        if (sprite == null)
            return;
        var (area, uv) = (rectTransform.rect, sprite.uv);
        AddStrip(-Width / 2, Width / 2, 1, Width - 1);
        if (m_isDrawnOn)
            return;
        const float Edge = Width - 1;
        for (var (x, isMirrored) = (Width / 2, true); x < Reach; x += Edge, isMirrored = !isMirrored)
        {
            var (near, far) = isMirrored ? (1f, Edge) : (Edge, 1f);
            AddStrip(-x - Edge, -x, far, near);
            AddStrip(x, x + Edge, Width - near, Width - far);
        }

        void AddStrip(float left, float right, float from, float to) =>
            mesh.AddRect(
                new Rect(area.center.x + left, area.y, right - left, area.height),
                new Rect(uv.x + uv.width * from / Width, uv.y, uv.width * (to - from) / Width, uv.height),
                color
            );
    }

    /// <summary>Two on each side, the outer one mirrored.</summary>
    private void ShowSides(string? picture)
    {
        var (left, right) = (DResources.FindSprite(picture + "-left"), DResources.FindSprite(picture + "-right"));
        m_isDrawnOn = left != null && right != null;
        for (var i = m_sides.Count; m_isDrawnOn && i < 4; i++)
        {
            var (way, isOuter) = (i % 2 == 0 ? -1 : 1, i >= 2);
            var side = SceneObject.CreateRect("side", transform).AddComponent<Image>();
            side.raycastTarget = false;
            var place = side.rectTransform;
            (place.anchorMin, place.anchorMax, place.sizeDelta) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1), new Vector2(Width, 0));
            place.anchoredPosition = new Vector2(way * Width * (isOuter ? 2 : 1), 0);
            place.localScale = new Vector3(isOuter ? -1 : 1, 1, 1);
            m_sides.Add(side);
        }
        for (var i = 0; i < m_sides.Count; i++)
        {
            m_sides[i].sprite = i % 2 == 0 ? left : right;
            m_sides[i].sceneObject.SetActive(m_isDrawnOn);
        }
    }
}
