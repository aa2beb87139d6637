/*
 * Reports float and double values in Holm.Battle by the type of the operation that yields them.
 * The base class calls Check for each kind listed, so one expression can be reported at several
 * levels: in a * 2f, with a float local a, the product, a and 2f each are.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Holm.Codegen.Rules;

/// <summary>Keeps real numbers out of the simulation: they differ between machines.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RealNumberRule()
    : Rule(
        "HOLM901",
        "Real number in the simulation",
        "'{0}' is a real number; battle state is FP and integers only",
        "Holm.Battle",
        OperationKind.Literal,
        OperationKind.Conversion,
        OperationKind.Binary,
        OperationKind.Invocation,
        OperationKind.FieldReference,
        OperationKind.PropertyReference,
        OperationKind.LocalReference,
        OperationKind.ParameterReference
    )
{
    protected override void Check(OperationAnalysisContext context)
    {
        if (context.Operation.Type?.SpecialType is SpecialType.System_Single or SpecialType.System_Double)
            Report(context, context.Operation, context.Operation.Syntax.ToString());
    }
}
