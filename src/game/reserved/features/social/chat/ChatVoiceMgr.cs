/*
 * Checks voice chat by running InitVoice on each call.
 */
namespace Holm.Game;

public sealed partial class ChatVoiceMgr
{
    public void CheckVoice() => InitVoice();
}
