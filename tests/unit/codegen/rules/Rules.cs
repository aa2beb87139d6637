/*
 * Compiles small sources in memory and runs the project's analyzers over them, for the rule tests
 * to ask which ids come out. The short Run passes no content on to the long one, which does the
 * work.
 */
using Holm.Codegen.Rules;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Tests;

internal static class Rules
{
    /// <summary>The rules that the files break, which must compile otherwise.</summary>
    public static Task<string[]> Run(string assembly, params (string path, string code)[] files) => Run(assembly, [], files);

    /// <summary>The same where the project also knows of some content.</summary>
    public static async Task<string[]> Run(string assembly, (string path, string text)[] content, params (string path, string code)[] files)
    {
        var compilation = CSharpCompilation.Create(
            assembly,
            files.Select(file => CSharpSyntaxTree.ParseText(file.code, path: file.path)),
            Libraries.All,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable)
        );
        // A snippet with a mistake of its own fails here, instead of passing as code that breaks
        // no rule. Warnings are let through.
        Assert.Empty(compilation.GetDiagnostics().Where(d => d.Severity == DiagnosticSeverity.Error));
        // Analyzers are found by reflection, so a new one joins in by itself, provided it has a
        // public constructor without parameters.
        var all = typeof(Rule).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(DiagnosticAnalyzer)) && !type.IsAbstract);
        var found = await compilation
            .WithAnalyzers(
                [.. all.Select(type => (DiagnosticAnalyzer)Activator.CreateInstance(type)!)],
                new AnalyzerOptions([.. content.Select(file => new ContentText(file.path, file.text))])
            )
            .GetAnalyzerDiagnosticsAsync();
        // An id stands here once however often its rule is broken, so callers can test for a rule
        // but not count its hits.
        return [.. found.Select(d => d.Id).Distinct()];
    }

    /// <summary>
    /// Serves a text from memory as an additional file, which analyzers can read though it is not
    /// compiled.
    /// </summary>
    private sealed class ContentText(string path, string text) : AdditionalText
    {
        public override string Path => path;

        public override SourceText GetText(CancellationToken stop = default) => SourceText.From(text);
    }
}
