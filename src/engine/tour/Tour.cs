using System.Text.RegularExpressions;

namespace Holm.Engine;

/// <summary>
/// Uses the running program as a player would: a script of pointer and key input with one step a line. Quotes hold words together,
/// # at the beginning of a line makes it a remark. A node is named by the end of its path ("Bag/btnSort"); of several active ones
/// "btnSort:2" is the second. A place is a node, meaning its middle, or x,y in pixels from the upper left, as pictures are measured.
/// <code>
/// wait SECONDS
/// wait-for NODE [SECONDS]
/// click PLACE          down PLACE          move PLACE          up
/// drag PLACE PLACE
/// type "text"          key NAME or NAME+NAME
/// keyboard type "text" or keyboard key NAME+NAME
/// expect-text NODE "text"
/// shot NAME            expect-picture NAME
/// scene NAME           resize WxH           pace SECONDS
/// </code>
/// "keyboard" strikes the keys of the system itself, where there is xdotool. "expect-picture" takes a picture too, which has to look like
/// the one of that name beside the tour. From "pace" on every frame counts as that long: so pictures show the same moment on any machine.
/// A node that isn't there yet is waited for. The program ends with the tour: with 0 when every step worked, else with 1
/// and a picture named "failed".
/// </summary>
public sealed partial class Tour
{
    private readonly string m_name;
    private readonly TourSteps m_hand;
    private readonly List<(int line, string text, IEnumerable<object?> run)> m_steps = [];
    private int m_at;
    private IEnumerator<object?>? m_running;

    /// <summary>Checks the whole script first; a line that can't be meant is a FormatException.</summary>
    public Tour(string name, string script, EngineHost engine, string shotsFolder, string folder = "")
    {
        m_name = name;
        m_hand = new TourSteps(engine, shotsFolder, folder);
        var line = 0;
        foreach (var text in script.Split('\n').Select(text => text.Trim()))
        {
            line++;
            if (text == "" || text[0] == '#')
                continue;
            var words = Words().Matches(text).Select(match => match.Value.Trim('"')).ToArray();
            try
            {
                m_steps.Add((line, text, m_hand.Read(words[0], words[1..])));
            }
            catch (FormatException e)
            {
                throw new FormatException($"{name}:{line}: {text}: {e.Message}", e);
            }
        }
    }

    public static Tour Load(string path, EngineHost engine, string shotsFolder) =>
        new(Path.GetFileName(path), File.ReadAllText(path), engine, shotsFolder, Path.GetDirectoryName(path) ?? "");

    /// <summary>Why it ended early; null as long as every step worked.</summary>
    public string? failure { get; private set; }
    public bool isDone => m_at == m_steps.Count || failure is not null;

    /// <summary>Goes on for one frame: what the steps do lands in the input queue of that frame.</summary>
    internal void Advance()
    {
        while (!isDone)
        {
            var (line, text, run) = m_steps[m_at];
            try
            {
                m_running ??= run.GetEnumerator();
                if (m_running.MoveNext())
                    return;
                (m_running, m_at) = (null, m_at + 1);
            }
            catch (Exception e)
            {
                failure = $"{m_name}:{line}: {text}: {e.Message}";
                Console.Error.WriteLine(failure);
                m_hand.SavePicture("failed");
            }
        }
        Application.Quit(failure is null ? 0 : 1);
    }

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Words();
}
