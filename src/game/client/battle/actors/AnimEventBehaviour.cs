namespace Holm.Game;

/// <summary>Passes the events of its object's animation on to whoever has asked for them.</summary>
public sealed partial class AnimEventBehaviour : Behaviour
{
    private Action<int>? m_handle;

    public int m_handleCount { get; private set; }

    public void OnAnimEventHandle(int eventId) => m_handle?.Invoke(eventId);

    protected override void OnCreate()
    {
        if (GetComponent<Animator>() is { } animator)
            animator.Event += OnAnimEventHandle;
    }
}
