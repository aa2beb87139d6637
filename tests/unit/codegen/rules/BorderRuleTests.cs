/*
 * Checks rule HOLM906, which decides by the folders of two files whether one may use the other.
 * Each test pairs a place with a piece of code, and IsRefused compiles the files through Rules.Run
 * and looks for that one id. The code stays the same or nearly so from row to row, so the paths
 * decide the result.
 */
namespace Holm.Codegen.Tests;

public sealed class BorderRuleTests
{
    /// <summary>
    /// Direction matters: offers may not use shop, but shop may use offers, while shop and
    /// activities are refused both ways. Battle screens count like a feature, free to use shop and
    /// to be used by guild, whereas battle actors may use neither.
    /// </summary>
    [Theory]
    [InlineData("ui/Bar.cs", "features/mail/Letter.cs", true)]
    [InlineData("player/Purse.cs", "features/shop/Shelf.cs", true)]
    [InlineData("features/offers/Price.cs", "features/shop/Shelf.cs", true)]
    [InlineData("features/activities/Sale.cs", "features/shop/Shelf.cs", true)]
    [InlineData("features/shop/Shelf.cs", "features/activities/Sale.cs", true)]
    [InlineData("features/shop/Shelf.cs", "features/offers/Price.cs", false)]
    [InlineData("features/guild/Hall.cs", "features/shop/Shelf.cs", false)]
    [InlineData("ui/Bar.cs", "player/Purse.cs", false)]
    [InlineData("app/frame/Registry.cs", "features/shop/Shelf.cs", false)]
    [InlineData("client/battle/actors/Model.cs", "features/shop/Shelf.cs", true)]
    [InlineData("client/battle/actors/Model.cs", "client/battle/screens/Bag.cs", true)]
    [InlineData("client/battle/screens/Bag.cs", "features/shop/Shelf.cs", false)]
    [InlineData("features/guild/Hall.cs", "client/battle/screens/Bag.cs", false)]
    public async Task What_carries_the_features_knows_none_and_some_features_are_strangers(string user, string used, bool isRefused)
    {
        const string Used = "static class Used { public static int Count; }",
            User = "class User { int A() => Used.Count; }";
        Assert.Equal(isRefused, await IsRefused((user, User), (used, Used)));
    }

    /// <summary>
    /// ShowWindow is free across features. GetWindow is free for mail's own Box, but refused for
    /// guild and for a battle screen, since Letter lies in mail.
    /// </summary>
    [Theory]
    [InlineData("features/guild/Hall.cs", "ShowWindow<Letter>()", false)]
    [InlineData("features/guild/Hall.cs", "GetWindow<Letter>()", true)]
    [InlineData("features/mail/Box.cs", "GetWindow<Letter>()", false)]
    [InlineData("client/battle/screens/Bag.cs", "GetWindow<Letter>()", true)]
    public async Task A_feature_opens_the_windows_of_another_but_never_looks_into_one(string user, string call, bool isRefused)
    {
        const string Manager = "static class UIManager { public static void ShowWindow<T>() { } public static void GetWindow<T>() { } }";
        var code = $"class User {{ void A() => UIManager.{call}; }}";
        Assert.Equal(isRefused, await IsRefused((user, code), ("features/mail/Letter.cs", "class Letter;"), ("ui/UIManager.cs", Manager)));
    }

    /// <summary>
    /// The files get a full path under src/game, as the rule judges places by path. Ids of other
    /// rules are ignored.
    /// </summary>
    private static async Task<bool> IsRefused(params (string place, string code)[] files) =>
        (await Rules.Run("Holm.Game", [.. files.Select(file => ($"/home/me/holm/src/game/{file.place}", file.code))])).Contains("HOLM906");
}
