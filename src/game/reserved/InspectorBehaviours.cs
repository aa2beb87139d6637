using Vector4 = System.Numerics.Vector4;

namespace Holm.Game;

/// <summary>Through it a tool changes the light that actors stand in.</summary>
public sealed class ActorLightEditorMgr : Singleton<ActorLightEditorMgr>
{
    private Action<string>? m_editorChangeEnvLight;
    private Action<Vector4>? m_editorChangeMainLight;

    public void RegEditorChangeEnvLight(Action<string> onAction) => m_editorChangeEnvLight = onAction;

    public void RegEditorChangeMainLight(Action<Vector4> onAction) => m_editorChangeMainLight = onAction;

    public void EditorStartChangeEnvLight(string envLightPath) => m_editorChangeEnvLight?.Invoke(envLightPath);

    public void EditorStartChangeMainLight(Vector3 mainLight) =>
        m_editorChangeMainLight?.Invoke(new Vector4(mainLight.x, mainLight.y, mainLight.z, 0));
}

public sealed record RedNoteStateData(string m_redNoteType, ulong m_param, bool m_state);

/// <summary>Holds the state of a red dot where a debugger finds it.</summary>
public sealed class RedNoteDebugBehaviour : Behaviour
{
    public string m_redNoteNotify { get; set; } = "";
    public ulong m_idParam { get; set; }
    public bool m_redNoteState { get; set; }
    public List<RedNoteStateData> listRedNoteData { get; } = [];
}

/// <summary>Marks an object of the interface for a debugger.</summary>
public sealed class UIDebugBehaviour : Behaviour
{
    public static void AddUIDebug(SceneObject go) => DEngineUtil.AddBehaviour<UIDebugBehaviour>(go);
}

// Tools fasten their inspectors onto these. In the game they do nothing.

public sealed class TransformInspector : Behaviour;

public sealed class RectTransformInspector : Behaviour;

public sealed class RenderSortingOrderInspector : Behaviour;

public sealed class MainLightData : Behaviour;
