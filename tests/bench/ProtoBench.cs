/*
 * Measures time and allocation for packing and unpacking four messages, and then for creating the
 * message of each command once. Run calls Measure for each type; Measure fills two messages by
 * reflection, packs them to get input for unpacking, and repeats its local Round, which leaves the
 * timing to Time. The stack, write buffer, reader and target object are shared by all rounds of a
 * type, so the figures are those of reused objects.
 */
using System.Diagnostics;
using System.Reflection;
using Holm.Core;
using Holm.Proto;

namespace Holm.Bench;

/// <summary>Packs and unpacks four large messages.</summary>
internal static class ProtoBench
{
    private const int Rounds = 15;

    private sealed record Figures(double Pack, double Unpack, long PackBytes, long UnpackBytes);

    public static void Run()
    {
        Console.WriteLine($"{"message", -26}{"size", 8}{"pack us", 10}{"B/op", 8}{"unpack us", 12}{"B/op", 10}");
        Measure<CSFriendDataRes>("friend list (13002)");
        Measure<CSRoleLoginRes>("full role (2006)");
        Measure<CSLevelFinStageReq>("stage report (4120)");
        Measure<CSNotifyPetData>("no texts (9300)");
        FirstUse();
    }

    /// <summary>What the first packet of a command costs: its message with room for all that it could ever hold.</summary>
    private static void FirstUse()
    {
        var costs = new List<(int Command, double Microseconds, long Bytes)>();
        foreach (var command in CSPkgBody.Commands)
        {
            // There is no warm-up here on purpose of the figure: a command is created once. The
            // readings are taken as arguments, before Add runs, so growth of the list isn't
            // counted.
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            new CSPkgBody().create(command);
            costs.Add((command, Stopwatch.GetElapsedTime(start).TotalMicroseconds, GC.GetAllocatedBytesForCurrentThread() - bytes));
        }
        Console.WriteLine(
            $"first use of all {costs.Count} commands: {costs.Sum(c => c.Microseconds) / 1000:F0} ms, {costs.Sum(c => c.Bytes) >> 20} MB; the largest:"
        );
        foreach (var (command, time, bytes) in costs.OrderByDescending(c => c.Bytes).Take(3))
            Console.WriteLine($"  {command}: {time / 1000:F2} ms, {bytes} bytes");
    }

    private static void Measure<T>(string name)
        where T : class, ProtoBaseStruct, new()
    {
        // Two sets of data in turn, so that texts and buffers aren't right already by chance.
        T[] messages = [Fill<T>(1), Fill<T>(2)];
        var stack = new PbStack();
        var buffer = new PbWriteBuf(4 << 20);
        // Pack returns a span over the one shared buffer, which the next Pack overwrites, so each
        // result is copied before the other message is packed.
        var packed = messages.Select(message => Pack(message).ToArray()).ToArray();
        var reader = new PbReadBuf();
        var target = new T();

        // The runtime puts the fast form of a method in place a while after its first calls.
        for (var warmUp = 0; warmUp < 3; warmUp++, Thread.Sleep(200))
            Round();
        // This round counts as the first, and the loop adds 14 to make 15. The three warm-up
        // rounds are thrown away.
        var best = Round();
        for (var round = 1; round < Rounds; round++)
            best = Better(best, Round());
        Console.WriteLine(
            $"{name, -26}{packed[0].Length, 8}{best.Pack, 10:F2}{best.PackBytes, 8}{best.Unpack, 12:F2}{best.UnpackBytes, 10}"
        );

        Figures Round()
        {
            // The lowest bit of i picks the message, so calls alternate between the two sets.
            var (packTime, packBytes) = Time(i => Pack(messages[i & 1]));
            var (unpackTime, unpackBytes) = Time(i =>
            {
                reader.set(packed[i & 1], packed[i & 1].Length);
                Check(target.unpack(reader, 1, stack));
            });
            return new Figures(packTime, unpackTime, packBytes, unpackBytes);
        }

        ReadOnlySpan<byte> Pack(T message)
        {
            buffer.clearUsedData();
            Check(message.pack(buffer, 1, stack));
            // The span holds good only until the next Pack, which clears and refills the same
            // buffer.
            return buffer.beginPtr.AsSpan(0, buffer.position);
        }
    }

    private static (double Microseconds, long Bytes) Time(Action<int> action)
    {
        // The first call is left out of the estimate, and the second sets the count for about 15
        // ms of work. The added tick of 100 ns prevents division by zero: a call of 10 us gives
        // 150,000 / 101 ticks, so 1485 calls. At least 2 run, so that both messages take part, and
        // at most 20,000.
        action(0);
        var start = Stopwatch.GetTimestamp();
        action(1);
        var count = Math.Clamp((int)(TimeSpan.FromMilliseconds(15) / (Stopwatch.GetElapsedTime(start) + TimeSpan.FromTicks(1))), 2, 20_000);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        start = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++)
            action(i);
        var time = Stopwatch.GetElapsedTime(start);
        // The bytes are divided as whole numbers, so less than one byte per call shows as 0.
        return (time.TotalMicroseconds / count, (GC.GetAllocatedBytesForCurrentThread() - bytes) / count);
    }

    /// <summary>
    /// Times keep their minimum, but the byte counts come from b, the later round.
    /// </summary>
    private static Figures Better(Figures a, Figures b) =>
        a with
        {
            Pack = Math.Min(a.Pack, b.Pack),
            Unpack = Math.Min(a.Unpack, b.Unpack),
            PackBytes = b.PackBytes,
            UnpackBytes = b.UnpackBytes,
        };

    private static void Check(PbError.ErrorType code)
    {
        // Throwing keeps a pack or unpack that stopped early from passing as a fast one.
        if (code != PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidOperationException(code.ToString());
    }

    /// <summary>A message with every list full, every part present and texts of a player's length.</summary>
    private static T Fill<T>(int seed)
        where T : new()
    {
        // The fixed seed gives the same message in every round and run.
        var random = new Random(seed);
        var message = new T();
        FillFields(message!, random);
        return message;
    }

    private static void FillFields(object target, Random random)
    {
        foreach (var field in target.GetType().GetFields())
        {
            // The field that holds a count or flag is public too, so this loop also gives it a
            // random number. It must therefore come before the list or part that names it, whose
            // turn then sets the proper value.
            var counted = field.GetCustomAttribute<CountedAttribute>();
            if (counted != null)
                SetNumber(target, counted.Count, counted.Capacity);
            if (field.GetCustomAttribute<OptionalAttribute>() is { } optional)
                SetNumber(target, optional.Flag, 1);
            // The upper bound is exclusive, so the type is 1 to 4.
            if (field.Name == "ItemType" && target is CSItemData item)
                item.ItemType = (byte)random.Next(1, 5);
            else if (field.GetValue(target) is Array array)
                for (var i = 0; i < array.Length; i++)
                    array.SetValue(Value(array.GetValue(i), array.GetType().GetElementType()!, random), i);
            else
                field.SetValue(target, Value(field.GetValue(target), field.FieldType, random));
        }
        // Detail's part depends on ItemType, which is settled only after the loop. Members that
        // create left null are skipped.
        if (target is CSItemData { Detail: var detail } selected)
        {
            detail.create(selected.ItemType);
            foreach (var member in detail.GetType().GetFields())
                if (member.GetValue(detail) is { } part)
                    FillFields(part, random);
        }
    }

    private static object? Value(object? old, Type type, Random random)
    {
        if (type == typeof(string))
            return $"Player {random.Next(1000)} 玩家";
        // Numbers from 0 to 99 fit even a byte, so the conversion can't overflow.
        if (type.IsPrimitive)
            return Convert.ChangeType(random.Next(100), type);
        if (old is ProtoBaseStruct)
            FillFields(old, random);
        return old;
    }

    private static void SetNumber(object target, string field, int value)
    {
        // A name that matches no public field ends in a NullReferenceException. The conversion is
        // needed because SetValue won't narrow an int to, say, a byte.
        var info = target.GetType().GetField(field)!;
        info.SetValue(target, Convert.ChangeType(value, info.FieldType));
    }
}
