/*
 * Turns the parsed text of a timeline into a SkillDispData by reflection, so the records' own
 * fields decide what may be written. Fill finds the array for each element's kind, FillElement
 * creates the element and sets its triggers, and FillRecord and ReadField go down through nested
 * records until Read converts a single value. Slips in the text are told to complain with their
 * line and a path such as "Buff 2: buffId", and the work goes on with a default in that place. So
 * one pass can tell of many slips, and a result that comes back is not by itself a sign that the
 * text was right.
 */
using System.Globalization;
using System.Reflection;
using Holm.Battle;
using Holm.Content.Tables;

namespace Holm.Content.Skills;

/// <summary>
/// Makes a timeline of its text: a list of elements, each with its kind and the fields that differ from their defaults. Fields are called as in
/// the records, but for the "m_" before them. "at", "until" and "when" are short for an element's start, stop and event.
/// </summary>
public sealed class TimelineFiller(Dictionary<string, HashSet<long>> rows, Func<string, bool> hasEffect, Action<int, string> complain)
{
    /// <summary>
    /// Maps a kind to the field of SkillDispData that holds its elements. Each public field there
    /// has to be an array, and no two element types may shorten to the same kind, or this
    /// initializer throws.
    /// </summary>
    private static readonly Dictionary<string, FieldInfo> s_kinds = typeof(SkillDispData)
        .GetFields()
        .ToDictionary(list => KindOf(list.FieldType.GetElementType()!));

    /// <summary>Fields that name a row of a table.</summary>
    private static readonly Dictionary<string, string> s_references = new()
    {
        [nameof(SkillElemBuff.m_buffId)] = "BuffConfig",
        [nameof(SkillElemSummonNpc.m_npcResID)] = "MonsterCfg",
        [nameof(SkillElemSoundConfig.m_soundResId)] = "SoundBaseConfig",
        [nameof(SkillEffectInfo.m_effectGroupID)] = "SkillEffectGroupConfig",
    };

    private static readonly FieldInfo s_effect = typeof(SkillEffectInfo).GetField(nameof(SkillEffectInfo.m_templatePath))!;

    /// <summary>
    /// Describe looks up here what Read couldn't convert. A new field type that is no enum needs an
    /// entry here as well as a case in Read, or a slip in it throws instead of being told.
    /// </summary>
    private static readonly Dictionary<Type, string> s_expected = new()
    {
        [typeof(FP)] = "a number",
        [typeof(string)] = "a text",
        [typeof(bool)] = "true or false",
        [typeof(TSVector)] = "a list of three numbers",
        [typeof(TSVector2)] = "a list of two numbers",
        [typeof(int)] = $"a whole number from {int.MinValue} to {int.MaxValue}",
        [typeof(uint)] = $"a whole number from 0 to {uint.MaxValue}",
        [typeof(byte)] = $"a whole number from 0 to {byte.MaxValue}",
    };

    public SkillDispData Fill(Node source)
    {
        var timeline = new SkillDispData();
        if (source.Kind != NodeKind.List)
            complain(source.Line, "expected a list of elements");
        var counts = new Dictionary<string, int>();
        foreach (var element in source.Items)
        {
            // A missing kind becomes the empty text, which then gets the same complaint as an
            // unknown one.
            var kind = element.Fields.Find(field => field.Name == "kind").Value?.Text ?? "";
            if (!s_kinds.TryGetValue(kind, out var list))
            {
                complain(element.Line, $"kind: there is no element {kind}; choose one of {string.Join(", ", s_kinds.Keys)}");
                continue;
            }
            // Elements are counted by kind, from 1, for the path in complaints: a Buff, a Sound
            // and another Buff are "Buff 1", "Sound 1" and "Buff 2" if those are their kinds.
            // Unknown kinds are skipped before they count.
            counts[kind] = counts.GetValueOrDefault(kind) + 1;
            Append(timeline, list, FillElement(list.FieldType.GetElementType()!, element, $"{kind} {counts[kind]}: "));
        }
        return timeline;
    }

    /// <summary>
    /// SkillElemBuff becomes Buff, and a name that starts with SkillSubElem keeps "Sub" in its
    /// place, so that it can't clash with the plain element of the same ending.
    /// </summary>
    private static string KindOf(Type element) =>
        element.Name.Replace("SkillElem", "", StringComparison.Ordinal).Replace("SkillSubElem", "Sub", StringComparison.Ordinal);

    private static void Append(SkillDispData timeline, FieldInfo list, object element)
    {
        // Arrays can't grow, so a copy that is longer by one takes the old one's place. The field
        // may be null before its first element. Elements of a kind keep the order of the text.
        var old = (Array?)list.GetValue(timeline);
        var grown = Array.CreateInstance(list.FieldType.GetElementType()!, (old?.Length ?? 0) + 1);
        old?.CopyTo(grown, 0);
        grown.SetValue(element, grown.Length - 1);
        list.SetValue(timeline, grown);
    }

    private object FillElement(Type type, Node source, string path)
    {
        var element = Activator.CreateInstance(type)!;
        if (element is SkillElemData data)
        {
            // The short names are handled before FillRecord, which skips them. A field that is
            // written out in full is therefore set later and wins over what "at", "until" or
            // "when" has set.
            foreach (var (name, value) in source.Fields)
            {
                if (name == "at")
                    FillTrigger(data.m_triggleStart, value, path + name);
                else if (name == "until")
                    FillTrigger(data.m_triggleStop, value, path + name);
                else if (name == "when")
                    FillEvent(data, value, path + name);
            }
        }
        FillRecord(element, source, path);
        // This can be judged only now that all fields are set. An element with "when" has the
        // repeat type and passes, and so does "at: 0", which is a time event. Animations may go
        // without a start.
        if (
            element
            is SkillElemData
                {
                    m_triggerType: SkillElemTriggerType.TriggerTypeRange,
                    m_triggleStart.m_eventType: SkillTriggleEvent.NoneEvent
                }
                and not SkillElemAnimation
        )
            complain(source.Line, $"{path}at: without a time or an event nothing starts");
        if (element is SkillElemSummonNpc { m_triggerType: SkillElemTriggerType.TriggerTypeRange, m_useLevelData: true })
            complain(
                source.Line,
                $"{path}useLevelData: at a time, whoever is summoned is as strong as the caster; have the skill trigger itself then, and summon on that"
            );
        return element;
    }

    /// <summary>A number of seconds, or the name of an event.</summary>
    private void FillTrigger(SkillTriggleParam trigger, Node value, string path)
    {
        // A number keeps this type: 0.5 gives a time event at 0.5. Anything else is read as an
        // event's name and replaces it, or leaves NoneEvent after a complaint.
        trigger.m_eventType = SkillTriggleEvent.TimeEvent;
        if (value.Kind == NodeKind.Number)
            trigger.m_eventTime = (FP)(Read(typeof(FP), value, path) ?? FP.Zero);
        else
            trigger.m_eventType = (SkillTriggleEvent)(Read(typeof(SkillTriggleEvent), value, path) ?? SkillTriggleEvent.NoneEvent);
    }

    /// <summary>An event's filters, or its name alone.</summary>
    private void FillEvent(SkillElemData element, Node value, string path)
    {
        // Set whatever the value looks like, so an element with "when" no longer counts as one
        // with a time range. A group fills the existing m_triggleRepeat field by field; anything
        // else has to be the event's name.
        element.m_triggerType = SkillElemTriggerType.TriggerTypeRepeat;
        if (value.Kind == NodeKind.Row)
            FillRecord(element.m_triggleRepeat, value, path + ".");
        else
            element.m_triggleRepeat.m_eventType = (SkillRepeatTriggleEvent)(
                Read(typeof(SkillRepeatTriggleEvent), value, path) ?? SkillRepeatTriggleEvent.RepeatNoneEvent
            );
    }

    private void FillRecord(object record, Node source, string path)
    {
        // The complaint points to the last of them, which is also the value that stays, since the
        // loop below sets fields in the order of the text.
        foreach (var twice in source.Fields.GroupBy(field => field.Name).Where(group => group.Count() > 1))
            complain(twice.Last().Value.Line, $"{path}{twice.Key}: stands twice");
        var fields = TimelineFields.Of(record.GetType());
        foreach (var (name, value) in source.Fields)
        {
            if (record is SkillBaseElemData && name is "kind" or "at" or "until" or "when")
                continue;
            // A null from ReadField means that a complaint was made, and the field keeps its
            // default.
            if (fields.FirstOrDefault(field => NameOf(field) == name) is not { } field)
                complain(value.Line, $"{path}{name}: there is no such field");
            else if (ReadField(record, field, value, path + name) is { } read)
                field.SetValue(record, read);
        }
    }

    /// <summary>m_bulletData is called bulletData.</summary>
    private static string NameOf(FieldInfo field)
    {
        // Only the first letter after the prefix is lowered: m_effectGroupID is effectGroupID. The
        // comparison with the text is exact, so its case matters.
        var name = field.Name.StartsWith("m_", StringComparison.Ordinal) ? field.Name[2..] : field.Name;
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    private object? ReadField(object record, FieldInfo field, Node value, string path)
    {
        if (field.FieldType.IsSubclassOf(typeof(DDataPropertyBase)))
        {
            // A record that is there already is filled in place, so fields that the text leaves
            // out keep the values its constructor gave them.
            var inner = field.GetValue(record) ?? Activator.CreateInstance(field.FieldType)!;
            if (value.Kind == NodeKind.Row)
                FillRecord(inner, value, path + ".");
            else
                complain(value.Line, $"{path}: expected a group of fields");
            // Beams are drawn without particles.
            if (record is not (SkillLightChainData or SkillElemLineEffect))
                CheckEffect(value, path);
            return inner;
        }
        // References go by the field's name alone, in whatever record it stands. 0 is let through
        // without a row. Text that is no whole number is left for Read to judge, and an id without
        // a row is still set after the complaint. The rows given to the constructor need an entry
        // for each table named in s_references.
        if (
            s_references.TryGetValue(field.Name, out var table)
            && long.TryParse(value.Text, CultureInfo.InvariantCulture, out var id)
            && id != 0
            && !rows[table].Contains(id)
        )
            complain(value.Line, $"{path}: there is no {id} in {table}");
        return field.FieldType.IsArray ? ReadList(field.FieldType.GetElementType()!, value, path) : Read(field.FieldType, value, path);
    }

    private void CheckEffect(Node source, string path)
    {
        var name = NameOf(s_effect);
        // Only a path that the text gives and that isn't empty is checked; a default is not.
        if (source.Find(name) is { Text: not "" } effect && !hasEffect(effect.Text))
            complain(effect.Line, $"{path}.{name}: there are neither particles nor a picture for {effect.Text}");
    }

    private Array? ReadList(Type type, Node value, string path)
    {
        if (value.Kind != NodeKind.List)
        {
            complain(value.Line, $"{path}: expected a list");
            return null;
        }
        // The list has the text's length even if items are wrong: such an item leaves its type's
        // default, so those after it keep their index.
        var list = Array.CreateInstance(type, value.Items.Count);
        for (var i = 0; i < list.Length; i++)
            if (Read(type, value.Items[i], $"{path}[{i}]") is { } item)
                list.SetValue(item, i);
        return list;
    }

    /// <summary>The value as the field's type, or null after a complaint.</summary>
    private object? Read(Type type, Node value, string path)
    {
        if (type == typeof(string) && value.Kind == NodeKind.Text)
            return value.Text;
        if (type == typeof(bool) && value is { Kind: NodeKind.Other, Text: "true" or "false" })
            return value.Text == "true";
        if (type == typeof(TSVector) && value.Items.Count == 3)
            return new TSVector(ReadNumber(value, 0, path), ReadNumber(value, 1, path), ReadNumber(value, 2, path));
        if (type == typeof(TSVector2) && value.Items.Count == 2)
            return new TSVector2(ReadNumber(value, 0, path), ReadNumber(value, 1, path));
        // IsDefined takes only exact names. Enum.Parse alone would also accept numbers in quotes
        // and lists with commas.
        if (type.IsEnum && value.Kind == NodeKind.Text && Enum.IsDefined(type, value.Text))
            return Enum.Parse(type, value.Text);
        // A number that doesn't fit falls through to the complaint below: 300 for a byte is
        // refused with "a whole number from 0 to 255", and so are -1 and 1.5.
        if (value.Kind == NodeKind.Number)
        {
            if (type == typeof(FP) && Numbers.ToFixedPoint(value.Text) is { } raw)
                return new FP(raw);
            if (type == typeof(int) && int.TryParse(value.Text, CultureInfo.InvariantCulture, out var whole))
                return whole;
            if (type == typeof(uint) && uint.TryParse(value.Text, CultureInfo.InvariantCulture, out var id))
                return id;
            if (type == typeof(byte) && byte.TryParse(value.Text, CultureInfo.InvariantCulture, out var small))
                return small;
        }
        complain(value.Line, $"{path}: expected {Describe(type)}");
        return null;
    }

    /// <summary>
    /// A wrong component is told with its index and counts as zero, so the vector is still made.
    /// </summary>
    private FP ReadNumber(Node list, int index, string path) => (FP)(Read(typeof(FP), list.Items[index], $"{path}[{index}]") ?? FP.Zero);

    private static string Describe(Type type) => type.IsEnum ? $"one of {string.Join(", ", Enum.GetNames(type))}" : s_expected[type];
}
