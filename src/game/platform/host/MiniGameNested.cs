namespace Holm.Game;

/// <summary>The host's check for words that it doesn't allow.</summary>
public sealed class MiniGameNested : Singleton<MiniGameNested>
{
    private string m_strSensitiveWordCheck = "";
    private Action<string>? m_actionSensitiveWordCheck;

    /// <summary>The callback gets as many stars as the text has letters, and only if it is not allowed.</summary>
    public void SensitiveWordCheck(string text, Action<string> callback)
    {
        (m_strSensitiveWordCheck, m_actionSensitiveWordCheck) = (text, callback);
        MiniGameLib.SensitiveWordCheck(text, OnAnswer);
    }

    /// <summary>Checks each change of a field. Most fields need that on one host only.</summary>
    public void Guard(InputField field, bool onAnyHost = false)
    {
        if (MiniGameLib.IsMiniGame() && (onAnyHost || MiniGameLib.IsDyGame()))
            field.onValueChanged.AddListener(text => SensitiveWordCheck(text, stars => field.text = stars));
    }

    private void OnAnswer(bool isSensitive)
    {
        if (isSensitive)
            m_actionSensitiveWordCheck?.Invoke(new string('*', m_strSensitiveWordCheck.Length));
    }
}
