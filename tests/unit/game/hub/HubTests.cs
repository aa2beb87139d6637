/*
 * Checks rules of the hub one by one: the fill of the reward bar, the text of broadcasts and the
 * announcement of newly opened functions. The engine is silenced for each test before the game
 * starts. The test of functions also changes shared state, the role id and a listener, and has to
 * undo both itself.
 */
namespace Holm.Game.Tests.Hub;

/// <summary>The hub's rules that no journey shows in all their cases.</summary>
public sealed class HubTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();

    public HubTests() => TestGame.Start();

    public void Dispose() => m_engine.Dispose();

    /// <summary>
    /// Boxes at 0, 10 and 20 with 15 passed give 15 / 20 = 0.75, and a single box at 20 with 5
    /// passed gives 0.25. Anything before the first box gives 0.
    /// </summary>
    [Theory]
    [InlineData(new[] { 20 }, 5, 0.25f)]
    [InlineData(new[] { 0, 10, 20 }, 15, 0.75f)]
    [InlineData(new[] { 4, 7, 10 }, 2, 0)]
    [InlineData(new[] { 4, 7, 10 }, 10, 1)]
    [InlineData(new[] { 5, 5, 10 }, 4, 0)]
    public void The_bar_of_boxes_runs_from_the_first_to_the_last(int[] boxes, int passed, float expected) =>
        Assert.Equal(expected, ChapterBoxReward.GetProgress(boxes, passed, 20), 3);

    /// <summary>
    /// Angle brackets in a name are replaced by similar characters, so they cannot act as tags. A
    /// placeholder that is not closed leaves the whole pattern unfilled.
    /// </summary>
    [Theory]
    [InlineData("{0} has found {1}", "Ann has found ‹b›Axe")]
    [InlineData("{0} has found {7", "{0} has found {7")]
    public void A_broadcast_survives_a_bad_pattern_and_takes_no_markup_from_names(string pattern, string expected)
    {
        var news = new CSBroadcastNotifyRes { Msg = pattern };
        news.FormatMsg.ParamCnt = 2;
        (news.FormatMsg.Params[0], news.FormatMsg.Params[1]) = ("Ann", "<b>Axe");
        Assert.Equal(expected, GameWorldTip.Describe(news));
    }

    [Theory]
    [InlineData(ColorQuality.COLOR_RED, false)]
    [InlineData(ColorQuality.COLOR_CAI, true)]
    public void Only_the_very_best_gains_stand_apart_in_a_broadcast(ColorQuality quality, bool isApart)
    {
        var news = new CSBroadcastNotifyRes
        {
            Msg = "{0} has found",
            TempType = 2,
            Quality = (uint)quality,
        };
        news.FormatMsg.ParamCnt = 3;
        news.FormatMsg.Params[0] = "Ann";
        news.FormatMsg.Params[1] = "Axe";
        news.FormatMsg.Params[2] = "2";
        Assert.Equal(isApart, GameWorldTip.Describe(news).StartsWith("Ann has found <color", StringComparison.Ordinal));
    }

    [Fact]
    public void Functions_are_announced_once_and_never_close()
    {
        var (functions, announced) = (new FuncOpenMgr(), new List<int>());
        Action<FuncType> listener = func => announced.Add((int)func);
        ClientSaveData.Instance.RoleId = 4711;
        GameEvent.AddListener(IFuncOpenLogic_Event.OnFuncOpen, listener);

        // Of those that are open at the login only the guild and top research are news.
        Tell(1, 7, 3);
        Tell(3, 214, 242);
        Assert.True(functions.CheckFuncOpen(FuncType.FUNC_TYPE_SHOP));
        functions.OnRoleLogout();
        Assert.False(functions.CheckFuncOpen(FuncType.FUNC_TYPE_SHOP));
        // The logout has cleared the open functions, yet the same ones listed again announce
        // nothing, so 7, 214 and 242 are each heard once in total.
        Tell(1, 7, 3, 214, 242);

        GameEvent.RemoveListener(IFuncOpenLogic_Event.OnFuncOpen, listener);
        ClientSaveData.Instance.RoleId = null;
        Assert.Equal([7, 214, 242], announced);

        void Tell(params uint[] open) =>
            functions.CheckOpenList(new CSGuideFuncOpenedRes { FuncOpenedCnt = open.Length, FuncOpenedList = open });
    }
}
