/*
 * Each call of Init appends a message to the shown text, which alone keeps the earlier ones.
 */
namespace Holm.Game;

/// <summary>For developers: what went wrong, the latest last.</summary>
[Template("LogUI")]
public sealed partial class LogUI : UIWindow
{
    private const int MostLetters = 20_000;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(string msg)
    {
        var text = m_textLog.text == "" ? msg : $"{m_textLog.text}\n\n{msg}";
        // Cuts from the front, even within a message: of 20,500 letters the first 500 go.
        m_textLog.text = text.Length > MostLetters ? text[^MostLetters..] : text;
    }

    private void OnClickCloseBtn() => Close();
}
