/*
 * Carries what the rules that judge one operation at a time have in common. A derived class hands
 * its texts, assembly and operation kinds to the constructor and overrides Check, which calls
 * Report on a find. Check is registered at compilation start, when the assembly's name can be
 * read.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Holm.Codegen.Rules;

/// <summary>Something that breaks the build. It looks at operations of some kinds, in one assembly or in all, but not in generated code.</summary>
public abstract class Rule(string id, string title, string message, string? assembly, params OperationKind[] kinds) : DiagnosticAnalyzer
{
    /// <summary>
    /// Report takes the descriptor at index 0. Roslyn rejects a diagnostic whose id is not listed
    /// here.
    /// </summary>
    public sealed override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } =
        ImmutableArray.Create(new DiagnosticDescriptor(id, title, message, "Holm.Rules", DiagnosticSeverity.Error, true));

    public sealed override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            if (assembly == null || start.Compilation.AssemblyName == assembly)
                start.RegisterOperationAction(Check, kinds);
        });
    }

    /// <summary>
    /// May run on several threads at once, so an override must not keep unguarded state in fields.
    /// </summary>
    protected abstract void Check(OperationAnalysisContext context);

    protected void Report(OperationAnalysisContext context, IOperation at, params object[] words) =>
        context.ReportDiagnostic(Diagnostic.Create(SupportedDiagnostics[0], at.Syntax.GetLocation(), words));
}
