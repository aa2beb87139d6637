namespace Holm.Game;

/// <summary>A cell that lights up after a wait.</summary>
public readonly record struct WheelStepData(int index, float waitTime);

/// <summary>A light that runs over the cells of a wheel: some laps fast, one ever slower, then on to the cell that was drawn, where it pulses.</summary>
public sealed class RunningLight(int fastLaps, float fastWait, float slowdown, float pulseWait = RunningLight.PulseWait)
{
    public const float PulseWait = 0.12f;
    private const int Pulses = 4;

    private Queue<WheelStepData> m_steps = [];
    private Action<WheelStepData>? m_onStep;
    private Action? m_onEnd;
    private float m_time;

    public bool IsTurning => m_onEnd != null;

    /// <summary>A lap begins whenever the light comes to the first cell; a start beyond the last one is the first.</summary>
    public IEnumerable<WheelStepData> Steps(int cells, int start, int target)
    {
        var (laps, slowSteps) = (0, 0);
        for (var i = start < cells ? start : 0; ; i = (i + 1) % cells)
        {
            if (i == 0)
                laps++;
            yield return new(i, laps > fastLaps ? ++slowSteps * slowdown : fastWait);
            if (laps > fastLaps + 1 && i >= Math.Min(target, cells - 1))
                break;
        }
        for (var i = 0; i < Pulses; i++)
            yield return new(target, pulseWait);
    }

    public void Start(int cells, int start, int target, Action<WheelStepData> onStep, Action onEnd)
    {
        m_steps = new(Steps(cells, start, target));
        m_onStep = onStep;
        m_onEnd = onEnd;
    }

    /// <summary>Ends it without a word.</summary>
    public void Stop() => m_onEnd = null;

    public void Update()
    {
        if (m_onEnd is not { } onEnd)
            return;
        m_time += Time.deltaTime;
        if (!m_steps.TryPeek(out var step))
        {
            Stop();
            onEnd();
        }
        else if (m_time >= step.waitTime)
        {
            m_time = 0;
            m_onStep!(m_steps.Dequeue());
        }
    }
}

/// <summary>A cell that the light runs over.</summary>
[Template("WheelCell")]
public sealed partial class WheelCell : UIWindowWidget
{
    private const float FlashTime = 0.2f;

    private RewardItem m_item = null!;

    public void SetValue(CSBootyAwardItem? award, bool isGrand, bool leadsUp = false)
    {
        m_goBigAward.SetActive(isGrand);
        m_goJinJi.SetActive(leadsUp);
        if (award != null)
            m_item.ShowCounted(award, shine: isGrand);
    }

    public void Flash()
    {
        Tween.Cancel(m_imgSelect.sceneObject);
        Tween.Value(m_imgSelect.sceneObject, 1, 0, FlashTime, alpha => m_imgSelect.color = new Color(1, 1, 1, alpha));
    }

    protected override void BindMemberProperty() => m_item = CreateWidgetByType<RewardItem>(m_tfRewardNode)!;
}
