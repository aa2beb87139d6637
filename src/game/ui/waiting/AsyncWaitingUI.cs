namespace Holm.Game;

/// <summary>The game waits for several things, known by their names, and goes on after the last of them.</summary>
[Template("AsyncWaitingUI")]
public sealed partial class AsyncWaitingUI : WaitingWindow
{
    private readonly HashSet<string> m_recordNameList = [];

    protected override SceneObject Sign => m_goTips;

    public void RecordAsyncUI(string className, string showTip)
    {
        if (m_recordNameList.Add(className))
            ShowTip(m_textTip, showTip);
    }

    public void RemoveRecordName(string className)
    {
        m_recordNameList.Remove(className);
        if (m_recordNameList.Count == 0)
            Close();
    }
}
