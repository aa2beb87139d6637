/*
 * Checks rule HOLM910: a text that takes values must be shown with as many as its row says. Rows
 * is handed to Rules.Run as content, and each case compiles one call that shows or names a text.
 */
namespace Holm.Codegen.Tests;

public sealed class TextValuesRuleTests
{
    /// <summary>
    /// The args column holds the number of values. An id is either a name with its number, as in
    /// Team.Locked=7, or a bare enum name.
    /// </summary>
    private const string Rows =
        "id,args,en,cn\nTeam.Locked=7,1,Locked until level {0}.,{0}级解锁\nID_LATE,2,{0} of {1},{0}/{1}\nTeam.Gone=8,0,Gone,已解散";

    /// <summary>
    /// Text 7 needs one value and ID_LATE two, so a single 3 is enough for the first only; an array
    /// counts by its elements. Text 8 needs none. Named has no parameter for values, so it may take
    /// text 7 alone.
    /// </summary>
    [Theory]
    [InlineData("G.R((TextDefine)7)", true)]
    [InlineData("G.R((TextDefine)7, 3)", false)]
    [InlineData("G.R(TextDefine.ID_LATE, 3)", true)]
    [InlineData("G.R(TextDefine.ID_LATE, new object[] { 3, 4 })", false)]
    [InlineData("G.R((TextDefine)8)", false)]
    [InlineData("new Refusal((TextDefine)7)", true)]
    [InlineData("new Refusal((TextDefine)7, 3)", false)]
    [InlineData("new Named((TextDefine)7)", false)]
    public async Task A_text_is_shown_with_all_its_values(string call, bool isRefused)
    {
        var code = $$"""
            namespace ResDef { enum TextDefine { ID_LATE = 20 } }
            namespace Game
            {
                using ResDef;
                class Refusal(TextDefine why, params object[] values) { }
                class Named(TextDefine name) { }
                static class G { public static string R(TextDefine text) => ""; public static string R(TextDefine text, params object[] values) => ""; }
                class User { object A() => {{call}}; }
            }
            """;
        Assert.Equal(isRefused, (await Rules.Run("Holm.Game", [("texts/team.csv", Rows)], ("Team.cs", code))).Contains("HOLM910"));
    }
}
