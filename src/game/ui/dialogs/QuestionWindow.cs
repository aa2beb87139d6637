namespace Holm.Game;

/// <summary>Whatever the player is asked or told. It lies above all, and the return key gives its marked answer.</summary>
public abstract class QuestionWindow : UIWindow
{
    private const float ReadingTime = 0.3f;

    /// <summary>The button that does what the question is about; null when there is nothing to say yes to.</summary>
    protected abstract Button? MarkedButton { get; }

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override void TakeReturnKey()
    {
        if (!IsHeldBack && MarkedButton is { } button)
            button.Press();
    }

    /// <summary>To be called with each question, for one may follow the other in the same window.</summary>
    protected void BeginQuestion(QuestionParam question)
    {
        var around = question.IsToBeAnswered ? null : Lasts;
        Lasts = question.Lasts is { } own && around != null ? () => own() && around() : question.Lasts ?? around;
        HoldBackPresses(ReadingTime);
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
}
