namespace Holm.Engine;

/// <summary>The living particles of one stream. Its room is made once; nothing here allocates afterwards.</summary>
internal sealed class ParticleStreamRun(ParticleStream stream)
{
    private readonly Particle[] m_particles = new Particle[stream.max];
    private readonly Sprite[] m_sprites = Array.ConvertAll(stream.sprites, Assets.GetSprite);
    private readonly Material? m_material = stream.blend switch
    {
        Blend.Add => Material.additive,
        Blend.Multiply => Material.multiply,
        _ => null,
    };
    private int m_count;
    private float m_due;

    public Span<Particle> Particles => m_particles.AsSpan(0, m_count);
    public bool IsLocal => stream.local;

    public void Clear() => (m_count, m_due) = (0, 0);

    /// <summary>Lets the living ones fly on; the others close up without changing their order.</summary>
    public void Move(float seconds, in ParticleSpace space)
    {
        var pull = space.Up * (stream.gravity / Sprite.PixelsPerUnit * seconds);
        var kept = Math.Clamp(1 - stream.drag * seconds, 0, 1);
        var alive = 0;
        foreach (ref var particle in Particles)
        {
            particle.age += seconds;
            if (particle.age >= particle.life)
                continue;
            particle.velocity = particle.velocity * kept + pull;
            particle.position += particle.velocity * seconds;
            particle.angle += particle.spin * seconds;
            m_particles[alive++] = particle;
        }
        m_count = alive;
    }

    /// <summary>Bears what is due between two times of the duration.</summary>
    public void Emit(float from, float to, float duration, in ParticleSpace space)
    {
        m_due += stream.rate.Evaluate(from / duration) * (to - from);
        foreach (var burst in stream.bursts)
            if (burst.at >= from && burst.at < to)
            {
                m_due += MathF.Round(burst.count.Pick());
                MakeRoom((int)m_due);
            }
        for (; m_due >= 1; m_due--)
            if (m_count < m_particles.Length)
                m_particles[m_count++] = Bear(space);
    }

    /// <param name="fade">Seconds in which those vanish that would outlive them.</param>
    /// <param name="fadeLeft">How many of these are left.</param>
    public void Draw(DrawList list, in ParticleSpace space, Material? material, float fade, float fadeLeft)
    {
        foreach (ref readonly var particle in Particles)
        {
            var at = particle.age / particle.life;
            var sprite = m_sprites.Length == 0 ? null : m_sprites[stream.animated ? (int)(at * m_sprites.Length) : particle.Look];
            var width = particle.size * stream.sizeOverLife.Evaluate(at) / 2;
            var height = sprite is null ? width : width * sprite.size.y / sprite.size.x;
            var (x, y) = space.Axes(particle, stream.stretch, ref height);
            var shade = stream.colorOverLife.Evaluate(at) * particle.tint;
            if (particle.life - particle.age > fadeLeft)
                shade = shade with { a = shade.a * fadeLeft / fade };
            Color32 color = shade;
            var (middle, right, up) = (space.ToWorld(particle.position), x * width, y * height);
            // An empty edge is cut off, so the corners may lie further in on one side than on the other.
            var area = sprite?.Inside(new Rect(-1, -1, 2, 2)) ?? new Rect(-1, -1, 2, 2);
            var (left, over, low, high) = (middle + right * area.x, middle + right * area.xMax, up * area.y, up * area.yMax);
            list.AddQuad(
                sprite?.texture,
                material ?? m_material,
                sprite?.uv ?? default,
                color,
                left + low,
                left + high,
                over + high,
                over + low
            );
        }
    }

    /// <summary>Each round of a loop has its burst, also when the last one's still live for a frame: the oldest go.</summary>
    private void MakeRoom(int count)
    {
        var gone = Math.Clamp(m_count + count - m_particles.Length, 0, m_count);
        Particles[gone..].CopyTo(m_particles);
        m_count -= gone;
    }

    private Particle Bear(in ParticleSpace space)
    {
        var place = stream.shape.Pick();
        var (sin, cos) = MathF.SinCos((stream.direction?.Pick() ?? AngleOf(place)) * MathF.PI / 180);
        return new Particle
        {
            position = space.FromOwn(place / Sprite.PixelsPerUnit),
            velocity = space.FromOwnDirection(new Vector2(cos, sin) * (stream.speed.Pick() / Sprite.PixelsPerUnit)),
            life = Math.Max(stream.life.Pick(), 0.001f),
            size = stream.size.Pick() / Sprite.PixelsPerUnit * space.Scale,
            angle = stream.angle.Pick(),
            spin = stream.spin.Pick(),
            tint = stream.tints.Length == 0 ? Color.white : stream.tints[Random.Shared.Next(stream.tints.Length)],
            Look = m_sprites.Length < 2 ? 0 : Random.Shared.Next(m_sprites.Length),
        };
    }

    private static float AngleOf(Vector2 place) =>
        place == Vector2.zero ? 360 * Random.Shared.NextSingle() : MathF.Atan2(place.y, place.x) * 180 / MathF.PI;
}
