namespace Holm.Game;

/// <summary>Remembers, until the player logs out, which dialogs he doesn't want to see again.</summary>
public sealed class ButtonConfirmUIMgr : Singleton<ButtonConfirmUIMgr>
{
    // By tag, with the most that he has agreed to pay there.
    private readonly Dictionary<string, long> m_skipList = [];

    /// <summary>Does what the dialog would have led to, if it is to be skipped.</summary>
    public bool CheckSkip(ButtonTipTitleConfirmUIParam uiParam)
    {
        if (!IsSkipped(uiParam.m_showOnceTag, uiParam.Price))
            return false;
        uiParam.m_arrBtnAction[uiParam.m_btnNum - 1]?.Invoke();
        return true;
    }

    public bool CheckSkip(CommonButtonTipUIParam? param)
    {
        if (param is not { ShowSkipTips: true } || !IsSkipped(param.SkipTags, param.Price))
            return false;
        param.BtnAction.ElementAtOrDefault(param.SkipActionIndex)?.Invoke();
        return true;
    }

    public void AddSkip(string? tag, long price = 0)
    {
        if (!string.IsNullOrEmpty(tag))
            m_skipList[tag] = Math.Max(price, m_skipList.GetValueOrDefault(tag));
    }

    public void RemoveSkip(string tag) => m_skipList.Remove(tag);

    /// <summary>The next role has agreed to nothing.</summary>
    public void OnRoleLogout() => m_skipList.Clear();

    private bool IsSkipped(string? tag, long price) =>
        !string.IsNullOrEmpty(tag) && m_skipList.TryGetValue(tag, out var agreed) && price <= agreed;
}
