namespace Holm.Engine;

/// <summary>
/// With HOLM_ALBUM set to a folder, tours photograph each window that it lacks, in three sizes, and write beside the pictures what is
/// wrong with them. Tours that play side by side fill the same album.
/// </summary>
internal sealed class TourAlbum(Tour tour, string folder)
{
    // A window has come in by then.
    private const float CalmTime = 1.2f;

    private static readonly Vector2[] s_sizes = [new(750, 1334), new(432, 768), new(1440, 900)];

    private string? m_view;
    private float m_since;
    private IEnumerator<object?>? m_taking;

    private string Folder => Directory.CreateDirectory(Path.Combine(folder, tour.IsChinese ? "zh" : "en")).FullName;

    public static TourAlbum? Open(Tour tour) =>
        Environment.GetEnvironmentVariable("HOLM_ALBUM") is { Length: > 0 } folder ? new TourAlbum(tour, folder) : null;

    /// <summary>Whether it needs this frame for itself. A window that has just come keeps the steps waiting until it is photographed.</summary>
    public bool TakesFrame()
    {
        if (m_taking?.MoveNext() == true)
            return true;
        m_taking = null;
        var view = tour.Game?.Views.FirstOrDefault(view => !File.Exists(NotesOf(view)));
        if (view != m_view)
            (m_view, m_since) = (view, Time.unscaledTime);
        if (view is null)
            return false;
        if (Time.unscaledTime - m_since >= CalmTime)
            m_taking = Take(view).GetEnumerator();
        return true;
    }

    private string NotesOf(string view) => Path.Combine(Folder, view + ".txt");

    private IEnumerable<object?> Take(string view)
    {
        var (window, own) = (tour.Engine.window, tour.Engine.window.size);
        File.WriteAllText(NotesOf(view), "");
        foreach (var size in s_sizes)
        {
            foreach (var frame in Resize(size))
                yield return frame;
            var name = $"{size.x}x{size.y}";
            File.AppendAllLines(NotesOf(view), TourLook.FindFlaws(tour.IsChinese).Select(flaw => $"{name}: {flaw}"));
            File.WriteAllBytes(Path.Combine(Folder, $"{view}.{name}.png"), window.Capture());
        }
        foreach (var frame in Resize(own))
            yield return frame;
    }

    // One frame tells the screen, and layouts follow in the next two.
    private IEnumerable<object?> Resize(Vector2 size)
    {
        tour.Engine.window.Resize((int)size.x, (int)size.y);
        return new object?[3];
    }
}
