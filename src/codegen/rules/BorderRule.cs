using System;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Holm.Codegen.Rules;

/// <summary>The borders between the rooms of the game, as ARCHITECTURE.md draws them.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BorderRule()
    : Rule(
        "HOLM906",
        "Border between rooms",
        "{0}: {1}",
        "Holm.Game",
        OperationKind.FieldReference,
        OperationKind.PropertyReference,
        OperationKind.MethodReference,
        OperationKind.Invocation,
        OperationKind.ObjectCreation,
        OperationKind.TypeOf
    )
{
    private const string Game = "/src/game/",
        Features = "features/",
        Screens = "client/battle/screens";

    /// <summary>All features stand on these. Of the battle that is its stage, with actors, effects and numbers.</summary>
    private static readonly string[] s_ground =
    [
        "app",
        "config",
        "net",
        "platform",
        "resources",
        "ui",
        "player",
        "features/offers",
        "client",
    ];

    /// <summary>They start features, or lead into them.</summary>
    private static readonly string[] s_doors = ["app/frame/Registry.cs", "player/account/DataCenterSys.cs", "player/ways/UIJumpMgr.cs"];

    private static readonly string[] s_strangers = ["features/shop", "features/activities"];

    protected override void Check(OperationAnalysisContext context)
    {
        if (PlaceOf(context.Operation.Syntax.SyntaxTree) is not { } place || s_doors.Contains(place))
            return;
        var own = RoomOf(place);
        Hold(UsedBy(context.Operation), WhyNotUse);
        Hold(WindowSeenBy(context.Operation), WhyNotSee);

        void Hold(ITypeSymbol? type, Func<string, string, string?> whyNot)
        {
            if (type == null || RoomOf(type) is not { } room || room == own || !IsFeature(room))
                return;
            if (whyNot(own, room) is { } why)
                Report(context, context.Operation, type.Name, why);
        }
    }

    private static string? WhyNotUse(string own, string feature)
    {
        if (s_ground.Contains(own) && !s_ground.Contains(feature))
            return $"{own} carries all features, so it knows nothing of {feature}; raise an event that it hears";
        if (s_strangers.Contains(own) && s_strangers.Contains(feature))
            return $"{own} and {feature} don't use each other; what both need lies in features/offers";
        return null;
    }

    private static string? WhyNotSee(string own, string feature) =>
        IsFeature(own) ? $"a feature never looks into another's window; ask a manager of {feature}, or raise an event" : null;

    private static ITypeSymbol? UsedBy(IOperation operation) =>
        operation switch
        {
            IMemberReferenceOperation reference => reference.Member.ContainingType,
            IInvocationOperation call => call.TargetMethod.ContainingType,
            IObjectCreationOperation made => made.Type,
            ITypeOfOperation type => type.TypeOperand,
            _ => null,
        };

    /// <summary>The window that a call finds open, asks about or closes.</summary>
    private static ITypeSymbol? WindowSeenBy(IOperation operation) =>
        operation is IInvocationOperation { TargetMethod: { ContainingType.Name: "UIManager", IsGenericMethod: true } call }
        && !call.Name.StartsWith("Show")
            ? call.TypeArguments[0]
            : null;

    /// <summary>What players see of a battle is a feature like the others.</summary>
    private static bool IsFeature(string room) => room.StartsWith(Features) || room == Screens;

    private static string? RoomOf(ITypeSymbol type) =>
        type.DeclaringSyntaxReferences.Select(declared => PlaceOf(declared.SyntaxTree)).FirstOrDefault(place => place != null) is { } found
            ? RoomOf(found)
            : null;

    private static string RoomOf(string place)
    {
        if (place.StartsWith(Screens))
            return Screens;
        var parts = place.Split('/');
        return parts[0] + "/" == Features ? Features + parts[1] : parts[0];
    }

    /// <summary>Where a file lies in the game's folder; null for generated code and that of others.</summary>
    private static string? PlaceOf(SyntaxTree tree)
    {
        var path = tree.FilePath.Replace('\\', '/');
        var start = path.LastIndexOf(Game, StringComparison.Ordinal);
        var place = start < 0 ? null : path.Substring(start + Game.Length);
        // What is reserved there belongs to the room from which it comes.
        return place?.StartsWith("obj/") == false ? place.Replace("reserved/", "") : null;
    }
}
