namespace Holm.Engine;

/// <summary>The part of a frame that belongs to work which can go on in the next one. It begins where this is made.</summary>
public readonly struct FrameShare()
{
    private const double Milliseconds = 8;

    private readonly double m_begun = WorkClock.now;

    /// <summary>Never in a tour: there nobody sees a long frame, and all happens in the same one each time.</summary>
    public bool isOver => !Time.isHurried && WorkClock.now - m_begun > Milliseconds;
}
