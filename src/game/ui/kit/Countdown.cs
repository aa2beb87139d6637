using static Holm.Game.TimeUtil;

[assembly: TemplateElement("Countdown", typeof(Holm.Game.Countdown))]

namespace Holm.Game;

/// <summary>A text that counts down by the server's clock: "2d 5h", "11:42:08", "04:59". It is written once a second, while it is seen.</summary>
public sealed class Countdown : ZavText
{
    private long m_end;
    private int m_shown;
    private Action? m_onEnd;
    private Func<int, string>? m_write;
    private bool? m_clockHasHours;

    public bool IsRunning { get; private set; }
    public int SecondsLeft => (int)Math.Clamp(m_end - GetServerSeconds(), 0, int.MaxValue);

    public static string Format(int seconds) =>
        seconds switch
        {
            >= Day => G.R(Texts.Kit.DaysHours, seconds / Day, seconds % Day / Hour),
            >= Hour => $"{seconds / Hour:00}:{seconds / 60 % 60:00}:{seconds % 60:00}",
            _ => $"{seconds / 60:00}:{seconds % 60:00}",
        };

    /// <summary>
    /// Counts to a second of the server's time; "write" makes the words from the seconds left. The callback runs once, when the count reaches
    /// the end: not for an end that is past already, so that it may start the count again.
    /// </summary>
    public void RunTo(long endSecond, Action? onEnd = null, Func<int, string>? write = null) => Run(endSecond, onEnd, write, null);

    /// <summary>For the main screen, which allocates nothing while it is left alone: "26:03:59" or "03:59", and nothing at the end.</summary>
    public void RunAsClock(long endSecond, bool withHours, Action? onEnd = null)
    {
        if (font != null)
            font.Prepare("0123456789:");
        Run(endSecond, onEnd, null, withHours);
    }

    public void RunFor(long seconds, Action? onEnd = null, Func<int, string>? write = null) =>
        RunTo(GetServerSeconds() + seconds, onEnd, write);

    /// <summary>Counts inside a line that takes the time: "New goods in {0}". With "over", that text stands in its place at the end.</summary>
    public void RunWith(TextDefine line, long endSecond, Action? onEnd = null, TextDefine? over = null) =>
        RunTo(endSecond, onEnd, left => left < 1 && over is { } words ? G.R(words) : G.R(line, Format(left)));

    /// <summary>Stops without the callback, and shows words instead.</summary>
    public void Stop(string words = "") => (IsRunning, text) = (false, words);

    protected override void Update()
    {
        if (!IsRunning || SecondsLeft == m_shown)
            return;
        Write();
        if (m_shown > 0)
            return;
        IsRunning = false;
        m_onEnd?.Invoke();
    }

    private void Run(long endSecond, Action? onEnd, Func<int, string>? write, bool? clockHasHours)
    {
        m_end = endSecond;
        m_onEnd = onEnd;
        m_write = write;
        m_clockHasHours = clockHasHours;
        IsRunning = SecondsLeft > 0;
        Write();
    }

    private void Write()
    {
        m_shown = SecondsLeft;
        if (m_clockHasHours is not { } hasHours)
            text = m_write?.Invoke(m_shown) ?? (m_shown > 0 ? Format(m_shown) : G.R(Texts.Kit.Ended));
        else if (m_shown == 0)
            text = "";
        else if (hasHours)
            WriteClock([m_shown / Hour, m_shown / 60 % 60, m_shown % 60]);
        else
            WriteClock([m_shown / 60, m_shown % 60]);
    }

    private void WriteClock(ReadOnlySpan<int> parts)
    {
        Span<char> words = stackalloc char[16];
        var length = 0;
        foreach (var part in parts)
        {
            part.TryFormat(words[length..], out var digits, "D2");
            length += digits;
            words[length++] = ':';
        }
        Write(words[..(length - 1)]);
    }
}
