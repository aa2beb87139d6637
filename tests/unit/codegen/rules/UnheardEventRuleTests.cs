/*
 * Checks the hearing side of rule HOLM908 with an event that nothing raises. A row chooses the
 * marks, the declaration and whether Shelf reads the event's id.
 */
namespace Holm.Codegen.Tests;

public sealed class UnheardEventRuleTests
{
    /// <summary>
    /// Without a mark the event needs a listener, and with [Unheard] on method or interface it must
    /// have none. A delegate inside the interface is a type and not an event, so it passes unheard.
    /// </summary>
    [Theory]
    [InlineData("", "void Sold();", false, true)]
    [InlineData("", "void Sold();", true, false)]
    [InlineData("", "[Unheard] void Sold();", false, false)]
    [InlineData("", "[Unheard] void Sold();", true, true)]
    [InlineData("[Unheard]", "void Sold();", false, false)]
    [InlineData("[Unheard]", "void Sold();", true, true)]
    [InlineData("", "delegate void Sold();", false, false)]
    public async Task An_event_is_heard_or_says_that_it_is_not(string interfaceMark, string declared, bool isHeard, bool isRefused)
    {
        // UnraisedAttribute is not declared here, unlike in LivingEventRuleTests, and a heard
        // event is expected to pass though nobody raises it.
        const string Marks = "class DEventInterface : System.Attribute; class UnheardAttribute : System.Attribute;";
        var code = $$"""
            {{Marks}}
            [DEventInterface] {{interfaceMark}} interface IShop { {{declared}} }
            static class IShop_Event { public static int Sold; }
            class Shelf { int A() => {{(isHeard ? "IShop_Event.Sold" : "0")}}; }
            """;
        Assert.Equal(isRefused, (await Rules.Run("Holm.Game", ("Shop.cs", code))).Contains("HOLM908"));
    }
}
