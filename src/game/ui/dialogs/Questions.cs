namespace Holm.Game;

/// <summary>The usual question: a blue "Cancel", and an orange button that goes on.</summary>
public static class Questions
{
    /// <summary>For a caller that changes something before it shows it.</summary>
    public static CommonButtonTipUIParam Of(string title, string question, Action yes, string? yesName = null) =>
        new()
        {
            Title = title,
            Content = question,
            BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), yesName ?? G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
            BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
            BtnAction = [null, yes],
        };

    public static void Show(this CommonButtonTipUIParam dialog) => GameEvent.Get<ICommUI>().ShowCommonButtonTipUI(dialog);

    /// <summary>Something that can only be acknowledged.</summary>
    public static void Tell(string words, Action? then = null, Vector2 size = default) =>
        GameEvent
            .Get<ICommUI>()
            .ShowNotEnoughConfirmUI(
                new NotEnoughConfirmParam
                {
                    m_title = G.R(TextDefine.ID_LABEL_COMM_TIP),
                    m_content = words,
                    m_bgSize = size,
                    BtnText = G.R(TextDefine.ID_LABEL_COMM_CONFIRM),
                    m_confirmCallback = then,
                }
            );

    /// <summary>With a box that turns the question off under its tag. The tick counts only with a yes.</summary>
    public static void AskSkippable(string title, string question, string tag, bool isTicked, Action yes)
    {
        var dialog = Of(title, question, yes);
        (dialog.ShowSkipTips, dialog.SkipTags, dialog.CheckSkip) = (true, tag, isTicked);
        dialog.BtnAction[1] = () =>
        {
            dialog.SaveSikpValue = true;
            yes();
        };
        dialog.Show();
    }

    public static void AskToSpend(long diamonds, string tag, bool isTicked, Action spend) =>
        AskSkippable(
            G.R(Texts.Common.SpendDiamonds),
            G.R(Texts.Common.AskSpend, diamonds, UICommonCfg.GetCurrencyName(CurrencyType.CURRENCY_DIAMOND)),
            tag,
            isTicked,
            spend
        );
}
