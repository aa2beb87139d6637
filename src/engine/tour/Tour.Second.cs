using System.Diagnostics;
using System.Globalization;

namespace Holm.Engine;

// Two players. The second one is another program with a folder of its own, on the first one's server. They take turns frame by frame:
// the first writes a line with the time and perhaps a step to begin, and the second answers when its frame is over.
public sealed partial class Tour
{
    private const string ServerVariable = "HOLM_TOUR_SERVER",
        AnswerMark = "second player:";

    private SecondPlayer? m_second;
    private int m_stepForSecond = -1;
    private bool m_isSecondBusy;
    private bool m_hasBegunToFollow;

    // This player has told the server something that the other hasn't looked for yet, and the other way round.
    private bool m_hasTold,
        m_isStirred;

    /// <summary>Where the server of this tour is. The second player knows from the start, and needs none of its own.</summary>
    public string? server { get; set; } = Environment.GetEnvironmentVariable(ServerVariable);

    public bool isSecond { get; } = Environment.GetEnvironmentVariable(ServerVariable) is not null;

    public bool hasSecond => m_second is not null;

    private IEnumerable<object?> LetSecond(TourLine line)
    {
        if (line.step is "restart" or "quit" or "kill")
        {
            if (line.step == "kill")
                m_second?.Kill();
            DismissSecond();
            m_isStirred = true;
            yield return null;
            yield break;
        }
        foreach (var frame in WaitWhile(() => server is null ? "the first player has no server yet" : null))
            yield return frame;
        m_second ??= new SecondPlayer(m_path, m_pictures.Folder, server!);
        m_stepForSecond = m_at;
        do yield return null;
        while (m_isSecondBusy);
    }

    /// <summary>Each takes the step at his own speed; it is over when both are done.</summary>
    private IEnumerable<object?> LetBoth(TourLine line)
    {
        using var second = LetSecond(line).GetEnumerator();
        using var first = Begin(line).GetEnumerator();
        while (second.MoveNext() | first.MoveNext())
            yield return null;
    }

    private void DismissSecond()
    {
        if (m_second?.End() == false && failure is null)
            AddFlaw("the second player's pictures have flaws");
        m_second = null;
    }

    private void Lead()
    {
        if (m_second is null)
            return;
        var order = FormattableString.Invariant($"{m_stepForSecond} {clock.GetUtcNow().UtcTicks} {pace} {m_hasTold}");
        m_stepForSecond = -1;
        m_hasTold = false;
        if (m_second.Ask(order) is not [var isBusy, var hasTold])
            throw new TourException("the second player has failed");
        m_isSecondBusy = bool.Parse(isBusy);
        m_isStirred = bool.Parse(hasTold);
    }

    private void Follow()
    {
        if (m_hasBegunToFollow)
            Console.Out.WriteLine($"{AnswerMark}{m_running is not null} {m_hasTold}");
        m_hasTold = false;
        if (Console.In.ReadLine()?.Split(' ') is not [var step, var now, var seconds, var isStirred])
        {
            isDone = true;
            Application.Quit();
            return;
        }

        var passed = TimeSpan.FromTicks(long.Parse(now, CultureInfo.InvariantCulture) - clock.GetUtcNow().UtcTicks);
        if (m_hasBegunToFollow && passed.TotalSeconds > 1)
            Skip(passed);
        else
            clock.Skip(passed);
        m_hasBegunToFollow = true;
        m_isStirred = bool.Parse(isStirred);

        var begin = int.Parse(step, CultureInfo.InvariantCulture);
        if (begin >= 0)
            m_at = begin;
        if (begin >= 0 || m_running is not null)
            GoOn();
        pace = TourScript.Number(seconds);
    }

    private sealed class SecondPlayer
    {
        private readonly Process m_program;
        private bool m_isKilled;

        public SecondPlayer(string tour, string shots, string server)
        {
            var start = Application.Itself("--tour", tour, "--shots", shots);
            start.RedirectStandardInput = start.RedirectStandardOutput = true;
            start.Environment["HOLM_DATA"] = Path.Combine(UserData.folder, "second");
            start.Environment[ServerVariable] = server;
            m_program = Process.Start(start)!;
        }

        /// <summary>The words of the answer; none when the program has ended.</summary>
        public string[] Ask(string order)
        {
            m_program.StandardInput.WriteLine(order);
            while (m_program.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith(AnswerMark, StringComparison.Ordinal))
                    return line[AnswerMark.Length..].Split(' ');
            return [];
        }

        public void Kill()
        {
            m_program.Kill();
            m_isKilled = true;
        }

        /// <summary>Closes the program, and tells whether all went well in it.</summary>
        public bool End()
        {
            using var program = m_program;
            m_program.StandardInput.Close();
            m_program.StandardOutput.ReadToEnd();
            m_program.WaitForExit();
            return m_isKilled || m_program.ExitCode == 0;
        }
    }
}
