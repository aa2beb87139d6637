/*
 * Passes an advert type on to GetAdCfg, including a null result.
 */
namespace Holm.Game;

public sealed partial class AdDataMgr
{
    public CSAdConfigDataEntry? GetAdConfigDataEntry(AdType adType) => GetAdCfg(adType);
}
