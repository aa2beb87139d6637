namespace Holm.Server;

/// <summary>The emojis of the profile. No screen sells or changes them, so everybody has those that come with the game.</summary>
internal sealed class Emojis : Feature
{
    public override void OnEnter(Player player)
    {
        var ids = Tables.All<EmojiConfig>().Where(row => row.IsDefault != 0).Select(row => row.EmojiID).ToList();
        var (owned, atHand) = (new CSNotifyEmojiData { Total = 1 }, new CSNotifyUsingEmojiData());
        owned.EmojiCnt = (uint)owned.EmojiList.Fill(ids);
        atHand.UsingEmojiCnt = (uint)atHand.UsingEmojiList.Fill(ids.Take(1));
        player.Push(owned);
        player.Push(atHand);
    }
}
