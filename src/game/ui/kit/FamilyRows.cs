namespace Holm.Game;

/// <summary>An attribute of something that grows.</summary>
[Template("AttrCell")]
public sealed partial class AttrCell : UIWindowWidget
{
    public void Init(string icon, string attrName, string value, string gain = "")
    {
        UICommonCfg.SetSprite(m_imgIcon, icon);
        m_textName.text = attrName;
        m_textValue.text = value;
        m_textGain.text = gain;
    }
}

/// <summary>What a step of growth brings.</summary>
[Template("UnlockRow")]
public sealed partial class UnlockRow : UIEventItem<UnlockRow>
{
    private static readonly Color s_open = Color.Parse("#3B2F5C"),
        s_locked = Color.Parse("#927650");

    public void Init(string icon, string title, string words, bool isOpen, ColorQuality quality = ColorQuality.COLOR_LAN)
    {
        UICommonCfg.SetSprite(m_imgSlot, UICommonCfg.GetItemQualityImgName(isOpen ? quality : ColorQuality.COLOR_NONE));
        UICommonCfg.SetSprite(m_imgIcon, icon);
        m_imgIcon.color = isOpen ? Color.white : s_locked;
        (m_textName.text, m_textName.color) = (title, isOpen ? s_open : s_locked);
        m_textDesc.text = words;
        m_goLock.SetActive(!isOpen);
    }
}

/// <summary>A chest on a bar of points.</summary>
[Template("MilestoneChest")]
public sealed partial class MilestoneChest : UIEventItem<MilestoneChest>
{
    /// <summary>It stands at a part of the bar's length, from 0 to 1.</summary>
    public void Init(float at, string points, ClaimState state, string chest = "art-chest-wood")
    {
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_textPoints.text = points;
        UICommonCfg.SetSprite(m_imgChest, state == ClaimState.Done ? "art-chest-open" : chest);
        m_goRays.SetActive(state == ClaimState.Claim);
        m_goRed.SetActive(state == ClaimState.Claim);
    }
}

/// <summary>One of the first three of a ranking.</summary>
[Template("PodiumPlace")]
public sealed partial class PodiumPlace : UIEventItem<PodiumPlace>
{
    /// <summary>Where the player's head or figure is made.</summary>
    public RectTransform Head => m_tfHead;

    /// <summary>Without a name the step stands empty.</summary>
    public void Init(string? playerName, string score = "")
    {
        m_tfHead.sceneObject.SetActive(playerName != null);
        (m_textName.text, m_textScore.text) = (playerName ?? "", playerName == null ? "-" : score);
    }
}

/// <summary>A line of a celebration.</summary>
[Template("ChangeLine")]
public sealed partial class ChangeLine : UIWindowWidget
{
    /// <summary>Without an old value it shows only the new one.</summary>
    public void Init(string what, string before, string now)
    {
        m_textName.text = what;
        m_textOld.text = before;
        m_textNew.text = now;
        m_goArrow.SetActive(before != "");
    }
}
