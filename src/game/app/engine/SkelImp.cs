/*
 * Carries out the ISkel operations on the skeleton components of scene objects. Nearly all methods
 * start with Find, which looks on the object itself, and they leave quietly when the component or
 * its loaded data is missing. PlayAnimation, the time scale and the follow effect want a
 * SkeletonAnimation, while the window operations want a SkeletonGraphic. Clips run on track 0, and
 * Stop clears tracks and pose before a fresh start.
 */
namespace Holm.Game;

/// <summary>Drives the engine's jointed characters. Those in windows have operations of their own.</summary>
public sealed partial class SkelImp : ISkel
{
    public void SetSkin(SceneObject? go, string skinName)
    {
        if (Find<SkeletonRenderer>(go)?.skeleton is not { } rig)
            return;
        rig.SetSkin(skinName);
        // Takes back what the running clip had changed, so the new skin starts from its setup
        // pose.
        rig.SetToSetupPose();
    }

    public Vector3 GetBonePos(SceneObject? go, string boneName) => Find<SkeletonRenderer>(go)?.GetBonePosition(boneName) ?? Vector3.zero;

    public void PlayAnimation(SceneObject? go, string animName, bool loop, bool forceReplay)
    {
        if (Find<SkeletonAnimation>(go) is not { state: { } state } character)
            return;
        if (!forceReplay)
        {
            // Unforced, the choice is left to the character itself; tracks and pose aren't cleared
            // here.
            character.animationName = animName;
            return;
        }
        // Comes before the search for the clip, so a forced replay of an unknown name leaves the
        // character still, in its setup pose.
        Stop(state, character.skeleton!);
        if (state.data.FindClip(animName) != null)
            state.AddAnimation(0, animName, loop, 0);
    }

    public bool PlayAnimationUIGraphic(SceneObject? go, string animName, bool loop, bool forceReplay)
    {
        if (Find<SkeletonGraphic>(go) is not { } character)
            return false;
        // The component can be there before its data. This is logged, unlike a missing component,
        // and go can't be null here because Find got something from it.
        if (character.state is not { } state)
        {
            EngineLog.Error($"the character of '{go!.name}' has no data yet and can't play '{animName}'");
            return false;
        }
        // Force only adds the clean start: SetAnimation below replaces what is on track 0 in
        // either case. With an unknown clip the result is false, but a forced call has stopped the
        // character by then.
        if (forceReplay)
            Stop(state, character.skeleton!);
        if (state.data.FindClip(animName) == null)
            return false;
        state.SetAnimation(0, animName, loop);
        return true;
    }

    public void PlayAllAnimLoopLast(SceneObject? go)
    {
        if (Find<SkeletonGraphic>(go) is not { state: { } state } character)
            return;
        Stop(state, character.skeleton!);
        var left = state.data.clips.Count;
        // The count reaches 0 at the last clip alone. With three clips left goes 2, 1, 0, so the
        // first two play once and the third loops; a single clip loops at once.
        foreach (var clip in state.data.clips)
            state.AddAnimation(0, clip.name, --left == 0, 0);
    }

    // Here characters are drawn whenever their object is.
    public void SetSkelValid(SceneObject? go, bool valid) { }

    public void SetWebGLFrameRate(int Frame) => Application.skeletonFrameRate = Frame;

    public float GetAnimDurTimeUIGraphic(SceneObject? go, string animName)
    {
        if (Find<SkeletonGraphic>(go) is not { state: { } state } character)
            return 0;
        Stop(state, character.skeleton!);
        // A clip of 2 seconds at a time scale of 0.5 takes 4. An unknown clip gives 0, and so does
        // a scale of 0, which would otherwise divide by zero.
        return state.data.FindClip(animName) is { } clip && state.timeScale > 0 ? clip.duration / state.timeScale : 0;
    }

    public void SetSkelScale(SceneObject? go, float scaleX, float scaleY)
    {
        if (Find<SkeletonRenderer>(go)?.skeleton is { } rig)
            (rig.scaleX, rig.scaleY) = (scaleX, scaleY);
    }

    public void SetMaterialOverride(SceneObject? go, Material replaceMat, int atlasIdx)
    {
        // With two atlases only 0 and 1 are accepted; any other index is ignored.
        if (Find<SkeletonRenderer>(go) is not { data: { } data } character || atlasIdx < 0 || atlasIdx >= data.atlases.Count)
            return;
        // The key is the atlas's own material, so a second override for the same atlas replaces
        // the first.
        character.customMaterials[data.atlases[atlasIdx].material] = replaceMat;
    }

    public void ClearMaterialOverride(SceneObject? go) => Find<SkeletonRenderer>(go)?.customMaterials.Clear();

    public void SetAnimationTimeScale(SceneObject? go, float timeScale)
    {
        if (Find<SkeletonAnimation>(go) is { } character)
            character.timeScale = timeScale;
    }

    public void AddFollowEffect(SceneObject? go, string boneName, SceneObject effectGo)
    {
        if (Find<SkeletonAnimation>(go) is not { } character)
            return;
        // An effect that already has a follower keeps it and is turned to the new character and
        // bone.
        var follower = DEngineUtil.AddBehaviour<BoneFollower>(effectGo);
        (follower.target, follower.boneName) = (character, boneName);
    }

    public void ReplaySkelAnimation(SceneObject? go)
    {
        if (go == null)
            return;
        var characters = new List<SkeletonAnimation>();
        // Goes through the children too, unlike the methods that use Find.
        go.GetComponentsInChildren(characters);
        // A character with nothing on track 0 is skipped; the others start their present clip
        // again and keep its looping.
        foreach (var character in characters)
            if (character.state?.GetCurrent(0) is { } current)
                character.state.SetAnimation(0, current.clip.name, current.loop);
    }

    private static T? Find<T>(SceneObject? go)
        where T : class => go == null ? null : go.GetComponent<T>();

    private static void Stop(SkeletonState state, Skeleton skeleton)
    {
        // Clearing the tracks ends the clips but leaves the last pose standing, hence the second
        // step.
        state.ClearTracks();
        skeleton.SetToSetupPose();
    }
}
