/*
 * Checks the game's HTTP requests against a real listener on the loopback address, with the test
 * itself playing the server. A test starts a request, Answer takes the connection, reads the
 * request and writes a fixed response, and Until steps the engine meanwhile, because engine and
 * server share the test's thread. Hear collects what the callbacks get in m_answers, and Remember
 * collects the texts of warnings in m_warnings, so the tests only compare lists. The listener has
 * to run before a request goes out, which the constructor sees to.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Holm.Game.Tests.Net;

public sealed class HttpTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly LogCatcher m_log = new();
    /// <summary>
    /// Port 0 lets the system pick a free port. The real number is known only after Start, so
    /// m_address is built after that.
    /// </summary>
    private readonly TcpListener m_server = new(IPAddress.Loopback, 0);
    private readonly List<string> m_warnings = [];
    private readonly List<string> m_answers = [];
    private readonly string m_address;

    public HttpTests()
    {
        TestGame.Start();
        BLogger.SetLevel((uint)BLogLevel.WARNING);
        EngineLog.Logged += Remember;
        m_server.Start();
        m_address = $"http://{m_server.LocalEndpoint}/login";
    }

    public void Dispose()
    {
        // The event is static: a handler left on it would keep this instance alive and go on
        // hearing the entries of later tests.
        EngineLog.Logged -= Remember;
        GameLogicMain.InitLog();
        m_server.Dispose();
        m_log.Dispose();
        m_engine.Dispose();
    }

    /// <summary>
    /// An empty body still arrives as an empty string, hence "NoError " with its trailing space. A
    /// 500 drops the body, and Hear writes the missing answer as "null".
    /// </summary>
    [Theory]
    [InlineData("200 OK", "welcome", "NoError welcome")]
    [InlineData("200 OK", "", "NoError ")]
    [InlineData("500 Oops", "sorry", "NetworkError null")]
    public void The_answer_comes_back_once_and_the_log_keeps_no_password(string status, string body, string answer)
    {
        var form = new WebForm();
        form.Add("device", "desk");
        DHttpRequest.Request(m_address + "?name=ada&password=secret", form, Hear, 60, true);
        var request = Answer(status, body);
        Until(() => m_answers.Count == 1);
        Assert.Equal([answer], m_answers);
        Assert.StartsWith("POST /login?name=ada&password=secret ", request);
        Assert.EndsWith("\r\n\r\ndevice=desk", request);
        // The warning has to end with the bare address. The query with the password follows it in
        // the request, so a logged query would break this ending.
        Assert.EndsWith($"http request: {m_address}", Assert.Single(m_warnings));
    }

    [Fact]
    public void Queued_requests_go_one_after_the_other_whatever_their_callbacks_do()
    {
        // The value holds an ampersand, which must travel as %26. Sent as it is, it would end the
        // parameter after "1".
        var param = new HttpRequestParam { m_mapParam = { ["step"] = "1&2" } };
        // This callback throws. The exception has to end up in the log and must not keep the
        // second request from starting.
        HttpConnection.Instance.QueueRequest(m_address, param, static (_, _) => throw new InvalidDataException(), 60, false);
        HttpConnection.Instance.QueueRequest(m_address, null, Hear, 60, false);
        // The first connection is waiting but has no answer yet. Ten more steps give the second
        // request the chance to connect too early, which Answer would notice.
        Until(m_server.Pending);
        for (var i = 0; i < 10; i++)
            m_engine.Step();
        Assert.StartsWith("POST /login?step=1%262 ", Answer("200 OK", "first"));
        Until(() => m_log.Exceptions.Count == 1);
        Assert.Empty(m_answers);
        Answer("200 OK", "second");
        Until(() => m_answers.Count == 1);
        Assert.Equal(["NoError second"], m_answers);
    }

    /// <summary>A busy machine holds up its own server, too. But whoever may press PLAY once more logs in twice, and the first login is void.</summary>
    [Fact]
    public void This_machine_s_own_server_may_take_its_time_while_the_game_says_that_it_waits() =>
        Assert.InRange(HttpConnection.TimeoutOf(m_address), 5, WaitingWindow.GiveUpTime - 1);

    private void Hear(CSMsgResult result, string? respone) => m_answers.Add($"{result} {respone ?? "null"}");

    private void Remember(LogEntry entry)
    {
        if (entry.kind == LogKind.Warning)
            m_warnings.Add(entry.text);
    }

    private void Until(Func<bool> isDone) => Wait.Until(isDone, () => m_engine.Step());

    /// <summary>Takes the next request and answers it; tells what it was.</summary>
    private string Answer(string status, string body)
    {
        Until(m_server.Pending);
        using var client = m_server.AcceptSocket();
        // Nobody else may be waiting once this connection is taken. This is what proves that
        // queued requests don't overlap.
        Assert.False(m_server.Pending());
        var (request, buffer) = ("", new byte[4096]);
        // TCP may deliver a request in pieces, so it is read until head and body are complete.
        while (!IsWhole(request))
            request += Encoding.ASCII.GetString(buffer, 0, client.Receive(buffer));
        // The length counts characters, which equals the bytes sent only as long as the body is
        // ASCII.
        client.Send(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"));
        return request;
    }

    /// <summary>
    /// Whole means that the blank line has come and the body is as long as the head says. With
    /// "Content-Length: 11" the request is whole once "device=desk" is there; without that header
    /// the end of the head is enough.
    /// </summary>
    private static bool IsWhole(string request) =>
        request.Split("\r\n\r\n") is [var head, var body]
        && (!head.Contains("Content-Length: ") || int.Parse(head.Split("Content-Length: ")[1].Split("\r\n")[0]) == body.Length);
}
