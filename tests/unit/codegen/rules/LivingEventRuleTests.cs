/*
 * Checks rule HOLM908: an event must be raised and heard, or carry the mark that says otherwise.
 * Each row puts marks on the interface or the method, and switches the raising and the hearing on
 * or off in one generated source.
 */
namespace Holm.Codegen.Tests;

public sealed class LivingEventRuleTests
{
    /// <summary>
    /// A mark must also be true: [Unheard] is refused once someone listens, [Unraised] once someone
    /// raises. An [Unraised] event passes with or without a listener. On the interface a mark
    /// counts for its events too.
    /// </summary>
    [Theory]
    [InlineData("", "", true, true, false)]
    [InlineData("", "", true, false, true)]
    [InlineData("", "[Unheard]", true, false, false)]
    [InlineData("", "[Unheard]", true, true, true)]
    [InlineData("[Unheard]", "", true, false, false)]
    [InlineData("[Unheard]", "", true, true, true)]
    [InlineData("", "", false, true, true)]
    [InlineData("", "[Unraised]", false, true, false)]
    [InlineData("", "[Unraised]", false, false, false)]
    [InlineData("", "[Unraised]", true, true, true)]
    [InlineData("[Unraised]", "", false, false, false)]
    public async Task An_event_is_raised_and_heard_or_says_that_it_is_not(
        string interfaceMark,
        string mark,
        bool isRaised,
        bool isHeard,
        bool isRefused
    )
    {
        const string Marks = """
            class DEventInterface : System.Attribute;
            class UnheardAttribute : System.Attribute;
            class UnraisedAttribute : System.Attribute;
            """;
        // Calling the interface's method is what raises the event, and reading its id from
        // IShop_Event is what hears it.
        var code = $$"""
            {{Marks}}
            [DEventInterface] {{interfaceMark}} interface IShop { {{mark}} void Sold(); }
            static class IShop_Event { public static int Sold; }
            class Shelf
            {
                int A() => {{(isHeard ? "IShop_Event.Sold" : "0")}};
                void B(IShop shop) { {{(isRaised ? "shop.Sold();" : "")}} }
            }
            """;
        Assert.Equal(isRefused, (await Rules.Run("Holm.Game", ("Shop.cs", code))).Contains("HOLM908"));
    }
}
