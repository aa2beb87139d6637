using System.Net.WebSockets;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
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
    private const int MostBodyBytes = 4 << 20;

    private readonly World m_world;
    private readonly GameThread m_thread;
    private readonly Func<Stream, Task> m_serveGame;
    private readonly KestrelServer m_kestrel;
    private readonly WebSocketMiddleware m_sockets;
    private ListenOptions m_listening = null!;

    public WebHost(World world, GameThread thread, Func<Stream, Task> serveGame)
    {
        (m_world, m_thread, m_serveGame) = (world, thread, serveGame);
        var options = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = MostBodyBytes } };
        options.Listen(world.Options.Address, world.Options.Port, listening => m_listening = listening);

        var quiet = NullLoggerFactory.Instance;
        m_sockets = new WebSocketMiddleware(Serve, Options.Create(new WebSocketOptions()), quiet);
        m_kestrel = new KestrelServer(
            Options.Create(options),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), quiet),
            quiet
        );
        Task.Run(() => m_kestrel.StartAsync(this, CancellationToken.None)).GetAwaiter().GetResult();
    }

    public int Port => m_listening.IPEndPoint!.Port;

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context) => m_sockets.Invoke(context);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public void Dispose() => m_kestrel.Dispose();

    private async Task Serve(HttpContext http)
    {
        var (routes, path) = (m_world.Routes, http.Request.Path.Value ?? "");
        if (http.WebSockets.IsWebSocketRequest)
            await m_serveGame(
                WebSocketStream.Create(await http.WebSockets.AcceptWebSocketAsync(), WebSocketMessageType.Binary, ownsWebSocket: true)
            );
        else if (routes.WebPaths.TryGetValue(path, out var answer))
            await Answer(http, path, answer);
        else if (routes.WebFolders.Find(folder => path.StartsWith(folder.Prefix, StringComparison.Ordinal)).Serve is { } serve)
            await serve(http);
        else
            http.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    private async Task Answer(HttpContext http, string path, Func<WebCall, object?> answer)
    {
        var call = await Read(http.Request);
        var body = await m_thread.Run(() =>
        {
            m_world.Tick();
            object? result = null;
            var refusal = m_world.Transact(path, () => result = answer(call));
            if (refusal != null)
                result = new { ret = (int)refusal.Why, info = m_world.Tables.Text(refusal.Why, refusal.Args) };
            return result is null or string or byte[] ? result : JsonSerializer.Serialize(result);
        });

        if (body is string text)
        {
            http.Response.ContentType = text is ['{' or '[', ..] ? "application/json; charset=utf-8" : "text/plain; charset=utf-8";
            await http.Response.WriteAsync(text);
        }
        else if (body is byte[] bytes)
            await http.Response.Body.WriteAsync(bytes);
        else
            http.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    private static async Task<WebCall> Read(HttpRequest request)
    {
        var values = request.Query.ToDictionary(pair => pair.Key, pair => pair.Value.ToString());
        if (!request.HasFormContentType)
            return new WebCall(values, [], await BytesOf(request.Body));

        var (form, files) = (await request.ReadFormAsync(), new Dictionary<string, byte[]>());
        foreach (var (name, value) in form)
            values[name] = value.ToString();
        foreach (var file in form.Files)
            files[file.Name] = await BytesOf(file.OpenReadStream());
        return new WebCall(values, files, []);
    }

    private static async Task<byte[]> BytesOf(Stream stream)
    {
        using var bytes = new MemoryStream();
        await stream.CopyToAsync(bytes);
        return bytes.ToArray();
    }
}
