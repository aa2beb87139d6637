namespace Holm.Engine;

/// <summary>Is on or off, and changes with each click. In a group at most one is on.</summary>
public class Toggle : Selectable, IPointerClickHandler
{
    private bool m_isOn;

    /// <summary>Shown while it is on.</summary>
    public SceneObject? onMark
    {
        get;
        set
        {
            field = value;
            ShowMarks();
        }
    }

    /// <summary>Shown while it is off.</summary>
    public SceneObject? offMark
    {
        get;
        set
        {
            field = value;
            ShowMarks();
        }
    }

    public ToggleGroup? group
    {
        get;
        set
        {
            if (field != null)
                field.Toggles.Remove(this);
            field = value;
            if (value == null)
                return;
            value.Toggles.Add(this);
            if (isOn)
                value.SwitchOthersOff(this);
        }
    }

    public Signal<bool> onValueChanged { get; } = new();

    public bool isOn
    {
        get => m_isOn;
        set
        {
            if (m_isOn == value || !value && group != null && !group.MaySwitchOff(this))
                return;
            SetIsOnWithoutNotify(value);
            if (value && group != null)
                group.SwitchOthersOff(this);
            onValueChanged.Invoke(value);
        }
    }

    public void SetIsOnWithoutNotify(bool value)
    {
        m_isOn = value;
        ShowMarks();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable())
            isOn = !isOn;
    }

    protected internal override void OnDestroy() => group = null;

    private void ShowMarks()
    {
        if (onMark != null)
            onMark.SetActive(m_isOn);
        if (offMark != null)
            offMark.SetActive(!m_isOn);
    }
}

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Behaviour
{
    /// <summary>Whether a click may switch off the one that is on.</summary>
    public bool allowSwitchOff { get; set; }

    [field: NotCloned]
    internal List<Toggle> Toggles { get; } = [];

    internal bool MaySwitchOff(Toggle toggle) => allowSwitchOff || Toggles.Exists(other => other != toggle && other.isOn);

    internal void SwitchOthersOff(Toggle on)
    {
        foreach (var toggle in Toggles.ToArray())
            if (toggle != on)
                toggle.isOn = false;
    }
}
