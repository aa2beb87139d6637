/*
 * Checks how EffectSys limits the effects of a kind and ends them in time. Each test makes effects
 * through Create, lets simulated time pass through Wait, and reads the ids and counts that are
 * left.
 */
namespace Holm.Game.Tests.Battle;

public sealed class EffectTests : IDisposable
{
    private static readonly EffectNumLimitParam s_collect = new(EffectNumLimitType.CollectSuccEffect);

    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly EffectSys m_effects = new();

    public EffectTests()
    {
        TestGame.Start();
        // Effects ask the running system for their carriers and numbers.
        _ = EffectSys.Instance;
    }

    [Fact]
    public void Too_many_of_a_kind_are_refused_until_one_ends()
    {
        // The kind has room for four at once, so the fifth call returns id 0, which stands for no
        // effect.
        var ids = Enumerable.Range(0, 5).Select(_ => Create(0.5f, s_collect)).ToArray();
        Assert.Equal(4, ids.Where(id => id != 0).Distinct().Count());
        Assert.Equal(0u, ids[4]);
        Assert.NotEqual(0u, Create(0.5f, s_collect with { ForceCreate = true }));
        // 0.6 s outlasts the 0.5 s of all five, the forced one too, so the count falls to 0 and a
        // new one is let in.
        Wait(0.6f);
        Assert.Equal(0, m_effects.Count);
        Assert.NotEqual(0u, Create(0.5f, s_collect));
    }

    [Fact]
    public void An_effect_without_a_duration_lives_until_it_is_told_to_end_and_then_fades()
    {
        var id = Create(0, default, delayDestroy: 0.3f);
        Wait(10);
        // ClearDurEffect has to leave this effect, as its duration is 0. The fading of 0.3 s
        // begins at DestroyEffect: the effect is there after 0.2 s and gone after 0.4 s.
        m_effects.ClearDurEffect();
        m_effects.DestroyEffect(id, force: false);
        Wait(0.2f);
        Assert.NotNull(m_effects.GetEffectObject(id));
        Wait(0.2f);
        Assert.Null(m_effects.GetEffectObject(id));
        // Destroying an id that is already gone must not count it off twice.
        m_effects.DestroyEffect(id, force: true);
        Assert.Equal(0, m_effects.EffectNumLimitCtrl.GetCnt(EffectNumLimitType.NotLimit));
    }

    public void Dispose() => m_engine.Dispose();

    private ulong Create(float duration, EffectNumLimitParam limit, float delayDestroy = 0) =>
        m_effects.CreateWorldPosEffect(
            "Effect/Test/none",
            Vector3.zero,
            Quaternion.identity,
            Vector3.one,
            duration,
            0,
            delayDestroy,
            limit
        );

    private void Wait(float seconds)
    {
        // Twenty rounds of 0.05 s make a second, so Wait(0.2f) runs four.
        for (var i = 0; i < seconds * 20; i++)
        {
            m_engine.Step(0.05f);
            GameTime.StartFrame();
            m_effects.OnLateUpdate();
        }
    }
}
