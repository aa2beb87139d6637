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

/// <summary>Plays the strips of a sprite set on the sprite renderer of its object.</summary>
public sealed class SpriteAnimation : Behaviour
{
    private SpriteRenderer? m_shown;
    private string m_strip = "";
    private float m_time;

    public SpriteSet? set { get; set; }
    public float speed { get; set; } = 1;

    /// <summary>The strip played last.</summary>
    public string strip => m_strip;

    /// <summary>True once a strip that doesn't loop has shown its last picture.</summary>
    public bool isComplete => Current is { loop: false } current && m_time * current.framesPerSecond >= current.frames.Length;

    /// <summary>Starts a strip from its first picture; one that plays already goes on unless told to restart.</summary>
    public void Play(string name, bool restart = false)
    {
        if (set?.strips.ContainsKey(name) != true)
            throw new ArgumentException($"'{this.name}' has no strip '{name}'");
        if (m_strip == name && !restart)
            return;
        (m_strip, m_time) = (name, 0);
        Show();
    }

    protected internal override void Update()
    {
        m_time += Time.deltaTime * speed;
        Show();
    }

    private SpriteStrip? Current => set?.strips.GetValueOrDefault(m_strip);

    private void Show()
    {
        if (Current is not { } current)
            return;
        if (m_shown == null)
            m_shown = GetComponent<SpriteRenderer>();
        var frame = (int)(m_time * current.framesPerSecond);
        frame = current.loop ? frame % current.frames.Length : Math.Min(frame, current.frames.Length - 1);
        if (m_shown != null)
            m_shown.sprite = current.sprites[frame];
    }
}
