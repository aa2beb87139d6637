/*
 * Checks rules HOLM901 to HOLM905 and HOLM907 on single members. Run sets a member into the class
 * Test of Frame, adds the Engine file and compiles both under an assembly name. Simulation rules
 * are tried under Holm.Battle, the default, the others under Holm.Game or Holm.Server. Refusals
 * look for one id, while the free cases must break no rule whatever.
 */
namespace Holm.Codegen.Tests;

public sealed class SimulationRuleTests
{
    private const string Engine = "namespace Holm.Engine;\nclass EngineObject { public int Id; public bool IsDestroyed => false; }";
    /// <summary>
    /// The class Test is left open on purpose: the member follows, and Run adds the closing brace.
    /// </summary>
    private const string Frame = """
        using System.Collections.Generic;
        namespace Holm.Battle;
        class ActorEntity { public int Hp; }
        class Player : ActorEntity;
        class Test
        {
            Holm.Engine.EngineObject? m_kept;
            Holm.Engine.EngineObject? Find() => m_kept;

        """;

    /// <summary>
    /// 901 is about floating point, where 2.0 alone turns the division into double. 902 is about
    /// null tests by pattern, ?. and ??, on entities and kept engine objects. 903 is about walking
    /// a dictionary or set, directly, through Values or through LINQ.
    /// </summary>
    [Theory]
    [InlineData("HOLM901", "int A(int a) => (int)(a / 2.0);")]
    [InlineData("HOLM901", "void A(float a) => a.ToString();")]
    [InlineData("HOLM902", "bool A(Player? a) => a is null;")]
    [InlineData("HOLM902", "bool A(Player? a) => a is { Hp: 1 };")]
    [InlineData("HOLM902", "int? A(ActorEntity? a) => a?.Hp;")]
    [InlineData("HOLM902", "ActorEntity A(Player? a, ActorEntity b) => a ?? b;")]
    [InlineData("HOLM902", "int? A() => m_kept?.Id;")]
    [InlineData("HOLM903", "void A(Dictionary<int, int> a) { foreach (var pair in a) { } }")]
    [InlineData("HOLM903", "void A(HashSet<int> a) => System.Linq.Enumerable.Count(a);")]
    [InlineData("HOLM903", "void A(Dictionary<int, int> a) { foreach (var value in a.Values) { } }")]
    [InlineData("HOLM903", "void A(ISet<int> a) { foreach (var value in a) { } }")]
    public async Task What_would_part_the_peers_is_an_error(string id, string member) => Assert.Contains(id, await Run(member));

    /// <summary>
    /// These are the near neighbours of the refused cases: != null instead of is null, a type test,
    /// ?. on what a call just returned, a lookup and a count without a walk, and a walk over a
    /// list.
    /// </summary>
    [Theory]
    [InlineData("bool A(Player? a) => a != null && a.Hp == 1;")]
    [InlineData("bool A(ActorEntity? a) => a is Player;")]
    [InlineData("bool A() => m_kept != null && m_kept is { IsDestroyed: false };")]
    [InlineData("int? A() => Find()?.Id;")] // just found
    [InlineData("int A(Dictionary<int, int> a) => a.GetValueOrDefault(3) + a.Count;")]
    [InlineData("void A(List<int> a) { foreach (var value in a) { } }")]
    public async Task The_rest_is_free(string member) => Assert.Empty(await Run(member));

    /// <summary>
    /// Refused are a number written in the call or cast, a private constant for it, and an enum
    /// member that is named after its number. A public constant passes, and so do the plain count 3
    /// beside it and a cast of a value known only at run time.
    /// </summary>
    [Theory]
    [InlineData("void R(int id) => R(20010081);", true)]
    [InlineData("const int Tip = 20010081; void ShowTipMsg(int id) => ShowTipMsg(Tip);", true)]
    [InlineData("void SendCSMsg(int a, int reply) => SendCSMsg(a, 2013);", true)]
    [InlineData("public const int Tip = 20010081; void R(int id, int count) => R(Tip, 3);", false)]
    [InlineData("TextDefine Tip => (TextDefine)20010081; enum TextDefine;", true)]
    [InlineData("TextDefine Tip => TextDefine.LabelId20450009; enum TextDefine { LabelId20450009 }", true)]
    [InlineData(
        "TextDefine Tip(int reply) => reply > 0 ? (TextDefine)reply : TextDefine.ID_LABEL_TIP; enum TextDefine { ID_LABEL_TIP }",
        false
    )]
    public async Task The_game_calls_texts_and_commands_by_their_names(string member, bool isRefused) =>
        Assert.Equal(isRefused, (await Run(member, "Holm.Game")).Contains("HOLM904"));

    /// <summary>
    /// OnGold carries a uint, so long or no argument is refused, and OnClosed carries nothing, so
    /// uint is refused. Off may take any handler. An array of ids may hold OnClosed but not OnGold.
    /// </summary>
    [Theory]
    [InlineData("On<uint>(IBank_Event.OnGold, _ => { })", false)]
    [InlineData("On<long>(IBank_Event.OnGold, _ => { })", true)]
    [InlineData("On(IBank_Event.OnGold, A)", true)]
    [InlineData("On<uint>(IBank_Event.OnClosed, _ => { })", true)]
    [InlineData("Off(IBank_Event.OnGold, A)", false)]
    [InlineData("_ = new[] { IBank_Event.OnClosed }", false)]
    [InlineData("_ = new[] { IBank_Event.OnGold }", true)]
    public async Task A_listener_takes_the_arguments_of_its_event(string call, bool isRefused)
    {
        // The lone brace closes Test early, and IBank_Event stays open instead, because Run's last
        // brace then closes that class.
        var members = $$"""
            void A() => {{call}};
            void On(int id, System.Action handler) { }
            void On<T>(int id, System.Action<T> handler) { }
            void Off(int id, System.Delegate handler) { }
            }
            interface IBank { void OnGold(uint gold); void OnClosed(); }
            static class IBank_Event { public static readonly int OnGold = 1, OnClosed = 2;
            """;
        Assert.Equal(isRefused, (await Run(members, "Holm.Game")).Contains("HOLM905"));
    }

    /// <summary>
    /// Purse is fetched from the Store by its type, which asks for [Saved] on the class.
    /// </summary>
    [Theory]
    [InlineData("[Saved]", false)]
    [InlineData("", true)]
    public async Task A_document_has_a_name_of_its_own(string mark, bool isRefused)
    {
        var members = $$"""
            void A() => new Store().Get<Purse>();
            {{mark}} class Purse;
            class Store { public void Get<T>() { } }
            class SavedAttribute : System.Attribute;
            """;
        Assert.Equal(isRefused, (await Run(members, "Holm.Server")).Contains("HOLM907"));
    }

    /// <summary>
    /// Engine is a file of its own, since it has its own file-scoped namespace and a source can
    /// hold one.
    /// </summary>
    private static Task<string[]> Run(string member, string assembly = "Holm.Battle") =>
        Rules.Run(assembly, ("Engine.cs", Engine), ("Test.cs", Frame + member + "\n}"));
}
