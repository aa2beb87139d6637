using System.Reflection;

namespace Holm.Exchange;

using Holm.Battle;

/// <summary>Copies attributes between the battle's record and the protocol's. Both have them under the same names; what only one knows stays as it is.</summary>
public static class BattleAttrUtil
{
    private static readonly (FieldInfo cs, PropertyInfo battle)[] s_pairs =
    [
        .. from cs in typeof(CSActorBattleAttrData).GetFields()
        let battle = typeof(ActorAttrData).GetProperty(cs.Name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase)
        where battle != null
        select (cs, battle),
    ];

    public static int Count => s_pairs.Length;

    public static void CSAttrToBattleAttr(CSActorBattleAttrData csAttrData, ActorAttrData attrData)
    {
        foreach (var (cs, battle) in s_pairs)
            battle.SetValue(attrData, battle.PropertyType == typeof(FP) ? new FP((long)cs.GetValue(csAttrData)!) : cs.GetValue(csAttrData));
    }

    public static void BattleAttrToCSAttr(ActorAttrData attrData, CSActorBattleAttrData csAttrData)
    {
        foreach (var (cs, battle) in s_pairs)
            cs.SetValue(csAttrData, battle.GetValue(attrData) is FP value ? value.RawValue : battle.GetValue(attrData));
    }
}
