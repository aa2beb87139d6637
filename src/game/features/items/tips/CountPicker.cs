namespace Holm.Game;

/// <summary>A number that is typed, or stepped by two buttons that run on while they are held. It tells the player of its limits.</summary>
[Template("CountPicker")]
public sealed partial class CountPicker : UIWindowWidget
{
    private int m_least;
    private Func<int> m_most = static () => 1;
    private Action? m_changed;

    public int Value { get; private set; }

    /// <summary>Whether a step below the least is worth a tip; always, unless told otherwise.</summary>
    public Func<bool>? WarnsAtLeast { get; set; }

    /// <summary>What the player does when he leaves the field.</summary>
    public Signal<string> OnEndEdit => m_inputBuyNum.onEndEdit;

    public void Init(int least, Func<int> most, int value, Action? changed = null)
    {
        m_least = least;
        m_most = most;
        m_changed = changed;
        SetValue(value);
    }

    public void SetValue(long value)
    {
        Value = (int)Math.Max(m_least, Math.Min(value, m_most()));
        m_inputBuyNum.SetTextWithoutNotify($"{Value}");
        m_changed?.Invoke();
    }

    /// <summary>Whether the field holds a number. If not, the player is told, and it falls back on this one.</summary>
    public bool CheckTyped(int fallback)
    {
        if (long.TryParse(m_inputBuyNum.text, out _))
            return true;
        SetValue(fallback);
        UIManager.ShowTipMsg(TextDefine.ID_LABEL_COMMON_INPUT_TIPS);
        return false;
    }

    protected override void RegisterEvent() =>
        m_inputBuyNum.onValueChanged.AddListener(text =>
        {
            if (long.TryParse(text, out var typed))
                SetValue(typed);
        });

    private void OnClickAddBtn()
    {
        if (Value < m_most())
        {
            SetValue(Value + 1);
            return;
        }
        m_btnAdd.BreakClick();
        UIManager.ShowTipMsg(TextDefine.ID_LABEL_EQUIP_MAX_USE_NUM);
    }

    private void OnClickSubtractBtn()
    {
        if (Value > m_least)
        {
            SetValue(Value - 1);
            return;
        }
        m_btnSubtract.BreakClick();
        if (WarnsAtLeast?.Invoke() != false)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_EQUIP_MIN_USE_NUM);
    }
}
