namespace Holm.Game;

/// <summary>An entry as its panel holds it.</summary>
public interface IMainLevelPageBtn
{
    /// <summary>Shows or hides it, and brings its red dot up to date.</summary>
    void CheckFuncOpen();
}

/// <summary>
/// A button at the edge of the fight page that leads to a feature. It is made once its function and its activity are open, takes icon and
/// name from the function's row, and looks at <see cref="IsShown"/> after each of its events.
/// </summary>
[Template("MainLevelPageBtn")]
public abstract partial class MainLevelPageBtnBase(FuncType funcType, ActivityType activity = MainLevelPageBtnBase.Always)
    : UIEventItem<MainLevelPageBtnBase>,
        IMainLevelPageBtn
{
    public const float SideSize = 92;

    private const ActivityType Always = ActivityType.ACTIVITY_TYPE_MAX;

    public FuncType FType => funcType;
    public bool HasRedPoint => m_tfRedPoint.sceneObject.activeSelf;

    /// <summary>Its function is open and its activity runs.</summary>
    public bool IsOpen => IsFuncOpen && (activity == Always || ActivityDataMgr.Instance.IsActivtyOpen(activity));

    protected bool IsFuncOpen => FuncOpenMgr.Instance.CheckFuncOpen(FType);

    /// <summary>Its activity runs, or has ended and may still be collected from.</summary>
    protected bool IsOpenOrLingers => ActivityDataMgr.Instance.IsActivtyOpenAndDelay(activity);

    /// <summary>False for a feature that greets with a sound of its own.</summary>
    protected virtual bool HasClickSound => false;

    /// <summary>Makes the button in a panel.</summary>
    public void Create(UIWindowBase panel, Transform parent, float size, bool showName)
    {
        if (!CreateByPath(UIManager.GetUIResourcePath("MainLevelPageBtn"), panel, parent))
            return;
        m_transform.sizeDelta = Vector2.one * size;
        m_textName.sceneObject.SetActive(showName);
        CheckFuncOpen();
    }

    public virtual void CheckFuncOpen()
    {
        var isShown = IsShown();
        Show(isShown);
        if (isShown)
            RefreshRedPoint();
        else
            SetRedPoint(static () => false);
    }

    public void RefreshRedPoint() => SetRedPoint(IsRed);

    public void SetRedPoint(Func<bool> isShow)
    {
        ShowDot(m_tfRedPoint.sceneObject, isShow);
        (Parent as MainCommonUIBase)?.OnEntryChanged(this);
    }

    protected virtual bool IsShown() => IsOpen;

    protected virtual bool IsRed() => false;

    protected abstract void OnClick();

    /// <summary>For RegisterEvent: events without arguments.</summary>
    protected void CheckOn(params ReadOnlySpan<int> events)
    {
        foreach (var id in events)
            AddUIEvent(id, CheckFuncOpen);
    }

    protected override void BindMemberProperty()
    {
        m_go.name = GetType().Name;
        IsClickSound = HasClickSound;
        BindClickEvent(_ => OnClick());
        InitIcon();
        InitName();
        CreateUIEffect(CommonEffectID.EffectRedPoint, m_tfRedPoint);
        SetRedPoint(static () => false);
        ShowNote("");
        FuncOpenMgr.Instance.AddTransform(FType, m_transform);
    }

    /// <summary>Without a name, that of the function's row.</summary>
    protected void InitIcon(string? iconName = null) =>
        UICommonCfg.SetSprite(m_imgIcon, iconName ?? FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)FType)?.FuncIcon);

    protected void InitName(string? text = null) =>
        m_textName.text = text ?? FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)FType)?.FuncNameID ?? "";

    protected void InitEffect(CommonEffectID lower, CommonEffectID upper)
    {
        CreateUIEffect(lower, m_tfLowerEffect);
        CreateUIEffect(upper, m_tfUpperEffect);
    }

    /// <summary>A word below the name, where the countdown would stand.</summary>
    protected void ShowNote(string note) => m_textTime.Stop(note);

    /// <summary>Counts down below the name; a running countdown is set anew.</summary>
    protected void InitTime(int time) => m_textTime.RunAsClock(TimeUtil.GetServerSeconds() + time, withHours: true, EndTimeShow);

    protected void ResetTimer() => m_textTime.Stop();

    /// <summary>The countdown has run out.</summary>
    protected virtual void EndTimeShow() { }
}
