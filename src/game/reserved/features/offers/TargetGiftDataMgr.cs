/*
 * Gives the stored target gift message, or one valid gift by type.
 */
namespace Holm.Game;

public sealed partial class TargetGiftDataMgr
{
    public CSNotifyTargetGiftData GetTargetGiftData() => m_notifyTargetGiftData;

    /// <summary>
    /// The latest ReachTime wins and the higher GiftID breaks a tie; null when none matches.
    /// </summary>
    public CSTargetGiftEntry? GetLastestValidTargetGiftEntryByType(uint type) =>
        ValidGifts.Where(gift => gift.Type == type).MaxBy(gift => (gift.ReachTime, gift.GiftID));
}
