/*
 * Exercises helpers that sit between game code and engine objects: skeleton animation, text
 * gradients, scene roots and the developer switch. Each test builds the few objects it needs on a
 * silent engine and calls the helper directly. The developer test also changes process-wide state,
 * namely the working folder, the developer flag and an event listener, and restores it before
 * asserting so that a failure cannot spill over.
 */
using System.Text;
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.App;

/// <summary>The game's own helpers over the engine's objects.</summary>
public sealed class SceneTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly TableFiles m_files = new();

    public SceneTests() => TestGame.Start();

    public void Dispose()
    {
        m_files.Dispose();
        m_engine.Dispose();
    }

    [Fact]
    public void A_character_in_a_window_plays_its_clips_and_stops_when_asked_for_their_length()
    {
        m_files.WriteBytes(
            "skeletal/hero.json",
            Encoding.UTF8.GetBytes("""{"bones": [{"name": "root"}], "clips": {"run": {"length": 2}}}""")
        );
        var hero = SceneObject.CreateRect("hero").AddComponent<SkeletonGraphic>();
        var skeletons = new SkelImp();
        // The object has no skeleton data yet, and the helper must answer false instead of
        // throwing.
        Assert.False(skeletons.PlayAnimationUIGraphic(hero.sceneObject, "run", true, false));

        hero.data = Assets.GetSkeleton("hero");
        Assert.False(skeletons.PlayAnimationUIGraphic(hero.sceneObject, "fly", true, false));
        Assert.True(skeletons.PlayAnimationUIGraphic(hero.sceneObject, "run", true, true));
        Assert.Equal("run", hero.state!.GetCurrent(0)!.clip.name);
        hero.state.timeScale = 0.5f;
        // The 2-second clip at half speed takes 2 / 0.5 = 4 seconds. Asking also empties the
        // track, as the next line checks.
        Assert.Equal(4, skeletons.GetAnimDurTimeUIGraphic(hero.sceneObject, "run"));
        Assert.Null(hero.state.GetCurrent(0));

        skeletons.PlayAllAnimLoopLast(hero.sceneObject);
        Assert.Same(hero.data.clips.First(), hero.state.GetCurrent(0)!.clip);
        hero.state.Update(100);
        // The skeleton has a single clip, which is thus first and last; after a long time it must
        // be playing as a loop.
        Assert.Equal((hero.data.clips.Last(), true), (hero.state.GetCurrent(0)!.clip, hero.state.GetCurrent(0)!.loop));
    }

    [Theory]
    [InlineData(false, 0, "0000FF 800080 800080 0000FF 800080 FF0000 FF0000 800080")]
    [InlineData(true, 0, "0000FF FF0000 FF0000 0000FF 0000FF FF0000 FF0000 0000FF")]
    [InlineData(false, 0.5f, "800080 FF0000 FF0000 800080 FF0000 FF0000 FF0000 FF0000")]
    public void A_gradient_runs_over_the_whole_text_or_over_each_character(bool splits, float offset, string colors)
    {
        // Two letters, each 10 wide, span x from 0 to 20, with four vertices each. Over the whole
        // text x = 10 lies halfway and gives 800080, while splitting restarts the run at blue for
        // each letter. An offset of 0.5 moves x = 0 to the middle, and x = 20 would reach 1.5 but
        // stays at red.
        var text = SceneObject.CreateRect("text").AddComponent<Text>();
        new UIUtilImp().SetGradientColor(
            text.transform,
            Color.white,
            Color.white,
            Color.Parse("0000FF"),
            Color.Parse("FF0000"),
            splits,
            0,
            offset
        );
        var letters = new CanvasMesh();
        letters.AddRect(new Rect(0, 0, 10, 20), default, Color32.white);
        letters.AddRect(new Rect(10, 0, 10, 20), default, Color32.white);
        text.GetComponent<GradientColor>()!.ModifyVertices(letters.vertices);
        Assert.Equal(
            colors,
            string.Join(' ', letters.vertices.Select(vertex => $"{vertex.color.r:X2}{vertex.color.g:X2}{vertex.color.b:X2}"))
        );
    }

    [Fact]
    public void A_root_is_made_anew_once_its_object_is_gone()
    {
        var roots = new RootMgr();
        var first = roots.CreateRoot("BattleRoot", false, null);
        // The name alone finds the existing root, even though the second argument differs.
        Assert.Same(first, roots.CreateRoot("BattleRoot", true, null));
        EngineObject.Destroy(first.RooTransform!.sceneObject);
        // The entry under this name still exists but its object is destroyed, so a live transform
        // shows that a new one was made.
        Assert.NotNull(roots.CreateRoot("BattleRoot", false, null).RooTransform);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_developer_has_the_debug_keys_and_is_kept_from_the_share(bool isDeveloper)
    {
        var (panels, folder, share) = (0, Environment.CurrentDirectory, Directory.CreateTempSubdirectory("share"));
        Action onPanel = () => panels++;
        GameEvent.AddListener(ICommUI_Event.ShowGmPannel, onPanel);
        // The temporary folder's name begins with "share", and from there the client check must
        // turn a developer away.
        Environment.CurrentDirectory = share.FullName;
        SwitchDeveloper(isDeveloper);

        m_engine.input.Add(new InputEvent(InputKind.KeyDown, KeyCode.F1));
        m_engine.Step();
        // Called by hand after the engine step, which has to take in the key press first.
        InPutSys.Instance.OnUpdate();
        var mayLogIn = ZavUtil.CheckValidClient();

        // Developer mode is switched off and the working folder left before the folder is deleted,
        // as some systems refuse to delete the current one.
        SwitchDeveloper(false);
        Environment.CurrentDirectory = folder;
        share.Delete();
        GameEvent.RemoveListener(ICommUI_Event.ShowGmPannel, onPanel);
        // A developer gets one panel and no login, a player no panel but a login.
        Assert.Equal((isDeveloper ? 1 : 0, !isDeveloper), (panels, mayLogIn));
    }

    private static void SwitchDeveloper(bool isOn)
    {
        DeveloperMode.IsOn = isOn;
        // The platform is initialised again after each change of the flag so that its setup
        // matches the new mode.
        ZavPlatform.Init();
    }
}
