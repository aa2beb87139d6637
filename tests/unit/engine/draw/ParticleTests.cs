/*
 * Checks how particle systems bear, move, fade, sort and draw their particles. Add builds a system
 * from a piece of JSON, and most tests then call Play and move time on by Simulate, without the
 * engine's frames, so that the moments are exact. Results are read from the particle count or from
 * the vertices of a DrawList, where a particle is a quad of four.
 */
using System.Text;

namespace Holm.Engine.Tests;

public sealed class ParticleTests : EngineTest
{
    private ParticleSystem Add(string streams, string settings = "")
    {
        var system = new SceneObject("effect").AddComponent<ParticleSystem>();
        system.playOnEnable = false;
        // The settings stand right before "streams", so text passed for them has to end with a
        // comma.
        system.effect = ContentJson.Read<ParticleEffect>(Encoding.UTF8.GetBytes($$"""{ {{settings}} "streams": [{{streams}}] }"""));
        return system;
    }

    [Fact]
    public void Bursts_and_rates_bear_particles_that_live_their_time()
    {
        var system = Add("""{ "rate": 10, "bursts": [{ "at": 0, "count": 3 }, { "at": 0.5, "count": 4 }], "life": 0.75 }""");
        system.Play();
        system.Simulate(0.25f);
        // At a rate of 10, a quarter of a second gives 2.5, of which two are born; the burst at 0
        // adds three.
        Assert.Equal(3 + 2, system.particleCount);
        system.Simulate(0.25f);
        system.Simulate(0.25f);
        Assert.Equal(3 + 4 + 7, system.particleCount);
        system.Stop();
        // Stop ends the births, but the system goes on playing until its last particle has died.
        Assert.Equal((false, true), (system.isEmitting, system.isPlaying));
        system.Simulate(0.25f);
        system.Simulate(1);
        Assert.False(system.isPlaying);
    }

    [Fact]
    public void What_lives_for_a_whole_round_is_there_in_each()
    {
        // With room for one particle, the old one has to go before the burst of the next round, or
        // that burst would find no place.
        var system = Add("""{ "bursts": [{ "count": 1 }], "life": 1, "max": 1 }""", """ "loop": true, "duration": 1,""");
        system.Play();
        for (var i = 0; i < 1000; i++)
        {
            // Uneven steps of 0.012 to 0.018 make the rounds end at changing points within a step.
            // A thousand of them cover about fifteen rounds.
            system.Simulate(0.012f + i % 7 * 0.001f);
            Assert.Equal(1, system.particleCount);
        }
    }

    [Fact]
    public void A_loop_may_start_as_if_it_had_always_been_there()
    {
        var system = Add("""{ "rate": 10, "life": 5 }""", """ "loop": true, "prewarm": true, "duration": 2,""");
        system.Play();
        // Prewarming runs one round of 2 seconds, which gives 20 particles, and not the 50 that a
        // life of 5 seconds would allow.
        Assert.InRange(system.particleCount, 19, 21);
        system.Clear();
        for (var i = 0; i < 6; i++)
            system.Simulate(0.5f);
        // Clear takes the particles but leaves the system emitting: three seconds at a rate of 10
        // make 30, past the end of a round.
        Assert.InRange(system.particleCount, 29, 31);
        Assert.True(system.isEmitting);
    }

    [Theory]
    [InlineData("false", 3)]
    [InlineData("true", 103)]
    public void Particles_stay_where_they_were_born_or_go_along(string local, float expected)
    {
        var system = Add($$"""{ "bursts": [{ "count": 1 }], "life": 9, "size": 10, "speed": 300, "direction": 0, "local": {{local}} }""");
        system.Play();
        // The particle has to be born before the object moves, or both cases would start from the
        // new place.
        system.Simulate(0.001f);
        system.transform.position = new Vector3(100, 0, 0);
        system.Simulate(1);
        var list = new DrawList();
        system.Draw(list);
        // The middle of two opposite corners is the particle's centre. One second at speed 300 is
        // 3 units, at 100 to a unit; the object's 100 units are added if the particle goes along.
        Assert.Equal(expected, (list.Vertices[0].position.x + list.Vertices[2].position.x) / 2, 3);
    }

    [Fact]
    public void What_would_outlive_its_effect_fades_with_it()
    {
        var system = Add(
            """{ "bursts": [{ "count": 1 }], "life": 60 }, { "bursts": [{ "count": 1 }], "life": 0.7 }""",
            """ "loop": true, "duration": 0.5,"""
        );
        system.Play();
        system.Simulate(0.4f);
        // The fade would end 0.8 seconds from now. The first particle lives longer and is at half
        // after 0.4, about 128 of 255; the second dies before that and keeps its full alpha.
        ParticleSystem.FadeOut(system.transform, 0.8f);
        system.Simulate(0.4f);
        var list = new DrawList();
        system.Draw(list);
        // Nothing new has come, and what ends by itself stays as it is.
        Assert.Equal([128, 255], list.Vertices.ToArray().Chunk(4).Select(static quad => (int)quad[0].color.a));
        // Played again, it is whole.
        system.sceneObject.SetActive(false);
        system.sceneObject.SetActive(true);
        system.Play();
        system.Simulate(0.1f);
        list = new DrawList();
        system.Draw(list);
        Assert.Equal(255, list.Vertices[0].color.a);
    }

    [Fact]
    public void Two_kinds_always_cover_each_other_in_the_same_way()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        var (first, bomb, arrow) = (Add("{ }"), Add("{ }"), Add("{ }"));
        arrow.effect = first.effect;
        // Systems with the same effect stand together, so arrow comes before bomb although it was
        // added later.
        Assert.Equal([first, arrow, bomb], Shown());
        // Whatever else comes and goes.
        first.enabled = false;
        // The place belongs to the effect and not to the system that was first: arrow stays before
        // bomb when first is gone.
        Assert.Equal([arrow, bomb], Shown());
        // What stands between them in the order stays there.
        (bomb.sortingOrder, arrow.sortingOrder) = (-1, 1);
        Assert.Equal([bomb, arrow], Shown());

        IEnumerable<Renderer> Shown() => new DrawOrder().Sort(camera).ToArray().Select(static entry => entry.renderer);
    }

    [Fact]
    public void A_playing_effect_allocates_nothing()
    {
        new SceneObject("camera").AddComponent<Camera>();
        var system = Add(
            """{ "rate": 200, "life": [0.2, 0.4], "speed": [10, 90], "shape": { "radius": [10, 30] }, "colorOverLife": [[0, "#FFFFFF"], [1, "#FFFFFF00"]] }""",
            """ "loop": true,"""
        );
        system.Play();
        // These frames let the lists grow to the size they need before anything is measured.
        Engine.Step(frames: 60);
        Assert.Equal(0, Memory.LeastAllocated(() => Engine.Step(frames: 60)));
        // A rate of 200 with a mean life of 0.3 seconds keeps about 60 alive, which shows that the
        // effect was really running.
        Assert.InRange(system.particleCount, 30, 90);
    }

    [Fact]
    public void A_misspelt_setting_is_an_error() =>
        Assert.Contains("sped", Assert.Throws<System.Text.Json.JsonException>(() => Add("""{ "sped": 3 }""")).Message);
}
