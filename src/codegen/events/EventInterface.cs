/*
 * Reads a marked interface into strings, a group number and diagnostics, so that nothing after it
 * needs the compiler's symbols. Read walks the members in order, and ReadEvent turns each accepted
 * method into a parameter list and an argument list. Problems are collected, not thrown, and
 * EventGenerator writes source only while Errors is empty. Equality compares the contents, since
 * the arrays on their own would compare by reference.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Holm.Codegen.Events;

/// <summary>One event; the arguments are written as in its declaration.</summary>
internal sealed record EventMember(string Name, string Parameters, string Arguments);

/// <summary>An event interface read from the compiler's symbols, with what is wrong with it.</summary>
internal sealed record EventInterface(
    string Namespace,
    string Name,
    int Group,
    ImmutableArray<EventMember> Events,
    ImmutableArray<Diagnostic> Errors
)
{
    /// <summary>
    /// Gives the bare parameter name, as a call passes it.
    /// </summary>
    private static readonly SymbolDisplayFormat s_passed = SymbolDisplayFormat.FullyQualifiedFormat.WithParameterOptions(
        SymbolDisplayParameterOptions.IncludeName
    );

    /// <summary>
    /// Adds type and nullable mark to the name, as in "global::System.String? text" for a class
    /// type; keywords stay keywords, as in "int count".
    /// </summary>
    private static readonly SymbolDisplayFormat s_declared = s_passed
        .AddParameterOptions(SymbolDisplayParameterOptions.IncludeType)
        .AddMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public string FullName => $"{Namespace}.{Name}";

    public static EventInterface Read(INamedTypeSymbol type, AttributeData mark)
    {
        var events = ImmutableArray.CreateBuilder<EventMember>();
        // The filter below drops accessors, so a property is reported once, as itself, and not
        // again for its get and set.
        var errors = ImmutableArray.CreateBuilder<Diagnostic>();
        // The ids follow the order of the declarations.
        foreach (var member in type.GetMembers().Where(m => m is not IMethodSymbol { AssociatedSymbol: not null }))
        {
            // Properties, nested types, static or generic methods and methods with a body all end
            // in the error branch.
            if (member is IMethodSymbol { ReturnsVoid: true, IsAbstract: true, IsStatic: false, IsGenericMethod: false } method)
                events.Add(ReadEvent(method, errors));
            else
                errors.Add(Diagnostic.Create(EventErrors.NotAnEvent, member.Locations[0], member.Name));
        }
        return new EventInterface(
            type.ContainingNamespace.ToDisplayString(),
            type.Name,
            (int)mark.ConstructorArguments[0].Value!,
            events.ToImmutable(),
            errors.ToImmutable()
        );
    }

    /// <summary>
    /// The event is returned even when its parameters are refused; the added error alone stops the
    /// output.
    /// </summary>
    private static EventMember ReadEvent(IMethodSymbol method, ImmutableArray<Diagnostic>.Builder errors)
    {
        if (method.Parameters.Length > 4 || method.Parameters.Any(p => p.RefKind != RefKind.None))
            errors.Add(Diagnostic.Create(EventErrors.TooManyArguments, method.Locations[0], method.Name, method.Parameters.Length));
        // Arguments starts with a comma so that it can follow a first argument: (int a, int b)
        // gives "int a, int b" and ", a, b", and no parameters give two empty strings.
        return new EventMember(
            method.Name,
            string.Join(", ", method.Parameters.Select(p => p.ToDisplayString(s_declared))),
            string.Concat(method.Parameters.Select(p => ", " + p.ToDisplayString(s_passed)))
        );
    }

    // By value, so that an unchanged declaration writes nothing anew.
    public bool Equals(EventInterface? other) =>
        other != null
        && FullName == other.FullName
        && Group == other.Group
        && Events.SequenceEqual(other.Events)
        && Errors.SequenceEqual(other.Errors);

    /// <summary>
    /// Equal interfaces have equal full names, so this agrees with Equals.
    /// </summary>
    public override int GetHashCode() => FullName.GetHashCode();
}
