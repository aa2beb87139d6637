namespace Holm.Game;

/// <summary>One value of a weapon at one level or star, for a player with this attack and health.</summary>
/// <param name="StarsTimes">How much more it deals in the same time by its stars. A single hit is told without them.</param>
public readonly record struct WeaponValue(
    BagWeaponShowAttrData Shown,
    ResAttrImpactData[] Impacts,
    float Atk,
    float MaxHp,
    float StarsTimes = 1
)
{
    /// <summary>Keeps 34.999998 from being cut down to 34.</summary>
    private const float Rounding = 0.001f;

    public ItemShowType Type => (ItemShowType)Shown.ShowType;

    /// <summary>Null for a value that doesn't depend on the player.</summary>
    private int? Amount =>
        (int?)(
            Rounding
            + Type switch
            {
                ItemShowType.AttackType => Hit,
                ItemShowType.TenSecondsType => Hit * Shown.ShowTypeParam * StarsTimes,
                ItemShowType.RecoverHPPercentType => Health * Of(ActorAttrDataType.RecoverHpRatio),
                ItemShowType.RecoverShieldPercentType => Health * Of(ActorAttrDataType.RecoverShiledRatio),
                ItemShowType.HPRatioType => Health + Of(ActorAttrDataType.BagWeaponHP),
                _ => (float?)null,
            }
        );

    private float Hit => Atk * (1 + Of(ActorAttrDataType.OutSideDamageRatio)) + Of(ActorAttrDataType.WeaponLvUpFixedValue);

    private float Health => MaxHp * Of(ActorAttrDataType.BagWeaponAddHPRatio);

    public override string ToString() =>
        Amount switch
        {
            null => Preview(Shown.ShowTypeParam),
            < 1 when Type is ItemShowType.RecoverHPPercentType or ItemShowType.RecoverShieldPercentType => "1",
            var amount => $"{amount}",
        };

    /// <summary>What the next step changes; empty when nothing.</summary>
    public string ChangeTo(WeaponValue next)
    {
        var change = next.Amount - Amount ?? MathF.Round(next.Shown.ShowTypeParam - Shown.ShowTypeParam, 3);
        return change == 0 ? "" : (change > 0 ? "+" : "") + (Amount == null ? Preview(change) : TextFormat.Number(change));
    }

    private string Preview(float value) => BagWeaponConfigMgr.Instance.GetBagWeaponPreviewDecs(Type, value);

    private float Of(ActorAttrDataType type) => Array.Find(Impacts, impact => impact.DataType == (int)type)?.Value ?? 0;
}

/// <summary>One value of a weapon or a super weapon, with its name and picture.</summary>
[Template("BagWeaponDetailAttrItem")]
public sealed partial class BagWeaponDetailAttrItem : UIWindowWidget
{
    public void InitAttr(BagWeaponShowAttrData data, BagWeaponUpLevelConfig lvCfg, GameActorAttrData attrData, float starsTimes = 1) =>
        Show(new WeaponValue(data, lvCfg.WeaponImpactData, attrData.Atk, attrData.MaxHp, starsTimes));

    /// <summary>The next level may also add to the player's own health and attack.</summary>
    public void UpdateNextAttr(
        BagWeaponShowAttrData data,
        BagWeaponUpLevelConfig lvCfg,
        BagWeaponShowAttrData nextData,
        BagWeaponUpLevelConfig nextLvCfg,
        GameActorAttrData attrData,
        int nextAddRoleHP,
        int nextAddRoleAtk,
        float starsTimes = 1
    ) =>
        Show(
            new WeaponValue(data, lvCfg.WeaponImpactData, (int)attrData.Atk, attrData.MaxHp, starsTimes),
            new WeaponValue(
                nextData,
                nextLvCfg.WeaponImpactData,
                (int)attrData.Atk + nextAddRoleAtk,
                attrData.MaxHp + nextAddRoleHP,
                starsTimes
            )
        );

    public void Show(WeaponValue now, WeaponValue? next = null) =>
        Show(now.Type, now.ToString(), next == null ? "" : now.ChangeTo(next.Value));

    public void Show(ItemShowType type, string value, string gain = "")
    {
        if (BagWeaponConfigMgr.Instance.GetBagWeaponShowTypeConfig((int)type) is not { } kind)
            return;
        m_textName.text = kind.ShowTypeName;
        m_textValue.text = value;
        m_textGain.text = gain;
        UICommonCfg.SetSprite(m_imgIcon, kind.TypeIcon);
    }
}

/// <summary>What a weapon adds to the player himself, whether he takes it along or not.</summary>
[Template("BagWeaoinDetailuiAttrItem")]
public sealed partial class BagWeaoinDetailuiAttrItem : UIWindowWidget
{
    public static ResAttrImpactData? BonusOf(BagWeaponUpLevelConfig? level) =>
        level?.RoleAttrImpactData.FirstOrDefault(static bonus => bonus.DataType != 0);

    public void SetMaxValue(ResAttrImpactData? data)
    {
        var kind = KindOf(data);
        m_textType.text = data == null ? "???" : kind?.AttrShowName ?? "";
        m_textAttr.text = data == null ? "0" : Signed(data);
    }

    /// <summary>A percentage is followed by the whole of the next one, an amount by its increase.</summary>
    public void SetUpgradeValue(ResAttrImpactData? now, ResAttrImpactData? next)
    {
        var (kind, nextKind) = (KindOf(now), KindOf(next));
        m_textType.text = (kind ?? nextKind)?.AttrShowName ?? "";
        var value = kind == null ? "" : Format(kind, now!.Value);
        var gain = nextKind == null ? 0 : next!.Value - (nextKind.IsShowPercent == 1 ? 0 : now?.Value ?? 0);
        m_textAttr.text = gain == 0 ? value : G.R(TextDefine.ID_LABEL_BAG_WEAPON_DETAIL_UI_ATTR_ADD_TEXT, value, Format(nextKind!, gain));
    }

    /// <summary>Both values in full, as the stars of super weapons show them.</summary>
    public void SetBothValues(ResAttrImpactData? now, ResAttrImpactData next)
    {
        m_textType.text = KindOf(next)?.AttrShowName ?? "";
        m_textAttr.text = G.R(Texts.Weapons.FromTo, Signed(now ?? new ResAttrImpactData { DataType = next.DataType }), Signed(next));
    }

    private static AttrDataConfig? KindOf(ResAttrImpactData? bonus) =>
        bonus == null ? null : AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(bonus.DataType);

    private static string Signed(ResAttrImpactData bonus) =>
        KindOf(bonus) is not { } kind ? "" : (kind.IsShowPercent == 1 ? "" : "+") + Format(kind, bonus.Value);

    private static string Format(AttrDataConfig kind, float value) =>
        kind.IsShowPercent == 1 ? $"{TextFormat.Number(ZavMath.NormalizeFloat(value * 100))}%" : TextFormat.Number(value);
}
