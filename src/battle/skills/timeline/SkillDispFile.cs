/*
 * Stores a timeline as bare values, found by reflection, with no field names, types or version in
 * the stream. Write and Read both walk the fields that TimelineFields.Of gives for a type, so a
 * file can be read only while that list has the same fields, types and order as when it was
 * written. WriteValue chooses by the value's runtime type and ReadValue by the field's declared
 * type, so a new kind of field needs a matching branch in both.
 */
namespace Holm.Battle;

/// <summary>Timelines as the content compiler writes them and hosts load them: every field in its order, whatever it holds.</summary>
public static class SkillDispFile
{
    /// <summary>
    /// Stands where an array has its length or an object its 0; neither is negative, so null can't
    /// be mistaken for them.
    /// </summary>
    private const int None = -1;

    public static byte[] Write(SkillDispData timeline)
    {
        using var stream = new MemoryStream();
        // The writer is disposed before ToArray so that everything is flushed; a closed
        // MemoryStream still gives up its bytes.
        using (var writer = new BinaryWriter(stream))
            Write(writer, timeline);
        return stream.ToArray();
    }

    public static SkillDispData Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        return (SkillDispData)ReadRecord(reader, typeof(SkillDispData));
    }

    private static void Write(BinaryWriter writer, object record)
    {
        foreach (var field in TimelineFields.Of(record.GetType()))
            WriteValue(writer, field.GetValue(record));
    }

    private static void WriteValue(BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.Write(None);
                break;
            case int number:
                writer.Write(number);
                break;
            case uint number:
                writer.Write(number);
                break;
            case byte number:
                writer.Write(number);
                break;
            case bool flag:
                writer.Write(flag);
                break;
            case string text:
                writer.Write(text);
                break;
            case FP number:
                writer.Write(number.RawValue);
                break;
            // Unboxing to int works only for enums whose underlying type is int; another one
            // throws here.
            case Enum:
                writer.Write((int)value);
                break;
            case Array list:
                writer.Write(list.Length);
                foreach (var item in list)
                    WriteValue(writer, item);
                break;
            // The 0 only says that an object follows: a null SkillDummyParam is stored as -1
            // alone, a present one as 0 and then its fields.
            case DDataPropertyBase:
                writer.Write(0);
                Write(writer, value);
                break;
            default:
                Write(writer, value);
                break; // vectors
        }
    }

    private static object ReadRecord(BinaryReader reader, Type type)
    {
        // Kept as object so that a struct stays boxed and SetValue fills this box, not a copy.
        var record = Activator.CreateInstance(type)!;
        foreach (var field in TimelineFields.Of(type))
            field.SetValue(record, ReadValue(reader, field.FieldType));
        return record;
    }

    private static object? ReadValue(BinaryReader reader, Type type)
    {
        if (type == typeof(int))
            return reader.ReadInt32();
        if (type == typeof(uint))
            return reader.ReadUInt32();
        if (type == typeof(byte))
            return reader.ReadByte();
        if (type == typeof(bool))
            return reader.ReadBoolean();
        if (type == typeof(string))
            return reader.ReadString();
        if (type == typeof(FP))
            return new FP(reader.ReadInt64());
        if (type.IsEnum)
            return Enum.ToObject(type, reader.ReadInt32());
        // Must follow the tests above, since numbers, bool and enums are value types too. No
        // marker is read, as none was written.
        if (type.IsValueType)
            return ReadRecord(reader, type);
        // An int array of three items takes 16 bytes: the length 3, then the items.
        var count = reader.ReadInt32();
        if (count == None)
            return null;
        if (!type.IsArray)
            return ReadRecord(reader, type);
        var list = Array.CreateInstance(type.GetElementType()!, count);
        for (var i = 0; i < count; i++)
            list.SetValue(ReadValue(reader, type.GetElementType()!), i);
        return list;
    }
}
