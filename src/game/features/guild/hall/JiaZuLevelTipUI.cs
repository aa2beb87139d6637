/*
 * Lists the guild levels from the grade table, one row a level, and shows where the player's own
 * guild stands among them. The list reuses its rows while scrolling, so Init sets each field anew.
 */
namespace Holm.Game;

/// <summary>What each level of a guild brings.</summary>
[Template("JiaZuLevelTipUI")]
public sealed partial class JiaZuLevelTipUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        var rows = JiaZuCfgMgr.Instance.GetAllJiaZuGradeCfg();
        CreateWidget<UIRecycleListWidget<JiaZuLevelTipItem>>(m_scrollList.sceneObject)!
            .Init(rows.Count, m_itemProperty, (row, i) => row.Init(rows[i]));
    }

    private void OnClickCloseBtn() => Close();
}

[Template("JiaZuLevelTipUI/m_itemProperty")]
public sealed partial class JiaZuLevelTipItem : UILoopItemWidget
{
    public void Init(LeagueGradeConfig row)
    {
        m_textLevel.text = $"{row.Grade}";
        m_textValue.text = row.GradeEffect;
        m_textNum.text = $"{row.PlayerNumLimit}";
        // In a guild of level 5, row 5 gets the marked background, and the shields are grey from
        // row 6 on.
        UICommonCfg.SetSprite(sceneObject.GetComponent<Image>(), row.Grade == JiaZuDataMgr.Instance.JiaZuLevel ? "row-self" : "row");
        UISpriteHelper.Instance.SetGray(m_imgShield, row.Grade > JiaZuDataMgr.Instance.JiaZuLevel);
    }
}
