namespace Holm.Game;

/// <summary>
/// A tab. Its template may have "SelectNode" and "NoSelectNode", one of which is seen, with "icon", "SelectText" and "selectBg" in the one and
/// "icon", "NoSelectText" and "noSelectBg" in the other; "GraySelectText"; and "m_goRedNote", which is shown while something waits there.
/// What is missing is passed over.
/// </summary>
public class SwitchTabItem : UIEventItem<SwitchTabItem>
{
    private const float GrowTime = 0.16f;

    protected Text? m_graySelectText,
        m_selectText,
        m_noSelectText;
    protected Transform? m_selectNode,
        m_noSelectNode;
    protected Image? m_selectIcon,
        m_noSelectIcon,
        m_selectBg,
        m_noSelectBg;
    protected SceneObject? m_goRedNote;
    protected bool m_isSelect;
    private UIEffectSortingLayer? m_layerRedPoint;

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

    public virtual void SetRedNote(Func<bool> show) => ShowDot(m_goRedNote, show);

    /// <summary>Writes all its captions, and perhaps makes them as wide as their words.</summary>
    public void UpdateTabName(string tabName, bool isChageSize = true)
    {
        SetCaption(m_graySelectText, tabName, isChageSize);
        SetCaption(m_selectText, tabName, isChageSize);
        SetCaption(m_noSelectText, tabName, isChageSize);
    }

    /// <summary>Icons keep the size that the template gives them.</summary>
    public void SetTabIcon(string SelectIconUrl, string? NoSelectIconUrl = null)
    {
        UICommonCfg.SetSprite(m_selectIcon, SelectIconUrl);
        UICommonCfg.SetSprite(m_noSelectIcon, NoSelectIconUrl ?? SelectIconUrl);
    }

    /// <summary>An empty name leaves that ground as it is.</summary>
    public void SetTabBg(string? selectBg, string? noSelectBg)
    {
        if (!string.IsNullOrEmpty(selectBg))
            UICommonCfg.SetSprite(m_selectBg, selectBg);
        if (!string.IsNullOrEmpty(noSelectBg))
            UICommonCfg.SetSprite(m_noSelectBg, noSelectBg);
    }

    public void SetTabIconPos(Vector2 selectPos, Vector2 noSelectPos)
    {
        if (m_selectIcon != null)
            m_selectIcon.transform.localPosition = selectPos;
        if (m_noSelectIcon != null)
            m_noSelectIcon.transform.localPosition = noSelectPos;
    }

    /// <summary>Gives a place for the red dot the common one, unless the template has drawn its own.</summary>
    public void CreateDefaultRedNote()
    {
        if (IsBare(m_goRedNote))
            CreateUIEffect(CommonEffectID.EffectRedPoint, m_goRedNote!.transform);
    }

    internal static bool IsBare(SceneObject? place) =>
        place != null && place.GetComponent<Image>() == null && place.transform.childCount == 0;

    /// <summary>A caption that is stretched over its tab keeps that width, and its words shrink instead.</summary>
    internal static void SetCaption(Text? caption, string words, bool resize)
    {
        if (caption == null)
            return;
        caption.text = words;
        var rect = caption.rectTransform;
        if (resize && rect.anchorMin.x == rect.anchorMax.x)
            rect.SetSizeWithCurrentAnchors(0, caption.preferredWidth);
    }

    protected override void BindMemberProperty()
    {
        m_selectNode = FindChild("SelectNode");
        m_noSelectNode = FindChild("NoSelectNode");
        m_graySelectText = FindChildComponent<Text>("GraySelectText");
        m_selectText = FindChildComponent<Text>("SelectNode/SelectText");
        m_noSelectText = FindChildComponent<Text>("NoSelectNode/NoSelectText");
        m_selectIcon = FindChildComponent<Image>("SelectNode/icon");
        m_noSelectIcon = FindChildComponent<Image>("NoSelectNode/icon");
        m_selectBg = FindChildComponent<Image>("SelectNode/selectBg");
        m_noSelectBg = FindChildComponent<Image>("NoSelectNode/noSelectBg");
        m_goRedNote = FindChild("m_goRedNote")?.sceneObject;
        m_layerRedPoint = FindChildComponent<UIEffectSortingLayer>("m_goRedNote");

        DEngineUtil.SetSceneObjectActive(m_goRedNote, false);
        CreateDefaultRedNote();
        DTransform.SetGoEnable(m_selectNode, false);
        DTransform.SetGoEnable(m_noSelectNode, true);
    }

    protected override void OnSortingOrderChg()
    {
        if (m_layerRedPoint != null)
            m_layerRedPoint.ResetLayer();
    }
}

/// <summary>Hangs below a tall window.</summary>
public sealed class FootTab : SwitchTabItem;

/// <summary>Stands with its icon in the bar of a whole screen.</summary>
public sealed class BarTab : SwitchTabItem;

/// <summary>Filters or sorts what lies below it.</summary>
public sealed class ChipTab : SwitchTabItem;
