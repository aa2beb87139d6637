/*
 * Makes itself the handler of both loggers, DLogger and BLogger, and gathers their finished
 * messages in m_lines. The tests then compare level, layout and formatting of those lines, and the
 * exceptions that fatal entries raise. Handlers are global, so Dispose installs the regular ones
 * again.
 */
namespace Holm.Game.Tests.App;

public sealed class LoggerTests : IDLogHandler, BIDLogHandler, IDisposable
{
    private readonly List<string> m_lines = [];

    public LoggerTests()
    {
        GameLogicMain.InitLog();
        // Comes after InitLog so that this handler replaces whatever was installed there.
        DLogger.SetLogHandler(this);
        BLogger.SetLogHandler(this);
    }

    public void Dispose()
    {
        DLogger.SetLogHandler(new GameLogHandler());
        BLogger.SetLogHandler(new EngineLogHandler());
    }

    void IDLogHandler.Log(DLogEvent logEvent) => m_lines.Add(logEvent.Message);

    void BIDLogHandler.Log(BLogEvent logEvent) => m_lines.Add(logEvent.Message);

    [Fact]
    public void Players_get_warnings_and_fatal_entries_and_only_those_throw()
    {
        DLogger.Error("silent");
        DLogger.EditorWarning("silent");
        DLogger.Warning("a {0}", 1.5f);
        DLogger.EditorFatal("b");
        Assert.Equal("c 2", Assert.Throws<InvalidOperationException>(() => DLogger.Fatal("c {0}", 2)).Message);
        Assert.Equal("fatal error:d", Assert.Throws<InvalidOperationException>(() => BLogger.Fatal("d")).Message);
        // Two of the six calls leave no line, and EditorFatal arrives as a mere warning. Fatal
        // entries are logged as well as thrown, and those of BLogger lack the number field.
        string[] expected = [@"WARNING\|[\d.]+\|TIME\|a 1\.5", @"WARNING\|[\d.]+\|TIME\|b", @"FATAL\|[\d.]+\|TIME\|c 2", @"FATAL\|TIME\|d"];
        Assert.Equal(expected.Length, m_lines.Count);
        foreach (var (pattern, line) in expected.Zip(m_lines))
            Assert.Matches($"^{pattern.Replace("TIME", @"\d\d-\d\d-\d\d \d\d:\d\d:\d\d")}$", line);
    }

    [Fact]
    public void Braces_in_a_finished_text_do_no_harm()
    {
        // Without arguments the text must not go through formatting, where its braces would be
        // taken as placeholders.
        DLogger.Warning("{\"json\": {}}");
        Assert.EndsWith("|{\"json\": {}}", m_lines.Single());
        // The stack trace behind the text may hold anything as well.
        var thrown = Assert.Throws<InvalidOperationException>(() => BLogger.Assert(false, "no {0}", "{root}"));
        Assert.StartsWith("fatal error:assert failed: no {root}\n", thrown.Message);
    }
}
