/*
 * Makes the battle's source for the classes and enums that a file marks with InBattle. It works on
 * syntax alone: types and attributes are known by their spelling, not by resolved symbols. In
 * parses the file, Read and ReadColumn turn each class into a BattleTable, and Write puts the
 * codec from RecordWriter before a partial class with the same fields. Enums skip these steps and
 * go through Copy.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Security;
using System.Threading;
using Holm.Codegen.Records;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Holm.Codegen.Tables;

/// <summary>A column that the battle has, with what its declaration says about it.</summary>
internal sealed record BattleColumn(RecordField Field, string Remark);

/// <summary>The battle's side of a record of the game, read from the text of its declaration.</summary>
internal sealed record BattleTable(string Name, string Summary, ImmutableArray<BattleColumn> Columns)
{
    private const string Namespace = "Holm.Battle.Tables",
        Mark = "InBattle",
        LongestText = "MaxBytes";

    /// <summary>
    /// Widths in bytes, by the type's name as written. A type that is missing here, other than
    /// string and float, is classified as a structure.
    /// </summary>
    private static readonly Dictionary<string, int> s_widths = new()
    {
        ["byte"] = 1,
        ["short"] = 2,
        ["ushort"] = 2,
        ["int"] = 4,
        ["uint"] = 4,
    };

    /// <summary>The battle's side of all that a file declares, by name.</summary>
    public static IEnumerable<(string Name, string Source)> In(string file, CancellationToken cancel)
    {
        // Half of the files have nothing for the battle, the longest ones among them.
        if (!file.Contains(Mark))
            return [];
        // Kept as an array because classes and enums are picked from it in two passes.
        var declared = CSharpSyntaxTree.ParseText(file, cancellationToken: cancel).GetRoot(cancel).DescendantNodes().ToArray();
        // A class without a chosen field has no columns and drops out here.
        var tables = declared.OfType<ClassDeclarationSyntax>().Select(Read).Where(table => !table.Columns.IsEmpty);
        var enums = declared.OfType<EnumDeclarationSyntax>().Where(one => Attribute(one, Mark) != null);
        return tables.Select(table => (table.Name, table.Write())).Concat(enums.Select(one => (one.Identifier.Text, Copy(one))));
    }

    /// <summary>
    /// The doc comment hangs on the enum's first token, the bracket of its attribute list, so it
    /// goes when the attributes are removed. SummaryOf puts it back.
    /// </summary>
    private static string Copy(EnumDeclarationSyntax declared) =>
        $"""
            namespace Holm.Battle;

            {SummaryOf(declared)}
            {declared.WithAttributeLists([])}
            """;

    private string Write()
    {
        // Codec and class are both written from Columns, so they share the order of declaration.
        var fields = Columns.Select(column => column.Field).ToImmutableArray();
        var codec = RecordWriter.Write(new RecordLayout(Namespace, Name, false, true, false, fields, []));
        return $$"""
            {{codec}}

            {{Summary}}
            [BattleRecord]
            public sealed partial class {{Name}}
            {
            {{string.Join("\n", Columns.Select(Declare))}}
            }
            """;
    }

    private static string Declare(BattleColumn column)
    {
        var field = column.Field;
        // The remark was a plain comment and now goes into XML, so characters such as < and & must
        // be escaped.
        var remark = column.Remark == "" ? "" : $"    /// <summary>{SecurityElement.Escape(column.Remark)}</summary>\n";
        // Zero stands for no bound. A short column Ids with a capacity of 4 comes out as
        // [Fixed(4)] public short[] Ids;
        var bounds =
            (field.Capacity > 0 ? $"[Fixed({field.Capacity})] " : "") + (field.MaxBytes > 0 ? $"[MaxBytes({field.MaxBytes})] " : "");
        return $"{remark}    {bounds}public {field.Type}{(field.Capacity > 0 ? "[]" : "")} {field.Name};";
    }

    private static BattleTable Read(ClassDeclarationSyntax declared)
    {
        // A mark on the class takes in all its fields; without it, each field needs its own.
        var isWhole = Attribute(declared, Mark) != null;
        var columns = declared.Members.OfType<FieldDeclarationSyntax>().Where(field => isWhole || Attribute(field, Mark) != null);
        return new BattleTable(declared.Identifier.Text, SummaryOf(declared), [.. columns.Select(ReadColumn)]);
    }

    private static string SummaryOf(MemberDeclarationSyntax declared) => declared.GetLeadingTrivia().ToFullString().Trim();

    private static BattleColumn ReadColumn(FieldDeclarationSyntax field)
    {
        // An array is reduced to its element type. Declare puts the brackets back when Capacity is
        // above 0, so the length has to come from the Fixed attribute.
        var type = field.Declaration.Type is ArrayTypeSyntax array ? array.ElementType : field.Declaration.Type;
        var name = field.Declaration.Variables[0].Identifier.Text;
        // A number in InBattle goes before one in MaxBytes: with 16 in the first and 32 in the
        // second, the bound is 16. Without either it is 0.
        var read = Classify(type.ToString(), name) with
        {
            MaxBytes = Number(Attribute(field, Mark)) ?? Number(Attribute(field, LongestText)) ?? 0,
            Capacity = Number(Attribute(field, "Fixed")) ?? 0,
        };
        // The remark is the comment behind the field on its line, without its slashes.
        return new BattleColumn(read, field.GetTrailingTrivia().ToString().Trim().TrimStart('/').Trim());
    }

    /// <summary>
    /// A float becomes the battle's fixed-point FP, 8 wide, so the generated field has another type
    /// than the declared one. The table of widths is asked before the last case, which takes any
    /// other name for a structure of the battle's.
    /// </summary>
    private static RecordField Classify(string type, string name) =>
        type switch
        {
            "string" => new RecordField(name, FieldKind.Text, type),
            "float" => new RecordField(name, FieldKind.FixedPoint, "global::Holm.Battle.FP") { Width = 8 },
            _ when s_widths.TryGetValue(type, out var width) => new RecordField(name, FieldKind.Number, type) { Width = width },
            _ => new RecordField(name, FieldKind.Structure, type) { IsBattle = true },
        };

    /// <summary>
    /// Compares the name as it is written in the source, so a qualified name or one with the
    /// Attribute ending does not match.
    /// </summary>
    private static AttributeSyntax? Attribute(MemberDeclarationSyntax member, string name) =>
        member.AttributeLists.SelectMany(list => list.Attributes).FirstOrDefault(attribute => attribute.Name.ToString() == name);

    /// <summary>The only number that an attribute is given.</summary>
    private static int? Number(AttributeSyntax? attribute) =>
        (attribute?.ArgumentList?.Arguments[0].Expression as LiteralExpressionSyntax)?.Token.Value as int?;
}
