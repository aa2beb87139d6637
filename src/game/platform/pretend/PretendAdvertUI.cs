namespace Holm.Game;

/// <summary>The card that the pretend platform shows in place of a video.</summary>
[Template("PretendAdvertUI")]
public sealed partial class PretendAdvertUI : UIWindow
{
    private const float Seconds = 3;

    private float m_left = Seconds;

    /// <summary>Hears whether it was watched to its end.</summary>
    public Action<bool>? Ended { get; set; }

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    protected override void OnUpdate()
    {
        m_left -= Time.unscaledDeltaTime;
        if (m_left <= 0)
            Close();
        else
            m_textLeft.text = G.R(Texts.Login.PretendVideoLeft, (int)MathF.Ceiling(m_left));
    }

    protected override void OnDestroy() => Ended?.Invoke(m_left <= 0);

    private void OnClickCloseBtn() => Close();
}
