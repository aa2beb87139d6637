/*
 * Runs an animator on a small state graph read from JSON and checks states, curves, events and
 * culling. The constructor builds a card with an icon child, gives the icon a resting place and
 * then assigns the controller. In the graph, appear leads to idle at its end, idle loops until
 * Again is set, and Destroy leads to gone from any state. The tests advance time through engine
 * steps or direct updates and read the animated values back.
 */
using System.Text;

namespace Holm.Engine.Tests;

public sealed class AnimatorTests : EngineTest
{
    /// <summary>
    /// Keys are pairs of time and value. Parts are named by path, with the empty path for the
    /// animated object itself, and a next entry without a condition is taken when the state ends.
    /// </summary>
    private const string File = """
        {
          "start": "appear",
          "always": [{ "to": "gone", "when": { "Destroy": 1 } }],
          "states": {
            "appear": { "length": 1, "parts": { "": { "scale": [[0, 0], [1, 1]] } }, "next": [{ "to": "idle" }] },
            "idle": { "length": 2, "loop": true, "parts": { "icon": { "y": [[0, 0], [1, 4], [2, 0]] } }, "events": [{ "at": 0, "id": 6 }, { "at": 1, "id": 7 }], "next": [{ "to": "appear", "when": { "Again": 1 } }] },
            "gone": { "length": 1, "parts": { "icon": { "alpha": [[0, 1], [1, 0]] } } }
          }
        }
        """;

    private readonly Animator m_animator;
    private readonly SpriteRenderer m_icon;

    public AnimatorTests()
    {
        var card = new SceneObject("card");
        m_icon = new SceneObject("icon", card.transform).AddComponent<SpriteRenderer>();
        // A resting y other than zero shows that the idle curve is added to it instead of
        // replacing it.
        m_icon.transform.localPosition = new Vector3(0, 10, 0);
        m_animator = card.AddComponent<Animator>();
        m_animator.controller = ContentJson.Read<AnimatorController>(Encoding.UTF8.GetBytes(File));
    }

    [Fact]
    public void States_follow_at_their_end_by_trigger_and_by_bool()
    {
        var events = new List<int>();
        m_animator.Event += events.Add;
        // The first key, scale 0, is applied as soon as the controller is set, before any step; z
        // keeps its 1.
        Assert.Equal(Vector3.forward, m_animator.transform.localScale);
        Engine.Step(0.5f);
        Assert.Equal(new Vector3(0.5f, 0.5f, 1), m_animator.transform.localScale);
        Engine.Step(0.5f);
        Assert.Equal(("idle", Vector3.one), (m_animator.state, m_animator.transform.localScale));

        // At 1.25 the curve has fallen from 4 to 3, so y is 10 + 3 = 13. Another second wraps the
        // loop at 2 and fires event 6 again.
        m_animator.Update(1.25f);
        Assert.Equal(13, m_icon.transform.localPosition.y);
        m_animator.Update(1);
        Assert.Equal([6, 7, 6], events);
        m_animator.SetTrigger("Again");
        Engine.Step(0.01f);
        // The appear state does not move the icon, so its y must return to 10.
        Assert.Equal(("appear", 10), (m_animator.state, m_icon.transform.localPosition.y));
        Engine.Step(0.6f, 2);
        Assert.Equal("idle", m_animator.state);

        m_animator.SetBool(Animator.StringToHash("Destroy"), true);
        Engine.Step(0.01f);
        // These 2.5 seconds outlast the state, which neither loops nor leads on, so the icon stays
        // at alpha 0 until Rebind restores it.
        Engine.Step(0.5f, 5);
        Assert.Equal(("gone", 0f), (m_animator.state, m_icon.color.a));
        m_animator.Rebind();
        Assert.Equal(("appear", 1f, false), (m_animator.state, m_icon.color.a, m_animator.GetBool(Animator.StringToHash("Destroy"))));
    }

    /// <summary>
    /// Scale equals time while appear runs, so a time of 0.5 with scale 0 means the clock ran but
    /// nothing was applied.
    /// </summary>
    [Theory]
    [InlineData(AnimatorCullingMode.AlwaysAnimate, 0.5f, 0.5f)]
    [InlineData(AnimatorCullingMode.CullUpdateTransforms, 0.5f, 0)]
    [InlineData(AnimatorCullingMode.CullCompletely, 0, 0)]
    public void What_no_camera_draws_is_left_undone_until_one_does(AnimatorCullingMode mode, float time, float scale)
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.cullingMask, m_animator.cullingMode) = (0, mode);
        Engine.Step(0.5f);
        Assert.Equal((time, scale), (m_animator.time, m_animator.transform.localScale.x));

        // Once a camera draws the card, the scale catches up with the clock: 0.75 where time ran
        // on, 0.25 where it had stood still.
        camera.cullingMask = -1;
        Engine.Step(0.25f);
        Assert.Equal(time + 0.25f, m_animator.transform.localScale.x);
    }
}
