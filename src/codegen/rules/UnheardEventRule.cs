/*
 * Checks in Holm.Game that the [Unheard] mark agrees with the facts: an event that nobody hears
 * has it, and one that somebody hears does not. Watch gathers the methods of types marked
 * DEventInterface and the references to their ids, which are fields in types whose names end in
 * ListenerRule.IdsSuffix. The two are compared in the compilation end action, since a listener may
 * be met after the event or before it. WhyNot words the disagreement.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>An event that is raised and heard by nobody is marked so, or a listener was forgotten.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UnheardEventRule : DiagnosticAnalyzer
{
    /// <summary>
    /// The tag declares that the report comes from a compilation end action.
    /// </summary>
    private static readonly DiagnosticDescriptor s_error = new(
        "HOLM908",
        "Event that nobody hears",
        "{0}.{1}: {2}",
        "Holm.Rules",
        DiagnosticSeverity.Error,
        true,
        customTags: WellKnownDiagnosticTags.CompilationEnd
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(s_error);

    public override void Initialize(AnalysisContext context)
    {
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
        // Filled by callbacks on several threads, and made anew for each compilation. The
        // dictionary serves as a set: its values are not read.
        var events = new ConcurrentBag<IMethodSymbol>();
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
                var id = ((IFieldReferenceOperation)found.Operation).Field;
                // A reference to the id is enough to count as hearing, whatever is done with it.
                if (id.ContainingType.Name.EndsWith(ListenerRule.IdsSuffix))
                    heard[(id.ContainingType.Name, id.Name)] = true;
            },
            OperationKind.FieldReference
        );
        start.RegisterCompilationEndAction(end =>
        {
            // Ids are noted under the suffixed type name, so the suffix is added to the
            // interface's name before the lookup.
            foreach (var declared in events)
                if (WhyNot(declared, heard.ContainsKey((declared.ContainingType.Name + ListenerRule.IdsSuffix, declared.Name))) is { } why)
                    end.ReportDiagnostic(
                        Diagnostic.Create(s_error, declared.Locations[0], declared.ContainingType.Name, declared.Name, why)
                    );
        });
    }

    /// <summary>
    /// Mark and fact should be opposites, so unequal values give null. If both are true the mark is
    /// out of place; if both are false it is missing. A mark on the interface holds for each of its
    /// events.
    /// </summary>
    private static string? WhyNot(IMethodSymbol declared, bool isHeard) =>
        (Has(declared, "UnheardAttribute") || Has(declared.ContainingType, "UnheardAttribute")) != isHeard ? null
        : isHeard ? "somebody hears it, so take its [Unheard] away"
        : "nobody hears it; if that is meant so, mark it [Unheard]";

    /// <summary>
    /// Compares the simple name of the attribute's class, so the Attribute ending must be given
    /// where the class has it.
    /// </summary>
    private static bool Has(ISymbol symbol, string mark) => symbol.GetAttributes().Any(found => found.AttributeClass?.Name == mark);
}
