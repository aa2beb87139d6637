/*
 * Reports, in Holm.Battle, a foreach over a generic dictionary or set, and the conversion of one
 * to IEnumerable. Check finds the expression that is walked, and IsUnordered judges its static
 * type.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>Keeps the simulation from walking what has no order: every peer must do the same in the same order.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class OrderRule()
    : Rule(
        "HOLM903",
        "Unordered enumeration in the simulation",
        "'{0}' has no order of its own; keep a list beside it",
        "Holm.Battle",
        OperationKind.Loop,
        OperationKind.Conversion
    )
{
    protected override void Check(OperationAnalysisContext context)
    {
        // A foreach may hold its collection in an implicit conversion; the operand beneath has the
        // type and text of the source. That same conversion is kept out of the second case by its
        // parent, or one loop would be reported twice.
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
            Report(context, walked, walked.Syntax.ToString());
    }

    /// <summary>
    /// Looks at the containing type first, so Dictionary's nested KeyCollection and ValueCollection
    /// count too: walking map.Keys is reported.
    /// </summary>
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
