using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text.Json;
using Holm.Core;
using Holm.Proto;
using Holm.Server;
using Holm.Server.Tests;

namespace Holm.Bench;

/// <summary>Strangers at a server's doors. What they hold open stays so until they are disposed of.</summary>
internal sealed class Siege : IDisposable
{
    private const int AtOnce = 50;

    private readonly Uri m_address;
    private readonly CancellationTokenSource m_end;
    private readonly List<IDisposable> m_held = [];

    public Siege(string address, TimeSpan longest)
    {
        m_address = new Uri(address);
        if (!m_address.IsLoopback)
            throw new ArgumentException("only this machine is ever attacked", nameof(address));
        m_end = new CancellationTokenSource(longest);
    }

    public async Task ConnectToGame(int count, Func<int, int> from, byte[] words)
    {
        using var http = ClientAt(1);
        var worlds = JsonDocument.Parse(await http.GetStringAsync("/servers")).RootElement.GetProperty("world_list");
        await Connect(worlds[0].GetProperty("conn_port").GetInt32(), count, from, words);
    }

    public Task ConnectToWeb(int count, Func<int, int> from, byte[] words) => Connect(m_address.Port, count, from, words);

    /// <summary>Opens connections, says this much over each, and then nothing more.</summary>
    private async Task Connect(int port, int count, Func<int, int> from, byte[] words)
    {
        var door = new IPEndPoint(IPAddress.Loopback, port);
        await ForEach(
            count,
            async (i, end) =>
            {
                var socket = SocketAt(from(i));
                lock (m_held)
                    m_held.Add(socket);
                await socket.ConnectAsync(door, end);
                await socket.SendAsync(words, end);
            }
        );
    }

    /// <summary>Tries passwords for the players' names, all at once.</summary>
    public async Task Guess(int count, Func<int, int> from)
    {
        await Task.WhenAll(Enumerable.Range(0, count).Select(Try));

        async Task Try(int i)
        {
            using var http = ClientAt(from(i));
            await Quietly(http.PostAsync($"/auth?uuid=Player{i % 10}&passwd=guess{i}", null, m_end.Token));
        }
    }

    /// <summary>Makes accounts and roles, and plays, all at once.</summary>
    public Task Enter(int count)
    {
        return Task.WhenAll(
            Enumerable.Range(0, count).Select(i => Quietly(Task.Factory.StartNew(() => Come($"Guest{i}"), TaskCreationOptions.LongRunning)))
        );

        void Come(string name)
        {
            using var client = new TestClient($"{m_address}".TrimEnd('/'), name, "secret");
            client.ReuseMessages(new CSPkg());
            client.Enter();
        }
    }

    /// <summary>Takes up one player's line again and again, and waits for no answer.</summary>
    public async Task SignInAgain(int count)
    {
        using var client = new TestClient($"{m_address}".TrimEnd('/'), "Painter", "secret");
        client.Enter();
        var login = new CSActLoginReq
        {
            Uin = client.Uin,
            SvrID = 1,
            LoginKey = client.Account.GetProperty("loginkey").GetString()!,
            Reconnect = 1,
        };
        var message = Records.Pack(ProtoUtil.BuildCSMsg(login));
        var frame = new byte[message.Length + 64];
        var length = new PacketFrame(TestClient.Key).EncMsgBuff(message, message.Length, frame);
        await ConnectToGame(count, _ => 1, frame[..length]);
    }

    /// <summary>Sends photos of nearly a megabyte, each a little shorter than the last.</summary>
    public async Task Upload(int count, bool isSignedIn)
    {
        using var http = ClientAt(1);
        var credentials = isSignedIn ? await SignIn(http) : "";
        byte[] photo = [0xFF, 0xD8, 0xFF, .. RandomNumberGenerator.GetBytes(1_000_000)];
        await ForEach(
            count,
            async (i, end) =>
            {
                using var form = new MultipartFormDataContent
                {
                    { new ByteArrayContent(photo, 0, photo.Length - i), "upload_img", "photo.jpg" },
                };
                (await http.PostAsync($"/upload{credentials}", form, end)).Dispose();
            }
        );
    }

    public void Dispose()
    {
        m_end.Cancel();
        m_held.ForEach(held => held.Dispose());
    }

    private async Task<string> SignIn(HttpClient http)
    {
        using var response = await http.PostAsync("/auth?uuid=Painter&passwd=secret", null, m_end.Token);
        var account = JsonDocument.Parse(await response.Content.ReadAsStringAsync()).RootElement;
        return $"?uin={account.GetProperty("uin")}&loginkey={account.GetProperty("loginkey")}";
    }

    private Task ForEach(int count, Func<int, CancellationToken, Task> act) =>
        Quietly(
            Parallel.ForAsync(
                0,
                count,
                new ParallelOptions { MaxDegreeOfParallelism = AtOnce, CancellationToken = m_end.Token },
                async (i, end) => await Quietly(act(i, end))
            )
        );

    private HttpClient ClientAt(int from)
    {
        var handler = new SocketsHttpHandler
        {
            ConnectCallback = async (context, end) =>
            {
                var socket = SocketAt(from);
                await socket.ConnectAsync(IPAddress.Loopback, m_address.Port, end);
                return new NetworkStream(socket, ownsSocket: true);
            },
        };
        return new HttpClient(handler) { BaseAddress = m_address };
    }

    /// <summary>Every address that begins with 127 is this machine.</summary>
    private static Socket SocketAt(int number)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)(number >> 8), (byte)number]), 0));
        return socket;
    }

    // Being refused is what a stranger must reckon with.
    private static async Task Quietly(Task work)
    {
        try
        {
            await work;
        }
        catch (Exception e) when (e is IOException or SocketException or HttpRequestException or OperationCanceledException) { }
    }
}
