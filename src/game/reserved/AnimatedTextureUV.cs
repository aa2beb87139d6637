/*
 * Moves a material's texture window over the cells of a sheet; the frame comes from the time since
 * the component was enabled, wraps at frameMax, and is written when it differs from the last one.
 */
namespace Holm.Game;

/// <summary>Plays the pictures of a sheet, row by row.</summary>
public sealed class AnimatedTextureUV : Behaviour
{
    private Material? m_material;
    private int m_index;
    private float m_startTime;

    public int uvAnimationTileX { get; set; } = 8;
    public int uvAnimationTileY { get; set; } = 4;
    public int frameMax { get; set; } = 32;
    public float framesPerSecond { get; set; } = 10;

    protected override void OnCreate() => m_material = sceneObject.GetComponent<Renderer>()?.material;

    protected override void OnEnable()
    {
        Show(0);
        m_startTime = Time.time;
    }

    protected override void Update() => Show((int)((Time.time - m_startTime) * framesPerSecond) % frameMax);

    private void Show(int frame)
    {
        if (frame == m_index || m_material == null)
            return;
        m_index = frame;
        var (width, height) = (1f / uvAnimationTileX, 1f / uvAnimationTileY);
        // Offsets count from the bottom, so the top row starts at 1 - height. With 8 by 4 tiles,
        // frame 10 is column 2 of row 1: offset (0.25, 0.5).
        m_material.mainTextureOffset = new Vector2(width * (frame % uvAnimationTileX), 1 - height - height * (frame / uvAnimationTileX));
        m_material.mainTextureScale = new Vector2(width, height);
    }
}
