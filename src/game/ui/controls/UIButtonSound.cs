namespace Holm.Game;

/// <summary>Gives the clicks on its object a sound.</summary>
public sealed class UIButtonSound : Behaviour, IPointerClickHandler
{
    private static Action<int>? s_playSoundAction;

    /// <summary>What <see cref="AudioSys.OnClickButtonSound"/> understands.</summary>
    public int m_clickSound { get; set; } = 2;

    public static void AddPlaySoundAction(Action<int> onClick) => s_playSoundAction += onClick;

    public void OnPointerClick(PointerEvent e) => s_playSoundAction?.Invoke(m_clickSound);
}
