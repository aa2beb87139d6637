namespace Holm.Game;

/// <summary>Whatever the player is asked begins here. "Of" makes a question, and Show asks it; in between a caller can change it.</summary>
public static class Questions
{
    /// <summary>Under a title: a blue "Cancel", and an orange button that goes on.</summary>
    public static CommonButtonTipUIParam Of(string title, string question, Action yes, string? yesName = null, Action? no = null) =>
        new()
        {
            Title = title,
            Content = question,
            BtnName = [G.R(TextDefine.ID_LABEL_COMM_CANCEL), yesName ?? G.R(TextDefine.ID_LABEL_COMM_CONFIRM)],
            BtnColor = [CommonButtonColor.BLUE, CommonButtonColor.ORANGE],
            BtnAction = [no, yes],
        };

    /// <summary>One that needs no title: "Cancel" and "OK".</summary>
    public static ButtonTipTitleConfirmUIParam Of(string question, Action yes, Action? no = null) =>
        new() { m_content = question, m_arrBtnAction = [no, yes, null] };

    /// <summary>News after which it goes on only one way.</summary>
    public static ButtonTipTitleConfirmUIParam OfNews(string words, Action then) =>
        new(words) { m_showCloseButton = false, m_arrBtnAction = [then, null, null] };

    /// <summary>Withdraws the question by itself as soon as this no longer holds: the wave that it is about, the event, the place in a team.</summary>
    public static T While<T>(this T question, Func<bool> lasts)
        where T : QuestionParam
    {
        question.Lasts = question.Lasts is { } before ? () => before() && lasts() : lasts;
        return question;
    }

    /// <summary>About something that turns with the day, or that the window shows from which it is asked: it ends with either.</summary>
    public static T ForToday<T>(this T question)
        where T : QuestionParam
    {
        var (asked, asker) = (TimeUtil.GetServerSeconds(), UISys.Mgr.GetSortWindowList().FindLast(MayAsk));
        return question.While(() => TimeUtil.IsToday(asked) && asker is not { IsFreed: true });

        static bool MayAsk(UIWindow window) => window is { Visible: true, IsPassing: false } and not QuestionWindow && !window.IsSpecUI();
    }

    /// <summary>Prices turn with the day.</summary>
    public static T Costing<T>(this T question, long price)
        where T : QuestionParam
    {
        question.Price = price;
        return question.ForToday();
    }

    public static void Show(this CommonButtonTipUIParam dialog) => GameEvent.Get<ICommUI>().ShowCommonButtonTipUI(dialog);

    public static void Show(this ButtonTipTitleConfirmUIParam dialog) => GameEvent.Get<ICommUI>().ShowTipTitleConfirmUI(dialog);

    public static void Show(this NotEnoughConfirmParam dialog) => GameEvent.Get<ICommUI>().ShowNotEnoughConfirmUI(dialog);

    /// <summary>Something that can only be acknowledged.</summary>
    public static void Tell(string words, Action? then = null, Vector2 size = default, string? title = null, string? button = null) =>
        new NotEnoughConfirmParam
        {
            m_title = title ?? G.R(Texts.Common.Note),
            m_content = words,
            m_bgSize = size,
            BtnText = button ?? G.R(Texts.Common.Ok),
            m_confirmCallback = then,
        }.Show();

    /// <summary>A question whose only button bears the price.</summary>
    public static void AskForPrice(
        string title,
        string question,
        CurrencyType currency,
        uint price,
        Action pay,
        Func<bool>? lasts = null
    ) =>
        new NotEnoughConfirmParam
        {
            m_title = title,
            m_content = question,
            m_cost = (int)price,
            m_currencyType = currency,
            m_confirmCallback = pay,
            Lasts = lasts,
        }
            .Costing(price)
            .Show();

    /// <summary>With a box that turns the question off under its tag. The tick counts only with a yes, and not for a higher price.</summary>
    public static void AskSkippable(
        string title,
        string question,
        string tag,
        bool isTicked,
        Action yes,
        Func<bool>? lasts = null,
        long price = 0
    )
    {
        var dialog = Of(title, question, yes);
        dialog.Lasts = lasts;
        dialog.ShowSkipTips = true;
        dialog.SkipTags = tag;
        dialog.CheckSkip = isTicked;
        dialog.BtnAction[1] = () =>
        {
            dialog.SaveSikpValue = true;
            yes();
        };
        if (price > 0)
            dialog.Costing(price);
        dialog.Show();
    }

    public static void AskToSpend(long diamonds, string tag, bool isTicked, Action spend, Func<bool>? lasts = null) =>
        AskSkippable(
            G.R(Texts.Common.SpendDiamonds),
            G.R(Texts.Common.AskSpend, diamonds, UICommonCfg.GetCurrencyName(CurrencyType.CURRENCY_DIAMOND)),
            tag,
            isTicked,
            spend,
            lasts,
            diamonds
        );
}
