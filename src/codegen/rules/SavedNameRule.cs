/*
 * Checks in Holm.Server that the document class named by a call's first type argument is marked as
 * saved or unsaved. Calls to methods of Store and to Player.State are looked at, and the report
 * stands at the call, not at the class.
 */
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>A document that the saved game knows by its class's name is lost when that is renamed.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SavedNameRule()
    : Rule(
        "HOLM907",
        "Document without a name",
        "{0} is kept in the saved game: give it a name with [Saved(\"...\")], or mark it [Unsaved]",
        "Holm.Server",
        OperationKind.Invocation
    )
{
    protected override void Check(OperationAnalysisContext context)
    {
        var call = (IInvocationOperation)context.Operation;
        var isOfStore = call.TargetMethod is { ContainingType.Name: "Store" } or { ContainingType.Name: "Player", Name: "State" };
        // A type parameter passed on by a generic helper is no INamedTypeSymbol and is skipped, as
        // is a call without type arguments.
        if (isOfStore && call.TargetMethod.TypeArguments.FirstOrDefault() is INamedTypeSymbol document && !HasName(document))
            Report(context, call, document.Name);
    }

    /// <summary>
    /// GetAttributes gives what stands on the class itself, so a mark on its base class does not
    /// count.
    /// </summary>
    private static bool HasName(INamedTypeSymbol document) =>
        document.GetAttributes().Any(static mark => mark.AttributeClass?.Name is "SavedAttribute" or "UnsavedAttribute");
}
