namespace Holm.Game;

public enum EngineLodLevel
{
    InvalLevel = -1,
    LowLevel,
    MediumLevel,
    HighLevel,
}

/// <summary>How much decoration there is.</summary>
public sealed class EngineLodMgr : Singleton<EngineLodMgr>
{
    public EngineLodLevel LodLevel { get; set; } = EngineLodLevel.HighLevel;
}

/// <summary>Decoration that only shows from a level of detail on.</summary>
public class LodBehaviour : Behaviour
{
    private EngineLodLevel m_currLodLevel = EngineLodLevel.InvalLevel;

    public List<SceneObject> m_mediemObjects { get; } = [];
    public List<SceneObject> m_highObjects { get; } = [];

    public void OnLodLevelChg()
    {
        m_currLodLevel = EngineLodMgr.Instance.LodLevel;
        ShowMediemObjects(m_currLodLevel > EngineLodLevel.LowLevel);
        ShowHighObjects(m_currLodLevel > EngineLodLevel.MediumLevel);
    }

    public void ShowMediemObjects(bool bShow) => Show(m_mediemObjects, bShow);

    public void ShowHighObjects(bool bShow) => Show(m_highObjects, bShow);

    protected override void Start() => OnLodLevelChg();

    protected override void OnEnable()
    {
        if (m_currLodLevel != EngineLodMgr.Instance.LodLevel)
            OnLodLevelChg();
    }

    protected static void Show(List<SceneObject> objects, bool bShow)
    {
        foreach (var part in objects)
            ZavUtil.SetGoActive(part, bShow);
    }
}

/// <summary>With a part that is there at every level, unless somebody says otherwise.</summary>
public sealed partial class LodBehaviourEx : LodBehaviour
{
    public List<SceneObject> m_lowSceneObjects { get; } = [];
}

public enum SceneGroupType
{
    GroupStaticBatch,
    GroupStream,
}

/// <summary>Says of a part of a scene whether it is always there, or only from so near.</summary>
public sealed class SceneGroupConfig : Behaviour
{
    public SceneGroupType m_groupType { get; set; }
    public float m_streamDistance { get; set; }
    public float m_visibleDistance { get; set; }
}

/// <summary>The level that was last asked of <see cref="LodMgr"/>, for developers to look at.</summary>
public static class LodTestClass
{
    public static EngineLodLevel level { get; internal set; } = EngineLodLevel.HighLevel;
}

/// <summary>The level by which effects are rationed.</summary>
public sealed class LodMgr : Singleton<LodMgr>
{
    private EngineLodLevel m_lodLevel = EngineLodLevel.HighLevel;

    /// <summary>Everything in the scene that has levels hears of a new one.</summary>
    public EngineLodLevel LodLevel
    {
        get => m_lodLevel;
        set
        {
            LodTestClass.level = value;
            if (m_lodLevel == value)
                return;
            m_lodLevel = value;
            var parts = new List<LodBehaviour>();
            foreach (var root in Scenes.roots)
            {
                root.sceneObject.GetComponentsInChildren(parts, true);
                foreach (var part in parts)
                    part.OnLodLevelChg();
            }
        }
    }

    public int MaxEffectNum =>
        m_lodLevel switch
        {
            EngineLodLevel.HighLevel => 16,
            EngineLodLevel.MediumLevel => 10,
            _ => 6,
        };
}
