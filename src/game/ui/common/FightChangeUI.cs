/*
 * Shows a rise in power for a fixed time and then closes itself. ShowFightASync renews the effect
 * and calls ShowFight, which sets the countdown, the counting number and the entry animation.
 * OnUpdate runs the countdown down, starts the exit animation near its end and closes the window
 * at zero.
 */
namespace Holm.Game;

/// <summary>Celebrates that the player's power grew: the number counts up, and the window goes by itself.</summary>
[Template("FightChangeUI")]
public sealed partial class FightChangeUI : UIWindow
{
    /// <summary>
    /// LeaveTime is the last part of ShowTime, so the exit begins after 1.2 seconds.
    /// </summary>
    private const float ShowTime = 1.53f,
        LeaveTime = 0.33f,
        CountTime = 0.5f;

    private float m_beforeCloseTime;
    private int m_tweenValId;
    private UIEffectGo? m_lvUpEff;

    public override bool IsPassing => true;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NoneType;

    /// <summary>Starts the show with its effect, and anew when it is open already.</summary>
    public void ShowFightASync(uint oldFight, uint newFight)
    {
        DestroyUIEffect(m_lvUpEff);
        m_lvUpEff = CreateUIEffect(CommonEffectID.EffectUILevelUp, m_tfEff);
        ShowFight(oldFight, newFight);
    }

    public void ShowFight(uint oldFight, uint newFight)
    {
        m_beforeCloseTime = ShowTime;
        m_textAdd.text = "+" + Write(newFight - oldFight);
        m_textCur.text = Write(oldFight);
        // A tween still running from an earlier show would write to the same text.
        Tween.Cancel(m_tweenValId);
        m_tweenValId = Tween
            .Value(m_go, 0, 1, CountTime, way => m_textCur.text = Write(oldFight + (newFight - oldFight) * (double)way))
            .SetIgnoreTimeScale()
            .id;
        Play("in");
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundUpPower);
    }

    protected override void OnUpdate()
    {
        // Taken before the subtraction, so that the exit starts only in the frame that crosses the
        // limit, such as from 0.34 to 0.32, and not again in the next.
        var isLeaving = m_beforeCloseTime < LeaveTime;
        m_beforeCloseTime -= GameTime.deltaTime;
        if (m_beforeCloseTime <= 0)
            Close();
        else if (!isLeaving && m_beforeCloseTime < LeaveTime)
            Play("out");
    }

    private void Play(string state) => m_goNode.GetComponent<Animator>()!.Play(state);

    /// <summary>
    /// Cuts off the fraction, so a count at 125.9 still reads 125.
    /// </summary>
    private static string Write(double fight) => $"{(uint)fight}";
}
