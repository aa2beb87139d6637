/*
 * Finds fashions by id, and their star rows by id and star packed into one 64-bit key.
 */
namespace Holm.Battle;

public sealed class FashionConfigMgr : FSingleton<FashionConfigMgr>
{
    private readonly ResDictionary<uint, FashionConfig> m_dictFashionCfg = new(row => row.FashionID);
    /// <summary>
    /// Must be packed as in GetFashionUpStarConfig: fashion 2 with star 3 becomes 2 * 2^32 + 3 =
    /// 8589934595.
    /// </summary>
    private readonly ResDictionary<ulong, FashionUpStarConfig> m_dictFashionUpStarCfg = new(row =>
        ResBinUtil.Make64Key(row.FashionID, (uint)row.FashionStar)
    );

    public FashionConfig? GetFashionConfig(uint fashionId) => m_dictFashionCfg.Find(fashionId);

    public FashionUpStarConfig? GetFashionUpStarConfig(uint fashionId, int fashionStar) =>
        m_dictFashionUpStarCfg.Find(ResBinUtil.Make64Key(fashionId, (uint)fashionStar));
}
