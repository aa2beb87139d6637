/*
 * Drives music and effect groups frame by frame and judges them by the AudioSource components
 * under the shared audio root. Frame is the heartbeat: it moves the engine and the game clock,
 * hands over clips that finished loading, then runs the update under test. Clips stands in as the
 * resource implementation and answers asynchronous loads with one second of silence, at once or
 * held back while AreSlow is set. That implementation is static state, so the constructor swaps it
 * in and Dispose puts the earlier one back.
 */
using System.Text;
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.App;

/// <summary>Sound without a sound device, observed at the audio sources.</summary>
public sealed class AudioTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    /// <summary>
    /// Read in a field initializer, which runs before the constructor body, so it holds what was
    /// set before TestGame.Start and the swap.
    /// </summary>
    private readonly IResources? m_before = DResources.m_imp;
    private readonly Clips m_clips = new();

    public AudioTests()
    {
        TestGame.Start();
        DResources.m_imp = m_clips;
        GameTime.StartFrame();
    }

    public void Dispose()
    {
        DResources.m_imp = m_before;
        m_engine.Dispose();
    }

    [Fact]
    public void Music_changes_without_a_jump_or_a_gap_even_while_the_game_stands_still()
    {
        var music = new AudioBgmGroup();
        // With scaled time at a standstill, the fades below can only progress on unscaled time.
        Time.timeScale = 0;
        music.PlayBgm(Sound(1, SoundPlayMode.SOUND_PLAY_LOOP_SEQ), AudioBgType.AudioBgUI, false);
        Frame(music.Update);
        // Single also demands that exactly one source exists; the first music has nothing to fade
        // from and is at full volume after one frame.
        Assert.Equal(1, Loudness().Single());

        var before = Loudness();
        for (var frame = 0; frame < 120; frame++)
        {
            // Twice within a second, and both times the file takes a while.
            if (frame is 0 or 30)
                music.PlayBgm(Sound(2 + frame, SoundPlayMode.SOUND_PLAY_LOOP_SEQ), AudioBgType.AudioBgUI, false);
            // Loads are held back in frames 0 to 9 and 30 to 39, so the old music has to carry the
            // whole volume until the new clip arrives.
            m_clips.AreSlow = frame is < 10 or (>= 30 and < 40);
            Frame(music.Update);
            var now = Loudness();
            // The volumes of the outgoing and incoming sources must add up to about 1 in each
            // frame, which rules out both a gap and a doubling.
            Assert.InRange(now.Sum(), 0.95f, 1.05f);
            // Zip stops at the shorter list, so a source that appears in this frame is first
            // compared in the next one.
            foreach (var (was, isNow) in before.Zip(now))
                Assert.InRange(isNow - was, -0.03f, 0.03f);
            before = now;
        }
        // Three pieces were requested, numbers 1, 2 and 32, and only the last may still be heard
        // once the fades are over.
        Assert.Equal([0, 0, 1], before);
        Time.timeScale = 1;
    }

    [Fact]
    public void Music_that_was_switched_off_goes_on_when_it_is_switched_on_and_the_slider_acts_at_once()
    {
        var music = new AudioBgmGroup();
        music.PlayBgm(Sound(1, SoundPlayMode.SOUND_PLAY_LOOP_SEQ), AudioBgType.AudioBgUI, true);
        for (var i = 0; i < 60; i++)
            Frame(music.Update);
        Assert.Equal(0, Loudness().Single());
        music.SetMuteState(false);
        music.SetAllBgmVolume(0.5f);
        // No frame passes after the two setters, so both must reach the source directly and not
        // wait for the next Update.
        Assert.Equal(0.5f, Loudness().Single());
    }

    [Fact]
    public void Sounds_end_by_themselves_and_a_place_is_not_flooded_with_the_same_one()
    {
        var group = new AudioEffectGroup(new AudioMgr());
        var hit = Sound(9, SoundPlayMode.SOUND_PLAY_ONCE);
        for (var i = 0; i < 60; i++)
            Frame(group.Update);
        var heard = new List<int>();
        for (var frame = 0; frame < 3; frame++)
        {
            // Three tries per frame at the same spot, where null means refused. The expected 1, 1,
            // 0 says that one start per frame is accepted, and none in the third frame while two
            // of the same sound are still playing there.
            heard.Add(Enumerable.Range(0, 3).Count(_ => group.PlayOneShot(GameAudioMixType.Skill, hit, Vector3.zero, null) != null));
            Frame(group.Update);
        }
        Assert.Equal([1, 1, 0], heard);
        for (var i = 0; i < 90; i++)
            Frame(group.Update);
        Assert.All(Sources(), source => Assert.False(source.isPlaying));
    }

    [Fact]
    public void Sounds_keep_to_their_limit_and_to_the_volume_that_was_set_before_them()
    {
        using var tables = new TableFiles();
        tables.Put(
            new SoundBaseConfig
            {
                SoundID = 300,
                SoundName = "pop",
                Volume = 1,
                MaxPlayNumOnce = 3,
            }
        );
        // Touches the configuration while the table files are in place; the clips are set again
        // afterwards so that the manager created next loads from them.
        _ = AudioConfigMgr.Instance;
        DResources.m_imp = m_clips;
        var manager = new AudioMgr();
        manager.SetAllUIEffectVolume(1.6f);
        // ToArray makes the four calls happen once, here; a lazy sequence would play new sounds
        // each time it is read. The limit is 3, so the fourth call returns id 0.
        var playing = Enumerable.Range(0, 4).Select(_ => manager.PlayUISoundEffect(300)).ToArray();
        Assert.Equal([false, false, false, true], playing.Select(id => id == 0));
        Assert.Equal([1.6f, 1.6f, 1.6f], Loudness());

        // All end in the same frame, and who hears of the first one stops the others.
        List<uint> ended = [];
        // Stopping sounds from inside the end event changes the manager's playing sounds while its
        // Update is still at work on them.
        Action<uint> listener = id =>
        {
            ended.Add(id);
            if (ended.Count == 1)
                Array.ForEach(playing[..3], manager.StopAudioClip);
        };
        GameEvent.AddListener(ICommUI_Event.AudioPlayEnd, listener);
        for (var i = 0; i < 90; i++)
            Frame(manager.Update);
        GameEvent.RemoveListener(ICommUI_Event.AudioPlayEnd, listener);
        // Distinct allows an id to be reported more than once, but each of the three must be
        // reported at least once.
        Assert.Equal(playing[..3], ended.Distinct().Order());
        Assert.NotEqual(0u, manager.PlayUISoundEffect(300));
    }

    /// <summary>
    /// The order matters: the game clock follows the engine step, and clips are delivered before
    /// the update so that it sees them in the same frame.
    /// </summary>
    private void Frame(Action update)
    {
        m_engine.Step();
        GameTime.StartFrame();
        m_clips.Deliver();
        update();
    }

    /// <summary>
    /// The id doubles as the sound name, which keeps sounds apart, and a volume of 1 lets the
    /// measured loudness show the group's own factor directly.
    /// </summary>
    private static SoundItemConfig Sound(int id, SoundPlayMode mode)
    {
        var sound = new SoundItemConfig { m_audioResId = id };
        sound.AddItem(
            new SoundBaseConfig
            {
                SoundID = id,
                SoundName = $"{id}",
                PlayerMode = (byte)mode,
                Volume = 1,
            }
        );
        return sound;
    }

    private static List<AudioSource> Sources()
    {
        var sources = new List<AudioSource>();
        AudioSys.Instance.GetAudioSourceRoot().sceneObject.GetComponentsInChildren(sources);
        return sources;
    }

    /// <summary>
    /// Stopped and muted sources count as 0 instead of being left out, so positions in the array
    /// stay tied to sources.
    /// </summary>
    private static float[] Loudness() => [.. Sources().Select(source => source.isPlaying && !source.mute ? source.volume : 0)];

    /// <summary>One second of silence for every path, at once or when asked to.</summary>
    private sealed class Clips : EditorNotRunResourcesImp, IResources
    {
        private readonly List<Action> m_waiting = [];
        private readonly AudioClip m_clip = AudioClip.Load("second", Second());

        public bool AreSlow { get; set; }

        public void Deliver()
        {
            if (AreSlow)
                return;
            foreach (var callback in m_waiting)
                callback();
            m_waiting.Clear();
        }

        /// <summary>
        /// Naming IResources again on the class routes interface calls to these explicit versions,
        /// while the base class still serves the rest.
        /// </summary>
        object? IResources.LoadResourceAsset(string path, Type? type, bool logNotFound) =>
            type == typeof(AudioMixer)
                ? new AudioMixer("Bgm/UIBgm", "Scene/Skill", "UI/Effect")
                : LoadResourceAsset(path, type, logNotFound);

        void IResources.LoadResourceAssetAsync(string path, Type type, Action<object?>? callback, BAsyncOper? oper)
        {
            // The operation id is taken at request time and checked at delivery, so a result is
            // dropped if the caller's operation has moved on meanwhile. Both oper and callback
            // must be given.
            var session = oper!.CurrOperId;
            m_waiting.Add(() =>
            {
                if (oper.IsCurrOperValid(session))
                    callback!(m_clip);
            });
            Deliver();
        }

        /// <summary>
        /// Builds a mono 16-bit PCM WAV file in memory: 8000 samples of 2 bytes make 16000 bytes,
        /// exactly one second.
        /// </summary>
        private static byte[] Second()
        {
            const int rate = 8000,
                bytes = rate * 2;
            using var file = new MemoryStream();
            using var writer = new BinaryWriter(file);
            writer.Write(Encoding.ASCII.GetBytes("RIFF"));
            // The RIFF size leaves out its own first 8 bytes: 36 remaining header bytes plus 16000
            // of data give 16036.
            writer.Write(36 + bytes);
            writer.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
            writer.Write(16);
            writer.Write((short)1);
            writer.Write((short)1);
            writer.Write(rate);
            // The byte rate equals the data size only because the clip lasts one second.
            writer.Write(bytes);
            writer.Write((short)2);
            writer.Write((short)16);
            writer.Write(Encoding.ASCII.GetBytes("data"));
            writer.Write(bytes);
            writer.Write(new byte[bytes]);
            return file.ToArray();
        }
    }
}
