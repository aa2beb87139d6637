/*
 * Checks WebRequest against a small server in the same process, and against addresses that never
 * reach it. Each test builds a request and hands it to Finish, which sends it and steps the engine
 * until it is done. Answer runs on the server's side and echoes method, X-Mark header and body, so
 * a test can read from the answer what was sent.
 */
using System.Net;
using System.Text;
using Holm.Tests;

namespace Holm.Engine.Tests;

public sealed class WebRequestTests : EngineTest
{
    private readonly LocalServer m_server = new(Answer);

    public override void Dispose()
    {
        m_server.Dispose();
        base.Dispose();
    }

    /// <summary>Sends back what it got, or what the path asks for.</summary>
    private static async Task Answer(HttpListenerContext context)
    {
        // The response is never closed, so the client waits until its own timeout.
        if (context.Request.Url!.AbsolutePath == "/silence")
            return;
        if (context.Request.Url.AbsolutePath == "/missing")
            context.Response.StatusCode = 404;
        // A chunked answer doesn't tell its length beforehand, so a limit has to be kept while
        // reading.
        context.Response.SendChunked = context.Request.Url.AbsolutePath == "/chunked";
        var body = await new StreamReader(context.Request.InputStream).ReadToEndAsync();
        context.Response.Close(Encoding.UTF8.GetBytes($"{context.Request.HttpMethod} {context.Request.Headers["X-Mark"]} {body}"), false);
    }

    private WebRequest Finish(WebRequest request)
    {
        // No managed thread has the id 0, so the check below fails also if completed is never
        // raised.
        var thread = 0;
        request.completed += _ => thread = Environment.CurrentManagedThreadId;
        request.Send();
        // Waits 5 ms a round, about five seconds at least, before it gives up. The callback has to
        // come on the thread that steps the engine.
        for (var i = 0; i < 1000 && !request.isDone; i++, Thread.Sleep(5))
            Engine.Step();
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        return request;
    }

    [Fact]
    public void Forms_and_headers_arrive_and_the_answer_comes_back()
    {
        var form = new WebForm();
        form.Add("名", "a&b");
        var request = WebRequest.Post(m_server.address, form);
        request.SetHeader("X-Mark", "seen");
        Finish(request);
        // Without a file the form is sent URL-encoded: the name as its UTF-8 bytes, the & as %26.
        Assert.Equal(("", 200, 1f, "POST seen %E5%90%8D=a%26b"), (request.error, request.responseCode, request.progress, request.text));

        // A file turns the same form into a multipart one, where each part has its own headers, an
        // empty line and then the content.
        form.Add("file", "content"u8.ToArray(), "log.txt", "text/plain");
        var sent = Finish(WebRequest.Post(m_server.address, form)).text;
        Assert.Contains("name=\"file\"; filename=\"log.txt\"", sent);
        Assert.Contains("\r\n\r\ncontent\r\n", sent);
    }

    [Theory]
    [InlineData("missing", 404)]
    [InlineData("silence", 0)]
    [InlineData("ftp://localhost/x", 0)]
    [InlineData("http://localhost:1/", 0)]
    [InlineData("file:///no/such/file", 0)]
    [InlineData("nonsense nonsense", 0)]
    public void A_failure_says_what_went_wrong(string address, int code)
    {
        // Plain words are paths on the test server; what has a colon or a space is taken as it
        // stands. The code stays 0 where no HTTP answer came.
        var request = new WebRequest("GET", address.Contains(':') || address.Contains(' ') ? address : m_server.address + address)
        {
            timeout = address == "silence" ? 0.3f : 0,
        };
        Finish(request);
        Assert.NotEmpty(request.error);
        Assert.Equal(code, request.responseCode);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("chunked", false)]
    [InlineData("", true)]
    public void An_answer_beyond_its_limit_is_not_taken_in(string path, bool fits)
    {
        // The answer is "GET" and two spaces, as mark and body are empty: 5 bytes, one more than
        // the smaller limit.
        var request = new WebRequest("GET", m_server.address + path) { mostBytes = fits ? 5 : 4 };
        // Tuples are evaluated from left to right, so the text is read after Finish has run.
        Assert.Equal((fits, fits ? "GET  " : ""), (Finish(request).error == "", request.text));
    }

    [Fact]
    public void A_file_is_read_by_its_address()
    {
        // The space becomes %20 in the address and has to be turned back to find the file.
        var path = Path.Combine(Folder, "a b.txt");
        File.WriteAllText(path, "hello");
        Assert.Equal("hello", Finish(WebRequest.Get(new Uri(path).AbsoluteUri)).text);
    }
}
