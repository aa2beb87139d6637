namespace Holm.Game;

/// <summary>What the codex says of a monster, in a bubble above it.</summary>
[Template("ChapterMonsterTipWidget")]
public sealed partial class ChapterMonsterTipWidget : UIWindowWidget
{
    public void RefreshUI(int monsterId, RectTransform monster)
    {
        if (TuJianConfigMgr.Instance.GetMonsterTuJianConfig((uint)monsterId) is not { } row)
            return;
        Show(true);
        m_textName.text = row.NameID;
        m_textDec.text = row.DescID;
        Bubble.PlaceAbove(m_rectPanel, m_rectTail, monster, 0);
    }

    private void OnClickClosePanelBtn() => Show(false);
}
