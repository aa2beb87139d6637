/*
 * Turns a marked class into the model from which the writers generate code. Read takes the wire
 * fields in declaration order and passes each to ReadField, together with those accepted before
 * it, because a guide must precede the field it governs. ReadField classifies the element type,
 * then applies the attributes for bounds and guides. A wrong field adds a diagnostic and is left
 * out, and reading goes on, so one pass can report several errors. A layout with errors is still
 * returned; the caller must look at Errors before using it.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Holm.Codegen.Records;

/// <summary>
/// The kind decides which calls CodecWriter emits and whether CopyWriter assigns a value or copies
/// it in depth.
/// </summary>
internal enum FieldKind
{
    /// <summary>
    /// One of the types in s_widths.
    /// </summary>
    Number,
    Text,
    /// <summary>
    /// Travels as its raw 64-bit value.
    /// </summary>
    FixedPoint,
    /// <summary>
    /// Packs itself through its own pack and unpack.
    /// </summary>
    Structure,
    /// <summary>
    /// Like a structure, but its calls also take a selector.
    /// </summary>
    Union,
}

/// <summary>One public field, or partial property, as it stands on the wire; the type is that of a single element, as the code spells it.</summary>
internal sealed record RecordField(string Name, FieldKind Kind, string Type)
{
    /// <summary>Bytes of a number on the wire; 0 for all other kinds.</summary>
    public int Width { get; init; }

    /// <summary>Longest text in bytes.</summary>
    public int MaxBytes { get; init; }

    /// <summary>Elements of an array; 0 for a single value.</summary>
    public int Capacity { get; init; }

    /// <summary>The field that counts the elements in use, that says whether the structure is there, or that selects the member.</summary>
    public string? Guide { get; init; }
    /// <summary>
    /// Makes CodecWriter emit a test for negative counts.
    /// </summary>
    public bool GuideIsSigned { get; init; }
    /// <summary>
    /// The guide is then a flag of 0 or 1, not a count or a selector.
    /// </summary>
    public bool IsOptional { get; init; }

    /// <summary>A union lies in it or below it, so creating it does something.</summary>
    public bool HoldsUnion { get; init; }

    /// <summary>A record of the battle, which can be copied.</summary>
    public bool IsBattle { get; init; }

    /// <summary>A partial property: it gets its value when somebody first asks for it.</summary>
    public bool IsLate { get; init; }

    /// <summary>Selector values of a union's member.</summary>
    public ImmutableArray<int> Cases { get; init; } = ImmutableArray<int>.Empty;
}

/// <summary>A declaration read from the compiler's symbols, with what is wrong with it.</summary>
internal sealed record RecordLayout(
    string? Namespace,
    string Name,
    bool IsUnion,
    bool IsBattle,
    bool HasOwnCreate,
    ImmutableArray<RecordField> Fields,
    ImmutableArray<Diagnostic> Errors
)
{
    /// <summary>
    /// Also the list of what counts as a number: a type missing here, such as bool or double, is
    /// refused with HOLM101 unless another rule in Classify takes it.
    /// </summary>
    private static readonly Dictionary<SpecialType, int> s_widths = new()
    {
        [SpecialType.System_Byte] = 1,
        [SpecialType.System_Int16] = 2,
        [SpecialType.System_UInt16] = 2,
        [SpecialType.System_Int32] = 4,
        [SpecialType.System_UInt32] = 4,
        [SpecialType.System_Int64] = 8,
        [SpecialType.System_UInt64] = 8,
        [SpecialType.System_Single] = 4,
    };

    public static RecordLayout Read(INamedTypeSymbol type)
    {
        var errors = ImmutableArray.CreateBuilder<Diagnostic>();
        var fields = ImmutableArray.CreateBuilder<RecordField>();
        foreach (var symbol in WireFields(type))
        {
            // The list built so far serves as the set of possible guides. A refused field isn't in
            // it, so a field that names it as guide is reported too.
            var field = ReadField(symbol, fields, errors);
            if (field != null)
                fields.Add(field);
        }
        return new RecordLayout(
            type.ContainingNamespace.IsGlobalNamespace ? null : type.ContainingNamespace.ToDisplayString(),
            type.Name,
            Has(type, "UnionAttribute"),
            Has(type, "BattleRecordAttribute"),
            type.GetMembers("create").Any(),
            fields.ToImmutable(),
            errors.ToImmutable()
        );
    }

    /// <summary>
    /// Public instance fields and partial properties make up the wire form, in the order of
    /// GetMembers; moving a declaration therefore changes the format. Constants, statics and
    /// ordinary properties stay out.
    /// </summary>
    private static IEnumerable<ISymbol> WireFields(INamedTypeSymbol type) =>
        type.GetMembers()
            .Where(m => m is IFieldSymbol { IsConst: false } or IPropertySymbol { IsPartialDefinition: true })
            .Where(m => !m.IsStatic && m.DeclaredAccessibility == Accessibility.Public);

    private static ITypeSymbol TypeOf(ISymbol symbol) => symbol is IPropertySymbol property ? property.Type : ((IFieldSymbol)symbol).Type;

    /// <summary>
    /// Returns null once an error has been added. The checks run from type to text bound to array
    /// bound to guide, and the first failure ends them, so a field gives one error at most.
    /// </summary>
    private static RecordField? ReadField(ISymbol symbol, IReadOnlyList<RecordField> before, ImmutableArray<Diagnostic>.Builder errors)
    {
        RecordField? Wrong(DiagnosticDescriptor error, params object[] words)
        {
            errors.Add(Diagnostic.Create(error, symbol.Locations[0], words));
            return null;
        }

        var type = TypeOf(symbol);
        // Everything below judges the element; whether the field is an array matters again only
        // for the bound.
        var element = type is IArrayTypeSymbol array ? array.ElementType : type;
        if (Classify(element) is not { } kind)
            return Wrong(RecordErrors.UnknownType, symbol.Name, element.ToDisplayString());
        var field = new RecordField(symbol.Name, kind, FullName(element))
        {
            Width = Width(element, kind),
            HoldsUnion = HoldsUnion(element, 0),
            IsBattle = Has(element, "BattleRecordAttribute"),
            IsLate = symbol is IPropertySymbol,
        };

        // Text needs its limit even inside an array, as the limit holds for each element.
        if (kind == FieldKind.Text)
        {
            if (Attribute(symbol, "MaxBytesAttribute") is not { } bound)
                return Wrong(RecordErrors.MissingBound, symbol.Name, "MaxBytes");
            field = field with { MaxBytes = (int)bound.ConstructorArguments[0].Value! };
        }
        if (Attribute(symbol, "CaseAttribute") is { } cases)
            field = field with { Cases = cases.ConstructorArguments[0].Values.Select(v => (int)v.Value!).ToImmutableArray() };
        // Returns before any guide is looked up: a fixed array always travels whole, so it has a
        // capacity and no guide.
        if (Attribute(symbol, "FixedAttribute") is { } whole)
            return field with { Capacity = (int)whole.ConstructorArguments[0].Value! };

        var counted = Attribute(symbol, "CountedAttribute");
        // The first attribute found wins, in the order Counted, Optional, SelectedBy.
        var guide = counted ?? Attribute(symbol, "OptionalAttribute") ?? Attribute(symbol, "SelectedByAttribute");
        // Fixed has returned already, so an array without Counted has no known size here.
        if (type is IArrayTypeSymbol && counted == null)
            return Wrong(RecordErrors.MissingBound, symbol.Name, "Counted or Fixed");
        if (kind == FieldKind.Union && guide == null)
            return Wrong(RecordErrors.MissingBound, symbol.Name, "SelectedBy");
        // A single value without a guide is complete as it is.
        if (guide == null)
            return field;

        var guideName = (string)guide.ConstructorArguments[0].Value!;
        var standsBefore = before.FirstOrDefault(f => f.Name == guideName);
        // The guide must be a single number; an array of numbers, with a capacity above 0, can't
        // serve. A misspelt name finds nothing and ends here as well.
        if (standsBefore is not { Kind: FieldKind.Number, Capacity: 0 })
            return Wrong(RecordErrors.MissingGuide, guideName, symbol.Name);
        // Only Counted brings a capacity, as its second argument: a guide named Cnt and a limit of
        // 20 give Guide "Cnt" and Capacity 20. Optional and selected fields keep 0, which marks a
        // single value.
        return field with
        {
            Guide = guideName,
            GuideIsSigned = standsBefore.Type is "short" or "int" or "long",
            IsOptional = guide.AttributeClass!.Name == "OptionalAttribute",
            Capacity = counted == null ? 0 : (int)counted.ConstructorArguments[1].Value!,
        };
    }

    /// <summary>
    /// Null means that the type has no wire form. FP is recognised by name and by being a struct,
    /// whatever its namespace, and a union is tested before the other marks.
    /// </summary>
    private static FieldKind? Classify(ITypeSymbol type)
    {
        if (s_widths.ContainsKey(type.SpecialType))
            return FieldKind.Number;
        if (type.SpecialType == SpecialType.System_String)
            return FieldKind.Text;
        if (type is { Name: "FP", TypeKind: TypeKind.Struct })
            return FieldKind.FixedPoint;
        if (Has(type, "UnionAttribute"))
            return FieldKind.Union;
        // Another generator may be writing it; if not, the compiler itself says that it doesn't exist.
        if (type.TypeKind == TypeKind.Error)
            return FieldKind.Structure;
        return Has(type, "RecordAttribute") || Has(type, "BattleRecordAttribute") || Has(type, "MessageAttribute")
            ? FieldKind.Structure
            : null;
    }

    /// <summary>
    /// Text, structures and unions get 0, which keeps them out of CodecWriter's runs.
    /// </summary>
    private static int Width(ITypeSymbol type, FieldKind kind) =>
        kind == FieldKind.FixedPoint ? 8
        : s_widths.TryGetValue(type.SpecialType, out var width) ? width
        : 0;

    /// <summary>
    /// Looks through nested classes and array elements. The depth limit ends the recursion for a
    /// class that contains itself, with the answer false on that path.
    /// </summary>
    private static bool HoldsUnion(ITypeSymbol type, int depth)
    {
        if (Has(type, "UnionAttribute"))
            return true;
        // While somebody types, a class may hold itself.
        if (type is not INamedTypeSymbol { TypeKind: TypeKind.Class, SpecialType: SpecialType.None } named || depth > 16)
            return false;
        return WireFields(named).Select(TypeOf).Any(t => HoldsUnion(t is IArrayTypeSymbol array ? array.ElementType : t, depth + 1));
    }

    /// <summary>
    /// Built-in types come out as keywords, such as "int", which the test for signed guides in
    /// ReadField relies on; others start with "global::", so the generated code needs no using for
    /// them.
    /// </summary>
    private static string FullName(ITypeSymbol type) =>
        type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    private static bool Has(ISymbol symbol, string name) => Attribute(symbol, name) != null;

    /// <summary>
    /// Compares the exact name and the namespace Holm.Core, so an attribute of the same name from
    /// elsewhere doesn't count, nor does a derived one.
    /// </summary>
    private static AttributeData? Attribute(ISymbol symbol, string name) =>
        symbol
            .GetAttributes()
            .FirstOrDefault(a => a.AttributeClass?.Name == name && a.AttributeClass.ContainingNamespace.ToDisplayString() == "Holm.Core");
}
