namespace Holm.Engine.Tests;

public sealed class FramePacerTests
{
    /// <summary>
    /// A display with its driver. It takes the next picture at a refresh, once the last one has had its time, and the driver keeps so many
    /// for it: with none it returns only when the picture is seen.
    /// </summary>
    private sealed class Display(double rate, double start, int room)
    {
        private readonly List<int> m_seen = [0];

        public IEnumerable<int> Stays => m_seen.Zip(m_seen.Skip(1), static (one, next) => next - one);

        public double Take(double now, int refreshes)
        {
            m_seen.Add(Math.Max((int)Math.Ceiling((now - start) * rate), m_seen[^1] + refreshes));
            return Math.Max(now, start + m_seen[Math.Max(m_seen.Count - 1 - room, 0)] / rate);
        }
    }

    [Theory]
    [InlineData(60, 1)]
    [InlineData(75, 1)]
    [InlineData(100, 2)]
    [InlineData(120, 2)]
    [InlineData(144, 2)]
    [InlineData(165, 3)]
    [InlineData(240, 4)]
    public void Each_picture_stays_equally_long(int rate, int refreshes)
    {
        foreach (var room in (int[])[0, 1, 3])
            for (var seed = 0; seed < 20; seed++)
            {
                var (chance, pacer) = (new Random(seed), new FramePacer());
                var display = new Display(rate, chance.NextDouble() / rate, room);
                var (now, last, steps) = (0.0, 0.0, new List<double>());
                for (var frame = 0; frame < 300; frame++)
                {
                    pacer.Aim(rate, 60);
                    steps.Add(pacer.Smooth(now - last));
                    last = now;
                    now += 0.001 + 0.003 * chance.NextDouble();
                    Sleep(pacer.due);
                    now = display.Take(now, pacer.refreshes);
                    Sleep(pacer.Pass(now));
                }
                // The first few find the display's time.
                Assert.All(display.Stays.Skip(20), stay => Assert.Equal(refreshes, stay));
                Assert.All(steps.Skip(20), step => Assert.Equal(refreshes / (double)rate, step, 1e-9));

                // Systems wake a program up a little late.
                void Sleep(double until) => now = until > now ? until + 0.0007 * chance.NextDouble() : now;
            }
    }
}
