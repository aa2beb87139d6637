// Compiled into the generator as well, which types members after their elements.
using System;
using System.Collections.Generic;

namespace Holm.Engine;

/// <summary>The elements that every template can use, with the components they are made of. A member is typed as the last of them.</summary>
internal static class TemplateElements
{
    public static readonly Dictionary<string, string[]> BuiltIn = new()
    {
        ["Window"] = ["Canvas"],
        ["Widget"] = [],
        ["Node"] = [],
        ["Image"] = ["Image"],
        ["Panel"] = ["Image"],
        ["RawImage"] = ["RawImage"],
        ["Skeleton"] = ["SkeletonGraphic"],
        ["Text"] = ["Text"],
        ["Button"] = ["Image", "Button"],
        ["Toggle"] = ["Image", "Toggle"],
        ["ToggleGroup"] = ["ToggleGroup"],
        ["Slider"] = ["Slider"],
        ["Input"] = ["Image", "InputField"],
        ["Dropdown"] = ["Image", "Dropdown"],
        ["Scroll"] = ["Image", "RectMask", "ScrollRect"],
        ["Row"] = ["HorizontalLayoutGroup"],
        ["Column"] = ["VerticalLayoutGroup"],
        ["Grid"] = ["GridLayoutGroup"],
    };

    // Templates of rows and switched groups are used as objects, places as rectangles, whatever they show themselves.
    private static readonly (string prefix, string type)[] s_typesByName =
    [
        ("m_go", "SceneObject"),
        ("m_item", "SceneObject"),
        ("m_tf", "RectTransform"),
        ("m_rect", "RectTransform"),
    ];

    /// <summary>The type that a member's name asks for; null when its element says it.</summary>
    public static string? TypeByName(string member)
    {
        foreach (var (prefix, type) in s_typesByName)
            if (member.StartsWith(prefix, StringComparison.Ordinal) && member.Length > prefix.Length && char.IsUpper(member[prefix.Length]))
                return type;
        return null;
    }
}
