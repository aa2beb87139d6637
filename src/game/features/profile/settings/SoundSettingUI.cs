/*
 * Shows one row for music and one for effects, in this window and on PersonSetPage, through
 * SoundRow.ShowMusicInfo. Both rows share SystemSaveData, and m_isMusic picks the slots and the
 * AudioSys calls that belong to each. What the player changes is heard at once and written to
 * settingParams, but the slider leaves saving to OnDestroy or SaveOnQuit.
 */
namespace Holm.Game;

/// <summary>The sound alone, over a battle that stands still.</summary>
[Template("SoundSettingUI")]
public sealed partial class SoundSettingUI : UIWindow
{
    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    protected override void OnCreate()
    {
        SoundRow.ShowMusicInfo(this, m_tfSound);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
    }

    private void OnClickConfirmBtn() => Close();

    private void OnClickCloseBtn() => Close();
}

/// <summary>Switch and volume of the music or the effects. The switch is saved at once, the volume when the row or the game ends.</summary>
[Template("SoundRow")]
public sealed partial class SoundRow : UIWindowWidget
{
    // The middle of the slider is the volume at which the sounds were made.
    private const float Loudest = 2;

    private bool m_isMusic;

    private static SystemSaveData Saved => ClientSaveData.Instance.GetSaveData<SystemSaveData>();
    private int SwitchSlot => m_isMusic ? SystemSaveData.MusicOn : SystemSaveData.EffectsOn;
    private int VolumeSlot => m_isMusic ? SystemSaveData.MusicVolume : SystemSaveData.EffectVolume;

    /// <summary>Makes both rows, as they were saved.</summary>
    public static void ShowMusicInfo(UIWindowBase owner, Transform parent)
    {
        owner.CreateWidgetByType<SoundRow>(parent)!.Init(isMusic: true);
        owner.CreateWidgetByType<SoundRow>(parent)!.Init(isMusic: false);
    }

    protected override void OnDestroy() => Saved.Save();

    private void Init(bool isMusic)
    {
        // Has to come first, since SwitchSlot and VolumeSlot depend on it; otherwise the music row
        // would read the slots of the effects.
        m_isMusic = isMusic;
        m_textName.text = G.R(isMusic ? Texts.Settings.Music : Texts.Settings.Effects);
        m_sliderVolume.SetValueWithoutNotify(Saved.settingParams[VolumeSlot] / 100f);
        m_toggleOn.SetIsOnWithoutNotify(Saved.settingParams[SwitchSlot] >= 1);
        ShowSwitch(m_toggleOn.isOn);
        // The listeners join only after the saved values are in place, so opening a row neither
        // touches the sound nor saves.
        m_toggleOn.onValueChanged.AddListener(OnToggleOnChange);
        m_sliderVolume.onValueChanged.AddListener(OnSliderVolumeChange);
        // OnApplicationQuit is a callback of components, so a small one on the row's object does
        // the saving when the game ends with the row still open.
        m_go.AddComponent<SaveOnQuit>();
    }

    private void ShowSwitch(bool isOn)
    {
        UICommonCfg.SetSprite(
            m_imgIcon,
            !isOn ? "actions/sound-off"
                : m_isMusic ? "actions/music"
                : "actions/sound-on"
        );
        UISpriteHelper.Instance.SetGray(m_sliderVolume.sceneObject, !isOn);
    }

    private void OnToggleOnChange(bool isOn)
    {
        var audio = AudioSys.GameMgr;
        if (m_isMusic)
        {
            // StopOrStartAllBgm takes the opposite of the switch and SetSoundBgmState the switch
            // itself; the effects below follow the same pattern.
            audio.StopOrStartAllBgm(!isOn);
            audio.SetSoundBgmState(isOn);
        }
        else
        {
            audio.StopOrStartAllUIEffect(!isOn);
            audio.SetSoundEffectState(isOn);
        }
        ShowSwitch(isOn);
        Saved.settingParams[SwitchSlot] = isOn ? 1 : 0;
        Saved.Save();
    }

    private void OnSliderVolumeChange(float value)
    {
        // The audio gets the slider times Loudest, while the slot keeps the slider's own
        // percentage: 0.5 plays at volume 1 and is stored as 50, which Init divides by 100 again.
        // One drag can call this many times, so it does not save.
        if (m_isMusic)
            AudioSys.GameMgr.SetAllBgmVolume(value * Loudest);
        else
            AudioSys.GameMgr.SetAllUIEffectVolume(value * Loudest);
        Saved.settingParams[VolumeSlot] = ZavMath.WholePercent(value);
    }

    private sealed class SaveOnQuit : Behaviour
    {
        protected override void OnApplicationQuit() => Saved.Save();
    }
}
