/*
 * Defines the errors in a wire layout; those that RecordLayout finds leave the class without
 * generated source.
 */
using Microsoft.CodeAnalysis;

namespace Holm.Codegen.Records;

internal static class RecordErrors
{
    public static readonly DiagnosticDescriptor UnknownType = Error(
        "HOLM101",
        "'{0}' has the type {1}, which has no wire form; mark the structure with [Record]"
    );
    public static readonly DiagnosticDescriptor MissingBound = Error("HOLM102", "'{0}' needs [{1}]");
    /// <summary>
    /// Order matters because unpack needs the count, flag or selector before it reaches the field
    /// that depends on it.
    /// </summary>
    public static readonly DiagnosticDescriptor MissingGuide = Error("HOLM103", "'{0}' must be a number field that stands before '{1}'");
    public static readonly DiagnosticDescriptor DuplicateCommand = Error("HOLM104", "command {0} belongs to '{1}' already");

    private static DiagnosticDescriptor Error(string id, string text) =>
        new(id, "Wire layout", text, "Holm.Records", DiagnosticSeverity.Error, true);
}
