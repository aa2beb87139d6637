using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

// Child widgets: on an object that is there already, or on a new one made after a template.
public abstract partial class UIWindowBase
{
    /// <summary>A widget on an object of this node's own; null when there is none.</summary>
    public T? CreateWidget<T>(SceneObject? goRoot, bool visible = true)
        where T : UIWindowWidget, new()
    {
        var widget = new T();
        return widget.Create(this, goRoot, visible) ? widget : null;
    }

    public T? CreateWidget<T>(string goPath, bool visible = true)
        where T : UIWindowWidget, new() => FindChild(goPath) is { } found ? CreateWidget<T>(found.sceneObject, visible) : null;

    /// <summary>A widget on a copy of an object.</summary>
    public T? CreateWidgetByTemplate<T>(SceneObject? goTemplate, Transform? parent = null, bool visible = true)
        where T : UIWindowWidget, new()
    {
        var widget = new T();
        return widget.CreateByTemplate(this, goTemplate, parent, visible) ? widget : null;
    }

    public T? CreateWidgetByResPath<T>(string resPath, Transform? parent = null, bool visible = true)
        where T : UIWindowWidget, new()
    {
        var widget = new T();
        return widget.CreateByPath(resPath, this, parent, visible) ? widget : null;
    }

    /// <summary>A widget made after the template that is named like its class.</summary>
    public T? CreateWidgetByType<T>(Transform? parent = null, bool visible = true)
        where T : UIWindowWidget, new() => CreateWidgetByResPath<T>(UIManager.GetUIResourcePath(typeof(T).Name), parent, visible);

    public T? CreateWidgetByType<T>(Transform parent, string goPath, bool visible = true)
        where T : UIWindowWidget, new() => parent.Find(goPath) is { } found ? CreateWidgetByType<T>(found, visible) : null;

    public T? CreateWidgetByType<T>(string goPath, bool visible = true)
        where T : UIWindowWidget, new() => CreateWidgetByType<T>(m_transform, goPath, visible);

    /// <summary>Brings a list of widgets to a number: missing ones are made, those too many destroyed, or only hidden.</summary>
    public void AdjustIconNum<T>(
        [NotNull] ref List<T>? list,
        int tarNum,
        Transform parent,
        SceneObject? template = null,
        bool justHideUnuse = false
    )
        where T : UIWindowWidget, new()
    {
        RowWatch.Expect(parent);
        list ??= [];
        while (list.Count < tarNum)
        {
            if ((template == null ? CreateWidgetByType<T>(parent) : CreateWidgetByTemplate<T>(template, parent)) is not { } made)
                break;
            list.Add(made);
        }
        if (!justHideUnuse)
            RemoveUnuseItem(list, tarNum);
        else
            for (var i = 0; i < list.Count; i++)
                list[i].Show(i < tarNum);
    }

    public void RemoveUnuseItem<T>(List<T> list, int tarNum)
        where T : UIWindowWidget
    {
        if (list.Count <= tarNum)
            return;
        foreach (var unused in list.Skip(tarNum).ToArray())
            unused.Destroy();
        list.RemoveRange(tarNum, list.Count - tarNum);
    }
}
