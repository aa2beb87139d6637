/*
 * Reaches into the game by name, through reflection, so that a journey can read values, open
 * windows and build messages. A short name is read from the current player, while one that starts
 * with "@" is a path that Evaluate follows link by link. Paths and windows share Call, which picks
 * a method by name and number of words, and Parse turns each word into the type wanted. Parse can
 * itself evaluate a path, so an argument or a field may be taken from the running game.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>The values that a journey can note and expect by name.</summary>
internal static partial class JourneyValues
{
    /// <summary>
    /// FlattenHierarchy adds the public and protected static members of base classes, so an
    /// "Instance" declared in a base class is found too.
    /// </summary>
    private const BindingFlags AnyMember =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    private static PlayerData Player => PlayerData.Current ?? throw new TourException("no role is logged in");

    /// <summary>Null for a name that is none of them.</summary>
    public static string? Find(string name) => Read(name) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    /// <summary>A text as it is, or the pattern of a row that is known by its "Group.Name" or its member of TextDefine.</summary>
    public static string TextPattern(string text)
    {
        // An id of 0 stands for plain text, which is returned unchanged, braces included. Only a
        // looked-up row has its slots replaced: "Level {0}" becomes "Level *".
        var id =
            TextName.IsValid(text) ? Texts.IdOf(text)
            : text.StartsWith("ID_", StringComparison.Ordinal) ? (int)Enum.Parse<TextDefine>(text)
            : 0;
        return id == 0 ? text : Slots().Replace(TourScript.Plain(G.R(id)), "*");
    }

    /// <summary>Follows "Class.Member.Method(1,two)" through the game or the engine. A singleton needs no "Instance".</summary>
    public static object? Evaluate(string path)
    {
        var links = Links().Matches(path);
        var type = FindClass(links[0].Value);
        // Stays null for a class without an "Instance"; the next link must then be static.
        var value = type.GetProperty("Instance", AnyMember)?.GetValue(null);
        foreach (var link in links.Skip(1))
        {
            value = Follow(type ?? throw new TourException($"what stands before '{link.Value}' is null"), value, link);
            // Goes on with the value's actual type, so members of a derived class can be reached.
            // A null is allowed as the last value but throws when another link follows.
            type = value?.GetType();
        }
        return value;
    }

    /// <summary>Opens a window of that class. The first word names the method that fills it, the others are what that takes.</summary>
    public static void Open(string window, string[] words)
    {
        var type = FindClass(window);
        // The method is looked up only when the callback runs with the made window, so a wrong
        // name shows up then and not here.
        Action<UIWindow>? fill = words is [var method, .. var arguments] ? made => Call(type, made, method, arguments) : null;
        typeof(UIManager).GetMethod(nameof(UIManager.ShowWindowAsync))!.MakeGenericMethod(type).Invoke(UISys.Mgr, [fill, false, true]);
    }

    /// <summary>A message of that class, with fields given as "Name=value".</summary>
    public static IMessage MakeMessage(string name, string[] fields)
    {
        var type = typeof(CSGMReq).Assembly.GetType($"Holm.Proto.{name}") ?? throw new TourException($"there is no message {name}");
        var message = (IMessage)Activator.CreateInstance(type)!;
        foreach (var given in fields)
        {
            // Splits at the first "=" only, so "input=a=b" sets input to "a=b". Only public fields
            // are found.
            if (given.Split('=', 2) is not [var key, var value] || type.GetField(key) is not { } field)
                throw new TourException($"'{given}' sets no field of {name}");
            field.SetValue(message, Parse(value, field.FieldType));
        }
        return message;
    }

    /// <summary>
    /// A class of the game hides one of the engine with the same name.
    /// </summary>
    private static Type FindClass(string name) =>
        typeof(Journey).Assembly.GetType($"Holm.Game.{name}")
        ?? typeof(Application).Assembly.GetType($"Holm.Engine.{name}")
        ?? throw new TourException($"there is no class {name}");

    /// <summary>
    /// A path that ends in null gives the text "null", because a real null tells Find's caller that
    /// the name is unknown.
    /// </summary>
    private static object? Read(string name) =>
        name.Split(':', 2) switch
        {
            ["gold"] => Player.GetMoney(CurrencyType.CURRENCY_GOLD),
            ["diamonds"] => Player.GetMoney(CurrencyType.CURRENCY_DIAMOND),
            ["stamina"] => Player.GetMoney(CurrencyType.CURRENCY_STMA),
            ["exp"] => Player.GetMoney(CurrencyType.CURRENCY_EXP),
            ["level"] => Player.Level,
            ["power"] => Player.FightVal,
            ["money", var kind] => Player.GetMoney(Enum.Parse<CurrencyType>(kind)),
            ["item", var id] => Player.GetItemCount(uint.Parse(id, CultureInfo.InvariantCulture)),
            _ => name is ['@', ..] ? Evaluate(name[1..]) ?? "null" : null,
        };

    private static object? Follow(Type type, object? owner, Match link)
    {
        var name = link.Groups["name"].Value;
        if (!link.Groups["words"].Success)
        {
            return type.GetMember(name, AnyMember).FirstOrDefault() switch
            {
                PropertyInfo property => property.GetValue(owner),
                FieldInfo field => field.GetValue(owner),
                _ => throw new TourException($"{type.Name} has no '{name}'"),
            };
        }

        // Empty parentheses give no words but still mean a call. Every comma parts two arguments,
        // so a list for a uint[] can't be written inside a path.
        var words = link.Groups["words"].Value.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return Call(type, owner, name, words);
    }

    private static object? Call(Type type, object? owner, string name, string[] words)
    {
        // Of several overloads that fit, the first one listed is taken; the types of the words
        // play no part.
        var method =
            type.GetMethods(AnyMember).FirstOrDefault(method => method.Name == name && Takes(method.GetParameters(), words.Length))
            ?? throw new TourException($"{type.Name} has no {name} that takes {words.Length}");
        var arguments = method
            .GetParameters()
            .Select((wanted, i) => i < words.Length ? Parse(words[i], wanted.ParameterType) : Type.Missing);
        // Type.Missing makes the call use a parameter's default. An exception from the called
        // method arrives as itself, not wrapped in a TargetInvocationException.
        return method.Invoke(owner, BindingFlags.DoNotWrapExceptions, null, [.. arguments], CultureInfo.InvariantCulture);

        static bool Takes(ParameterInfo[] wanted, int count) =>
            count <= wanted.Length && wanted.Skip(count).All(static one => one.IsOptional);
    }

    /// <summary>
    /// The special words come before any conversion, so null stands for null even where a string is
    /// wanted. Quotes prevent this: "null" written with them gives the text.
    /// </summary>
    private static object? Parse(string word, Type type)
    {
        if (word == "null")
            return null;
        if (word is ['@', .. var path])
            return Evaluate(path);
        if (word == "new" && type.IsAssignableTo(typeof(IMessage)))
            return Activator.CreateInstance(type);
        if (type.IsEnum)
            return Enum.Parse(type, word);
        if (type == typeof(uint[]))
            return Array.ConvertAll(word.Split(','), uint.Parse);
        return Convert.ChangeType(word.Trim('"'), type, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The dots between links are simply skipped. The words end at the first closing parenthesis,
    /// so a call can't be nested within another's arguments.
    /// </summary>
    [GeneratedRegex(@"(?<name>\w+)(\((?<words>[^)]*)\))?")]
    private static partial Regex Links();

    /// <summary>
    /// Matches "{0}" and "{1:0.0}", but not "{name}".
    /// </summary>
    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Slots();
}
