namespace Holm.Game;

/// <summary>The game's typefaces, by what they are for. All of them borrow their Chinese characters from the same one.</summary>
public static class GameFonts
{
    public static void Load()
    {
        var chinese = Open("chinese", "NotoSansSC-Black");
        Open("display", "LilitaOne", chinese);
        Open("caption", "Nunito-Black", chinese);
        Font.standard = Open("text", "Nunito-ExtraBold", chinese);
    }

    private static Font Open(string name, string file, params Font[] fallbacks) =>
        Font.Load(name, Path.Combine(Assets.folder, "fonts", file + ".ttf"), fallbacks);
}
