namespace Holm.Game;

/// <summary>
/// A window whose template uses "Celebration". Fill it in the callback of ShowWindowAsync; when it is first seen the thing pops in, then the
/// ribbon, then each line. A tap goes on once all is there, and before that shows all at once.
/// </summary>
public abstract class CelebrationWindow : UIWindow
{
    private const float PopTime = 0.26f,
        StepTime = 0.12f;

    private readonly List<Transform> m_steps = [];
    private float m_wholeAt;

    public override ModalType GetModalType() => ModalType.NormalType;

    /// <summary>Adds a line below those that are there.</summary>
    public void AddChange(string what, string before, string now) =>
        CreateWidgetByType<ChangeLine>(Part("m_tfLines"))?.Init(what, before, now);

    /// <summary>The tap that ends it.</summary>
    protected virtual void OnGoOn() => Close();

    protected override void OnFirstVisible()
    {
        m_steps.AddRange([Part("m_tfThing"), Part("m_tfRibbon")]);
        foreach (var line in Part("m_tfLines"))
            if (line.sceneObject.activeSelf)
                m_steps.Add(line);
        m_steps.Add(Part("m_textGoOn"));
        for (var i = 0; i < m_steps.Count; i++)
        {
            m_steps[i].localScale = Vector3.zero;
            Tween.Scale(m_steps[i].sceneObject, Vector3.one, PopTime).SetDelay(i * StepTime).SetEase(Ease.OutBack).SetIgnoreTimeScale();
        }
        m_wholeAt = Time.unscaledTime + m_steps.Count * StepTime;

        Part("m_btnGoOn").GetComponent<Button>()!.onClick.AddListener(OnTap);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
    }

    private Transform Part(string member) => transform.FindDeep(member)!;

    private void OnTap()
    {
        if (Time.unscaledTime >= m_wholeAt)
        {
            OnGoOn();
            GameEvent.Get<ICommUI>().OnTapToGoOn();
            return;
        }
        m_wholeAt = 0;
        foreach (var step in m_steps)
        {
            Tween.Cancel(step.sceneObject);
            step.localScale = Vector3.one;
        }
    }
}
