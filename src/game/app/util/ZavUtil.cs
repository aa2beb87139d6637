namespace Holm.Game;

/// <summary>Chores of all game code.</summary>
public static partial class ZavUtil
{
    public const string ZeroString = "0";

    private static readonly List<uint> s_tempList = [];

    /// <summary>The first thing every reply handler asks. True: the player was told what went wrong, and the handler must stop.</summary>
    public static bool CheckHaveError(CSMsgResult result, CSPkg? msg, Type type)
    {
        // Of a lost connection the player hears once, and not for each request.
        if (result == CSMsgResult.NetworkError)
            return true;
        if (msg == null)
            Report("package {0} null!", type);
        if (result != CSMsgResult.NoError)
            Report("package {0} error!", type);
        return msg == null || result != CSMsgResult.NoError;
    }

    /// <summary>
    /// Draws items; the heavier, the likelier, and those that weigh nothing never. Unless put back, an item comes once.
    /// Must not be called from inside GetWeight.
    /// </summary>
    public static List<T> RandomItem<T>(List<T> randomList, uint randomNum, Func<T, uint> GetWeight, bool isPutBack)
    {
        // Running sums: an item is hit by the numbers between the sum before it and its own. An item that was taken has the sum 0.
        s_tempList.Clear();
        uint total = 0;
        foreach (var item in randomList)
            s_tempList.Add(total += GetWeight(item));

        var drawn = new List<T>();
        for (; randomNum > 0; randomNum--)
        {
            var number = (uint)DEngineUtil.RandomRangeInt(0, (int)total);
            var hit = s_tempList.FindIndex(sum => sum > number);
            if (hit < 0)
                continue;
            drawn.Add(randomList[hit]);
            if (!isPutBack)
                total -= TakeOut(hit, GetWeight(randomList[hit]));
        }
        return drawn;
    }

    public static void SafeDestroy(EngineObject? obj) => DResources.DestroyObject(obj);

    public static void SafeDestroy(SceneObject? obj, bool bDetach)
    {
        if (bDetach && obj != null)
            obj.transform.SetParent(null);
        DResources.DestroyObject(obj);
    }

    public static void SetLayer(SceneObject go, int layer) => SetLayer(go.transform, layer, 0);

    /// <summary>Puts all below on the child layer, or on the same layer when that is 0.</summary>
    public static void SetLayer(Transform? goTrans, int layer, int childLayer)
    {
        if (goTrans == null)
            return;
        goTrans.sceneObject.layer = layer;
        foreach (var child in goTrans)
            SetLayer(child, childLayer != 0 ? childLayer : layer, childLayer);
    }

    public static void SetGoActive(SceneObject? go, bool active)
    {
        if (go != null && go.activeSelf != active)
            go.SetActive(active);
    }

    public static void SetText(ZavText text, int id) => text.OuterSetText(id, G.R(id));

    public static void SetText(ZavText text, TextDefine id) => SetText(text, (int)id);

    public static void SetText(ZavText text, int id, params object?[] args) => text.OuterSetText(id, G.R(id, args));

    public static void SetText(ZavText text, TextDefine id, params object?[] args) => SetText(text, (int)id, args);

    public static void SetText(ZavText text, string content) => text.OuterSetText(0, content);

    /// <summary>Keeps developers from playing right on the shared drive; false when the login must not go on.</summary>
    public static bool CheckValidClient()
    {
        if (!ZavPlatform.IsEditorPlatform)
            return true;
        var folder = Environment.CurrentDirectory;
        if (folder == "" || !(char.ToUpperInvariant(folder[0]) is >= 'M' and <= 'Z' || folder.Contains("share")))
            return true;
        Questions
            .Of(G.R(Texts.Login.OnShareTitle), G.R(Texts.Login.OnShare, folder), ZavPlatform.QuitGame, no: ZavPlatform.QuitGame)
            .Show();
        return false;
    }

    public static void CollectGC() => DResources.CollectGC();

    private static uint TakeOut(int item, uint weight)
    {
        s_tempList[item] = 0;
        for (var i = item + 1; i < s_tempList.Count; i++)
            if (s_tempList[i] != 0)
                s_tempList[i] -= weight;
        return weight;
    }

    private static void Report(string problem, Type type)
    {
        UIManager.ShowTipMsg(TextDefine.ID_LABEL_NETWORK_ERROR);
        DLogger.Error(problem, type);
    }
}
