namespace Holm.Game;

public static class CommonHelper
{
    /// <summary>Deletes a folder with all in it. It tries twice, as another program may hold a file for a moment.</summary>
    public static void DeleteDirectory(string path)
    {
        try
        {
            Directory.Delete(path, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Directory.Delete(path, true);
        }
    }
}
