/*
 * Drives the shared windows through a UIStage that xUnit makes afresh for every test. Requests go
 * in through the ICommUI event, UIManager or a question manager, and time moves on as the stage
 * steps or waits. Results are read back from named nodes, from the windows that are open and from
 * lists that the callbacks fill. Ask and Press stand for a player who answers a question. Dispose
 * fails the test if the stage has collected an exception.
 */
namespace Holm.Game.Tests.UI;

/// <summary>The windows that the whole game shares.</summary>
public sealed class CommonWindowTests : IDisposable
{
    private readonly UIStage m_stage = new();

    private static ICommUI Events => GameEvent.Get<ICommUI>();
    private static UIManager Mgr => UISys.Mgr;

    public void Dispose()
    {
        // The stage goes first, so that an exception recorded during its teardown still reaches
        // the check below.
        m_stage.Dispose();
        Assert.Empty(m_stage.Exceptions);
    }

    [Fact]
    public void Tips_are_shown_one_after_the_other()
    {
        // The four requests come within one frame, so they have to queue. The second "two" must
        // not come up again after a gap.
        foreach (var tip in (string[])["one", "two", "two", "three"])
            UIManager.ShowTipMsg(tip);
        var shown = new List<string>();
        for (var frame = 0; frame < 240; frame++)
        {
            // The pattern matches whatever is read and merely names it. A text is added when it
            // differs from the last entry, so a tip that stays for many frames counts once, and
            // the empty entries are the gaps between tips.
            if (UIStage.Read("m_textTip") is var tip && tip != shown.LastOrDefault())
                shown.Add(tip);
            m_stage.Engine.Step();
        }
        Assert.Equal(["one", "", "two", "", "three", ""], shown);
        Assert.Null(Mgr.GetWindow<TipUI>());
    }

    [Fact]
    public void A_tip_survives_a_frame_that_took_long()
    {
        UIManager.ShowTipMsg("here");
        // One frame of length 5 instead of many short ones: the tip must not count it all as time
        // in which it was seen.
        m_stage.Engine.Step(5);
        Assert.NotNull(Mgr.GetWindow<TipUI>());
    }

    [Fact]
    public void The_loading_screen_starts_the_work_and_closes_after_it()
    {
        var starts = 0;
        Events.ShowLoadingUI(() => starts++);
        m_stage.Wait(0.1f);
        // The work waits for the screen: not begun after 0.1, begun exactly once by 0.3.
        Assert.Equal(0, starts);
        m_stage.Wait(0.2f);
        Assert.Equal(1, starts);
        Events.UpdateLoadingUIProgress(30, 60);
        m_stage.Wait(1);
        Assert.Equal(0.5f, UIStage.Find("m_sliderProgress")!.GetComponent<Slider>()!.normalizedValue, 0.01f);
        Events.OnLoadFinish();
        Assert.True(LoadingUI.HasInstance);
        m_stage.Wait(0.2f);
        Assert.False(LoadingUI.HasInstance);

        Events.ShowLoadingUI(() => starts++);
        // Closed before the delay has passed, the screen must drop its work. The wait of 0.5 is
        // longer than the 0.3 that sufficed above, and the count stays at 1.
        Mgr.CloseWindow<LoadingUI>();
        m_stage.Wait(0.5f);
        Assert.Equal(1, starts);
    }

    [Fact]
    public void A_wait_is_seen_when_it_takes_long_and_ends_by_itself()
    {
        Events.ShowWaitUI(7);
        Events.ShowWaitUITip(8, "a moment", null);
        Events.FinWaitUI(7);
        // Ending wait 7 leaves wait 8 open. Its text is missing at 0.5, there at 1.5, and the
        // window is gone after 10 more although nobody ended wait 8.
        m_stage.Wait(0.5f);
        Assert.NotNull(Mgr.GetWindow<WaitingUI>());
        Assert.Null(UIStage.Find("m_goTips"));
        m_stage.Wait(1);
        Assert.Equal("a moment", UIStage.Read("m_textTip"));
        m_stage.Wait(10);
        Assert.Null(Mgr.GetWindow<WaitingUI>());

        Events.ShowAsyncWaitUI("shop");
        Events.ShowAsyncWaitUI("bag");
        Events.RemoveAsyncWaitRecord("shop");
        // These waits are kept by name, and the window stays until the last name is removed. It
        // then closes within that call, without a frame in between.
        Assert.NotNull(Mgr.GetWindow<AsyncWaitingUI>());
        Events.RemoveAsyncWaitRecord("bag");
        Assert.Null(Mgr.GetWindow<AsyncWaitingUI>());
    }

    [Fact]
    public void A_question_that_the_player_is_tired_of_answers_itself()
    {
        var done = new List<string>();
        var question = new ButtonTipTitleConfirmUIParam { m_content = "?", m_showOnceTag = "tired" };
        question.SetClickAction(0, () => done.Add("no"));
        question.SetClickAction(1, () => done.Add("yes"));

        Ask(question, button: 0);
        Ask(question, button: 1);
        // The earlier "no" was not remembered, since the second Ask still found a window. The
        // "yes" was, so this request runs action 1 at once and opens nothing.
        Events.ShowTipTitleConfirmUI(question);
        Assert.Null(Mgr.GetWindow<ButtonTipTitleConfirmUI>());
        Assert.Equal(["no", "yes", "yes"], done);

        // But not about more than he has agreed to, nor for the next player.
        question.Price = 1500;
        Ask(question, button: 0);
        question.Price = 0;
        // The price is back at 0, so only a forgotten "yes" lets the question open again.
        ButtonConfirmUIMgr.Instance.OnRoleLogout();
        Ask(question, button: 0);
        Assert.Equal(["no", "yes", "yes", "no", "no"], done);
    }

    [Fact]
    public void A_button_may_ask_the_next_question()
    {
        var second = new ButtonTipTitleConfirmUIParam("second");
        var first = new ButtonTipTitleConfirmUIParam("first");
        // The action opens a window of the same type while the first is still handling its click,
        // so closing the first must not take the second along.
        first.SetClickAction(0, () => Events.ShowTipTitleConfirmUI(second));
        Ask(first, button: 0);
        Assert.Equal("second", UIStage.Read("m_richTextContent"));

        Mgr.CloseWindow<ButtonTipTitleConfirmUI>();
        var last = new CommonButtonTipUIParam("last");
        var message = new CommonButtonTipUIParam("message") { BtnAction = [() => Events.ShowCommonButtonTipUI(last), null] };
        Events.ShowCommonButtonTipUI(message);
        Press(0);
        Assert.Equal("last", UIStage.Read("m_richTextContent"));

        // A yes to one is none to the next, which may cost something.
        var paid = 0;
        // The ticked yes belongs to the key "one", and its action opens "next" during the same
        // click. If that yes also counted for "next", the second AskNext would raise paid without
        // asking.
        Questions.AskSkippable("one", "?", "one", isTicked: true, AskNext);
        Press(1);
        Mgr.CloseWindow<CommonButtonTipUI>();
        AskNext();
        Assert.Equal(0, paid);

        void AskNext() => Questions.AskSkippable("next", "?", "next", isTicked: true, () => paid++);
    }

    [Fact]
    public void The_back_key_ends_a_window_as_its_close_button_does_and_says_no_to_a_question_that_has_none()
    {
        var heard = new List<string>();
        Events.ShowNotEnoughConfirmUI(new NotEnoughConfirmParam { BtnText = "Buy", m_cancelCallback = () => heard.Add("cancelled") });
        Mgr.GetCurTopWindow()!.OnBackKey();
        Events.ShowTipTitleConfirmUI(new ButtonTipTitleConfirmUIParam("Sure?") { m_closeExtraAction = () => heard.Add("closed") });
        Mgr.GetCurTopWindow()!.OnBackKey();
        Assert.Equal(["cancelled", "closed"], heard);
        Assert.Null(Mgr.GetCurTopWindow());

        var answers = new List<bool>();
        UIPreloadFailConfirmMgr.Instance.OnLoadFailed(new WebGLPreloadFailOper("first", answers.Add));
        UIPreloadFailConfirmMgr.Instance.OnLoadFailed(new WebGLPreloadFailOper("second", answers.Add));
        Press(1);
        UIPreloadFailConfirmMgr.Instance.OnLoadFailed(new WebGLPreloadFailOper("third", answers.Add));
        Mgr.GetCurTopWindow()!.OnBackKey();
        // Three failures bring three answers, though there was just one press and one back key.
        // One "false" therefore comes without either, no later than the press.
        Assert.Equal([false, true, false], answers);
        Assert.Null(Mgr.GetCurTopWindow());
    }

    [Fact]
    public void A_question_ends_with_its_moment_and_the_next_one_stays()
    {
        var wave = 1;
        var answers = 0;
        Questions.Of("Go on without it?", () => answers++).While(() => wave == 1).Show();
        m_stage.Wait(1);
        Assert.NotNull(Mgr.GetWindow<ButtonTipTitleConfirmUI>());
        // The condition reads the captured variable anew, so one frame after the change the
        // question is gone, and without counting as an answer.
        wave++;
        m_stage.Engine.Step();
        Assert.Null(Mgr.GetWindow<ButtonTipTitleConfirmUI>());

        Questions.Of("Another one?", () => answers++).Show();
        m_stage.Wait(1);
        Assert.NotNull(Mgr.GetWindow<ButtonTipTitleConfirmUI>());
        Assert.Equal(0, answers);
    }

    private void Ask(ButtonTipTitleConfirmUIParam question, int button)
    {
        // Also proves that the question opened: without a window, Press finds no buttons and
        // throws.
        Events.ShowTipTitleConfirmUI(question);
        Press(button);
    }

    private void Press(int button)
    {
        m_stage.Wait(0.5f);
        m_stage.Click(UIStage.Find("m_tfButtons")!.GetChild(button));
    }
}
