/*
 * Needs a reference count above 0; an unknown path gives false.
 */
namespace Holm.Game;

public sealed partial class XGoPoolMgr
{
    public bool IsExistInCache(string resPath) => m_cacheGo.GetValueOrDefault(resPath)?.m_goRefCnt > 0;
}
