/*
 * Carries a tour over a restart of the program and puts its settings in force. Load calls Resume
 * first, which takes position, start count, notes, picture count and time from tour.json, and then
 * ApplySettings, which needs that position to know which lines have been passed. When the program
 * ends, End calls SaveProgress to write the file for the next start.
 */
using System.Globalization;
using System.Text.Json;

namespace Holm.Engine;

// What holds from the start of the program, and what is kept over a restart.
public sealed partial class Tour
{
    private int m_seed = 1;
    private int m_starts;
    private bool m_seesStart;

    private static string ProgressFile => Path.Combine(UserData.folder, "tour.json");

    /// <summary>
    /// Looks only at the step and the number of its words, or the language; numbers and dates are
    /// parsed in Apply. Read gives these steps an empty run, so reaching one while playing changes
    /// nothing until a restart.
    /// </summary>
    private static bool IsSetting(string step, string[] words) =>
        (step, words)
            is
                ("developer" or "real-time" or "start-screen", [])
                or
                ("seed" or "real-time" or "zone", [_])
                or
                ("language", ["en" or "zh"])
                or
                ("setting" or "env" or "zone", [_, _]);

    /// <summary>Settings count from the next start of the program: those at the head of the tour, and all that it has passed.</summary>
    private void ApplySettings()
    {
        // Empty entries must go: every message contains the empty text, so one would excuse all
        // errors.
        m_allowed = Environment.GetEnvironmentVariable("HOLM_ALLOW")?.Split('|', StringSplitOptions.RemoveEmptyEntries) ?? [];
        var head = m_lines.TakeWhile(static line => line.step == "allow" || IsSetting(line.step, line.words)).Count();
        // With three settings at the head and a restart at position 10, the first ten lines are
        // applied again, in order, so a later value replaces an earlier one.
        foreach (var line in m_lines.Take(Math.Max(head, m_at)).Where(line => isSecond || !line.isForSecond))
            Apply(line.step, line.words);
        if (m_lines.Exists(static line => line.step == "scene"))
            Apply("developer", []);
    }

    /// <summary>
    /// Steps without a case are passed over, which ApplySettings relies on, as passed lines hold
    /// ordinary steps too.
    /// </summary>
    private void Apply(string step, string[] words)
    {
        switch (step, words)
        {
            case ("developer", []):
                Environment.SetEnvironmentVariable("HOLM_DEVELOPER", "1");
                break;
            case ("start-screen", []):
                m_seesStart = true;
                break;
            case ("real-time", _):
                isRealTime = true;
                break;
            case ("seed", [var number]):
                m_seed = (int)TourScript.Number(number);
                break;
            case ("zone", [var hours, .. var summerTime]):
                clock.Live(
                    TourScript.Number(hours),
                    summerTime is [var day] ? DateTime.ParseExact(day, "yyyy-MM-dd", CultureInfo.InvariantCulture) : null
                );
                break;
            case ("language", [var language]):
                m_settings["local_area_name"] = language == "zh" ? "CN" : "US";
                break;
            case ("setting", [var key, var value]):
                m_settings[key] = value;
                break;
            case ("env", [var name, var value]):
                Environment.SetEnvironmentVariable(name, value);
                break;
            case ("allow", [var text]):
                Allow(text);
                break;
        }
    }

    private void Resume()
    {
        if (!File.Exists(ProgressFile))
            return;
        var progress = JsonSerializer.Deserialize<Progress>(File.ReadAllBytes(ProgressFile))!;
        // Progress serves one start only; without a new save the next one begins at the head.
        File.Delete(ProgressFile);
        m_at = progress.At;
        m_starts = progress.Starts;
        m_checks.Notes = progress.Notes;
        m_pictures.Count = progress.Pictures;
        clock.Skip(progress.Now - clock.GetUtcNow());
    }

    /// <summary>After a restart it goes on where it was. Another tour on the same data begins at its own head, but never at an earlier time.</summary>
    private void SaveProgress(bool goesOn)
    {
        var now = clock.GetUtcNow().AddSeconds(5);
        // The second player keeps its place even when goesOn is false.
        var progress =
            goesOn || isSecond ? new Progress(m_at, m_starts + 1, now, m_checks.Notes, m_pictures.Count) : new Progress(0, 0, now, [], 0);
        try
        {
            File.WriteAllBytes(ProgressFile, JsonSerializer.SerializeToUtf8Bytes(progress));
        }
        catch (Exception e) when (!goesOn && e is IOException or UnauthorizedAccessException)
        {
            // Some tours play where nothing can be written.
        }
    }

    private sealed record Progress(int At, int Starts, DateTimeOffset Now, Dictionary<string, string> Notes, int Pictures);
}
