/*
 * Serves web paths, folders and games over WebSockets, all on one port. Each connection first
 * passes through Welcome, which leaves its Visitor among the connection's features; each request
 * then goes through the WebSocket middleware to Serve, which picks the game, a path, a folder or
 * 404. A path is answered by TurnAway, if its route has an Admit, then ReadBody, then Ask, which
 * runs the handler on the game thread in a transaction. If that yields an Errand, Run does the
 * work beside the game thread and a second Ask runs what came of it. Send makes the response from
 * the resulting object's type.
 */
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Holm.Server;

/// <summary>Kestrel alone, without a host around it: that would take longer to start, and take the game's signals.</summary>
internal sealed class WebHost : IHttpApplication<HttpContext>, IDisposable
{
    // Feedback travels in the address, and there each of its thousand Chinese letters takes nine.
    private const int MostAddressBytes = 10_000,
        MostBodyBytes = 1 << 15,
        MostUnreadBytes = 1 << 16;

    // Clients that are gone for longer open another connection without noticing.
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(10),
        s_idleness = TimeSpan.FromSeconds(30);

    // Each language needs its own: what writes texts isn't told for whom.
    private static readonly Dictionary<string, JsonSerializerOptions> s_formats = Multilingual.Languages.ToDictionary(
        language => language,
        language => new JsonSerializerOptions { Converters = { new TextsIn(language) } }
    );

    private readonly World m_world;
    private readonly GameThread m_thread;
    private readonly Visitors m_visitors;
    /// <summary>
    /// Serve awaits this, so the connection and its Visitor last as long as the returned task runs.
    /// </summary>
    private readonly Func<Stream, Visitor, Task> m_serveGame;

    // The game thread always finds a processor.
    private readonly Workshop m_errands = new(Math.Max(1, Environment.ProcessorCount / 2));
    private readonly KestrelServer m_kestrel;
    private readonly WebSocketMiddleware m_sockets;
    /// <summary>
    /// Set while the constructor runs, since Listen calls its callback at once. It is kept for
    /// Port.
    /// </summary>
    private ListenOptions m_listening = null!;

    public WebHost(World world, GameThread thread, Visitors visitors, Func<Stream, Visitor, Task> serveGame)
    {
        m_world = world;
        m_thread = thread;
        m_visitors = visitors;
        m_serveGame = serveGame;
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxRequestLineSize = MostAddressBytes;
        options.Limits.MaxRequestBodySize = MostBodyBytes;
        // Kestrel refuses to start if this buffer is smaller than the longest request line, so
        // raise the two together.
        options.Limits.MaxRequestBufferSize = MostUnreadBytes;
        options.Limits.RequestHeadersTimeout = s_patience;
        options.Limits.KeepAliveTimeout = s_idleness;
        options.Listen(
            world.Options.Address,
            world.Options.Port,
            listening =>
            {
                m_listening = listening;
                // This wraps the whole connection, below HTTP, so several requests on one
                // kept-alive connection share one Visitor.
                listening.Use(next => connection => Welcome(connection, next));
            }
        );

        var quiet = NullLoggerFactory.Instance;
        // The middleware only adds the means to accept a socket and then calls Serve, which sees
        // every request and accepts by itself.
        m_sockets = new WebSocketMiddleware(Serve, Options.Create(new WebSocketOptions()), quiet);
        m_kestrel = new KestrelServer(
            Options.Create(options),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions { MaxReadBufferSize = MostUnreadBytes }), quiet),
            quiet
        );
        // The constructor returns only when the port is bound, and a failure to bind is thrown
        // from here. Task.Run keeps the start off the caller's synchronization context, where
        // blocking on it could deadlock.
        Task.Run(() => m_kestrel.StartAsync(this, CancellationToken.None)).GetAwaiter().GetResult();
    }

    /// <summary>
    /// Kestrel writes the bound endpoint back into the listen options, so with a configured port of
    /// 0 this is the one the system chose.
    /// </summary>
    public int Port => m_listening.IPEndPoint!.Port;

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context) => m_sockets.Invoke(context);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public void Dispose() => m_kestrel.Dispose();

    private async Task Welcome(ConnectionContext connection, ConnectionDelegate next)
    {
        // The visitor is forgotten when the connection ends, however it ends. Until then the
        // arrival of somebody else may call Abort on this connection.
        using var visitor = m_visitors.Welcome(Door.Web, connection.RemoteEndPoint, connection.Abort);
        connection.Features.Set(visitor);
        await next(connection);
    }

    /// <summary>
    /// The order decides: a WebSocket request goes to the game whatever its path, an exact path
    /// comes before folders, and of several fitting folders the first one added serves. If none
    /// fits, Find returns a default tuple, whose Serve is null, and the answer is 404.
    /// </summary>
    private async Task Serve(HttpContext http)
    {
        var (routes, path) = (m_world.Routes, http.Request.Path.Value ?? "");
        if (http.WebSockets.IsWebSocketRequest)
            await m_serveGame(
                WebSocketStream.Create(await http.WebSockets.AcceptWebSocketAsync(), WebSocketMessageType.Binary, ownsWebSocket: true),
                VisitorOf(http)
            );
        else if (routes.WebPaths.TryGetValue(path, out var route))
            await Send(http.Response, await Answer(http, path, route));
        else if (routes.WebFolders.Find(folder => path.StartsWith(folder.Prefix, StringComparison.Ordinal)).Serve is { } serve)
            await serve(http);
        else
            http.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    private static Visitor VisitorOf(HttpContext http) => http.Features.GetRequiredFeature<Visitor>();

    private async Task<object?> Answer(HttpContext http, string path, WebRoute route)
    {
        var (visitor, address) = (
            VisitorOf(http),
            http.Request.Query.ToDictionary(pair => pair.Key, pair => pair.Value.ToString(), StringComparer.OrdinalIgnoreCase)
        );
        // The later copies of the call share this dictionary, so what ReadBody adds joins the
        // values of the address.
        var call = new WebCall(visitor.Address, address, [], []) { Language = LanguageOf(http.Request) };
        if (route.Admit is { } admit)
        {
            if (await TurnAway(visitor, call, admit) is { } reason)
            {
                // What is still on its way isn't even read.
                http.Response.Headers.Connection = "close";
                return reason;
            }
            // This must come before anything touches the body, since Kestrel throws if the limit
            // is changed once reading has begun. Routes without Admit keep the limit of
            // MostBodyBytes, which is 32768.
            http.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = route.MostBytes;
        }

        call = await ReadBody(http.Request, call);
        // The lambda reads the variable when it runs, so the handler gets the call with its body.
        var answer = await Ask(visitor, path, call, () => route.Answer(call), route.IsOpen);
        return answer is Errand errand ? await Ask(visitor, path, call, await Run(errand, visitor.Address, http.RequestAborted)) : answer;
    }

    /// <summary>Null for who may go on.</summary>
    private Task<object?> TurnAway(Visitor visitor, WebCall call, Action<WebCall> admit) =>
        m_thread.Run<object?>(
            () =>
            {
                // This stands unless the account is signed in and admit returns normally. So there
                // are three results: 403 for who isn't signed in, the text of a refusal that admit
                // throws, and null to go on.
                object? answer = StatusCodes.Status403Forbidden;
                var refusal = m_world.Transact(
                    "a login key",
                    () =>
                    {
                        if (!m_world.Use<Accounts>().IsSignedIn(call))
                            return;
                        admit(call);
                        answer = null;
                    }
                );
                return refusal == null ? answer : Say(refusal, call);
            },
            visitor,
            isOfStranger: true
        );

    private string Say(Refusal refusal, WebCall call) =>
        Write(new { ret = (int)refusal.Why, info = m_world.Tables.Text(refusal.Why, refusal.Args) }, call);

    /// <summary>
    /// The call's language must be one of Multilingual.Languages, or the lookup throws.
    /// </summary>
    private static string Write(object answer, WebCall call) => JsonSerializer.Serialize(answer, s_formats[call.Language]);

    /// <summary>What games call Chinese, browsers call zh-CN or the like.</summary>
    private static string LanguageOf(HttpRequest request)
    {
        // Only the first language of the header counts, without its region: "zh-CN,zh;q=0.9" gives
        // "zh" and so "cn", and "en-US" gives "en", which is taken if it is known.
        var first = request.Headers.AcceptLanguage.ToString().Split(',', ';', '-')[0];
        return first == "zh" ? "cn"
            : Multilingual.IsLanguage(first) ? first
            : Multilingual.own;
    }

    /// <summary>An answer of the game thread, in a transaction. A refusal is one too.</summary>
    private Task<object?> Ask(Visitor visitor, string path, WebCall call, Func<object?> answer, bool isOpen = false) =>
        m_thread.Run(
            () =>
            {
                m_world.Tick();
                object? result = null;
                var refusal = m_world.Transact(
                    path,
                    () =>
                    {
                        result = answer();
                        // Checked inside the transaction, so that the exception reaches Transact
                        // and not just the caller after it.
                        if (isOpen && m_world.Store.HasChanged())
                            throw new InvalidOperationException("changes something, though it asks for no key");
                    }
                );
                if (refusal != null)
                    return Say(refusal, call);
                // Objects become text here, still within the game thread's job, so an answer may
                // refer to things that the game changes later. A number becomes text as well, so a
                // status code reaches Send only from TurnAway.
                return result is string text ? Multilingual.In(text, call.Language)
                    : result is null or byte[] or Errand ? result
                    : Write(result, call);
            },
            visitor,
            isOfStranger: true
        );

    private async Task<Func<object?>> Run(Errand errand, ulong address, CancellationToken isGone)
    {
        // This stays outside the try: who is cancelled while waiting has no place, and Leave in
        // the finally would give back one that was never taken.
        await m_errands.Enter(address, isGone);
        try
        {
            // The token isn't passed on, so work that has begun runs to its end and holds its
            // place until then, even if the client has gone.
            return await Task.Run(errand.Work);
        }
        catch (Exception e)
        {
            // The transaction that follows logs it, and makes a refusal of it.
            return () => throw e;
        }
        finally
        {
            m_errands.Leave();
        }
    }

    private static async Task Send(HttpResponse response, object? answer)
    {
        if (answer is string text)
        {
            // Judged by the first character alone: a refusal begins with a brace and is sent as
            // JSON, while a handler's number, written as "5", goes out as plain text.
            response.ContentType = text is ['{' or '[', ..] ? "application/json; charset=utf-8" : "text/plain; charset=utf-8";
            await response.WriteAsync(text);
        }
        else if (answer is byte[] bytes)
            await response.Body.WriteAsync(bytes);
        else
            response.StatusCode = answer as int? ?? StatusCodes.Status404NotFound;
    }

    private static async Task<WebCall> ReadBody(HttpRequest request, WebCall call)
    {
        if (!request.HasFormContentType)
            return call with { Body = await BytesOf(request.Body) };

        // Else it would write a long one to the disk first. Its length is limited already.
        var form = await request.ReadFormAsync(new FormOptions { MemoryBufferThreshold = int.MaxValue });
        // A value of the address wins over one of the same name in the form, whatever its case. So
        // the form can't replace the "uin" or "loginkey" that TurnAway has looked at.
        foreach (var (name, value) in form)
            call.Values.TryAdd(name, value.ToString());
        foreach (var file in form.Files)
        {
            // If two files come under one field name, the later one replaces the earlier.
            var bytes = call.Files[file.Name] = new byte[file.Length];
            await file.OpenReadStream().ReadExactlyAsync(bytes);
        }
        return call;
    }

    /// <summary>
    /// No body gives an empty array; one beyond the request's limit makes the copying throw.
    /// </summary>
    private static async Task<byte[]> BytesOf(Stream stream)
    {
        using var bytes = new MemoryStream();
        await stream.CopyToAsync(bytes);
        return bytes.ToArray();
    }

    /// <summary>
    /// Applied to each string value inside a serialized answer, however deep, so handlers needn't
    /// translate. The serializer writes null strings by itself, without calling Write.
    /// </summary>
    private sealed class TextsIn(string language) : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetString();

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
            writer.WriteStringValue(Multilingual.In(value, language));
    }
}
