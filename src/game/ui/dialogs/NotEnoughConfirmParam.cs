namespace Holm.Game;

/// <summary>A question whose only button says what it costs, or what it does.</summary>
public sealed class NotEnoughConfirmParam : QuestionParam
{
    public string? m_title;
    public string? m_content;
    public TextDefine m_titleId;
    public TextDefine m_contenId;

    public int m_cost;
    public CurrencyType m_currencyType;

    /// <summary>Stands on the button in place of the price.</summary>
    public string? BtnText;
    public bool CloseWhenClickConfirm = true;
    public Action? m_confirmCallback;
    public Action? m_cancelCallback;

    /// <summary>Adds something of its own below the text.</summary>
    public Action<NotEnoughConfirmUI, Transform>? CreateExtraAction;

    /// <summary>Size of the dialog; zero for the usual one.</summary>
    public Vector2 m_bgSize;

    internal override bool IsToBeAnswered => m_cost == 0;
}
