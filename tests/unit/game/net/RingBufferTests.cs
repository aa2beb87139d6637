/*
 * Compares RingBuffer with a plain queue over a thousand random pushes and fetches, for a fixed
 * and a growing buffer, and checks the steps in which it grows.
 */
namespace Holm.Game.Tests.Net;

public sealed class RingBufferTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bytes_leave_in_their_order_and_what_finds_no_room_stays_out_whole(bool grows)
    {
        var (ring, expected, random) = (new RingBuffer(8, grows), new Queue<byte>(), new Random(3));
        // Offsets reach 3 and counts 8, so 11 bytes are the most that is touched.
        var buffer = new byte[12];
        for (var i = 0; i < 1000; i++)
        {
            random.NextBytes(buffer);
            var (offset, count) = (random.Next(4), random.Next(9));
            // Worked out before the push, which may change the capacity.
            var hasRoom = expected.Count + count <= ring.GetCapacity();
            Assert.Equal(hasRoom || grows, ring.PushData(buffer, offset, count));
            if (hasRoom || grows)
                foreach (var value in buffer.AsSpan(offset, count))
                    expected.Enqueue(value);

            // More may be asked for than is there; the return value says how many bytes came.
            var fetched = ring.FetchData(buffer, offset, random.Next(9));
            foreach (var value in buffer.AsSpan(offset, fetched))
                Assert.Equal(expected.Dequeue(), value);
            Assert.Equal(expected.Count, ring.GetDataLen());
        }
        Assert.Equal(grows, ring.GetCapacity() > 7);
    }

    [Fact]
    public void It_grows_by_whole_multiples_of_its_size()
    {
        var ring = new RingBuffer(8, true);
        ring.PushData(new byte[7], 0, 7);
        // A size of 8 holds 7 bytes. The eighth adds another 8, which makes 15.
        Assert.Equal(7, ring.GetCapacity());
        ring.PushData(new byte[1], 0, 1);
        Assert.Equal(15, ring.GetCapacity());
    }
}
