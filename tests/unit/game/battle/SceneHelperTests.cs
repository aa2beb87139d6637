/*
 * Checks two scene helpers: the events of PhysicsTriggerBehaviour as a ball passes a zone, and the
 * order in which FrameAnimatorAgent shows the sprites of a FrameSpritePool. The first test moves
 * by engine steps, the second by a time that it counts up itself.
 */
namespace Holm.Game.Tests.Battle;

public sealed class SceneHelperTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();

    public void Dispose() => m_engine.Dispose();

    [Fact]
    public void A_trigger_tells_who_comes_stays_and_leaves()
    {
        var (zone, ball) = (new SceneObject("zone"), new SceneObject("ball"));
        zone.AddComponent<BoxCollider>();
        ball.AddComponent<SphereCollider>();
        var heard = new List<string>();
        var trigger = zone.AddComponent<PhysicsTriggerBehaviour>();
        trigger.AddTriggerEnter(_ => heard.Add("enter"));
        trigger.AddTriggerStay(_ => heard.Add("stay"));
        trigger.AddTriggerExit(_ => heard.Add("exit"));

        // Zone and ball are apart at 1.1 and overlap at 0.9, so the ball comes in once and goes
        // out once.
        foreach (var x in (float[])[1.1f, 0.9f, 1.1f])
        {
            ball.transform.position = new Vector3(x, 0, 0);
            m_engine.Step(frames: 6);
        }

        Assert.Equal(["enter", "stay", "exit"], heard.Distinct());
        // Distinct keeps just the first of each word, so it can't show a stay that follows the
        // exit; this line does.
        Assert.Equal("exit", heard[^1]);
    }

    [Fact]
    public void A_model_of_pictures_repeats_its_walk_and_keeps_the_end_of_its_death()
    {
        var pool = new FrameSpritePool();
        // death_10 goes in before death_2, and SortAll has to order them by number; as text, 10
        // would stay first.
        foreach (var name in (string[])["idle_1", "death_10", "death_2", "run_1", "run_2"])
            pool.AddSprite(name.Split('_')[0], Sprite.Of(new Texture(1, 1), name));
        pool.SortAll();
        var picture = new SceneObject("display").AddComponent<SpriteRenderer>();
        var agent = new FrameAnimatorAgent(picture, new ModelConfig(), pool, null);
        var now = 0;

        agent.SwitchAnim(AnimatorParamDefine.Moving, true);
        var walk = Play();
        agent.SwitchAnim(AnimatorParamDefine.Death, true);

        Assert.Equal(walk[0], walk[2]);
        Assert.NotEqual(walk[0], walk[1]);
        Assert.Equal(["death_2", "death_10", "death_10"], Play());

        // The list is filled at once, so the walk is over before the switch to Death, and the time
        // runs on across both calls.
        List<string> Play() =>
            [
                .. Enumerable
                    .Range(0, 3)
                    .Select(_ =>
                    {
                        agent.UpdateTimer(++now);
                        return picture.sprite!.name;
                    }),
            ];
    }
}
