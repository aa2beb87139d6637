/*
 * Changes the camera's orthographic size, at once or by recording start, target and duration for a
 * gradual change.
 */
namespace Holm.Game;

public sealed partial class CameraMgr
{
    /// <summary>At once, or in so many seconds.</summary>
    public void SetOrthographicSize(float val, float dur)
    {
        // Differences below 0.001 count as already there, and nothing is recorded.
        if (Math.Abs(m_cam.orthographicSize - val) < 0.001f)
            return;
        // Has to be read before the size is overwritten below.
        m_beginSize = m_cam.orthographicSize;
        m_targetSize = val;
        m_beginTime = GameTime.time;
        m_dur = dur;
        if (dur <= 0)
            m_cam.orthographicSize = val;
    }
}
