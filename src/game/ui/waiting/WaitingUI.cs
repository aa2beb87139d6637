namespace Holm.Game;

/// <summary>The game waits for one thing, known by its number: a reply of the server, or one of the fixed ones.</summary>
[Template("WaitingUI")]
public sealed partial class WaitingUI : WaitingWindow
{
    /// <summary>The start of a co-op battle, which may take its time.</summary>
    public const uint RelayBattleStart = 1000007;

    private uint m_funcID;

    protected override SceneObject Sign => m_goTips;
    protected override bool IsPatient => m_funcID == RelayBattleStart;

    /// <summary>The newest wait takes the place of the one before.</summary>
    public void ShowWaitUI(uint funcID, string tip, Action? onWaiting)
    {
        m_funcID = funcID;
        ShowTip(m_textTip, tip);
        onWaiting?.Invoke();
    }

    /// <summary>Whether that was what it waited for; 0 ends any wait.</summary>
    public bool FinWaitUI(uint funcID) => funcID == 0 || funcID == m_funcID;
}
