/*
 * Lays a window over the field whose touch widget listens to drags and does nothing with them. The
 * window creates the widget on its StaticCanvas node; the widget adds its three listeners when it
 * is created and clears them when it is destroyed.
 */
namespace Holm.Game;

/// <summary>Lies over the skill editor's field and takes its drags, so that they reach nothing else.</summary>
[Template("SkillEditorTouchCtrlUI")]
public sealed partial class SkillEditorTouchCtrlUI : UIWindow
{
    public EditorTouchView? m_touchView { get; private set; }

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    protected override void OnCreate() =>
        m_touchView = CreateWidget<EditorTouchView>(m_transform.Find("ContentAnchorNode/StaticCanvas")!.sceneObject);
}

public sealed class EditorTouchView : UIWindowWidget
{
    private EventTrigger Trigger => m_transform.GetComponent<EventTrigger>()!;

    protected override void OnCreate()
    {
        Trigger[TriggerType.BeginDrag].AddListener(OnStartDrag);
        Trigger[TriggerType.EndDrag].AddListener(OnEndDrag);
        Trigger[TriggerType.Drag].AddListener(OnDrag);
    }

    protected override void OnDestroy()
    {
        // Goes through all trigger types, not just the three used here, so listeners that others
        // added to this trigger go as well.
        foreach (var type in Enum.GetValues<TriggerType>())
            Trigger[type].RemoveAllListeners();
    }

    private static void OnStartDrag(PointerEvent e) { }

    private static void OnEndDrag(PointerEvent e) { }

    private static void OnDrag(PointerEvent e) { }
}
