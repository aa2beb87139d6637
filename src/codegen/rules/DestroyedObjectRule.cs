/*
 * Reports ?., ??, ??= and null patterns on values that may be destroyed objects, since these look
 * at the bare reference and pass over an overloaded ==. The base class calls Check for the four
 * kinds of operation. Check picks out the tested operand, and MayBeDestroyed judges it by its
 * static type and, for engine objects, by where it is read from.
 */
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>
/// A destroyed actor or engine object equals null, which only == and != know. Actors are watched everywhere; engine objects where they are
/// kept and may have gone meanwhile, not where somebody has just found them.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjectRule()
    : Rule(
        "HOLM902",
        "Null test that sees destroyed objects",
        "A destroyed object equals null, but this takes '{0}' for a live one; compare with == or !=",
        assembly: null,
        OperationKind.ConditionalAccess,
        OperationKind.Coalesce,
        OperationKind.CoalesceAssignment,
        OperationKind.IsPattern
    )
{
    protected override void Check(OperationAnalysisContext context)
    {
        // Null means that there is nothing to judge, as with a pattern that TestsForNull turns
        // down.
        var tested = context.Operation switch
        {
            IConditionalAccessOperation access => access.Operation,
            ICoalesceOperation coalesce => coalesce.Value,
            ICoalesceAssignmentOperation assignment => assignment.Target,
            IIsPatternOperation { Pattern: var pattern } test when TestsForNull(pattern) => test.Value,
            _ => null,
        };
        if (tested != null && MayBeDestroyed(tested))
            Report(context, tested, tested.Syntax.ToString());
    }

    /// <summary>
    /// Both "is null" and "is not null" count, and so does { }. A pattern such as { IsDestroyed:
    /// false } is let through, because it asks the object itself. AsksForLife goes by the
    /// property's name, not by the value it is compared with.
    /// </summary>
    private static bool TestsForNull(IPatternOperation pattern) =>
        pattern switch
        {
            INegatedPatternOperation negated => TestsForNull(negated.Pattern),
            IConstantPatternOperation constant => constant.Value.ConstantValue is { HasValue: true, Value: null },
            IRecursivePatternOperation recursive => SymbolEqualityComparer.Default.Equals(recursive.MatchedType, recursive.InputType)
                && !recursive.PropertySubpatterns.Any(AsksForLife),
            _ => false,
        };

    // A destroyed object is never active.
    private static bool AsksForLife(IPropertySubpatternOperation part) =>
        part.Member is IPropertyReferenceOperation { Property.Name: "IsDestroyed" or "isActiveAndEnabled" };

    /// <summary>
    /// An actor counts even as a local or the result of a call; an engine object must pass IsKept
    /// as well.
    /// </summary>
    private static bool MayBeDestroyed(IOperation operation) =>
        Derives(operation.Type, "ActorEntity", "Holm.Battle")
        || (IsKept(operation) && Derives(operation.Type, "EngineObject", "Holm.Engine"));

    /// <summary>
    /// Tuple elements are fields to Roslyn too, so they are taken out by name of their containing
    /// type's kind. A property without a setter does not match, as its SetMethod is null.
    /// </summary>
    private static bool IsKept(IOperation operation) =>
        operation
            is IFieldReferenceOperation { Field.ContainingType.IsTupleType: false }
                or IPropertyReferenceOperation { Property.SetMethod.DeclaredAccessibility: Accessibility.Public };

    /// <summary>
    /// Climbs the base types and compares names as text, so a class two steps below ActorEntity is
    /// found in the third round.
    /// </summary>
    private static bool Derives(ITypeSymbol? type, string name, string space)
    {
        for (; type != null; type = type.BaseType)
            if (type.Name == name && type.ContainingNamespace?.ToDisplayString() == space)
                return true;
        return false;
    }
}
