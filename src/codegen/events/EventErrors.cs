/*
 * Defines the errors that EventInterface.Read reports for members that can't be events; a single
 * one keeps EventGenerator from writing any source for that interface.
 */
using Microsoft.CodeAnalysis;

namespace Holm.Codegen.Events;

internal static class EventErrors
{
    public static readonly DiagnosticDescriptor NotAnEvent = Error("HOLM201", "'{0}' is no event: declare a method without result");
    public static readonly DiagnosticDescriptor TooManyArguments = Error(
        "HOLM202",
        "'{0}' has {1} arguments; an event carries four at most, each by value"
    );

    private static DiagnosticDescriptor Error(string id, string text) =>
        new(id, "Event interface", text, "Holm.Events", DiagnosticSeverity.Error, true);
}
