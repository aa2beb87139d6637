/*
 * Reports bare numbers where a text or a command has a name. Check handles three shapes: an
 * argument of certain methods, a literal cast to TextDefine, and a TextDefine member that is
 * itself named by number. Each is reduced to the number and the type that holds the names, and is
 * reported when both are found.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>Texts and commands have names. Their numbers stand neither in a call of the game's nor in a constant of its own.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NamedNumberRule()
    : Rule(
        "HOLM904",
        "Number of a text or a command",
        "{0} has a name in {1}: use that",
        null,
        OperationKind.Argument,
        OperationKind.Conversion,
        OperationKind.FieldReference
    )
{
    /// <summary>
    /// A member whose name starts with this prefix is treated like a bare number.
    /// </summary>
    private const string Define = "TextDefine",
        OnlyNumbered = "LabelId";

    protected override void Check(OperationAnalysisContext context)
    {
        var (number, home) = context.Operation switch
        {
            IArgumentOperation argument => (NumberOf(argument.Value), HomeOf(argument)),
            IConversionOperation { IsImplicit: false, Type.Name: Define, Operand: ILiteralOperation literal } => (
                NumberOf(literal),
                "Texts"
            ),
            IFieldReferenceOperation { Field: { ContainingType.Name: Define } field } when field.Name.StartsWith(OnlyNumbered) => (
                field.Name,
                "Texts"
            ),
            _ => (null, null),
        };
        if (number != null && home != null)
            Report(context, context.Operation, number, home);
    }

    /// <summary>
    /// Goes by the method's simple name and the parameter's position, whatever type declares it.
    /// The ordinal is the parameter's, so a named argument written out of order is still found.
    /// </summary>
    private static string? HomeOf(IArgumentOperation argument) =>
        (argument.Parameter?.ContainingSymbol.Name, argument.Parameter?.Ordinal) switch
        {
            ("R" or "GetText" or "ShowTipMsg", 0) => "Texts",
            ("BuildCSMsg" or "RegCmdHandle" or "RmvCmdHandle" or "On", 0) or ("SendCSMsg", 1) => "Cmd",
            _ => null,
        };

    /// <summary>
    /// Looks through conversions, but stops at one to TextDefine, which Check meets as a cast of
    /// its own. A public field counts as a name and gives null, while a private constant of 7 gives
    /// 7.
    /// </summary>
    private static object? NumberOf(IOperation value) =>
        value switch
        {
            IConversionOperation { Type.Name: not Define } conversion => NumberOf(conversion.Operand),
            IFieldReferenceOperation { Field.DeclaredAccessibility: Accessibility.Public } => null,
            { ConstantValue.Value: int or uint or ushort, Type.TypeKind: not TypeKind.Enum } => value.ConstantValue.Value,
            _ => null,
        };
}
