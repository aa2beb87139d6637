using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Tables;

/// <summary>
/// Writes the battle's records and enums of the tables that the game has as well. The battle doesn't know the game's records, so it is given
/// their files as texts.
/// </summary>
[Generator]
public sealed class BattleTableGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var records = context
            .AdditionalTextsProvider.Where(static file => file.Path.EndsWith(".cs"))
            .SelectMany(static (file, cancel) => BattleTable.In(file.GetText(cancel)!.ToString(), cancel));
        context.RegisterSourceOutput(
            records,
            static (output, record) => output.AddSource(record.Name + ".g.cs", SourceText.From(record.Source, Encoding.UTF8))
        );
    }
}
