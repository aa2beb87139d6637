/*
 * Fetches a player's counter for a grid effect by its id.
 */
namespace Holm.Battle;

public sealed partial class PlayerEntity
{
    public GridEffectCntData GetOrCreateGridEffectAddCntData(uint effectId) => m_gridEffectCounters.GetOrCreate(effectId);
}
