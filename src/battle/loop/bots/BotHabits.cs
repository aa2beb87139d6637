namespace Holm.Battle;

/// <summary>What somebody makes of his battles, beyond packing what fits.</summary>
public sealed record BotHabits
{
    /// <summary>Merges what is alike, fills his bag, and takes the first skill.</summary>
    public static readonly BotHabits Taps = new();

    /// <summary>Does what the guide teaches, too: he wishes, and puts better pieces over weaker ones.</summary>
    public static readonly BotHabits Learns = new() { Wishes = [WishPoolOptionType.OPTION_TYPE_RANDOM_ITEM], Swaps = true };

    /// <summary>Thinks about each choice that the battle leaves him.</summary>
    public static readonly BotHabits Thinks = new()
    {
        Wishes =
        [
            WishPoolOptionType.OPTION_TYPE_GOLD,
            WishPoolOptionType.OPTION_TYPE_RANDOM_ITEM,
            WishPoolOptionType.OPTION_TYPE_CHANGE_ITEM_LIB,
        ],
        Swaps = true,
        LetsPetsCarry = true,
        DrawsSkillsAnew = true,
        LikesSkill = SkillSense.WorthOf,
    };

    /// <summary>What he wishes for, the dearest first; without it the well stays full.</summary>
    public IReadOnlyList<WishPoolOptionType> Wishes { get; init; } = [];

    /// <summary>Puts a better piece where weaker ones lie.</summary>
    public bool Swaps { get; init; }
    public bool LetsPetsCarry { get; init; }

    /// <summary>As often as that is free, when nothing good is offered.</summary>
    public bool DrawsSkillsAnew { get; init; }

    /// <summary>He takes the skill that he likes best, by its build; without it the first one.</summary>
    public Func<BattlePlayer, uint, FP>? LikesSkill { get; init; }
}
