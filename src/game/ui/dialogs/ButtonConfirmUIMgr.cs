namespace Holm.Game;

/// <summary>Remembers, until the program ends, which dialogs the player doesn't want to see again.</summary>
public sealed class ButtonConfirmUIMgr : Singleton<ButtonConfirmUIMgr>
{
    private readonly HashSet<string> m_skipList = [];

    /// <summary>Does what the dialog would have led to, if it is to be skipped.</summary>
    public bool CheckSkip(ButtonTipTitleConfirmUIParam uiParam)
    {
        if (!IsSkipped(uiParam.m_showOnceTag))
            return false;
        uiParam.m_arrBtnAction[uiParam.m_btnNum - 1]?.Invoke();
        return true;
    }

    public bool CheckSkip(CommonButtonTipUIParam? param)
    {
        if (param is not { ShowSkipTips: true } || !IsSkipped(param.SkipTags))
            return false;
        param.BtnAction.ElementAtOrDefault(param.SkipActionIndex)?.Invoke();
        return true;
    }

    public void AddSkip(string? tag)
    {
        if (!string.IsNullOrEmpty(tag))
            m_skipList.Add(tag);
    }

    public void RemoveSkip(string tag) => m_skipList.Remove(tag);

    private bool IsSkipped(string? tag) => !string.IsNullOrEmpty(tag) && m_skipList.Contains(tag);
}
