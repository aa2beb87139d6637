namespace Holm.Game;

/// <summary>What a row with an attribute shows. The caller may add a picture.</summary>
public sealed record AttrDisplayInfo(string attrName, string strVal, string iconName = "");

/// <summary>Writes attributes as players read them: plain amounts, or percentages where they are meant.</summary>
public static class AttrHelper
{
    public const string OneDecimal = "{0:0.#}";

    /// <summary>With one decimal where it has any; "0" for nothing and for an attribute that no table knows.</summary>
    public static string GetAttrValString(ActorAttrImpactData? impact) => GetAttrDisplayInfo(impact)?.strVal ?? "0";

    public static AttrDisplayInfo? GetAttrDisplayInfo(ActorAttrImpactData? impact) =>
        impact == null ? null : GetAttrDisplayInfo(impact.m_dataType, impact.m_value, impact.m_addType, OneDecimal);

    /// <summary>Null for an attribute that no table knows.</summary>
    public static string? GetAttrValString(ActorAttrDataType dataType, float value, ActorAttrAddType addType, string format = "{0:0}")
    {
        if (AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(dataType) is not { } row)
            return null;
        var isPlain = addType == ActorAttrAddType.ABSOLUTE_VAL && row.IsShowPercent != 1;
        return isPlain
            ? TextConfigMgr.Instance.Floatdispose(ZavMath.NormalizeFloat(value), format)
            : TextConfigMgr.Instance.Floatdispose(ZavMath.NormalizeFloat(value) * 100, format) + "%";
    }

    public static AttrDisplayInfo? GetAttrDisplayInfo(
        ActorAttrDataType dataType,
        float value,
        ActorAttrAddType addType,
        string format = "{0:0}"
    ) =>
        GetAttrValString(dataType, value, addType, format) is { } text
            ? new AttrDisplayInfo(AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(dataType)!.AttrShowName, text)
            : null;

    /// <summary>An attribute as tables give it, with one decimal where it has any.</summary>
    public static AttrDisplayInfo? GetAttrDisplayInfo(ResAttrImpactData? data, float addRate = 1) =>
        data == null || data.DataType == 0
            ? null
            : GetAttrDisplayInfo((ActorAttrDataType)data.DataType, data.Value * addRate, (ActorAttrAddType)data.AddType, OneDecimal);

    /// <summary>Those that say something.</summary>
    public static void FiltrationResAttrImpactData(ResAttrImpactData[] arr, List<ResAttrImpactData> list)
    {
        list.Clear();
        foreach (var data in arr)
            if (data.DataType != 0)
                list.Add(data);
    }
}
