/*
 * Runs EventGenerator over a small event interface and looks at the errors that come out. Generate
 * puts the given members into IGoldEvent behind the Bus source, runs the generator and compiles
 * the result. One test expects a single error at the line of a wrong member, the other expects
 * that sound members yield code that compiles.
 */
using Holm.Codegen.Events;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Holm.Codegen.Tests.Events;

public sealed class EventGeneratorTests
{
    /// <summary>
    /// The types that the interface and its generated code compile against. The text ends in a line
    /// break, so its last split part is empty; the line count in the test below relies on that.
    /// </summary>
    private const string Bus = """
        namespace Holm.Game
        {
            public enum DEventGroup { GroupUI, GroupLogic }
            public sealed class DEventInterface(DEventGroup group) : System.Attribute { public readonly DEventGroup m_group = group; }
            public static class StringId { public static int StringToHash(string val) => val.Length; }
            public sealed class DEventDispatcher { public void Send(int id) { } public void Send<T>(int id, T a) { } }
            public sealed class DEventMgr
            {
                public DEventDispatcher GetDispatcher() => new();
                public void RegWrapInterface<T>(T sender) { }
            }
        }

        """;

    [Theory]
    [InlineData("int OnGold();", "HOLM201")]
    [InlineData("delegate void OnGold();", "HOLM201")]
    [InlineData("int Gold { get; }", "HOLM201")]
    [InlineData("void OnGold(int a, int b, int c, int d, int e);", "HOLM202")]
    [InlineData("void OnGold(ref int a);", "HOLM202")]
    public void A_wrong_declaration_is_an_error_at_its_line(string member, string error)
    {
        // OnFine is sound and stands first, so the one error must belong to the second member.
        // Single also fails if the generated code adds a follow-up error.
        var found = Assert.Single(Generate("void OnFine();\n" + member));
        Assert.Equal((error, Bus.Split('\n').Length + 5), (found.Id, found.Location.GetLineSpan().StartLinePosition.Line));
    }

    /// <summary>
    /// A keyword as parameter name, a nullable type and a method without parameters must all
    /// survive the generation.
    /// </summary>
    [Fact]
    public void Methods_compile_to_ids_and_a_sender() => Assert.Empty(Generate("void OnGold(string? @class);\nvoid OnEnd();"));

    /// <summary>The errors of generating and then compiling an interface with these members.</summary>
    private static IEnumerable<Diagnostic> Generate(string members)
    {
        var source =
            $"{Bus}namespace Holm.Game\n{{\n[DEventInterface(DEventGroup.GroupLogic)]\npublic interface IGoldEvent\n{{\n{members}\n}}\n}}";
        var options = new CSharpCompilationOptions(
            OutputKind.DynamicallyLinkedLibrary,
            nullableContextOptions: NullableContextOptions.Enable
        );
        var compilation = CSharpCompilation.Create("Events", [CSharpSyntaxTree.ParseText(source)], Libraries.All, options);
        CSharpGeneratorDriver
            .Create(new EventGenerator())
            .RunGeneratorsAndUpdateCompilation(compilation, out var generated, out var errors);
        return errors.Concat(generated.GetDiagnostics()).Where(e => e.Severity == DiagnosticSeverity.Error);
    }
}
