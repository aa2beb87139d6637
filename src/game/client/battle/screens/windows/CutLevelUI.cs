/*
 * Fades the container to full opacity while a one-shot timer runs, and the timer then closes the
 * window and asks BattleSys for the next stage. The fade takes half of CutTime, so the picture
 * stays dark for the remaining half second.
 */
namespace Holm.Game;

/// <summary>The screen goes dark for a second, and then the next stage is asked for.</summary>
[Template("CutLevelUI")]
public sealed partial class CutLevelUI : UIWindow
{
    private const float CutTime = 1;

    private GameTimer? m_selfCutAnimtimer;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.TransparentType;

    public override bool IsFixedUI() => true;

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCutToBlack);
        Tween.Alpha(m_rectContainer.sceneObject, 1, CutTime / 2);
        m_selfCutAnimtimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(m_selfCutAnimtimer),
            CutTime,
            () =>
            {
                Close();
                BattleSys.Instance.OpenNextStage();
            }
        );
    }

    /// <summary>
    /// If the window goes before the second is over, the timer goes with it, and no next stage is
    /// asked for.
    /// </summary>
    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_selfCutAnimtimer);
}
