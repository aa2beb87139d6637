using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>Texts and commands have names. Their numbers stand neither in a call of the game's nor in a constant of its own.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NamedNumberRule : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor s_rule = new(
        "HOLM904",
        "Number of a text or a command",
        "{0} has a name in {1}: use that",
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
            if (start.Compilation.AssemblyName == "Holm.Game")
                start.RegisterOperationAction(Check, OperationKind.Argument);
        });
    }

    private static void Check(OperationAnalysisContext context)
    {
        var argument = (IArgumentOperation)context.Operation;
        var home = (argument.Parameter?.ContainingSymbol.Name, argument.Parameter?.Ordinal) switch
        {
            ("R" or "GetText" or "ShowTipMsg", 0) => "TextDefine or Texts",
            ("BuildCSMsg" or "RegCmdHandle" or "RmvCmdHandle" or "On", 0) or ("SendCSMsg", 1) => "Cmd",
            _ => null,
        };
        if (home != null && NumberOf(argument.Value) is { } number)
            context.ReportDiagnostic(Diagnostic.Create(s_rule, argument.Syntax.GetLocation(), number, home));
    }

    private static object? NumberOf(IOperation value) =>
        value switch
        {
            IConversionOperation conversion => NumberOf(conversion.Operand),
            IFieldReferenceOperation { Field.DeclaredAccessibility: Accessibility.Public } => null,
            { ConstantValue.Value: int or uint or ushort, Type.TypeKind: not TypeKind.Enum } => value.ConstantValue.Value,
            _ => null,
        };
}
