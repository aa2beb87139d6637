/*
 * Brings the host's show events into the game. Listeners share one static delegate, so they stay
 * until removed.
 */
namespace Holm.Game;

public sealed partial class MiniGameLib
{
    private static Action? m_miniGameOnshow;

    /// <summary>
    /// Adding an action twice runs it twice; removal takes away one of them.
    /// </summary>
    public static void AddListenerWXOnShow(Action action) => m_miniGameOnshow += action;

    public static void RemoveListenerWXOnShow(Action action) => m_miniGameOnshow -= action;

    /// <summary>For the host: the game has come to the front.</summary>
    public static void MiniOnShowCallBack() => m_miniGameOnshow?.Invoke();

    public static void OnShowShareResult(Dictionary<string, string>? query)
    {
        if (query == null)
            return;
        QueryDic = query;
        // Read gets the look-up itself, which gives null for a missing key.
        MiniGameShareInfo.Read(query.GetValueOrDefault);
    }

    public static void OnDyShowResult(Dictionary<string, object?> parameters)
    {
        // Stored first, because the callback carries no arguments.
        DyShowQuery = parameters;
        SDKCallback.OnDyShowResultAction();
    }
}
