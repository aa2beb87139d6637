/*
 * Runs the record generators over short declarations, to see that a slip is reported once at the
 * right line and that a sound declaration compiles. Run gives back what the generators report, or
 * the compile errors of the result if they report nothing. Both tests go through it, so a sound
 * record must pass the generators and the compiler alike.
 */
using Holm.Codegen.Records;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Holm.Codegen.Tests;

public sealed class RecordErrorTests
{
    /// <summary>
    /// The rows cover a type that cannot be written (101), a string or array without a size (102),
    /// a count that is absent or is an int after its array (103), and a message number used twice
    /// (104), which is reported at the second class.
    /// </summary>
    [Theory]
    [InlineData("HOLM101", 3, "[Record] partial class A\n{\npublic decimal Price;\n}")]
    [InlineData("HOLM101", 4, "class Plain;\n[Record] partial class A\n{\npublic Plain Part;\n}")]
    [InlineData("HOLM102", 3, "[Record] partial class A\n{\npublic string Name;\n}")]
    [InlineData("HOLM102", 3, "[Record] partial class A\n{\npublic int[] List;\n}")]
    [InlineData("HOLM103", 3, "[Record] partial class A\n{\n[Counted(\"Cnt\", 4)] public int[] List;\n}")]
    [InlineData("HOLM103", 3, "[Record] partial class A\n{\n[Counted(\"Cnt\", 4)] public int[] List;\npublic int Cnt;\n}")]
    [InlineData("HOLM104", 2, "[Message(2001)] partial class A { public int X; }\n[Message(2001)] partial class B { public int X; }")]
    public void A_slip_in_a_declaration_is_an_error_at_its_line(string id, int line, string source)
    {
        var error = Assert.Single(Run(source));
        // Roslyn counts lines from zero, the rows from one.
        Assert.Equal((id, line), (error.Id, error.Location.GetLineSpan().StartLinePosition.Line + 1));
    }

    /// <summary>
    /// One count serves two arrays, a record holds an array of itself, and a partial property
    /// stands beside plain fields.
    /// </summary>
    [Fact]
    public void A_sound_declaration_compiles() =>
        Assert.Empty(
            Run(
                "[Record] partial class A\n{\npublic byte Cnt;\n[Counted(\"Cnt\", 4), MaxBytes(8)] public string[] Names;\n[Fixed(20)] public float[] Rates;\n[Counted(\"Cnt\", 4)] public partial A[] Parts { get; set; }\n}"
            )
        );

    private static Diagnostic[] Run(string source)
    {
        // The global using sits in a tree of its own, so that it does not shift the lines of the
        // tested source.
        var compilation = CSharpCompilation.Create(
            "declarations",
            [CSharpSyntaxTree.ParseText(source), CSharpSyntaxTree.ParseText("global using Holm.Core;")],
            Libraries.All,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
        );
        CSharpGeneratorDriver
            .Create(new RecordGenerator(), new PacketBodyGenerator())
            .RunGeneratorsAndUpdateCompilation(compilation, out var result, out var reported);
        // What the declarations lack without generated code follows from the errors themselves.
        return reported.Length > 0 ? [.. reported] : [.. result.GetDiagnostics().Where(d => d.Severity == DiagnosticSeverity.Error)];
    }
}
