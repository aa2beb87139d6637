/*
 * Detaches an effect from its bone by removing its BoneFollower; the effect object itself is not
 * destroyed here.
 */
namespace Holm.Game;

public sealed partial class SkelImp
{
    public void RemoveFollowEffect(SceneObject effectGo) => DEngineUtil.RmvBehaviour<BoneFollower>(effectGo);
}
