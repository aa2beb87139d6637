/*
 * Gives an activity type's configuration, null if Find has no match.
 */
namespace Holm.Game;

public sealed partial class TiLiZhanLingDataMgr
{
    public CSNotifyZhanLingCfg? GetZhanLingCfg(ActivityType type) => Find(type)?.ZhanLingCfg;
}
