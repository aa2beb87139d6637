[assembly: TemplateElement("Wings", typeof(Holm.Game.Wings))]

namespace Holm.Game;

/// <summary>
/// On a screen that is wider than the design, it shows the picture that it lies on whole, and carries its edges on to both sides, mirrored to
/// and fro. Covering such a screen, a room would be all floor.
/// </summary>
public sealed class Wings : Image
{
    private const float WidestWithout = 0.58f,
        Width = 750,
        Reach = 1900;

    private Image m_picture = null!;

    protected override void Start() => m_picture = transform.parent!.GetComponent<Image>()!;

    protected override void LateUpdate() => sprite = Screen.width > Screen.height * WidestWithout ? m_picture.sprite : null;

    protected override void OnPopulateMesh(CanvasMesh mesh)
    {
        if (sprite == null)
            return;
        var (area, uv, edge) = (rectTransform.rect, sprite.uv, EdgeOf(sprite.name));
        AddStrip(-Width / 2, Width / 2, 1, Width - 1);
        for (var (x, isMirrored) = (Width / 2, true); x < Reach; x += edge, isMirrored = !isMirrored)
        {
            var (near, far) = isMirrored ? (1f, edge) : (edge, 1f);
            AddStrip(-x - edge, -x, far, near);
            AddStrip(x, x + edge, Width - near, Width - far);
        }

        void AddStrip(float left, float right, float from, float to) =>
            mesh.AddRect(
                new Rect(area.center.x + left, area.y, right - left, area.height),
                new Rect(uv.x + uv.width * from / Width, uv.y, uv.width * (to - from) / Width, uv.height),
                color
            );
    }

    /// <summary>How much of a picture lies beside what must be there only once.</summary>
    private static float EdgeOf(string picture) =>
        picture switch
        {
            "guild-site-1" or "guild-site-2" or "guild-site-3" => 47,
            "research-vault" => 82,
            "guild-lair" or "guild-yard" or "research-stage" => 92,
            "pet-gate" or "super-sky" => 120,
            "guild-great-hall" => 150,
            _ => Width - 1,
        };
}
