using System.Buffers;
using System.Diagnostics;
using System.Reflection;
using Holm.Core;
using Holm.Proto;
using MemoryPack;
using ProtoBuf;

namespace Holm.Bench;

/// <summary>Pack and unpack of four messages beside two serializers with the same data in equivalent classes.</summary>
internal static class ProtoBench
{
    private const int Rounds = 15;

    private sealed record Figures(double Pack, double Unpack, long PackBytes, long UnpackBytes, int Size);

    public static void Run()
    {
        Console.WriteLine($"{"message", -26}{"", -14}{"size", 8}{"pack us", 10}{"B/op", 8}{"unpack us", 12}{"B/op", 10}");
        Compare<CSFriendDataRes, Peers.CSFriendDataRes>("friend list (13002)");
        Compare<CSRoleLoginRes, Peers.CSRoleLoginRes>("full role (2006)");
        Compare<CSLevelFinStageReq, Peers.CSLevelFinStageReq>("stage report (4120)");
        Compare<CSNotifyPetData, Peers.CSNotifyPetData>("no texts (9300)");
        FirstUse();
    }

    /// <summary>What the first packet of a command costs: its message with room for all that it could ever hold.</summary>
    private static void FirstUse()
    {
        var costs = new List<(int Command, double Microseconds, long Bytes)>();
        foreach (var command in CSPkgBody.Commands)
        {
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

    private static void Compare<TMessage, TPeer>(string name)
        where TMessage : class, ProtoBaseStruct, new()
        where TPeer : class, new()
    {
        // Two sets of data in turn, so that nobody profits from texts or buffers that happen to be right already.
        TMessage[] messages = [Fill<TMessage>(1), Fill<TMessage>(2)];
        TPeer[] peers = [(TPeer)Translate(messages[0], typeof(TPeer)), (TPeer)Translate(messages[1], typeof(TPeer))];

        var own = Own(messages);
        var memoryPack = MemoryPackOf(peers);
        var protobuf = ProtobufOf(peers);
        // The runtime puts the fast form of a method in place a while after its first calls.
        for (var warmUp = 0; warmUp < 3; warmUp++, Thread.Sleep(200))
            _ = (own(), memoryPack(), protobuf());
        // Interleaved, so that a busy moment of the machine hits all three.
        var best = new[] { own(), memoryPack(), protobuf() };
        for (var round = 1; round < Rounds; round++)
        {
            best[0] = Better(best[0], own());
            best[1] = Better(best[1], memoryPack());
            best[2] = Better(best[2], protobuf());
        }
        Print(name, "holm", best[0], best[0]);
        Print("", "MemoryPack", best[1], best[0]);
        Print("", "protobuf-net", best[2], best[0]);
    }

    private static Func<Figures> Own<T>(T[] messages)
        where T : class, ProtoBaseStruct, new()
    {
        var stack = new PbStack();
        var buffer = new PbWriteBuf(4 << 20);
        var packed = messages
            .Select(m =>
            {
                buffer.clearUsedData();
                Check(m.pack(buffer, 1, stack));
                return buffer.beginPtr![..buffer.position];
            })
            .ToArray();
        var reader = new PbReadBuf();
        var target = new T();
        return () =>
            Measure(
                packed[0].Length,
                i =>
                {
                    buffer.clearUsedData();
                    Check(messages[i & 1].pack(buffer, 1, stack));
                },
                i =>
                {
                    reader.set(packed[i & 1], packed[i & 1].Length);
                    Check(target.unpack(reader, 1, stack));
                }
            );
    }

    private static Func<Figures> MemoryPackOf<T>(T[] peers)
        where T : class
    {
        var buffer = new ArrayBufferWriter<byte>(4 << 20);
        var packed = peers.Select(p => MemoryPackSerializer.Serialize(p)).ToArray();
        T? target = null;
        return () =>
            Measure(
                packed[0].Length,
                i =>
                {
                    buffer.ResetWrittenCount();
                    MemoryPackSerializer.Serialize(buffer, peers[i & 1]);
                },
                i => MemoryPackSerializer.Deserialize(packed[i & 1], ref target)
            );
    }

    private static Func<Figures> ProtobufOf<T>(T[] peers)
        where T : class
    {
        var buffer = new ArrayBufferWriter<byte>(4 << 20);
        var packed = peers
            .Select(p =>
            {
                buffer.ResetWrittenCount();
                Serializer.Serialize(buffer, p);
                return buffer.WrittenSpan.ToArray();
            })
            .ToArray();
        return () =>
            Measure(
                packed[0].Length,
                i =>
                {
                    buffer.ResetWrittenCount();
                    Serializer.Serialize(buffer, peers[i & 1]);
                },
                i => Serializer.Deserialize<T>((ReadOnlyMemory<byte>)packed[i & 1])
            );
    }

    private static Figures Measure(int size, Action<int> pack, Action<int> unpack)
    {
        var (packTime, packBytes) = Time(pack);
        var (unpackTime, unpackBytes) = Time(unpack);
        return new Figures(packTime, unpackTime, packBytes, unpackBytes, size);
    }

    private static (double Microseconds, long Bytes) Time(Action<int> action)
    {
        action(0);
        var start = Stopwatch.GetTimestamp();
        action(1);
        var count = Math.Clamp((int)(TimeSpan.FromMilliseconds(15) / (Stopwatch.GetElapsedTime(start) + TimeSpan.FromTicks(1))), 2, 20_000);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        start = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++)
            action(i);
        var time = Stopwatch.GetElapsedTime(start);
        return (time.TotalMicroseconds / count, (GC.GetAllocatedBytesForCurrentThread() - bytes) / count);
    }

    private static Figures Better(Figures a, Figures b) =>
        a with
        {
            Pack = Math.Min(a.Pack, b.Pack),
            Unpack = Math.Min(a.Unpack, b.Unpack),
            PackBytes = b.PackBytes,
            UnpackBytes = b.UnpackBytes,
        };

    private static void Print(string message, string name, Figures f, Figures own) =>
        Console.WriteLine(
            $"{message, -26}{name, -14}{f.Size, 8}{f.Pack, 10:F2}{f.PackBytes, 8}{f.Unpack, 12:F2}{f.UnpackBytes, 10}"
                + (ReferenceEquals(f, own) ? "" : $"   holm takes {own.Pack / f.Pack:P0} and {own.Unpack / f.Unpack:P0} of it")
        );

    private static void Check(PbError.ErrorType code)
    {
        if (code != PbError.ErrorType.PB_NO_ERROR)
            throw new InvalidOperationException(code.ToString());
    }

    /// <summary>A message with every list full, every part present and texts of a player's length.</summary>
    private static T Fill<T>(int seed)
        where T : new()
    {
        var random = new Random(seed);
        var message = new T();
        FillFields(message!, random);
        return message;
    }

    private static void FillFields(object target, Random random)
    {
        foreach (var field in target.GetType().GetFields())
        {
            var counted = field.GetCustomAttribute<CountedAttribute>();
            if (counted != null)
                SetNumber(target, counted.Count, counted.Capacity);
            if (field.GetCustomAttribute<OptionalAttribute>() is { } optional)
                SetNumber(target, optional.Flag, 1);
            if (field.Name == "ItemType" && target is CSItemData item)
                item.ItemType = (byte)random.Next(1, 5);
            else if (field.GetValue(target) is Array array)
                for (var i = 0; i < array.Length; i++)
                    array.SetValue(Value(array.GetValue(i), array.GetType().GetElementType()!, random), i);
            else
                field.SetValue(target, Value(field.GetValue(target), field.FieldType, random));
        }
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
        if (type.IsPrimitive)
            return Convert.ChangeType(random.Next(100), type);
        if (old is ProtoBaseStruct)
            FillFields(old, random);
        return old;
    }

    private static void SetNumber(object target, string field, int value)
    {
        var info = target.GetType().GetField(field)!;
        info.SetValue(target, Convert.ChangeType(value, info.FieldType));
    }

    /// <summary>The same data in the class of the same name that the other serializers use: lists as long as they are.</summary>
    private static object Translate(object source, Type type)
    {
        var result = Activator.CreateInstance(type)!;
        foreach (var to in type.GetFields())
        {
            var from = source.GetType().GetField(to.Name)!;
            var value = from.GetValue(source);
            if (value is Array array)
            {
                var count = from.GetCustomAttribute<CountedAttribute>() is { } counted
                    ? Convert.ToInt32(source.GetType().GetField(counted.Count)!.GetValue(source))
                    : array.Length;
                var element = to.FieldType.GetElementType()!;
                var copy = Array.CreateInstance(element, count);
                for (var i = 0; i < count; i++)
                    copy.SetValue(IsPlain(element) ? array.GetValue(i) : Translate(array.GetValue(i)!, element), i);
                value = copy;
            }
            else if (value != null && !IsPlain(to.FieldType))
                value = Translate(value, to.FieldType);
            to.SetValue(result, value);
        }
        return result;
    }

    private static bool IsPlain(Type type) => type.IsPrimitive || type == typeof(string);
}
