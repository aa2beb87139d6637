/*
 * Checks in Holm.Game that events are raised and heard, or are marked as not being so. Events are
 * the methods of types marked DEventInterface. A call or method reference through an interface
 * raises one; a reference to its id, a field of the same name in the type called after the
 * interface plus ListenerRule.IdsSuffix, hears it. Watch gathers these while the compilation is
 * analysed and compares them in the end action, since a raise or a listener may stand in any
 * source file. WhyNot turns the outcome into a message.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>An event that nothing raises, or that nobody hears, is marked so: else a call or a listener was forgotten.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LivingEventRule : DiagnosticAnalyzer
{
    /// <summary>
    /// The last place takes the whole sentence from WhyNot, so one id serves for its four
    /// complaints. The tag declares that the report comes from a compilation end action.
    /// </summary>
    private static readonly DiagnosticDescriptor s_error = new(
        "HOLM908",
        "Event without an end",
        "{0}.{1}: {2}",
        "Holm.Rules",
        DiagnosticSeverity.Error,
        true,
        customTags: WellKnownDiagnosticTags.CompilationEnd
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(s_error);

    public override void Initialize(AnalysisContext context)
    {
        // With None, operations in generated code do not reach the callbacks below, so a raise or
        // a listener there does not count.
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            if (start.Compilation.AssemblyName == "Holm.Game")
                Watch(start);
        });
    }

    private static void Watch(CompilationStartAnalysisContext start)
    {
        // Callbacks fill these from several threads, hence the concurrent collections. They are
        // made here, not in fields, so that each compilation starts empty. The dictionaries serve
        // as sets: their values are not read.
        var events = new ConcurrentBag<IMethodSymbol>();
        var raised = new ConcurrentDictionary<(string Interface, string Event), bool>();
        var heard = new ConcurrentDictionary<(string Interface, string Event), bool>();
        start.RegisterSymbolAction(
            found =>
            {
                var type = (INamedTypeSymbol)found.Symbol;
                if (Has(type, "DEventInterface"))
                    foreach (var declared in type.GetMembers().OfType<IMethodSymbol>())
                        events.Add(declared);
            },
            SymbolKind.NamedType
        );
        start.RegisterOperationAction(
            found =>
            {
                // A method reference, as when an event's method is passed on as a delegate, counts
                // as raising it.
                var called = found.Operation is IInvocationOperation call
                    ? call.TargetMethod
                    : ((IMethodReferenceOperation)found.Operation).Method;
                // Calls through any interface are noted, as the events may not all be known yet;
                // the end action looks up those that matter. Overloads share one key.
                if (called.ContainingType is { TypeKind: TypeKind.Interface })
                    raised[(called.ContainingType.Name, called.Name)] = true;
            },
            OperationKind.Invocation,
            OperationKind.MethodReference
        );
        start.RegisterOperationAction(
            found =>
            {
                var id = ((IFieldReferenceOperation)found.Operation).Field;
                // The key keeps the suffix: event Opened of IDoor is noted as (IDoor_Event,
                // Opened). The end action adds the suffix to the interface's name to match it.
                if (id.ContainingType.Name.EndsWith(ListenerRule.IdsSuffix))
                    heard[(id.ContainingType.Name, id.Name)] = true;
            },
            OperationKind.FieldReference
        );
        start.RegisterCompilationEndAction(end =>
        {
            foreach (var declared in events)
            {
                var type = declared.ContainingType.Name;
                var isRaised = raised.ContainsKey((type, declared.Name));
                var isHeard = heard.ContainsKey((type + ListenerRule.IdsSuffix, declared.Name));
                if (WhyNot(declared, isRaised, isHeard) is { } why)
                    end.ReportDiagnostic(Diagnostic.Create(s_error, declared.Locations[0], type, declared.Name, why));
            }
        });
    }

    /// <summary>
    /// The first case that fits wins, so raising is settled before hearing: an unmarked event that
    /// is neither raised nor heard is told about the raise. One marked [Unraised] that nothing
    /// raises is in order, heard or not.
    /// </summary>
    private static string? WhyNot(IMethodSymbol declared, bool isRaised, bool isHeard) =>
        (IsMarked(declared, "UnraisedAttribute"), IsMarked(declared, "UnheardAttribute")) switch
        {
            (true, _) when isRaised => "something raises it, so take its [Unraised] away",
            (false, _) when !isRaised => "nothing raises it; if that is meant so, mark it [Unraised]",
            (false, true) when isHeard => "somebody hears it, so take its [Unheard] away",
            (false, false) when !isHeard => "nobody hears it; if that is meant so, mark it [Unheard]",
            _ => null,
        };

    /// <summary>
    /// A mark on the interface holds for each of its events, so one of them that breaks it is
    /// reported by itself.
    /// </summary>
    private static bool IsMarked(IMethodSymbol declared, string mark) => Has(declared, mark) || Has(declared.ContainingType, mark);

    /// <summary>
    /// Compares the simple name of the attribute's class, so a mark must be given with its
    /// Attribute ending where the class has one.
    /// </summary>
    private static bool Has(ISymbol symbol, string mark) => symbol.GetAttributes().Any(found => found.AttributeClass?.Name == mark);
}
