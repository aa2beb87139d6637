/*
 * Writes the partial class of a union, in which each operation picks one member by a number that
 * the caller supplies. The union doesn't store that number, so pack, unpack and CopyTo must get
 * the same selector to mean the same member. Cases builds the branches of the switches here, and
 * CopyWriter adds CopyTo where all members are battle records.
 */
using System;
using System.Linq;

namespace Holm.Codegen.Records;

/// <summary>A union's operations: each a switch over the selector.</summary>
internal static class UnionWriter
{
    /// <summary>
    /// Create and unpack make a member only if it is null, so existing objects are reused. An
    /// unknown selector isn't an error: pack and unpack then succeed without touching the buffer.
    /// Packing a selected member that is null fails with PB_ERR_ARG_IS_NULL.
    /// </summary>
    public static string Write(RecordLayout layout) =>
        $$"""
            partial class {{layout.Name}}
            {
                public void create(int select)
                {
                    switch (select)
                    {
            {{Cases(layout, f => $"{f.Name} ??= new {f.Type}(); break")}}
                    }
                }

                /// <summary>The member of that number; null if it is empty or there is none.</summary>
                public object? get(int select)
                {
                    switch (select)
                    {
            {{Cases(layout, f => $"return {f.Name}")}}
                        default: return null;
                    }
                }

                public PbError.ErrorType pack(int select, PbWriteBuf destBuf, uint cutVer, PbStack stack)
                {
                    switch (select)
                    {
            {{Cases(layout, f => $"return {f.Name} == null ? PB_ERR_ARG_IS_NULL : {f.Name}.pack(destBuf, cutVer, stack)")}}
                        default: return PB_NO_ERROR;
                    }
                }

                public PbError.ErrorType unpack(int select, PbReadBuf srcBuf, uint cutVer, PbStack stack)
                {
                    switch (select)
                    {
            {{Cases(layout, f => $"return ({f.Name} ??= new {f.Type}()).unpack(srcBuf, cutVer, stack)")}}
                        default: return PB_NO_ERROR;
                    }
                }
            {{CopyWriter.Write(layout)}}
            }
            """;

    /// <summary>
    /// A member X with the cases 1 and 2 gives "case 1 or 2: return X;". The final semicolon is
    /// added here, so the text from then must leave it out.
    /// </summary>
    private static string Cases(RecordLayout layout, Func<RecordField, string> then) =>
        RecordWriter.Body(layout.Fields.Select(f => $"    case {string.Join(" or ", f.Cases)}: {then(f)};"));
}
