namespace Holm.Battle;

public enum FTimerType
{
    TimerTime,
    TimerFrameUpdate,
    TimerFrameOnceUpdate,
}

/// <summary>A callback to come. Its holder may keep it after it has fired; test with <see cref="IsNull"/>.</summary>
public sealed class FTimer
{
    public bool m_destroyed;

    public static bool IsNull(FTimer? timer) => timer == null || timer.m_destroyed;
}
