using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>Keeps the simulation from walking what has no order: every peer must do the same in the same order.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class OrderRule : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor s_rule = new(
        "HOLM903",
        "Unordered enumeration in the simulation",
        "'{0}' has no order of its own; keep a list beside it",
        "Holm.Rules",
        DiagnosticSeverity.Error,
        true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(s_rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            if (start.Compilation.AssemblyName == "Holm.Battle")
                start.RegisterOperationAction(Check, OperationKind.Loop, OperationKind.Conversion);
        });
    }

    private static void Check(OperationAnalysisContext context)
    {
        var walked = context.Operation switch
        {
            IForEachLoopOperation loop => loop.Collection is IConversionOperation { IsImplicit: true } collection
                ? collection.Operand
                : loop.Collection,
            // Handed to whoever walks any sequence.
            IConversionOperation { Type.Name: "IEnumerable", Parent: not IForEachLoopOperation } conversion => conversion.Operand,
            _ => null,
        };
        if (walked?.Type != null && IsUnordered(walked.Type))
            context.ReportDiagnostic(Diagnostic.Create(s_rule, walked.Syntax.GetLocation(), walked.Syntax.ToString()));
    }

    private static bool IsUnordered(ITypeSymbol type) =>
        (type.ContainingType ?? type).Name
            is "Dictionary"
                or "IDictionary"
                or "IReadOnlyDictionary"
                or "HashSet"
                or "ISet"
                or "IReadOnlySet"
        && type.ContainingNamespace.ToDisplayString() == "System.Collections.Generic";
}
