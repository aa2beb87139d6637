namespace Holm.Game;

/// <summary>
/// A tab. Its template may have "SelectNode" and "NoSelectNode", one of which is seen, each with an "icon", and "SelectText" and
/// "NoSelectText" in them; "m_goRedNote" is shown while something waits there. What is missing is passed over.
/// </summary>
public class SwitchTabItem : UIEventItem<SwitchTabItem>
{
    private const float GrowTime = 0.16f;

    private Text? m_selectText,
        m_noSelectText;
    private Transform? m_selectNode,
        m_noSelectNode;
    private Image? m_selectIcon,
        m_noSelectIcon;
    private SceneObject? m_goRedNote;
    private bool m_isSelect;

    public bool IsSelect
    {
        get => m_isSelect;
        set => SetState(value);
    }

    public virtual void SetState(bool select)
    {
        var isChosen = select && !m_isSelect;
        m_isSelect = select;
        DTransform.SetGoEnable(m_selectNode, select);
        DTransform.SetGoEnable(m_noSelectNode, !select);
        if (!isChosen || m_selectIcon == null)
            return;
        m_selectIcon.transform.localScale = Vector3.one * 0.8f;
        Tween.Scale(m_selectIcon.sceneObject, Vector3.one, GrowTime).SetEase(Ease.OutBack).SetIgnoreTimeScale();
    }

    public virtual void SetRedNote(bool show) => DEngineUtil.SetSceneObjectActive(m_goRedNote, show);

    public void UpdateTabName(string tabName)
    {
        if (m_selectText != null)
            m_selectText.text = tabName;
        if (m_noSelectText != null)
            m_noSelectText.text = tabName;
    }

    public void SetTabIcon(string SelectIconUrl, string? NoSelectIconUrl = null)
    {
        UICommonCfg.SetSprite(m_selectIcon, SelectIconUrl);
        UICommonCfg.SetSprite(m_noSelectIcon, NoSelectIconUrl ?? SelectIconUrl);
    }

    protected override void BindMemberProperty()
    {
        (m_selectNode, m_noSelectNode) = (FindChild("SelectNode"), FindChild("NoSelectNode"));
        (m_selectText, m_noSelectText) = (
            FindChildComponent<Text>("SelectNode/SelectText"),
            FindChildComponent<Text>("NoSelectNode/NoSelectText")
        );
        (m_selectIcon, m_noSelectIcon) = (FindChildComponent<Image>("SelectNode/icon"), FindChildComponent<Image>("NoSelectNode/icon"));
        m_goRedNote = FindChild("m_goRedNote")?.sceneObject;
        SetRedNote(false);
        SetState(false);
    }
}
