/*
 * Sets up a separate camera for the skill editor and puts it in the place of the battle camera.
 * OnInit loads it through EditorGameCamera if there is none yet, adjusts its view, switches it on
 * and then assigns it to UISys.BattleCamera.
 */
namespace Holm.Game;

/// <summary>The camera through which the skill editor sees the field, in place of the battle's.</summary>
public sealed class SkillEditorCameraMgr : BaseLogicSys<SkillEditorCameraMgr>
{
    public EditorGameCamera CurrCamera { get; } = new();

    public override bool OnInit()
    {
        if (!CurrCamera.IsValid)
            CurrCamera.InitCamera("Camera/SkillEditorCamera");
        var camera = CurrCamera.OwnCamera!;
        camera.orthographicSize = 6.67f;
        // The complement of the UI mask: everything but the UI layers is drawn.
        camera.cullingMask = ~GameLayer.UIMask;
        camera.backgroundColor = Color.Parse("A7E5FE");
        camera.transform.localRotation = WorldObjects.Flat;
        CurrCamera.Enabled = true;
        UISys.BattleCamera = camera;
        return true;
    }
}

public sealed class EditorGameCamera
{
    private string? m_cameraPath;

    public Camera? OwnCamera { get; private set; }
    public Transform? m_trans { get; private set; }
    public bool IsValid => OwnCamera != null;

    /// <summary>
    /// Can be set but not read, and does nothing while there is no camera.
    /// </summary>
    public bool Enabled
    {
        set
        {
            if (OwnCamera != null)
                OwnCamera.enabled = value;
        }
    }

    public void InitCamera(string resPath)
    {
        // Asking again for the same path keeps the present camera instead of loading a second.
        if (resPath == m_cameraPath)
            return;

        m_cameraPath = resPath;
        var holder = DResources.AllocSceneObject(resPath);
        if (holder == null)
        {
            DLogger.Fatal("load camera path failed: {0}", resPath);
            return;
        }
        // Keeps the loaded object alive when the scene changes, as this class goes on holding its
        // camera.
        holder.SurviveSceneChange();
        // The camera may sit on a child of the loaded object, whereas m_trans is the transform of
        // the object itself.
        OwnCamera = holder.GetComponentInChildren<Camera>();
        m_trans = holder.transform;
    }
}
