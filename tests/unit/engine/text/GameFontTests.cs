/*
 * Collects the distinct characters of every file under the game's text, table, window and startup
 * folders and looks each up in a display font that falls back to the Chinese one. Glyph 0 means
 * that neither font has the character; control characters such as line breaks are exempt.
 */
using System.Text;

namespace Holm.Engine.Tests;

public sealed class GameFontTests : EngineTest
{
    [Theory]
    [InlineData("LilitaOne.ttf")]
    [InlineData("Nunito-Black.ttf")]
    public void Every_letter_of_texts_tables_and_windows_can_be_written(string file)
    {
        var font = Font.Load("test.game", FontFiles.Folder + file, Font.Load("test.game.cjk", FontFiles.Folder + "NotoSansSC-Black.ttf"));
        var missing =
            from folder in (string[])["texts", "tables", "ui", "startup"]
            from path in Directory.EnumerateFiles(Path.Combine(FontFiles.Folder, "..", folder), "*", SearchOption.AllDirectories)
            from letter in File.ReadAllText(path).EnumerateRunes().Distinct()
            where !Rune.IsControl(letter) && font.Find(letter.Value).id == 0
            select $"{letter} in {Path.GetFileName(path)}";
        Assert.True(!missing.Any(), $"tools/content/bake/fonts.sh adds what no font has: {string.Join(", ", missing)}");
    }
}
