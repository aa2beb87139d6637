/*
 * Finds the interfaces marked with DEventInterface and feeds them to two outputs.
 * EventInterface.Read first reduces each symbol to a value that compares by content. The first
 * output reports its errors or, if there are none, adds the file that EventWriter makes of it. The
 * second collects the interfaces without errors and writes one registration file for each group.
 */
using System;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Events;

/// <summary>Writes the ids and the sender of every event interface, and the registration of all senders.</summary>
[Generator]
public sealed class EventGenerator : IIncrementalGenerator
{
    /// <summary>
    /// The position is the group number from the attribute's first argument, UI 0 and Logic 1, so
    /// reordering would register interfaces under the wrong group.
    /// </summary>
    private static readonly string[] s_groups = ["UI", "Logic"];

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var interfaces = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Holm.Game.DEventInterface",
            static (node, _) => node is InterfaceDeclarationSyntax,
            static (found, _) => EventInterface.Read((INamedTypeSymbol)found.TargetSymbol, found.Attributes[0])
        );

        context.RegisterSourceOutput(
            interfaces,
            static (output, declared) =>
            {
                foreach (var error in declared.Errors)
                    output.ReportDiagnostic(error);
                if (declared.Errors.IsEmpty)
                    output.AddSource(declared.FullName + ".g.cs", SourceText.From(EventWriter.Write(declared), Encoding.UTF8));
            }
        );

        // Only name and group go on, so a change to an event's arguments leaves the registration
        // untouched.
        var senders = interfaces
            .Where(static declared => declared.Errors.IsEmpty)
            .Select(static (declared, _) => (declared.FullName, declared.Group))
            .Collect();
        context.RegisterSourceOutput(
            senders,
            static (output, all) =>
            {
                if (all.IsEmpty)
                    return;
                for (var group = 0; group < s_groups.Length; group++)
                {
                    // Sorted, so the text doesn't depend on the order in which the interfaces were
                    // found.
                    var names = all.Where(s => s.Group == group)
                        .Select(s => s.FullName)
                        .OrderBy(name => name, StringComparer.OrdinalIgnoreCase);
                    var source = EventWriter.WriteRegistration(s_groups[group], names);
                    output.AddSource($"RegisterEventInterface_{s_groups[group]}.g.cs", SourceText.From(source, Encoding.UTF8));
                }
            }
        );
    }
}
