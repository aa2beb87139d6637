using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Holm.Codegen.Rules;

/// <summary>Keeps real numbers out of the simulation: they differ between machines.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RealNumberRule : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor s_rule = new(
        "HOLM901",
        "Real number in the simulation",
        "'{0}' is a real number; battle state is FP and integers only",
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
            if (start.Compilation.AssemblyName != "Holm.Battle")
                return;
            start.RegisterOperationAction(
                Check,
                OperationKind.Literal,
                OperationKind.Conversion,
                OperationKind.Binary,
                OperationKind.Invocation,
                OperationKind.FieldReference,
                OperationKind.PropertyReference,
                OperationKind.LocalReference,
                OperationKind.ParameterReference
            );
        });
    }

    private static void Check(OperationAnalysisContext context)
    {
        if (context.Operation.Type?.SpecialType is SpecialType.System_Single or SpecialType.System_Double)
            context.ReportDiagnostic(
                Diagnostic.Create(s_rule, context.Operation.Syntax.GetLocation(), context.Operation.Syntax.ToString())
            );
    }
}
