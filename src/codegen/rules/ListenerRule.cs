using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>
/// An event passes over a handler that takes other arguments than its own, without a word. An id that stands without a handler,
/// as in a list of events that all refresh the same thing, is taken to get one without arguments.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ListenerRule()
    : Rule(
        "HOLM905",
        "Handler that is never called",
        "{0} carries ({1}), so a handler of ({2}) never hears it",
        "Holm.Game",
        OperationKind.FieldReference
    )
{
    internal const string IdsSuffix = "_Event";

    protected override void Check(OperationAnalysisContext context)
    {
        var id = (IFieldReferenceOperation)context.Operation;
        if (EventOf(id.Field) is not { } raised || HandlerBeside(id) is not { } taken)
            return;
        var carried = raised.Parameters.Select(static parameter => parameter.Type).ToArray();
        if (!carried.SequenceEqual<ISymbol>(taken, SymbolEqualityComparer.Default))
            Report(context, id, id.Field.Name, Names(carried), Names(taken));
    }

    private static IMethodSymbol? EventOf(IFieldSymbol id)
    {
        var ids = id.ContainingType.Name;
        if (!ids.EndsWith(IdsSuffix, System.StringComparison.Ordinal))
            return null;
        var declared = id.ContainingNamespace.GetTypeMembers(ids.Substring(0, ids.Length - IdsSuffix.Length)).FirstOrDefault();
        return declared?.GetMembers(id.Name).FirstOrDefault() as IMethodSymbol;
    }

    // Null where any handler will do, as when one is removed.
    private static ITypeSymbol[]? HandlerBeside(IOperation id)
    {
        if (id.Parent?.Parent is not IInvocationOperation call)
            return [];
        foreach (var parameter in call.TargetMethod.Parameters)
        {
            if (parameter.Type.SpecialType == SpecialType.System_Delegate)
                return null;
            if (parameter.Type is INamedTypeSymbol { DelegateInvokeMethod: { } handler })
                return [.. handler.Parameters.Select(static taken => taken.Type)];
        }
        return [];
    }

    private static string Names(ITypeSymbol[] types) =>
        string.Join(", ", types.Select(static type => type.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat)));
}
