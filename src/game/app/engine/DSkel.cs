namespace Holm.Game;

public interface ISkel
{
    void SetSkin(SceneObject? go, string skinName);
    Vector3 GetBonePos(SceneObject? go, string boneName);
    void PlayAnimation(SceneObject? go, string animName, bool loop, bool forceReplay);
    void SetSkelScale(SceneObject? go, float scaleX, float scaleY);
    void SetMaterialOverride(SceneObject? go, Material replaceMat, int atlasIdx);
    void ClearMaterialOverride(SceneObject? go);
    void SetSkelValid(SceneObject? go, bool valid);
    void SetAnimationTimeScale(SceneObject? go, float timeScale);
    void AddFollowEffect(SceneObject? go, string boneName, SceneObject effectGo);
    void SetWebGLFrameRate(int Frame);
    bool PlayAnimationUIGraphic(SceneObject? go, string animName, bool loop, bool forceReplay);
    void PlayAllAnimLoopLast(SceneObject? go);
    float GetAnimDurTimeUIGraphic(SceneObject? go, string animName);
    void ReplaySkelAnimation(SceneObject? go);
}

/// <summary>Jointed characters, in the world and in windows. What has no such character is left alone.</summary>
public sealed class DSkel : BaseClsTemplate<ISkel>
{
    public static void SetSkin(SceneObject? go, string skinName) => m_imp?.SetSkin(go, skinName);

    public static Vector3 GetBonePos(SceneObject? go, string boneName) => m_imp?.GetBonePos(go, boneName) ?? Vector3.zero;

    /// <summary>Starts a clip unless it plays already; a forced replay starts it in any case.</summary>
    public static void PlayAnimation(SceneObject? go, string animName, bool loop, bool forceReplay) =>
        m_imp?.PlayAnimation(go, animName, loop, forceReplay);

    public static void SetSkelScale(SceneObject? go, float scaleX, float scaleY) => m_imp?.SetSkelScale(go, scaleX, scaleY);

    /// <summary>Draws the pictures of one of its atlases with another material.</summary>
    public static void SetMaterialOverride(SceneObject? go, Material replaceMat, int atlasIdx) =>
        m_imp?.SetMaterialOverride(go, replaceMat, atlasIdx);

    public static void ClearMaterialOverride(SceneObject? go) => m_imp?.ClearMaterialOverride(go);

    public static void SetAnimationTimeScale(SceneObject? go, float timeScale) => m_imp?.SetAnimationTimeScale(go, timeScale);

    public static void AddFollowEffect(SceneObject? go, string boneName, SceneObject effectGo) =>
        m_imp?.AddFollowEffect(go, boneName, effectGo);

    public static bool PlayAnimationUIGraphic(SceneObject? go, string animName, bool loop, bool forceReplay) =>
        m_imp?.PlayAnimationUIGraphic(go, animName, loop, forceReplay) ?? false;

    /// <summary>Seconds that a clip takes at its present speed. Asking stops what plays.</summary>
    public static float GetAnimDurTimeUIGraphic(SceneObject? go, string animName) => m_imp?.GetAnimDurTimeUIGraphic(go, animName) ?? 0;

    public static void ReplaySkelAnimation(SceneObject? go) => m_imp?.ReplaySkelAnimation(go);

    /// <summary>In a window: all its clips one after the other, and the last one for good.</summary>
    public static void PlayAllAnimLoopLast(SceneObject? go) => m_imp?.PlayAllAnimLoopLast(go);

    public static void SetSkelValid(SceneObject? go, bool valid) => m_imp?.SetSkelValid(go, valid);

    public static void SetWebGLFrameRate(int Frame) => m_imp?.SetWebGLFrameRate(Frame);
}
