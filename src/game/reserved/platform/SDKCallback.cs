/*
 * Raises OnDyShowResultCB, doing nothing when nobody listens.
 */
namespace Holm.Game;

public static partial class SDKCallback
{
    public static void OnDyShowResultAction() => OnDyShowResultCB?.Invoke();
}
