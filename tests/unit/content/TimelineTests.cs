using Holm.Battle;

namespace Holm.Content.Tests;

public sealed class TimelineTests
{
    /// <summary>
    /// Buff 3 is the one that timelines can refer to; the case with buffId 4 relies on there being
    /// no other.
    /// </summary>
    private const string Buffs = """[{ "BuffID": 3 }]""";

    [Fact]
    public void A_timeline_holds_what_its_text_says_and_defaults_for_the_rest()
    {
        // A start can be written as a time in "at", as an event's name in "when", or as an object
        // in "when" that adds details such as shootId. The animation gives none of them and is
        // accepted, while a bullet without a start is refused further down.
        using var content = new ContentFolder(
            ("tables/BuffConfig.json", Buffs),
            (
                "skills/7.json",
                """
                [
                  { "kind": "Animation", "animatorId": 2, "animatorTime": { "durTime": 0.1 } }, // whole first part
                  {
                    "kind": "Bullet", "at": 0.3, "until": "DurationStopEvent",
                    "bulletData": { "initMoveSpeed": 12.5, "position": { "posOffset": [0, 0.5, -1] }, "fireGroup": { "groupType": "DirFixed", "fixedDir": ["DirLeftRight", "DirForward"], "fixDirDamageRatio": [0.5] } },
                  },
                  { "kind": "Buff", "when": { "eventType": "ShootEvent", "shootId": 4 }, "buffId": 3 },
                  { "kind": "Buff", "when": "TriggerHitted", "triggerType": "TriggerGlobalRepeat", "buffId": 3 },
                ]
                """
            )
        );
        // Only complaints about skills count here, as this small folder may draw others, for
        // example on the buff without a row in BuffAttrConfig.
        Assert.DoesNotContain(content.Build(), line => line.StartsWith("skills/", StringComparison.Ordinal));
        var timeline = SkillDispFile.Read(content.Result("SkillDisp/7.bytes"));

        // The reader keeps a list for each kind, so an index counts within the kind: the third
        // element of the text is the first buff.
        Assert.Equal((2, FP.EN1), (timeline.m_allElemAnimation![0].m_animatorId, timeline.m_allElemAnimation[0].m_animatorTime!.m_durTime));
        var bullet = timeline.m_allElemBullet![0];
        // 0.3 is kept as 0.3 * 2^32 rounded up, 0x4CCCCCCD.
        Assert.Equal(
            (SkillTriggleEvent.TimeEvent, 0x4CCCCCCD),
            (bullet.m_triggleStart.m_eventType, bullet.m_triggleStart.m_eventTime.RawValue)
        );
        Assert.Equal(SkillTriggleEvent.DurationStopEvent, bullet.m_triggleStop.m_eventType);
        Assert.Equal(new TSVector(0, FP.Half, -1), bullet.m_bulletData.m_position.m_posOffset);
        Assert.Equal([SkillFixedBulletDir.DirLeftRight, SkillFixedBulletDir.DirForward], bullet.m_bulletData.m_fireGroup.m_fixedDir);
        // The text gives no maxSpeed, so 10 is the default.
        Assert.Equal((FP)10, bullet.m_bulletData.m_maxSpeed);
        // The first buff names no triggerType and gets the repeating one because it starts by an
        // event; the second names its own, and that is kept.
        Assert.Equal(
            (SkillElemTriggerType.TriggerTypeRepeat, 4),
            (timeline.m_allElemBuff![0].m_triggerType, timeline.m_allElemBuff[0].m_triggleRepeat.m_shootId)
        );
        Assert.Equal(SkillElemTriggerType.TriggerGlobalRepeat, timeline.m_allElemBuff[1].m_triggerType);
        // A kind that the text doesn't use stays null instead of becoming an empty list, so
        // readers must check for it.
        Assert.Null(timeline.m_allElemSound);
    }

    [Theory]
    [InlineData("""{ "kind": "Laser" }""", "kind: there is no element Laser; choose one of Animation")]
    [InlineData("""{ "kind": "Bullet", "at": 0, "bulletData": { "speed": 3 } }""", "Bullet 1: bulletData.speed: there is no such field")]
    [InlineData(
        """{ "kind": "Bullet", "at": 0, "impactData": { "shootId": 1.5 } }""",
        "Bullet 1: impactData.shootId: expected a whole number"
    )]
    [InlineData("""{ "kind": "Bullet", "at": 0, "targetType": "Everybody" }""", "Bullet 1: targetType: expected one of SkillTargetEnemy")]
    [InlineData("""{ "kind": "Bullet" }""", "Bullet 1: at: without a time or an event nothing starts")]
    [InlineData(
        """{ "kind": "Bullet", "at": 0, "bulletData": { "bulletEffect": { "templatePath": "Effect/Bullet/weapons/axe" } } }""",
        "Bullet 1: bulletData.bulletEffect.templatePath: there are neither particles nor a picture for Effect/Bullet/weapons/axe"
    )]
    [InlineData(
        """{ "kind": "SummonNpc", "at": 0.6, "npcResID": 1, "useLevelData": true }""",
        "SummonNpc 1: useLevelData: at a time, whoever is summoned is as strong as the caster"
    )]
    [InlineData("""{ "kind": "Buff", "at": 0, "buffId": 4 }""", "Buff 1: buffId: there is no 4 in BuffConfig")]
    [InlineData(
        """{ "kind": "Effect", "at": 0, "effectInfo": { "useEffectGroupID": true, "effectGroupID": 5 } }""",
        "Effect 1: effectInfo.effectGroupID: there is no 5 in SkillEffectGroupConfig"
    )]
    public void Slips_are_found_with_their_place(string element, string error)
    {
        using var content = new ContentFolder(("tables/BuffConfig.json", Buffs), ("skills/7.json", "[\n" + element + "]"));
        // The number after the kind counts elements of that kind from 1. An unknown kind has no
        // such number, so its message starts with the field.
        Assert.Contains(content.Build(), line => line.StartsWith("skills/7.json:2: " + error, StringComparison.Ordinal));
    }

    [Fact]
    public void A_weapon_without_a_timeline_is_refused()
    {
        using var content = new ContentFolder(
            ("weapons/axe.json", """{ "id": 8 }"""),
            (
                "tables/SkillBaseConfg.json",
                """[{ "for": { "weapon": "weapons" }, "SkillID": "=weapon.id", "SkillDispID": "=weapon.id" }]"""
            ),
            ("skills/7.json", "[]")
        );
        // SkillDispID is computed from the weapon's id, 8, while only skills/7.json exists. The
        // complaint is placed at the weapon and not at the table's row, and the whole line has to
        // match.
        Assert.Contains("weapons/axe.json:1: SkillDispID: there is no timeline skills/8.json", content.Build());
    }
}
