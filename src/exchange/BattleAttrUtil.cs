using System.Reflection;

namespace Holm.Exchange;

using Holm.Battle;

/// <summary>Copies attributes between the battle's record and the protocol's. Both have them under the same names; what only one knows stays as it is.</summary>
public static class BattleAttrUtil
{
    private static readonly (FieldInfo cs, ActorAttrDataType type)[] s_pairs =
    [
        .. from cs in typeof(CSActorBattleAttrData).GetFields()
        let type = Enum.TryParse<ActorAttrDataType>(cs.Name, true, out var known) ? known : ActorAttrDataType.None
        where type != ActorAttrDataType.None
        select (cs, type),
    ];

    public static void CSAttrToBattleAttr(CSActorBattleAttrData csAttrData, ActorAttrData attrData)
    {
        foreach (var (cs, type) in s_pairs)
            attrData[type] = cs.GetValue(csAttrData) is int whole ? whole : new FP((long)cs.GetValue(csAttrData)!);
    }

    public static void BattleAttrToCSAttr(ActorAttrData attrData, CSActorBattleAttrData csAttrData)
    {
        foreach (var (cs, type) in s_pairs)
            cs.SetValue(csAttrData, cs.FieldType == typeof(int) ? (object)attrData[type].AsInt : attrData[type].RawValue);
    }
}
