/*
 * Reports calls and object creations that pass a constant text id with fewer values than the text
 * has places. PlacesOf reads the counts from the .csv additional files when the compilation
 * starts, and Check compares them with the arguments of each call. The dictionary is filled before
 * Check is registered and is just read afterwards, so concurrent callbacks can share it. Where the
 * number of values can't be told from the call, it is let through.
 */
using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Threading;
using Holm.Core;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>A text is never shown with fewer values than it has places for them: players would read "{0}".</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TextValuesRule : DiagnosticAnalyzer
{
    /// <summary>
    /// The full metadata name, as GetTypeByMetadataName needs it; Check compares the parameter's
    /// simple name instead.
    /// </summary>
    private const string Define = "ResDef.TextDefine";

    private static readonly DiagnosticDescriptor s_error = new(
        "HOLM910",
        "Text without its values",
        "This text takes {0}, and gets {1}",
        "Holm.Rules",
        DiagnosticSeverity.Error,
        true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(s_error);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            var places = PlacesOf(start.Options.AdditionalFiles, start.Compilation, start.CancellationToken);
            if (places.Count > 0)
                start.RegisterOperationAction(found => Check(found, places), OperationKind.Invocation, OperationKind.ObjectCreation);
        });
    }

    /// <summary>How many values each text takes that takes some.</summary>
    private static Dictionary<int, int> PlacesOf(ImmutableArray<AdditionalText> files, Compilation compilation, CancellationToken stop)
    {
        var places = new Dictionary<int, int>();
        // An empty result keeps Check from being registered at all.
        if (compilation.GetTypeByMetadataName(Define) is not { } define)
            return places;
        var ids = define
            .GetMembers()
            .OfType<IFieldSymbol>()
            .Where(text => text.HasConstantValue)
            .ToDictionary(text => text.Name, text => text.ConstantValue);
        foreach (var file in files.Where(file => file.Path.EndsWith(".csv", StringComparison.OrdinalIgnoreCase)))
        foreach (var row in (file.GetText(stop)?.ToString() ?? "").Split('\n').Select(line => line.Split(',')))
        {
            // Drops blank lines, rows whose second column is no whole number, and texts that take
            // no values. TryParse allows white space around the number, so the carriage return of
            // a Windows line ending does not spoil it.
            if (row.Length < 2 || !int.TryParse(row[1], out var count) || count == 0)
                continue;
            // Three ways to the id, in order: a number is taken as it is; a name is looked up
            // among the TextDefine constants, with the name part standing in for an empty id;
            // failing that, IdOf derives it from a valid name. A later row for the same id
            // replaces the earlier count.
            var (name, id) = TextName.Split(row[0]);
            if (int.TryParse(id, out var number))
                places[number] = count;
            else if (ids.TryGetValue(id == "" ? name : id, out var known))
                places[Convert.ToInt32(known)] = count;
            else if (TextName.IsValid(name))
                places[TextName.IdOf(name)] = count;
        }
        return places;
    }

    private static void Check(OperationAnalysisContext context, Dictionary<int, int> places)
    {
        var arguments = context.Operation switch
        {
            IInvocationOperation call => call.Arguments,
            IObjectCreationOperation made => made.Arguments,
            _ => ImmutableArray<IArgumentOperation>.Empty,
        };
        var text = arguments.FirstOrDefault(static argument => argument.Parameter?.Type.Name == "TextDefine");
        // An id that is not a constant, or that has no count, can't be judged.
        if (text?.Value.ConstantValue.Value is not { } id || !places.TryGetValue(Convert.ToInt32(id), out var needed))
            return;
        var values = arguments.LastOrDefault(static argument => argument.Parameter is { IsParams: true });
        // With no params argument, a method that shows the text as it stands gives 0, and any
        // other is taken to give enough. Values listed in the call are counted; an array passed
        // whole counts as enough, as its length is not looked into. A text with 2 places that gets
        // one listed value is reported with 2 and 1.
        var given =
            values == null
                ? IsShown(context.Operation)
                    ? 0
                    : needed
                : values is { ArgumentKind: ArgumentKind.ParamArray, Value: IArrayCreationOperation { Initializer: { } list } }
                    ? list.ElementValues.Length
                    : needed;
        if (given < needed)
            context.ReportDiagnostic(Diagnostic.Create(s_error, text.Syntax.GetLocation(), needed, given));
    }

    /// <summary>Whether this call brings the text as it stands.</summary>
    private static bool IsShown(IOperation call) => call is IInvocationOperation { TargetMethod.Name: "R" or "GetText" or "ShowTipMsg" };
}
