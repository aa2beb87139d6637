/*
 * Lists the player's power and attributes once, on creation: Describe turns each effect into a
 * name and a text, and OfType drops its nulls. Without a current player the power is 0 and the
 * list is empty.
 */
namespace Holm.Game;

/// <summary>The role's power, and all the attributes that it has.</summary>
[Template("EquipPropertyDetailUI")]
public sealed partial class EquipPropertyDetailUI : UIWindow
{
    private const float LeastPercent = 0.0001f;

    private List<AddAttrDetailItem>? m_proList;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    /// <summary>Name and value of an attribute; null for one that players aren't shown or that is too small to tell.</summary>
    public static AttrDisplayInfo? Describe(ActorAttrImpactData attr)
    {
        if (
            attr.m_value is 0 or float.NaN
            || AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(attr.m_dataType) is not { IsShow: 1 } row
        )
            return null;
        // An absolute value is rounded down, but where that gives 0 it is shown as 1: 12.7 becomes
        // 12, and 0.4 becomes 1.
        if (row.IsShowPercent == 0 && attr.m_addType == ActorAttrAddType.ABSOLUTE_VAL)
            return new(row.AttrShowName, $"{(MathF.Floor(attr.m_value) is not 0 and var whole ? (long)whole : 1)}");
        // The rest are fractions shown as percentages: 0.125 becomes 12.50%, while 0.00005 lies
        // below LeastPercent and gives null.
        var percent = Math.Round(attr.m_value * 100.0, 4, MidpointRounding.AwayFromZero);
        return Math.Abs(percent) / 100 < LeastPercent
            ? null
            : new(row.AttrShowName, percent.ToString("0.00", CultureInfo.InvariantCulture) + "%");
    }

    protected override void OnCreate()
    {
        m_textFight.text = $"{PlayerData.Current?.FightVal ?? 0}";
        var lines = PlayerData.Current?.AttrImpactMgr.listEffect.Select(Describe).OfType<AttrDisplayInfo>().ToList() ?? [];
        this.Fill(ref m_proList, lines, m_rectContent, (row, line) => row.UpdateItem(line.attrName, line.strVal));
    }

    private void OnClickCloseBtn() => Close();
}
