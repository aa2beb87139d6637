/*
 * Produces the statements of pack and unpack from a RecordLayout, both from the same walk over the
 * fields so that the two directions agree on order and size. Write gathers neighbouring inline
 * fields into one run for WriteRun and hands every other field to WriteField. Those fields go
 * through calls that return an error code, and the generated method returns the first one that
 * isn't zero. Guides are tested in the generated code before they bound a loop or a block of
 * numbers.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Holm.Codegen.Records;

/// <summary>
/// The lines of pack and unpack. Numbers that follow one another form a run: its room is checked once, and each number
/// has its fixed place in it.
/// </summary>
internal static class CodecWriter
{
    // Short fixed arrays of numbers are part of the run around them.
    private const int LongestInline = 8;

    /// <summary>
    /// The flag packs chooses the direction; the order of the fields is the wire order in both.
    /// </summary>
    public static IEnumerable<string> Write(RecordLayout layout, bool packs)
    {
        var fields = layout.Fields;
        // The two locals are declared only if some field uses them. A ref local needs a first
        // value, so run starts as a null reference and each run assigns it anew.
        if (fields.Any(IsInline))
            yield return "ref var run = ref Unsafe.NullRef<byte>();";
        if (!fields.All(IsInline))
            yield return "PbError.ErrorType code;";
        // With fields int, byte, string, int the steps are a run of two, the string alone, then a
        // run of one; Max moves on by one when the run is empty.
        for (var i = 0; i < fields.Length; )
        {
            var run = fields.Skip(i).TakeWhile(IsInline).ToList();
            foreach (var line in run.Count > 0 ? WriteRun(run.SelectMany(Places).ToList(), packs) : WriteField(fields[i], packs))
                yield return line;
            i += Math.Max(run.Count, 1);
        }
        yield return "return PB_NO_ERROR;";
    }

    /// <summary>
    /// Fixed-point values qualify too, having a width of 8. A guide rules a field out because its
    /// size is then known only at run time.
    /// </summary>
    private static bool IsInline(RecordField field) => field.Width > 0 && field.Guide == null && field.Capacity <= LongestInline;

    /// <summary>
    /// A fixed array of three named A becomes the places A[0], A[1] and A[2], each with the width
    /// of one element.
    /// </summary>
    private static IEnumerable<(string Name, RecordField Field)> Places(RecordField field) =>
        field.Capacity == 0 ? [(field.Name, field)] : Enumerable.Range(0, field.Capacity).Select(i => ($"{field.Name}[{i}]", field));

    private static IEnumerable<string> WriteRun(List<(string Name, RecordField Field)> places, bool packs)
    {
        // For int, byte and FP the size is 4 + 1 + 8 = 13 and the offsets below are 0, 4 and 5.
        var size = places.Sum(p => p.Field.Width);
        var widths = string.Join(", ", places.Select(p => p.Field.Width));
        yield return packs ? $"run = ref destBuf.claim({size});" : $"run = ref srcBuf.take({size}, [{widths}]);";
        // A null reference means that the buffer gave no room, so it must be tested before the
        // first Put or Get.
        yield return $"if (Unsafe.IsNullRef(ref run)) return {(packs ? "destBuf.refusal" : "PB_ERR_ARG_IS_NULL")};";
        var at = 0;
        foreach (var (name, field) in places)
        {
            var isFixed = field.Kind == FieldKind.FixedPoint;
            yield return packs
                ? $"Wire.Put(ref run, {at}, {name}{(isFixed ? ".RawValue" : "")});"
                : $"Wire.Get(ref run, {at}, out {name}{(isFixed ? "._serializedValue" : "")});";
            at += field.Width;
        }
    }

    private static IEnumerable<string> WriteField(RecordField field, bool packs)
    {
        // The guide is a presence flag here: 1 handles the structure, 0 skips it, and more than 1
        // is an error.
        if (field.IsOptional)
        {
            yield return $"if ({field.Guide} > 1) return PB_ERR_REF_LEN_TOO_BIG;";
            yield return $"if ({field.Guide} == 1 && (code = {One(field, field.Name, packs)}) != 0) return code;";
            yield break;
        }
        if (field.Capacity == 0)
        {
            yield return Try(One(field, field.Name, packs));
            yield break;
        }
        // Tested for signed guides only, as an unsigned one can't be negative.
        if (field.GuideIsSigned)
            yield return $"if ({field.Guide} < 0) return PB_ERR_REF_LEN_TOO_SMALL;";
        // This must come before the count is used, or elements past the array's capacity would be
        // reached.
        if (field.Guide != null)
            yield return $"if ({field.Guide} > {field.Capacity}) return PB_ERR_REF_LEN_TOO_BIG;";
        var count = field.Guide == null ? field.Capacity.ToString() : $"(int){field.Guide}";
        // Number arrays that are counted or longer than LongestInline go as one block; other kinds
        // need a call for each element.
        if (field.Kind == FieldKind.Number)
        {
            yield return Try($"{(packs ? "destBuf.writeNumbers" : "srcBuf.readNumbers")}({field.Name}, {count})");
            yield break;
        }
        yield return $"for (var i = 0; i < {count}; i++)";
        yield return "    " + Try(One(field, field.Name + "[i]", packs));
    }

    private static string Try(string call) => $"if ((code = {call}) != 0) return code;";

    /// <summary>
    /// A union gets its guide's value as selector. When unpacking, that value is already there,
    /// because RecordLayout accepts only a guide that stands before the field.
    /// </summary>
    private static string One(RecordField field, string value, bool packs) =>
        (field.Kind, packs) switch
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
