/*
 * Descriptors for errors in window templates; whoever creates a diagnostic from one must pass its
 * words in the order of the numbered gaps.
 */
using Microsoft.CodeAnalysis;

namespace Holm.Codegen.Windows;

internal static class WindowErrors
{
    /// <summary>
    /// The text is one gap, so the template reader's reason becomes the whole message.
    /// </summary>
    public static readonly DiagnosticDescriptor Malformed = Error("HOLM301", "{0}");
    public static readonly DiagnosticDescriptor UnknownElement = Error(
        "HOLM302",
        "there is no element '{0}'; a component of the game needs [assembly: TemplateElement]"
    );
    public static readonly DiagnosticDescriptor DuplicateName = Error("HOLM303", "'{0}' stands in line {1} already");
    public static readonly DiagnosticDescriptor NoTemplate = Error("HOLM304", "there is no template '{0}'");
    public static readonly DiagnosticDescriptor NoButton = Error("HOLM305", "'{0}' has no button '{1}' that could be clicked");

    /// <summary>
    /// Severity Error makes a reported fault fail the build.
    /// </summary>
    private static DiagnosticDescriptor Error(string id, string text) =>
        new(id, "Window template", text, "Holm.Windows", DiagnosticSeverity.Error, true);
}
