/*
 * Tests windows, pictures and sounds with the switches of a host app or browser build turned on,
 * where assets arrive later than they are asked for. Host stands in for the host app: it records
 * the sounds it is told to create, and the tests call the recorded callbacks themselves. Depends
 * makes SlowUI wait for a part. UIStage moves engine time, while real downloads are awaited with
 * frames in which no time passes. The hooks are static and are cleared in Dispose.
 */
using System.Reflection;
using Holm.Game.Tests.UI;

namespace Holm.Game.Tests.Resources;

/// <summary>What is different inside a host app, where everything takes its time.</summary>
public sealed class MiniGameTests : IDisposable
{
    private readonly UIStage m_stage = new((nameof(SlowUI), "<Window/>"));
    private readonly Host m_host;

    public MiniGameTests()
    {
        // Create returns an object that implements the interface and also derives from Host, which
        // is why the cast on the next line works.
        MiniGameLib.m_imp = DispatchProxy.Create<IMiniGameLib, Host>();
        m_host = (Host)MiniGameLib.m_imp;
    }

    public void Dispose()
    {
        m_stage.Dispose();
        MiniGameLib.m_imp = null;
        DWebGLHelper.m_imp = null;
        DUIDepend.m_imp = null;
        GameCoreConfig.RunWebGL = false;
    }

    [Fact]
    public void A_window_waits_for_its_bundles_behind_a_sign_and_can_be_closed_meanwhile()
    {
        DWebGLHelper.m_imp = ResourceWebGLHelpSimCaller.Instance.Imp;
        DUIDepend.m_imp = new Depends();
        var seen = new List<string>();
        UISys.Mgr.ShowWindowAsync<SlowUI>(_ => seen.Add("closed"), bShowWaitUI: true);
        var closed = UISys.Mgr.GetWindow<SlowUI>()!;
        Assert.False(UISys.Mgr.CheckWindowValid<SlowUI>());
        Assert.NotNull(UISys.Mgr.GetWindow<AsyncWaitingUI>());
        // Closing a window that is still loading calls its OnLoadingDestroy, and its callback must
        // stay silent: "closed" never appears in seen.
        UISys.Mgr.CloseWindow<SlowUI>();
        Assert.True(closed.WasGivenUp);

        UISys.Mgr.ShowWindowAsync<SlowUI>(_ => seen.Add("first"), bShowWaitUI: true);
        // Shown again while it loads, the window answers both callers, in the order of their
        // calls.
        UISys.Mgr.ShowWindowAsync<SlowUI>(_ => seen.Add("second"));
        Assert.Empty(seen);
        m_stage.Wait(1.2f);
        Assert.Equal(["first", "second"], seen);
        // Depends names the part "Part"; it is preloaded as "UI/Part" and let go when the window
        // closes.
        Assert.True(UISys.Mgr.GetWindow<SlowUI>()!.Visible && DWebGLHelper.IsCurrInPreload("UI/Part"));
        Assert.Null(UISys.Mgr.GetWindow<AsyncWaitingUI>());
        UISys.Mgr.CloseWindow<SlowUI>();
        Assert.Equal(0, DWebGLHelper.GetPreloadResourceCount());
    }

    [Fact]
    public void A_picture_gets_the_sprite_that_it_asked_for_last()
    {
        var (one, other) = (SceneObject.CreateRect("one").AddComponent<Image>(), SceneObject.CreateRect("other").AddComponent<Image>());
        // Fetched before the browser switch is set, so that btn-secondary is known already while
        // btn-primary still has to load. The late first sprite must not overwrite the second one.
        UISpriteHelper.Instance.SetSprite(SceneObject.CreateRect("known").AddComponent<Image>(), "btn-secondary");
        GameCoreConfig.RunWebGL = true;
        UISpriteHelper.Instance.SetSprite(one, "btn-primary");
        UISpriteHelper.Instance.SetSprite(other, "btn-primary", nullClear: true);
        UISpriteHelper.Instance.SetSprite(one, "btn-secondary");
        // With nullClear the picture is transparent until its sprite comes, and white again
        // afterwards.
        Assert.Equal(0, other.color.a);
        m_stage.Wait(0.2f);
        Assert.Equal(("btn-secondary", "btn-primary", Color.white), (one.sprite!.name, other.sprite!.name, other.color));
    }

    [Fact]
    public void A_release_picture_is_downloaded_for_those_who_still_want_it()
    {
        using var server = new WebStub(static _ => Convert.FromBase64String(BundleShelf.Pixel));
        var (shown, gone) = (SceneObject.CreateRect("shown").AddComponent<Image>(), SceneObject.CreateRect("gone").AddComponent<Image>());
        // Without an address for the name nothing can be fetched, and the call says so with false.
        Assert.False(UIReleaseTextureHelper.SetReleaseLogo(shown, "logo"));
        UIReleaseTextureHelper.AddTextureUrl("logo", server.Address);
        Assert.True(
            UIReleaseTextureHelper.SetReleaseLogo(gone, "logo") && UIReleaseTextureHelper.SetReleaseLogo(shown, "logo", true, true)
        );
        UIReleaseTextureHelper.CancelSetTexture(gone);
        Assert.False(shown.enabled);
        // The picture is switched off while it waits, so its return marks the end of the download.
        // The count keeps a failed download from hanging the test.
        for (var i = 0; i < 30_000 && !shown.enabled; i++, Thread.Sleep(1))
            m_stage.Engine.Step(0);
        Assert.True(shown.sprite != null && gone.sprite == null);
    }

    [Fact]
    public void The_host_plays_the_sounds_and_an_effect_that_it_never_starts_ends_but_music_waits()
    {
        var sound = new SoundItemConfig
        {
            m_listList =
            {
                new SoundBaseConfig { SoundName = "bell", Volume = 0.5f },
            },
        };
        var (effect, music, heard) = (AudioMgr.CreateAudioPlayData(), AudioMgr.CreateAudioPlayData(), AudioMgr.CreateAudioPlayData());
        effect.Play(GameAudioMixType.UIEffect, sound);
        music.Play(GameAudioMixType.UIBgm, sound);
        heard.SetMute(true);
        heard.Play(GameAudioMixType.UIEffect, sound);
        // Of the recorded arguments, 0 is the sound's name, 2 whether it loops and 3 its volume.
        // Music loops, and a muted sound is created at volume 0.
        Assert.Equal(
            [("bell", false, 0.5f), ("bell", true, 0.5f), ("bell", false, 0f)],
            m_host.Created.Select(call => ((string)call[0]!, (bool)call[2]!, (float)call[3]!))
        );

        ((Action)m_host.Created[2][5]!)();
        // The host has reported a start, through argument 5, for the third sound alone. After 2.1
        // seconds the effect gives up, while music goes on waiting. Argument 7 reports the end.
        m_stage.Wait(2.1f);
        Array.ForEach([effect, music, heard], playing => playing.Update());
        Assert.Equal(
            (AudioPlayStatus.Finish, AudioPlayStatus.Loading, AudioPlayStatus.Playing),
            (effect.Status, music.Status, heard.Status)
        );
        ((Action)m_host.Created[2][7]!)();
        Assert.Equal(AudioPlayStatus.Finish, heard.Status);
    }

    [Fact]
    public void With_the_sound_off_music_plays_on_unheard_and_effects_do_not_begin()
    {
        var settings = ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams;
        (settings[SystemSaveData.MusicOn], settings[SystemSaveData.EffectsOn]) = (0, 0);
        var sound = new SoundItemConfig
        {
            m_listList =
            {
                new SoundBaseConfig { SoundName = "bell", Volume = 0.5f },
            },
        };
        foreach (var kind in new[] { GameAudioMixType.UIEffect, GameAudioMixType.UIBgm })
        {
            var playing = AudioMgr.CreateAudioPlayData();
            playing.SetMute(true);
            playing.Play(kind, sound);
        }
        (settings[SystemSaveData.MusicOn], settings[SystemSaveData.EffectsOn]) = (1, 1);
        // The one sound created is the looping music at volume 0. The settings are back at 1 by
        // now, so a failure here does not leave them off for other tests.
        Assert.Equal((true, 0f), ((bool)Assert.Single(m_host.Created)[2]!, (float)m_host.Created[0][3]!));
    }

    [Fact]
    public void The_last_five_pictures_from_the_web_are_kept()
    {
        using var server = new WebStub(static _ => Convert.FromBase64String(BundleShelf.Pixel));
        var image = SceneObject.CreateRect("photo").AddComponent<Image>();
        // After a to e are fetched, the second a comes from the store. Then f pushes out the
        // oldest arrival, a, although it was used last; b is still there, and the last a is
        // fetched again.
        foreach (var name in "abcdeafba")
        {
            // Hidden first, because the object becoming active again is the sign that its picture
            // is set, from the store or from the web.
            image.sceneObject.SetActive(false);
            AsyncImageDownloadBehaviour.Instance.SetAsyncImage($"{server.Address}/{name}", image);
            for (var i = 0; i < 30_000 && !image.sceneObject.activeSelf; i++, Thread.Sleep(1))
                m_stage.Engine.Step(0);
            Assert.EndsWith($"/{name}", image.sprite!.name);
        }
        Assert.Equal("/a/b/c/d/e/f/a", string.Concat(server.Asked));
    }

    /// <summary>
    /// Must stay unsealed with a parameterless constructor, since DispatchProxy derives a class
    /// from it at run time.
    /// </summary>
    public class Host : DispatchProxy
    {
        public List<object?[]> Created { get; } = [];

        protected override object? Invoke(MethodInfo? method, object?[]? args)
        {
            if (method!.Name == nameof(IMiniGameLib.CreateAudio))
                Created.Add(args!);
            // Says yes to being a mini game and to having audio, no to other questions, and gives
            // null for the rest.
            return method.ReturnType == typeof(bool)
                ? method.Name is nameof(IMiniGameLib.IsMiniGame) or nameof(IMiniGameLib.HasAudio)
                : null;
        }
    }

    private sealed class Depends : IUIDepend
    {
        public List<string> GetUIDepend(string className) => ["Part"];

        /// <summary>
        /// Other windows, the waiting sign among them, load at once; otherwise the sign itself
        /// would have to wait.
        /// </summary>
        public bool IsForceSyncLoad(string uiWindowName) => uiWindowName != nameof(SlowUI);
    }

    private sealed class SlowUI : UIWindow
    {
        public bool WasGivenUp { get; private set; }

        protected override void OnLoadingDestroy() => WasGivenUp = true;
    }
}
