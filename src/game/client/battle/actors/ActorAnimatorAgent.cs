namespace Holm.Game;

/// <summary>Writes values to a number of animators and remembers them, so that one that comes later can be brought to the same state.</summary>
public sealed partial class ActorAnimatorAgent
{
    private readonly List<Animator> m_listAnimator = [];

    // To an animator all values are numbers. An actor has a handful, so a list is quickest.
    private readonly List<(int id, float value)> m_values = [];

    public void AddAnimator(Animator animator)
    {
        if (!m_listAnimator.Contains(animator))
            m_listAnimator.Add(animator);
    }

    public void RmvAnimator(Animator animator) => m_listAnimator.Remove(animator);

    public void SetBool(int id, bool value) => SetFloat(id, value ? 1 : 0);

    public void SetInteger(int id, int value) => SetFloat(id, value);

    public void SetFloat(int id, float value)
    {
        foreach (var animator in GetLiving())
            animator.SetFloat(id, value);

        for (var i = 0; i < m_values.Count; i++)
        {
            if (m_values[i].id != id)
                continue;
            m_values[i] = (id, value);
            return;
        }
        m_values.Add((id, value));
    }

    public void SetTrigger(int id) => GetLiving().ForEach(animator => animator.SetTrigger(id));

    public void ResetTrigger(int id) => GetLiving().ForEach(animator => animator.ResetTrigger(id));

    private List<Animator> GetLiving()
    {
        m_listAnimator.RemoveAll(static animator => animator == null);
        return m_listAnimator;
    }
}
