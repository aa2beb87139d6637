namespace Holm.Engine;

/// <summary>A file of content/animators: rows of sprites by name, shown one after the other like the pages of a flip-book.</summary>
[SharedByClones]
public sealed record SpriteSet
{
    public required Dictionary<string, SpriteStrip> strips { get; init; }
}

/// <summary>One movement, picture by picture.</summary>
public sealed record SpriteStrip
{
    private Sprite[]? m_sprites;

    public required string[] frames { get; init; }
    public float framesPerSecond { get; init; } = 12;
    public bool loop { get; init; } = true;

    public IReadOnlyList<Sprite> sprites => m_sprites ??= Array.ConvertAll(frames, Assets.GetSprite);
}
