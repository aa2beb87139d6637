/*
 * Runs one pipeline for each of the four attributes that mark a wire class. Generated.From reads
 * the symbol with RecordLayout and, if that found no errors, lets RecordWriter make the source;
 * AddTo later reports the errors or adds the file. Between the two steps only a Generated value is
 * kept, and its equality decides whether the output runs again.
 */
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Records;

/// <summary>Writes constructor, create, pack and unpack of every class that declares a wire layout.</summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    /// <summary>
    /// Full metadata names, as the lookup requires. Each mark has its own output and the file name
    /// comes from the type alone, so a class should bear just one of them.
    /// </summary>
    private static readonly string[] s_marks =
    [
        "Holm.Core.RecordAttribute",
        "Holm.Core.BattleRecordAttribute",
        "Holm.Core.MessageAttribute",
        "Holm.Core.UnionAttribute",
    ];

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        foreach (var mark in s_marks)
        {
            var records = context.SyntaxProvider.ForAttributeWithMetadataName(
                mark,
                static (node, _) => node is ClassDeclarationSyntax,
                static (found, _) => Generated.From((INamedTypeSymbol)found.TargetSymbol)
            );
            context.RegisterSourceOutput(records, static (output, record) => record.AddTo(output));
        }
    }
}

/// <summary>What one declaration gives: a source file, or the reasons why there is none.</summary>
internal sealed record Generated(string Name, string Source, ImmutableArray<Diagnostic> Errors)
{
    public static Generated From(INamedTypeSymbol type)
    {
        var layout = RecordLayout.Read(type);
        // RecordWriter sees only layouts without errors; otherwise the source stays empty and
        // AddTo doesn't add it.
        var source = layout.Errors.IsEmpty ? RecordWriter.Write(layout) : "";
        return new Generated(type.ToDisplayString() + ".g.cs", source, layout.Errors);
    }

    public void AddTo(SourceProductionContext output)
    {
        foreach (var error in Errors)
            output.ReportDiagnostic(error);
        if (Errors.IsEmpty)
            output.AddSource(Name, SourceText.From(Source, Encoding.UTF8));
    }

    // By value, so that an unchanged declaration writes nothing anew.
    public bool Equals(Generated? other) =>
        other != null && Name == other.Name && Source == other.Source && Errors.SequenceEqual(other.Errors);

    /// <summary>
    /// Equal values have equal sources, so this agrees with Equals; all failed declarations share
    /// the hash of the empty string.
    /// </summary>
    public override int GetHashCode() => Source.GetHashCode();
}
