/*
 * Reports null tests on battle actors that are written with ?., ??, ??= or a pattern, since these
 * look at the bare reference and pass over an overloaded ==. Initialize registers one callback for
 * the four kinds of operation. It picks the tested operand out of the operation, and IsActor
 * judges that operand by its static type. No state is kept between callbacks, so they may run side
 * by side.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>A destroyed actor equals null, which only == and != know.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedActorRule : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor s_rule = new(
        "HOLM902", "Null test that sees destroyed actors", "A destroyed actor equals null, but this takes '{0}' for a live one; compare with == or !=", "Holm.Rules",
        DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(s_rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(
            static found =>
            {
                // Null means that there is nothing to judge, as with a pattern that TestsForNull
                // turns down.
                var tested = found.Operation switch
                {
                    IConditionalAccessOperation access => access.Operation,
                    ICoalesceOperation coalesce => coalesce.Value,
                    ICoalesceAssignmentOperation assignment => assignment.Target,
                    IIsPatternOperation { Pattern: var pattern } test when TestsForNull(pattern) => test.Value,
                    _ => null,
                };
                if (tested != null && IsActor(tested.Type)) found.ReportDiagnostic(Diagnostic.Create(s_rule, tested.Syntax.GetLocation(), tested.Syntax.ToString()));
            },
            OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment, OperationKind.IsPattern);
    }

    /// <summary>
    /// Takes off each not, so "is not null" is judged as "is null" would be. A recursive pattern
    /// such as { } counts when it matches the input's own type, for then it adds no type test.
    /// </summary>
    private static bool TestsForNull(IPatternOperation pattern) => pattern switch
    {
        INegatedPatternOperation negated => TestsForNull(negated.Pattern),
        IConstantPatternOperation constant => constant.Value.ConstantValue is { HasValue: true, Value: null },
        IRecursivePatternOperation recursive => SymbolEqualityComparer.Default.Equals(recursive.MatchedType, recursive.InputType),
        _ => false,
    };

    /// <summary>
    /// Climbs the base types, so a class derived from ActorEntity counts too. A null type skips the
    /// loop and gives false.
    /// </summary>
    private static bool IsActor(ITypeSymbol? type)
    {
        for (; type != null; type = type.BaseType)
            if (type.Name == "ActorEntity" && type.ContainingNamespace.ToDisplayString() == "Holm.Battle") return true;
        return false;
    }
}
