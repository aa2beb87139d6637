using System.Text.Json;

namespace Holm.Engine;

/// <summary>
/// A file of content/particles: streams of particles that belong together, the first one furthest back.
/// Lengths are design pixels, angles degrees (0 to the right, 90 up), times seconds. "[a, b]" is a random value between the two.
/// </summary>
[SharedByClones]
public sealed record ParticleEffect
{
    private static int s_count;

    /// <summary>Its own among all effects.</summary>
    internal int Number { get; } = Interlocked.Increment(ref s_count);

    /// <summary>How long particles are born.</summary>
    public float duration { get; init; } = 1;

    /// <summary>Begins again when the duration is over.</summary>
    public bool loop { get; init; }

    /// <summary>Starts as if it had played once before.</summary>
    public bool prewarm { get; init; }
    public required ParticleStream[] streams { get; init; }
}

/// <summary>One stream: where its particles are born, how they move and what they look like.</summary>
public sealed record ParticleStream
{
    /// <summary>Each particle wears one of them, or plays them all in its life when animated; none for plain squares.</summary>
    public string[] sprites { get; init; } = [];
    public bool animated { get; init; }
    public Blend blend { get; init; }

    /// <summary>The most that live at once.</summary>
    public int max { get; init; } = 100;

    /// <summary>Births a second over the duration (0 to 1), and those that come all at once.</summary>
    public Curve rate { get; init; } = new(0);
    public ParticleBurst[] bursts { get; init; } = [];

    public ParticleShape shape { get; init; } = new();

    /// <summary>Which way they start; away from the middle of the shape when not set.</summary>
    public Between? direction { get; init; }
    public Between speed { get; init; }

    /// <summary>Speed gained each second, downwards when negative.</summary>
    public float gravity { get; init; }

    /// <summary>The share of the speed that is lost each second.</summary>
    public float drag { get; init; }

    public Between life { get; init; } = new(1, 1);

    /// <summary>Width of the particle; its height follows from the sprite.</summary>
    public Between size { get; init; } = new(20, 20);
    public Between angle { get; init; }

    /// <summary>Degrees a second.</summary>
    public Between spin { get; init; }

    /// <summary>Turns along the way it flies, and grows longer by this share of its speed.</summary>
    public float? stretch { get; init; }

    /// <summary>One of them for each particle, multiplied by the colours over its life.</summary>
    public Color[] tints { get; init; } = [];
    public Gradient colorOverLife { get; init; } = Gradient.white;
    public Curve sizeOverLife { get; init; } = new(1);

    /// <summary>Moves along with its object; otherwise particles stay in the world where they were born.</summary>
    public bool local { get; init; }
}

/// <summary>Particles that are born all at once.</summary>
public sealed record ParticleBurst
{
    public float at { get; init; }
    public Between count { get; init; }
}

/// <summary>The area that particles are born in: a part of a ring, or a box when it has a size.</summary>
public sealed record ParticleShape
{
    public Between radius { get; init; }
    public Between arc { get; init; } = new(0, 360);

    /// <summary>Width and height.</summary>
    public float[]? box { get; init; }

    internal Vector2 Pick()
    {
        if (box is [var width, var height])
            return new Vector2(width * (Random.Shared.NextSingle() - 0.5f), height * (Random.Shared.NextSingle() - 0.5f));
        var (sin, cos) = MathF.SinCos(arc.Pick() * MathF.PI / 180);
        // Rings further out are longer, so more particles belong there.
        var (inner, outer) = (radius.from * radius.from, radius.to * radius.to);
        return new Vector2(cos, sin) * MathF.Sqrt(inner + (outer - inner) * Random.Shared.NextSingle());
    }
}

/// <summary>A random value from one number to another.</summary>
public readonly record struct Between(float from, float to)
{
    public float Pick() => from == to ? from : from + (to - from) * Random.Shared.NextSingle();

    internal static Between Read(JsonElement json) =>
        json.ValueKind == JsonValueKind.Array
            ? new Between(json[0].GetSingle(), json[1].GetSingle())
            : new Between(json.GetSingle(), json.GetSingle());
}
