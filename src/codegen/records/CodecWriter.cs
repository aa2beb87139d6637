using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Holm.Codegen.Records;

/// <summary>
/// Writes the bodies of pack and unpack. Numbers that follow one another form a run: its room is checked once, and each number
/// has its fixed place in it.
/// </summary>
internal static class CodecWriter
{
    // Short fixed arrays of numbers are part of the run around them.
    private const int LongestInline = 8;

    public static void Write(StringBuilder text, RecordLayout layout, bool packs)
    {
        var fields = layout.Fields;
        if (fields.Any(IsInline)) text.Append("        ref var run = ref Unsafe.NullRef<byte>();\n");
        if (!fields.All(IsInline)) text.Append("        PbError.ErrorType code;\n");
        for (var i = 0; i < fields.Length;)
        {
            var run = fields.Skip(i).TakeWhile(IsInline).ToList();
            if (run.Count == 0) WriteField(text, fields[i++], packs);
            else WriteRun(text, run.SelectMany(Places).ToList(), packs);
            i += run.Count;
        }
        text.Append("        return PB_NO_ERROR;\n");
    }

    private static bool IsInline(RecordField field) =>
        field.Width > 0 && field.Guide == null && field.Capacity <= LongestInline;

    private static IEnumerable<(string Name, RecordField Field)> Places(RecordField field) =>
        field.Capacity == 0 ? [(field.Name, field)] : Enumerable.Range(0, field.Capacity).Select(i => ($"{field.Name}[{i}]", field));

    private static void WriteRun(StringBuilder text, List<(string Name, RecordField Field)> places, bool packs)
    {
        var size = places.Sum(p => p.Field.Width);
        var widths = string.Join(", ", places.Select(p => p.Field.Width));
        text.Append(packs
            ? $"        run = ref destBuf.claim({size});\n        if (Unsafe.IsNullRef(ref run)) return destBuf.refusal;\n"
            : $"        run = ref srcBuf.take({size}, [{widths}]);\n        if (Unsafe.IsNullRef(ref run)) return PB_ERR_ARG_IS_NULL;\n");
        var at = 0;
        foreach (var (name, field) in places)
        {
            var isFixed = field.Kind == FieldKind.FixedPoint;
            text.Append(packs
                ? $"        Wire.Put(ref run, {at}, {name}{(isFixed ? ".RawValue" : "")});\n"
                : $"        Wire.Get(ref run, {at}, out {name}{(isFixed ? "._serializedValue" : "")});\n");
            at += field.Width;
        }
    }

    private static void WriteField(StringBuilder text, RecordField field, bool packs)
    {
        if (field.IsOptional)
        {
            text.Append($"        if ({field.Guide} > 1) return PB_ERR_REF_LEN_TOO_BIG;\n");
            text.Append($"        if ({field.Guide} == 1 && (code = {One(field, field.Name, packs)}) != 0) return code;\n");
            return;
        }
        if (field.Capacity == 0)
        {
            text.Append($"        if ((code = {One(field, field.Name, packs)}) != 0) return code;\n");
            return;
        }
        if (field.GuideIsSigned) text.Append($"        if ({field.Guide} < 0) return PB_ERR_REF_LEN_TOO_SMALL;\n");
        if (field.Guide != null) text.Append($"        if ({field.Guide} > {field.Capacity}) return PB_ERR_REF_LEN_TOO_BIG;\n");
        var count = field.Guide == null ? field.Capacity.ToString() : $"(int){field.Guide}";
        if (field.Kind == FieldKind.Number)
        {
            text.Append($"        if ((code = {(packs ? "destBuf.writeNumbers" : "srcBuf.readNumbers")}({field.Name}, {count})) != 0) return code;\n");
            return;
        }
        text.Append($"        for (var i = 0; i < {count}; i++)\n");
        text.Append($"            if ((code = {One(field, field.Name + "[i]", packs)}) != 0) return code;\n");
    }

    private static string One(RecordField field, string value, bool packs) => (field.Kind, packs) switch
    {
        (FieldKind.Text, true) => $"destBuf.writeString({value}, {field.MaxBytes})",
        (FieldKind.Text, false) => $"srcBuf.readString(out {value}, {field.MaxBytes})",
        (FieldKind.FixedPoint, true) => $"destBuf.writeInt64({value}.RawValue)",
        (FieldKind.FixedPoint, false) => $"srcBuf.readInt64(out {value}._serializedValue)",
        (FieldKind.Union, true) => $"{value}.pack((int){field.Guide}, destBuf, 1, stack)",
        (FieldKind.Union, false) => $"{value}.unpack((int){field.Guide}, srcBuf, 1, stack)",
        (_, true) => $"{value}.pack(destBuf, 1, stack)",
        (_, false) => $"{value}.unpack(srcBuf, 1, stack)",
    };
}
