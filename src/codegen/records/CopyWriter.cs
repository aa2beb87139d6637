/*
 * Writes the CopyTo method that fills an existing object instead of replacing it. Write decides
 * whether a type gets one, CopyField handles the fields of a record and CopyMember the selected
 * member of a union, and both use One for a single value. Array elements are assigned in place, so
 * the arrays of dest must exist, and elements past the count keep their old values.
 */
using System.Collections.Generic;
using System.Linq;

namespace Holm.Codegen.Records;

/// <summary>CopyTo of the battle's records: a deep copy into objects that are there already, as far as counts and selectors reach.</summary>
internal static class CopyWriter
{
    /// <summary>
    /// A union qualifies only if all its members are battle records, as its switch calls CopyTo on
    /// each; otherwise the result is an empty string.
    /// </summary>
    public static string Write(RecordLayout layout) =>
        layout.IsBattle || (layout.IsUnion && layout.Fields.All(f => f.IsBattle))
            ? $$"""

                    public void CopyTo({{(
                    layout.IsUnion ? "int select, " : ""
                )}}[System.Diagnostics.CodeAnalysis.NotNull] ref {{layout.Name}}? dest)
                    {
                        dest ??= new {{layout.Name}}();
                {{RecordWriter.Body(layout.IsUnion ? CopyMember(layout) : layout.Fields.SelectMany(CopyField))}}
                    }
                """
            : "";

    private static IEnumerable<string> CopyMember(RecordLayout layout) =>
        ["switch (select)", "{", .. layout.Fields.Select(f => $"    case {string.Join(" or ", f.Cases)}: {One(f, f.Name)} break;"), "}"];

    private static IEnumerable<string> CopyField(RecordField field)
    {
        if (field.Capacity == 0)
            return [One(field, field.Name)];
        // Both limits stay in the condition, so with capacity 10 a count of 12 still stops at 10.
        var counted = field.Guide == null ? "" : $" && i < {field.Guide}";
        return [$"for (var i = 0; i < {field.Capacity}{counted}; i++)", "    " + One(field, field.Name + "[i]")];
    }

    private static string One(RecordField field, string value)
    {
        if (field.Kind is not (FieldKind.Structure or FieldKind.Union))
            return $"dest.{value} = {value};";
        var select = field.Kind == FieldKind.Union ? $"(int){field.Guide}, " : "";
        // A null source clears the target; otherwise the nested CopyTo reuses the target's object
        // or creates it.
        return $"if ({value} == null) dest.{value} = null!; else {value}.CopyTo({select}ref dest.{value}!);";
    }
}
