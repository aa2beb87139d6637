/*
 * Setting the state starts or stops a routine that steps through the children, and the routine's
 * handle is itself the record of whether it plays.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Shows one child after the other while it plays, and the last one while it rests.</summary>
public sealed class XUISpriteSwitchLoop : UIWindowWidget
{
    private const float m_switchTime = 0.15f;

    private GameRoutine? m_playing;

    public bool state
    {
        get => m_playing != null;
        set
        {
            // Setting true again while it plays must not restart the cycle at the first child.
            if (value == state)
                return;
            StopRoutine(m_playing);
            m_playing = value ? StartRoutine("uisprite switch", Play()) : null;
            if (!value)
                ShowOnly(m_transform.childCount - 1);
        }
    }

    protected override void OnCreate() => ShowOnly(m_transform.childCount - 1);

    private IEnumerator Play()
    {
        // Three children show as 0, 1, 2, 0 and so on, until the setter stops the routine.
        for (var i = 0; ; i = (i + 1) % m_transform.childCount)
        {
            ShowOnly(i);
            yield return new WaitForSeconds(m_switchTime);
        }
    }

    private void ShowOnly(int index)
    {
        for (var i = 0; i < m_transform.childCount; i++)
            m_transform.GetChild(i).sceneObject.SetActive(i == index);
    }
}
