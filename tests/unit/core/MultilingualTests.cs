/*
 * Joins texts by language, fills them with values that may be joined texts themselves, and reads
 * them back in one language.
 */
namespace Holm.Core.Tests;

public sealed class MultilingualTests
{
    private static readonly string s_axe = Multilingual.Join([("en", "axe"), ("cn", "斧")]),
        s_found = Multilingual.Join([("en", "{0} found {1} {1:piece|pieces} of an {2}"), ("cn", "{0}找到{1}个{2}")]);

    [Theory]
    [InlineData("en", "Ann found 2 pieces of an axe")]
    [InlineData("cn", "Ann找到2个斧")]
    [InlineData("kr", "Ann found 2 pieces of an axe")]
    public void Whoever_reads_a_text_gets_all_of_it_in_his_language(string language, string expected)
    {
        // The filled text stands twice inside a longer one, and both must be resolved; kr has no
        // text and gets the English.
        var text = Multilingual.Fill(s_found, "Ann", 2, s_axe);
        Assert.Equal($"({expected}, {expected})", Multilingual.In($"({text}, {text})", language));
    }

    [Theory]
    [InlineData("\u0001")]
    [InlineData("\u0001no end\u0002cn=")]
    [InlineData("\u0003\u0002")]
    public void What_somebody_typed_stays_as_it_is(string text) => Assert.Equal(text, Multilingual.In(text, "cn"));
}
