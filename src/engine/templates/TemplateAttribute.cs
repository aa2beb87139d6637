namespace Holm.Engine;

/// <summary>
/// Gives a partial class the named elements of a template as its fields. A widget's class names the widget inside its window: "ShopUI/m_itemGoods".
/// A method OnClickXBtn without arguments is called by the button m_btnX.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string name { get; } = name;
}

/// <summary>Makes an element known to all templates of the program, or exchanges the component of a built-in one.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class TemplateElementAttribute(string element, Type component) : Attribute
{
    public string element { get; } = element;
    public Type component { get; } = component;
}

/// <summary>A class whose fields come from a template; the compiler writes this part of it.</summary>
public interface ITemplateMembers
{
    /// <summary>Fills the fields from an object that was made after the template.</summary>
    void Bind(Transform root);
}

/// <summary>What the written code finds members with.</summary>
public static class TemplateMember
{
    public static T Find<T>(Transform root, string path)
        where T : class
    {
        var found =
            root.Find(path) ?? throw new InvalidOperationException($"'{root.name}' has no '{path}': it wasn't made after its template");
        return found as T
            ?? found.sceneObject as T
            ?? found.GetComponent<T>()
            ?? throw new InvalidOperationException($"'{path}' below '{root.name}' has no {typeof(T).Name}");
    }
}
