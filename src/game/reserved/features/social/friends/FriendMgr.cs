/*
 * Gives the sizes of the friend lists. The friend red dot depends on the TiLi check alone.
 */
namespace Holm.Game;

public sealed partial class FriendMgr
{
    public int GetFriendCnt() => m_friendDataList.Count;

    public int GetBlackFriendCnt() => m_blackFriendList.Count;

    public int GetFriendTiLiCnt() => m_friendTiLiList.Count;

    public bool CheckFriendRedNode() => CheckTiLiRedNode();
}
