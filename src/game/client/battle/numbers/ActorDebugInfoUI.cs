/*
 * Shows an actor's health and shield as text: Init binds the actor, each call of Follow moves the
 * text to him, and after Clear Follow does nothing.
 */
namespace Holm.Game;

/// <summary>For developers: an actor's health and shield, at its feet.</summary>
[Template("ActorDebugInfoUI")]
public sealed partial class ActorDebugInfoUI : UIWindowWidget
{
    private GameActor? m_bindGameActor;
    private (int hp, int shield) m_last;

    /// <summary>
    /// The impossible pair makes the first Follow write the text, even for 0 and 0.
    /// </summary>
    public void Init(GameActor actor) => (m_bindGameActor, m_last) = (actor, (-1, -1));

    public void Clear() => m_bindGameActor = null;

    public void Follow()
    {
        if (m_bindGameActor == null || m_bindGameActor.BindEntity == null)
            return;
        m_transform.position = UISys.ConvertToUISpace(m_bindGameActor.Position);
        var data = m_bindGameActor.BindEntity.ActorData;
        // The text is built again only when a number has changed.
        if (m_last == (data.Hp, data.Shield))
            return;
        m_last = (data.Hp, data.Shield);
        m_textDebugInfo.text = $"{data.Hp}+<color=blue>{data.Shield}</color>";
    }
}
