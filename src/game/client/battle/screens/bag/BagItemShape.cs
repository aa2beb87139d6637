namespace Holm.Game;

using Holm.Battle;

/// <summary>
/// Draws cells that belong together as one piece, with its middle on its place: one rim around all, one colour inside, and a glint on each cell.
/// Its faces take the pointer. Pictures are kept for the next shape.
/// </summary>
public sealed class BagItemShape(RectTransform place)
{
    // On a cell of that width. Edge, face and ground have a clear rim, without which they would look torn where a piece lies askew.
    private const float Cell = 104,
        Edge = 110,
        Face = 100,
        Shine = 94,
        Symbol = 60,
        Badge = 30,
        BadgeGround = 44.5f,
        Joint = 0.5f;

    private readonly List<Image> m_tiles = [];
    private int m_used,
        m_firstFace,
        m_firstShine;

    /// <summary>The middles of the cells that are shown.</summary>
    public List<Vector2> Cells { get; } = [];

    public void Show(GridGraphData shape, Vector2 pitch, Color color, bool isTouchable)
    {
        m_used = 0;
        Lay("piece-edge", Edge, Color.white, true, false);
        m_firstFace = m_used;
        Lay("piece-face", Face, color, true, isTouchable);
        m_firstShine = m_used;
        Lay("piece-shine", Shine, Color.white, false, false);
        Hide(m_used);
        Cells.Clear();
        for (var i = m_firstShine; i < m_used; i++)
            Cells.Add(m_tiles[i].rectTransform.anchoredPosition);

        void Lay(string sprite, float size, Color tint, bool joins, bool takesPointer)
        {
            var part = joins ? Joint : 1;
            for (float y = 0; y < shape.H; y += part)
            for (float x = 0; x < shape.W; x += part)
                if (IsCovered(shape, x, y))
                    Put(
                        sprite,
                        size,
                        tint,
                        takesPointer,
                        new Vector2((x + 0.5f - shape.W / 2f) * pitch.x, (y + 0.5f - shape.H / 2f) * pitch.y),
                        pitch.x / Cell
                    );
        }
    }

    /// <summary>Puts a symbol on each cell.</summary>
    public void Mark(string sprite, Vector2 pitch)
    {
        foreach (var cell in Cells)
            Put(sprite, Symbol, Color.white, false, cell, pitch.x / Cell);
    }

    /// <summary>Puts a small symbol on a ground of its own into the upper left corner of a cell.</summary>
    public void MarkCorner(int cell, string sprite, Color ground, Vector2 pitch)
    {
        var at = Cells[cell] + new Vector2(-0.27f * pitch.x, 0.27f * pitch.y);
        Put("piece-face", BadgeGround, ground, false, at, pitch.x / Cell);
        Put(sprite, Badge, Color.white, false, at, pitch.x / Cell);
    }

    public void Tint(Color color)
    {
        for (var i = m_firstFace; i < m_firstShine; i++)
            m_tiles[i].color = color;
    }

    public void Clear() => Hide(0);

    /// <summary>Between two cells, or four, there is something when all of them are filled.</summary>
    private static bool IsCovered(GridGraphData shape, float x, float y)
    {
        var (left, right, low, high) = ((int)x, (int)MathF.Ceiling(x), (int)y, (int)MathF.Ceiling(y));
        return shape.CheckIsFill(left, low)
            && shape.CheckIsFill(right, low)
            && shape.CheckIsFill(left, high)
            && shape.CheckIsFill(right, high);
    }

    private void Put(string sprite, float size, Color tint, bool takesPointer, Vector2 at, float scale)
    {
        if (m_used == m_tiles.Count)
            m_tiles.Add(SceneObject.CreateRect("tile", place).AddComponent<Image>());
        var tile = m_tiles[m_used++];
        tile.sceneObject.SetActive(true);
        tile.sprite = DResources.FindSprite(sprite);
        tile.color = tint;
        tile.raycastTarget = takesPointer;
        (tile.rectTransform.sizeDelta, tile.rectTransform.anchoredPosition) = (new Vector2(size, size) * scale, at);
    }

    private void Hide(int from)
    {
        for (var i = from; i < m_tiles.Count; i++)
            m_tiles[i].sceneObject.SetActive(false);
    }
}
