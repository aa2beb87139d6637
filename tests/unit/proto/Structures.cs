/*
 * Derives the wire form of the protocol structures from their fields and attributes, as a
 * yardstick for the pack and unpack methods. Fields picks the fields that count, in the order that
 * reflection gives them, and Fill, Layout and Encode all walk through that list. Fill and Value
 * call each other to give nested objects numbered values, with the counter passed by reference so
 * that it runs on through the whole tree. Encode then turns such an object into the expected
 * bytes, and Layout describes a type without needing an object.
 */
using System.Buffers.Binary;
using System.Reflection;
using System.Text;
using Holm.Core;

namespace Holm.Proto.Tests;

/// <summary>What the declarations say about their wire form, read by reflection: independent of the generated code.</summary>
internal static class Structures
{
    /// <summary>Every message, nested structure and table row of the assembly.</summary>
    public static readonly Type[] All =
    [
        .. typeof(CSPkg)
            .Assembly.GetTypes()
            .Where(t => t.IsDefined(typeof(RecordAttribute)) || t.IsDefined(typeof(MessageAttribute)))
            .OrderBy(t => t.FullName),
    ];

    public static ProtoBaseStruct New(Type type) => (ProtoBaseStruct)Activator.CreateInstance(type)!;

    /// <summary>Those on the wire, also what a property keeps its list in.</summary>
    public static IEnumerable<FieldInfo> Fields(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(f => f.IsPublic || f.IsDefined(typeof(CountedAttribute)));

    /// <summary>Gives every field on the wire a value of its own. Lists hold as many elements as asked for, those below them two at most.</summary>
    public static void Fill(object target, ref int next, int elements = int.MaxValue)
    {
        // A count or flag first gets an ordinary value like any other field and is corrected when
        // its list or optional part is reached. It must therefore be declared before the field
        // that it governs.
        foreach (var field in Fields(target.GetType()))
        {
            if (field.GetCustomAttribute<CountedAttribute>() is { } counted)
                SetNumber(target, counted.Count, Math.Min(elements, counted.Capacity));
            if (field.GetCustomAttribute<OptionalAttribute>() is { } optional)
                SetNumber(target, optional.Flag, 1);
            if (Read(field, target) is Array array)
                for (var i = 0; i < array.Length && i < elements; i++)
                    array.SetValue(Value(array.GetValue(i), field, ref next), i);
            else
                field.SetValue(target, Value(field.GetValue(target), field, ref next));
            // The kind decides which detail create makes, so both happen here, before the loop
            // comes to the detail itself.
            if (target is CSItemData item && field.Name == nameof(CSItemData.ItemType))
            {
                // Keeps the kind between 1 and 4: a counter of 6 gives 6 % 4 + 1 = 3, a gem.
                item.ItemType = (byte)(next % 4 + 1);
                item.create();
            }
        }
    }

    /// <summary>
    /// The name must be that of a public field. A value that its type cannot hold, such as 256 for
    /// a byte, makes the conversion throw.
    /// </summary>
    public static void SetNumber(object target, string name, long value)
    {
        var field = target.GetType().GetField(name)!;
        field.SetValue(target, Convert.ChangeType(value, field.FieldType));
    }

    /// <summary>The wire form in words: types and bounds in their order, without names.</summary>
    public static string Layout(Type type)
    {
        // An array counts as its element type; its capacity follows from the attribute on the
        // field.
        if (type.IsArray)
            return Layout(type.GetElementType()!);
        if (type.IsPrimitive || type == typeof(string))
            return type.Name;
        // An int followed by a byte gives (Int32 Byte). Whole-number arguments of a field's
        // attributes are appended in brackets, while names of count and flag fields are text and
        // drop out.
        var fields = Fields(type)
            .Select(f =>
                Layout(f.FieldType)
                + string.Concat(
                    f.GetCustomAttributesData()
                        .SelectMany(a => a.ConstructorArguments)
                        .Where(a => a.Value is int)
                        .Select(a => $"[{a.Value}]")
                )
            );
        return $"({string.Join(' ', fields)})";
    }

    /// <summary>The wire form, field by field from the attributes.</summary>
    public static byte[] Encode(object source)
    {
        var bytes = new List<byte>();
        Encode(source, bytes);
        return [.. bytes];
    }

    private static void Encode(object source, List<byte> bytes)
    {
        foreach (var field in Fields(source.GetType()))
        {
            // For a private field Read asks the property. Splitting <Name>k__BackingField at the
            // angle brackets gives an empty piece, Name and the rest, so piece 1 is the property's
            // name.
            var value = Read(field, source);
            // An optional part whose flag is 0 takes no bytes at all.
            if (field.GetCustomAttribute<OptionalAttribute>() is { } optional && Number(source, optional.Flag) == 0)
                continue;
            if (value is Array array)
            {
                // A counted list is written as far as its count says, however long the array is;
                // an array without a count is written in full.
                var count = field.GetCustomAttribute<CountedAttribute>() is { } counted ? Number(source, counted.Count) : array.Length;
                for (var i = 0; i < count; i++)
                    EncodeValue(array.GetValue(i)!, bytes);
            }
            else if (value != null)
                EncodeValue(value, bytes);
        }
    }

    private static void EncodeValue(object value, List<byte> bytes)
    {
        if (value is string text)
        {
            // The length counts UTF-8 bytes and the closing zero: ab becomes 00000003 616200.
            var utf8 = Encoding.UTF8.GetBytes(text);
            EncodeValue(utf8.Length + 1, bytes);
            bytes.AddRange(utf8);
            bytes.Add(0);
        }
        else if (!value.GetType().IsPrimitive)
            Encode(value, bytes);
        else
        {
            // The wire is big-endian, while GetBytes on a little-endian machine puts the low byte
            // first, hence the swap: 300 goes out as 0000012C. A float is swapped through its
            // bits.
            byte[] number = value switch
            {
                byte b => [b],
                short s => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(s)),
                ushort s => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(s)),
                int i => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(i)),
                uint i => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(i)),
                long l => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(l)),
                ulong l => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(l)),
                float f => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(BitConverter.SingleToInt32Bits(f))),
                _ => throw new NotSupportedException(value.GetType().Name),
            };
            bytes.AddRange(number);
        }
    }

    // A property makes its list when it is asked.
    private static object? Read(FieldInfo field, object owner) =>
        field.IsPublic ? field.GetValue(owner) : owner.GetType().GetProperty(field.Name.Split('<', '>')[1])!.GetValue(owner);

    private static long Number(object source, string name) => Convert.ToInt64(source.GetType().GetField(name)!.GetValue(source));

    private static object? Value(object? old, FieldInfo field, ref int next)
    {
        // Counting up before any return gives even a null member its own number.
        next++;
        // Each character takes at most three bytes and one byte is kept for the closing zero. At
        // number 12 a bound of 10 allows (10 - 1) / 3 = 3 characters, so one of the two Chinese
        // ones is cut off; a bound of 16 keeps all four.
        if (field.GetCustomAttribute<MaxBytesAttribute>() is { } bound)
            return $"{next}城墙"[..Math.Min(next.ToString().Length + 2, (bound.Bytes - 1) / 3)];
        // Nothing is made here: a detail that create left out stays null, and Encode skips it.
        if (old == null)
            return null;
        // Nested objects are filled in place, with two elements per list at most, which keeps deep
        // structures from growing out of hand.
        if (!old.GetType().IsPrimitive)
        {
            Fill(old, ref next, 2);
            return old;
        }
        // Distinct in every byte that the type has.
        var bits = unchecked((ulong)next * 0x9E3779B97F4A7C15);
        // Narrow types take the top bits: number 1 gives 9E as a byte, 9E37 as a ushort and
        // 9E3779B9 as a uint, so swapped bytes show up. Eighths are exact in a float for numbers
        // of this size.
        return old switch
        {
            byte => (object)(byte)(bits >> 56),
            short => (short)(bits >> 48),
            ushort => (ushort)(bits >> 48),
            int => (int)(bits >> 32),
            uint => (uint)(bits >> 32),
            long => (long)bits,
            ulong => bits,
            float => next / 8f,
            _ => throw new NotSupportedException(old.GetType().Name),
        };
    }
}
