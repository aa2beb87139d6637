using Holm.Core;
using Xunit.Abstractions;

namespace Holm.Proto.Tests;

public sealed class FuzzTests(ITestOutputHelper output)
{
    private const int Inputs = 1_000_000;

    /// <summary>A million inputs, cut off, scrambled or random: none throws, and none makes a reader allocate more than texts as long as the input.</summary>
    [Fact]
    public void No_bytes_from_outside_break_an_unpack()
    {
        // A failing run can be repeated by its seed.
        var seed = int.TryParse(Environment.GetEnvironmentVariable("HOLM_FUZZ_SEED"), out var chosen) ? chosen : Environment.TickCount;
        output.WriteLine($"HOLM_FUZZ_SEED={seed}");
        var random = new Random(seed);
        var types = Structures.All;
        var stack = new PbStack();
        var reader = new PbReadBuf();
        var buffer = new PbWriteBuf(1 << 20);
        var garbage = new byte[512];
        foreach (var type in types)
        {
            var next = random.Next(1000);
            var target = Structures.New(type);
            Structures.Fill(target, ref next, 2);
            Assert.Equal(PbError.ErrorType.PB_NO_ERROR, target.pack(buffer, 0, stack));
            var valid = buffer.beginPtr![..buffer.position];
            var input = (byte[])valid.Clone();
            buffer.clearUsedData();

            var offered = 0L;
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i <= Inputs / types.Length; i++)
            {
                var bytes = i % 4 == 0 ? garbage : input;
                if (i % 4 == 0)
                    random.NextBytes(garbage);
                else
                {
                    valid.CopyTo(input, 0);
                    for (var flips = i % 4; flips > 0; flips--)
                        input[random.Next(input.Length)] = (byte)random.Next(256);
                }
                var length = random.Next(bytes.Length + 1);
                offered += length;
                reader.set(bytes, length);
                try
                {
                    target.unpack(reader, 0, stack);
                }
                catch (Exception e)
                {
                    Assert.Fail($"{type.Name}, seed {seed}: {e}");
                }
            }
            // A text costs its object's head and two bytes for each of its own; the rest is for parts that the reader meets first.
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.True(allocated <= 8 * offered + 65536, $"{type.Name}, seed {seed}: {allocated} bytes for {offered}");
        }
    }
}
