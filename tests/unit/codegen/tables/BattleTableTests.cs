/*
 * Checks that BattleTableGenerator carries the marked part of the game's declarations over into
 * the battle. The game source is handed over as an additional file, while the battle source is
 * compiled, and both generators run over the two. The test then looks up the generated types in
 * the resulting compilation and compares their fields, enum values and writing code.
 */
using Holm.Codegen.Records;
using Holm.Codegen.Tables;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Tests;

public sealed class BattleTableTests
{
    /// <summary>
    /// Holds the game's declarations as plain text, so they reach the generators without being
    /// compiled into the battle.
    /// </summary>
    private sealed class Declarations(string text) : AdditionalText
    {
        public override string Path => "Monsters.cs";

        public override SourceText GetText(CancellationToken cancel = default) => SourceText.From(text);
    }

    [Fact]
    public void The_battle_has_what_is_marked_in_its_own_numbers()
    {
        // Place is marked as a whole, Monster only on two of its members, and Sound not at all.
        // Place.Name has a smaller limit for the battle than for the game.
        const string game = """
            namespace ResDef;

            [Record, InBattle]
            public sealed partial class Place
            {
                public float X;

                [MaxBytes(128), InBattle(MaxBytes = 64)]
                public string Name;
            }

            [Record]
            public sealed partial class Monster
            {
                public int Picture;

                [InBattle]
                public byte Kind; // < 3

                [Fixed(2), InBattle]
                public Place[] Places;
            }

            /// <summary>What it eats.</summary>
            [InBattle]
            public enum Food
            {
                Stone = 2, // Cold
                Cake,
            }

            [Record]
            public sealed partial class Sound
            {
                public int Id;
            }
            """;
        // Wave has a field of type Place, which is declared nowhere in this source, so it compiles
        // only if the generator supplies that type.
        const string battle = """
            global using Holm.Core;
            namespace Holm.Battle { public struct FP { public long _serializedValue; public long RawValue => _serializedValue; } }
            namespace Holm.Battle.Tables { [BattleRecord] public sealed partial class Wave { public Place Centre; } }
            """;
        var compilation = CSharpCompilation.Create(
            "battle",
            [CSharpSyntaxTree.ParseText(battle)],
            Libraries.All,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
        );
        // The overload that takes additional files wants source generators, hence the
        // AsSourceGenerator calls. Neither generator sees the trees that the other adds.
        CSharpGeneratorDriver
            .Create([new BattleTableGenerator().AsSourceGenerator(), new RecordGenerator().AsSourceGenerator()], [new Declarations(game)])
            .RunGeneratorsAndUpdateCompilation(compilation, out var result, out var reported);

        // Nothing at all may be reported, warnings included, while of the compiler's findings only
        // errors count.
        Assert.Empty(reported);
        Assert.Empty(result.GetDiagnostics().Where(found => found.Severity == DiagnosticSeverity.Error));
        // Picture has no mark and must be gone.
        Assert.Equal(["Kind Byte", "Places Place[]"], Fields("Monster"));
        // The float X arrives as FP, the battle's own number.
        Assert.Equal(["X FP", "Name String"], Fields("Place"));
        // Cake has no value of its own and follows Stone, so 2 gives 3.
        Assert.Equal(["Stone 2", "Cake 3"], Names("Food"));
        Assert.Null(result.GetTypeByMetadataName("Holm.Battle.Tables.Sound"));
        // The limit of 64 from InBattle must win over the 128 of MaxBytes.
        Assert.Contains("writeString(Name, 64)", string.Concat(result.SyntaxTrees));

        // Enums are looked up in Holm.Battle itself, the records below in Holm.Battle.Tables.
        IEnumerable<string> Names(string name) =>
            result
                .GetTypeByMetadataName("Holm.Battle." + name)!
                .GetMembers()
                .OfType<IFieldSymbol>()
                .Select(field => $"{field.Name} {field.ConstantValue}");

        // Without UseSpecialTypes the format writes Byte and String instead of the C# keywords.
        // Static fields would be listed too, so the generated class must have no others.
        IEnumerable<string> Fields(string name) =>
            result
                .GetTypeByMetadataName("Holm.Battle.Tables." + name)!
                .GetMembers()
                .OfType<IFieldSymbol>()
                .Select(field =>
                    $"{field.Name} {field.Type.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat.RemoveMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.UseSpecialTypes))}"
                );
    }
}
