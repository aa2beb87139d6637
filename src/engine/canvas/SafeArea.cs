namespace Holm.Engine;

/// <summary>Keeps its rectangle, which fills its parent, clear of notches and rounded corners.</summary>
public sealed class SafeArea : Behaviour
{
    protected internal override void LateUpdate()
    {
        var (rect, safe) = ((RectTransform)transform, Screen.safeArea);
        rect.anchorMin = new Vector2(safe.x / Screen.width, safe.y / Screen.height);
        rect.anchorMax = new Vector2(safe.xMax / Screen.width, safe.yMax / Screen.height);
        rect.offsetMin = rect.offsetMax = Vector2.zero;
    }
}
