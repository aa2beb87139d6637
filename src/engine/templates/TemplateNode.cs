// Compiled into the generator as well, which reads templates the way the game does.
using System;
using System.Collections.Generic;

namespace Holm.Engine;

/// <summary>A place in a template file, counted from 1.</summary>
internal readonly record struct TemplatePlace(string File, int Line, int Column);

/// <summary>Something is wrong with a template; the message begins with the place.</summary>
internal sealed class TemplateException(TemplatePlace place, string reason)
    : Exception($"{place.File}.xml({place.Line},{place.Column}): {reason}")
{
    public TemplatePlace Place { get; } = place;
    public string Reason { get; } = reason;
}

/// <summary>An element as it will be built: what it uses is put in, and parameters have their values.</summary>
internal sealed class TemplateNode(string element, TemplatePlace place)
{
    public string Element { get; } = element;
    public TemplatePlace Place { get; } = place;

    /// <summary>The name of its object; without one in the file it is the element's, numbered among its siblings.</summary>
    public string Name { get; set; } = "";
    public Dictionary<string, string> Values { get; } = [];
    public List<TemplateNode> Children { get; } = [];

    /// <summary>Members below a widget belong to the widget, not to the window around it.</summary>
    public bool IsWidget => Element == "Widget";
}
