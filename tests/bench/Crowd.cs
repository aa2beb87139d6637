using System.Collections.Concurrent;
using System.Diagnostics;
using Holm.Proto;
using Holm.Server.Tests;

namespace Holm.Bench;

/// <summary>Players who come in one after the other and then keep asking for small things, every other one of which is saved, and note how long each answer takes.</summary>
internal sealed class Crowd : IDisposable
{
    // They come one after the other.
    private static readonly CSPkg s_arrivals = new();

    private readonly List<TestClient> m_clients = [];
    private readonly List<Thread> m_threads;
    private readonly int m_pause;
    private volatile bool m_isOver;

    /// <param name="pause">Milliseconds between an answer and the next request.</param>
    public Crowd(string address, int count, int pause)
    {
        m_pause = pause;
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++)
            m_clients.Add(Enter(address, $"Player{i}"));
        EntrySeconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        m_threads = m_clients.ConvertAll(client => new Thread(() => Play(client)));
        m_threads.ForEach(thread => thread.Start());
    }

    /// <summary>How long it took until all were in.</summary>
    public double EntrySeconds { get; }

    /// <summary>Milliseconds that answers have taken since the last look; a lost player counts as one who waits for ever.</summary>
    public ConcurrentBag<double> Waits { get; private set; } = [];

    public static TestClient Enter(string address, string name)
    {
        var client = new TestClient(address, name, "secret");
        client.ReuseMessages(s_arrivals);
        client.Enter();
        client.ReuseMessages(new CSPkg());
        return client;
    }

    /// <summary>The waits since the last call, the shortest first.</summary>
    public List<double> TakeWaits()
    {
        var waits = Waits;
        Waits = [];
        return [.. waits.Order()];
    }

    public void Dispose()
    {
        m_isOver = true;
        m_threads.ForEach(thread => thread.Join());
        m_clients.ForEach(client => client.Dispose());
    }

    private void Play(TestClient client)
    {
        for (var turn = 0; !m_isOver; turn++)
        {
            var start = Stopwatch.GetTimestamp();
            try
            {
                client.Heard.Clear();
                if (turn % 2 == 0)
                    client.WaitFor<CSHeatBeatRes>(client.Send(new CSHeatBeatReq()));
                else
                    client.WaitFor<CSSetNotAcceptInviteRes>(
                        client.Send(new CSSetNotAcceptInviteReq { IsSetAccept = (byte)(turn / 2 % 2) })
                    );
            }
            catch (Exception e) when (e is IOException or InvalidDataException)
            {
                Waits.Add(double.PositiveInfinity);
                return;
            }
            Waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(m_pause);
        }
    }
}
