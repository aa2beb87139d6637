/*
 * Compiles a small program in memory, edits it and checks that CodeVersion.Of changes just when
 * code that the step uses has changed. VersionOf does the work for all tests: it compiles, loads
 * the result and asks for the version of Step.Run. s_before holds the version of the unedited
 * program, with which the others are compared.
 */
using System.Runtime.Loader;
using Holm.Content.Build;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Holm.Content.Tests;

public sealed class CodeVersionTests
{
    /// <summary>
    /// Run reaches its code by several ways: an interface, a delegate in a static field, a lambda,
    /// a type argument and the data of an array. With a Count of 3 it writes 32 + 52 + 72 = 156.
    /// Rest is never called, and Colour is not used by Run at all.
    /// </summary>
    private const string Program = """
        using System;
        using System.Linq;
        public interface ITool { int Use(int x); }
        public sealed class Hammer : ITool { public int Use(int x) => x * 2 + Grip.Width; }
        file static class Grip { public static int Width => 6; }
        public static class Workshop
        {
            static readonly ITool s_tool = new Hammer();
            static readonly int[] s_sizes = { 10, 20, 30, 40, 50 };
            static readonly Func<int, int> s_polish = Polish;
            static int Polish(int x) => x + 7;
            public static int Make(int count) => s_sizes.Take(count).Select(size => s_polish(s_tool.Use(size)) - 1).Sum();
            public static int Rest() => 0;
        }
        public sealed class Order { public int Count { get; set; } = 3; }
        public static class Step { public static void Run() { Console.Write(Workshop.Make(Activator.CreateInstance<Order>().Count)); } }
        public enum Colour { Red = 1 }
        """;

    /// <summary>
    /// System.Runtime is needed besides, because the libraries for Linq and the console refer to
    /// the basic types through it.
    /// </summary>
    private static readonly MetadataReference[] s_modules =
    [
        .. new[] { typeof(object), typeof(Enumerable), typeof(Console) }.Select(type =>
            MetadataReference.CreateFromFile(type.Assembly.Location)
        ),
        MetadataReference.CreateFromFile(Path.Combine(Path.GetDirectoryName(typeof(object).Assembly.Location)!, "System.Runtime.dll")),
    ];

    /// <summary>
    /// Must stay below s_modules: static fields are set in the order of the text, and VersionOf
    /// reads that one.
    /// </summary>
    private static readonly string s_before = VersionOf(Program);

    /// <summary>Edits, and whether the work comes out otherwise.</summary>
    [Theory]
    [InlineData("Rest() => 0", "Rest() => 1", false)]
    [InlineData("static int Polish(", "static int More() => 5; static int Polish(", false)]
    [InlineData("public enum", "public static class Other { } public enum", false)]
    [InlineData("x * 2", "x * 3", true)]
    [InlineData("Width => 6", "Width => 7", true)]
    [InlineData("x + 7", "x + 8", true)]
    [InlineData("- 1)", "- 2)", true)]
    [InlineData("40, 50", "40, 51", true)]
    [InlineData("= 3;", "= 4;", true)]
    [InlineData("Red = 1", "Red = 2", true)]
    public void The_version_of_a_step_is_that_of_the_code_it_uses(string old, string edited, bool changes)
    {
        // Replacing text that is not there would change nothing, and the rows that expect no
        // change would pass without a test.
        Assert.Contains(old, Program);
        Assert.Equal(changes, s_before != VersionOf(Program.Replace(old, edited)));
    }

    [Fact]
    public void A_clone_in_another_folder_has_the_same_versions() => Assert.Equal(s_before, VersionOf(Program, "/elsewhere/Workshop.cs"));

    private static string VersionOf(string program, string path = "/here/Workshop.cs")
    {
        var compiled = new MemoryStream();
        var result = CSharpCompilation
            .Create(
                "Holm.Workshop",
                [CSharpSyntaxTree.ParseText(program, path: path)],
                s_modules,
                new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, optimizationLevel: OptimizationLevel.Release)
            )
            .Emit(compiled);
        Assert.True(result.Success, string.Join('\n', result.Diagnostics));
        // Emit leaves the stream at its end; loading reads from the current place.
        compiled.Position = 0;
        // A context of its own for each call, since one context cannot hold two different modules
        // of the same name.
        var module = new AssemblyLoadContext(null).LoadFromStream(compiled);
        // Colour is handed over by itself, which is why an edit to it counts although Run does not
        // touch it.
        return CodeVersion.Of(module.GetType("Step")!.GetMethod("Run")!.CreateDelegate<Action>(), [module.GetType("Colour")!]);
    }
}
