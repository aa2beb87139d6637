using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>Texts and commands have names. Their numbers stand neither in a call of the game's nor in a constant of its own.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NamedNumberRule()
    : Rule("HOLM904", "Number of a text or a command", "{0} has a name in {1}: use that", "Holm.Game", OperationKind.Argument)
{
    protected override void Check(OperationAnalysisContext context)
    {
        var argument = (IArgumentOperation)context.Operation;
        var home = (argument.Parameter?.ContainingSymbol.Name, argument.Parameter?.Ordinal) switch
        {
            ("R" or "GetText" or "ShowTipMsg", 0) => "TextDefine or Texts",
            ("BuildCSMsg" or "RegCmdHandle" or "RmvCmdHandle" or "On", 0) or ("SendCSMsg", 1) => "Cmd",
            _ => null,
        };
        if (home != null && NumberOf(argument.Value) is { } number)
            Report(context, argument, number, home);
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
