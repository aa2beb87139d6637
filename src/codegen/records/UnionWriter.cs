using System.Linq;
using System.Text;

namespace Holm.Codegen.Records;

/// <summary>A union's three operations: a switch over the selector.</summary>
internal static class UnionWriter
{
    public static void Write(StringBuilder text, RecordLayout layout)
    {
        text.Append($"partial class {layout.Name}\n{{\n    public void create(int select)\n    {{\n        switch (select)\n        {{\n");
        foreach (var field in layout.Fields)
            text.Append($"            {string.Join(" ", field.Cases.Select(c => $"case {c}:"))} {field.Name} ??= new {field.Type}(); break;\n");
        text.Append("        }\n    }\n\n    public PbError.ErrorType pack(int select, PbWriteBuf destBuf, uint cutVer, PbStack stack) => select switch\n    {\n");
        foreach (var field in layout.Fields)
            text.Append($"        {Labels(field)} => {field.Name} == null ? PB_ERR_ARG_IS_NULL : {field.Name}.pack(destBuf, cutVer, stack),\n");
        text.Append("        _ => PB_NO_ERROR,\n    };\n\n    public PbError.ErrorType unpack(int select, PbReadBuf srcBuf, uint cutVer, PbStack stack) => select switch\n    {\n");
        foreach (var field in layout.Fields)
            text.Append($"        {Labels(field)} => ({field.Name} ??= new {field.Type}()).unpack(srcBuf, cutVer, stack),\n");
        text.Append("        _ => PB_NO_ERROR,\n    };\n}\n");
    }

    private static string Labels(RecordField field) => string.Join(" or ", field.Cases);
}
