/*
 * Checks how skeletons are posed by clips, and how clips are queued, mixed, cloned and timed. All
 * tests share the small skeleton in File, which the constructor gives to m_shown while hooking up
 * m_heard to record events and ends. A test then chooses clips by animationName or through the
 * state, steps the engine and compares where bones have come to.
 */
using System.Text;

namespace Holm.Engine.Tests;

public sealed class SkeletonTests : EngineTest
{
    /// <summary>
    /// Places are in design pixels, 100 to a unit. A mix of 0 makes clips change at once. In the
    /// setup pose TARGET lies straight to the right of the arm, so aiming leaves the arm unturned.
    /// </summary>
    private const string File = """
        {
          "mix": 0,
          "bones": [
            { "name": "root" },
            { "name": "body", "on": "root", "at": [0, 100] },
            { "name": "arm", "on": "body", "at": [50, 0], "aim": "TARGET" }
          ],
          "points": { "HEAD": { "bone": "body", "at": [0, 50] }, "TARGET": { "bone": "body", "at": [150, 0] } },
          "clips": {
            "idle": { "length": 2 },
            "run": { "length": 1, "bones": { "body": { "y": [[0, 0], [1, 100]], "turn": 90 } }, "events": [{ "at": 0.5, "name": "step" }] },
            "wave": { "length": 1, "bones": { "body": { "x": 10 } } }
          }
        }
        """;

    private readonly List<string> m_heard = [];
    private readonly SkeletonAnimation m_shown = new SceneObject("hero").AddComponent<SkeletonAnimation>();

    public SkeletonTests()
    {
        // The data has to be set first, since the state used on the next lines is there only after
        // it.
        m_shown.data = new SkeletonData("hero", ContentJson.Read<SkeletonFile>(Encoding.UTF8.GetBytes(File)));
        m_shown.state!.Event += (entry, name) => m_heard.Add($"{entry.clip.name} {name}");
        m_shown.state.Completed += entry => m_heard.Add($"{entry.clip.name} end");
    }

    private void AssertBone(string name, float x, float y)
    {
        var at = m_shown.GetBonePosition(name)!.Value;
        Assert.Equal((x, y), (MathF.Round(at.x, 3), MathF.Round(at.y, 3)));
    }

    [Fact]
    public void A_clip_moves_bones_with_what_hangs_on_them_and_calls_out_its_events()
    {
        AssertBone("arm", 0.5f, 1);
        m_shown.animationName = "run";
        Engine.Step(0.5f);
        // At half time the body is at 100 + 50 pixels and turned by 90 degrees, so the arm's 50 to
        // the right point upwards: (0, 2). HEAD's 50 upwards point to the left.
        AssertBone("arm", 0, 2);
        Assert.Equal(new Vector3(-0.5f, 1.5f, 0), m_shown.transform.Find("HEAD")!.position);
        Engine.Step(0.25f, 5);
        // 1.75 seconds have passed: the event at 0.5, the end of the round at 1 and the event of
        // the second round at 1.5.
        Assert.Equal(["run step", "run end", "run step"], m_heard);

        // The same name again doesn't start it anew.
        m_shown.animationName = "run";
        // The time of an entry runs on over its rounds and isn't set back to 0.75.
        Assert.Equal(1.75f, m_shown.state!.GetCurrent(0)!.time);
    }

    [Fact]
    public void Clips_queue_up_and_higher_tracks_win()
    {
        var state = m_shown.state!;
        state.SetAnimation(0, "run", false);
        // With a delay of 0 idle waits for the end of run, at 1 second. The next run begins half a
        // second after idle, at 1.5.
        state.AddAnimation(0, "idle", true, 0);
        state.AddAnimation(0, "run", true, 0.5f);
        state.SetAnimation(1, "wave", true);
        Engine.Step(0.75f);
        // The height comes from run on track 0, the 0.1 to the side from wave on track 1.
        AssertBone("body", 0.1f, 1.75f);
        Engine.Step(0.5f);
        Assert.Equal(("idle", 0.25f), (state.GetCurrent(0)!.clip.name, state.GetCurrent(0)!.time));
        // Idle says nothing of the height, so the body is back at its setup height.
        AssertBone("body", 0.1f, 1);
        Engine.Step(0.5f);
        Assert.Equal(("run", 0.25f), (state.GetCurrent(0)!.clip.name, state.GetCurrent(0)!.time));

        state.ClearTracks();
        m_shown.skeleton!.SetToSetupPose();
        Engine.Step(0.5f);
        AssertBone("body", 0, 1);
        Assert.Null(state.GetCurrent(0));
    }

    [Fact]
    public void A_new_clip_starts_from_the_pose_of_the_moment()
    {
        m_shown.state!.mix = 1;
        m_shown.animationName = "run";
        // Just short of the full second, at which run would begin anew and the body would drop.
        Engine.Step(0.9999f);
        m_shown.animationName = "idle";
        Engine.Step(0.25f);
        // A quarter of the mix has passed between the height of 2 and idle's 1: 2 - 0.25 = 1.75.
        AssertBone("body", 0, 1.75f);
        Engine.Step(1);
        AssertBone("body", 0, 1);
    }

    [Fact]
    public void A_bone_aims_at_its_point_wherever_that_is_moved()
    {
        // The arm turns about (0.5, 1), so the point is now straight above it, at 90 degrees.
        // Neither posing nor the start of a clip may put it back.
        m_shown.transform.Find("TARGET")!.localPosition = new Vector3(0.5f, 3, 0);
        Engine.Step(0.1f, 2);
        m_shown.animationName = "idle";
        Engine.Step(0.1f);
        Assert.Equal(90, m_shown.skeleton!.GetBone(m_shown.data!.FindBone("arm")).angle, 3);
    }

    [Fact]
    public void A_clone_plays_for_itself()
    {
        m_shown.animationName = "run";
        var twin = m_shown.sceneObject.Clone().GetComponent<SkeletonAnimation>()!;
        Assert.Equal("run", twin.animationName);
        Engine.Step(0.5f);
        twin.animationName = "idle";
        Engine.Step(0.25f);
        // The first one has played run for 0.75 seconds, untouched by its twin's change to idle.
        Assert.Equal(("run", 1.75f), (m_shown.animationName, MathF.Round(m_shown.GetBonePosition("body")!.Value.y, 3)));
        Assert.NotSame(m_shown.transform.Find("HEAD"), twin.transform.Find("HEAD"));
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        var other = new SceneObject("other").AddComponent<SkeletonAnimation>();
        (other.data, other.animationName) = (m_shown.data, "run");
        // What is allocated once, at the start, has to be done before the measuring.
        Engine.Step(frames: 100);
        Assert.Equal(0, Memory.LeastAllocated(() => Engine.Step(frames: 100)));
    }

    [Fact]
    public void At_a_low_rate_there_are_fewer_poses_and_no_time_is_lost()
    {
        Application.skeletonFrameRate = 4;
        m_shown.animationName = "run";
        var heights = new List<float>();
        for (var frame = 0; frame < 12; frame++)
        {
            Engine.Step(1 / 16f);
            heights.Add(MathF.Round(m_shown.GetBonePosition("body")!.Value.y, 4));
        }
        // Twelve frames of 1/16 second show four poses: one in the first frame, then one at each
        // quarter second. Each has the height of its true time, so the frames between are not
        // lost.
        Assert.Equal([1.0625f, 1.25f, 1.5f, 1.75f], heights.Distinct());
    }
}
