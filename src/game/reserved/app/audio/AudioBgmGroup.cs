/*
 * Empties the slot of one music type before refreshing, so that the refresh finds no config there.
 */
namespace Holm.Game;

public sealed partial class AudioBgmGroup
{
    public void StopBgm(AudioBgType type)
    {
        // Types count from 1, slots from 0.
        var slot = m_listPlay[(int)type - 1];
        Release(slot);
        slot.config = null;
        RefreshBgm();
    }
}
