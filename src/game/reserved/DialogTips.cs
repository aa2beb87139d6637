/*
 * Shows the bubbles of BubbleList one at a time above the actor it belongs to. Start builds the
 * hidden bubble and calls SetTalkGroup, which follows the current trigger to a talk, fills in
 * text, picture and place, and sets the time of appearance. Update then works out the opacity from
 * the bubble's age, and when its time is over moves the index on and calls SetTalkGroup again.
 * While m_talkCfg is null there is nothing to show, which is also how the speech ends after the
 * last entry.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Lets a monster speak: one bubble after the other, each with a text drawn by weight from its group.</summary>
public sealed class DialogTips : ActorCmpt
{
    private const float FadeTime = 1,
        TextSize = 22,
        Padding = 0.16f;

    private static readonly Color s_ink = Color.Parse("442A10");

    private SceneObject? m_dialogObject;
    private MeshText m_textDialog = null!;
    private SpriteRenderer m_bubbleBg = null!;
    private BubbleTalkConfig? m_talkCfg;
    private int m_currentIndex;
    private float m_startAt = float.MaxValue;

    /// <summary>What it has to say, in order: numbers of <see cref="BubbleTriggerConfig"/>.</summary>
    public List<ushort> BubbleList { get; } = [];
    public bool Visible => m_dialogObject != null && m_dialogObject.activeSelf;

    public override void Awake() => RequestLoopUpdate();

    public override void Start()
    {
        m_dialogObject = new SceneObject(nameof(DialogTips), OwnActor.ActorRootTrans) { transform = { localRotation = WorldObjects.Flat } };
        m_bubbleBg = new SceneObject("bubble", m_dialogObject.transform).AddComponent<SpriteRenderer>();
        (m_bubbleBg.drawMode, m_bubbleBg.sortingLayerName) = (SpriteDrawMode.Sliced, "FlyActorTopLayer");
        m_textDialog = new SceneObject("m_textDialog", m_dialogObject.transform).AddComponent<MeshText>();
        m_textDialog.fontSize = TextSize;
        m_textDialog.sortingLayerName = "FlyActorTopLayer";
        m_textDialog.sortingOrder = 1;
        m_dialogObject.SetActive(false);
        SetTalkGroup();
    }

    /// <summary>It appears after its delay, stays for its time and fades; the last words of a dead monster stay.</summary>
    public override void Update()
    {
        if (m_talkCfg is not { } talk || m_dialogObject == null)
            return;
        var age = GameTime.time - m_startAt;
        if (age < 0)
            return;
        // The fade out is added to durTime: with 3 seconds the bubble lasts 4, and at age 3.5
        // there is 0.5 left, so it is half transparent. For a dead actor this stays at FadeTime
        // and never runs out.
        var left = Entity != null && Entity.CurrState == ActorStateID.Die ? FadeTime : talk.durTime + FadeTime - age;
        if (left <= 0)
        {
            m_dialogObject.SetActive(false);
            // SetTalkGroup can return before it assigns a new talk; without this the old one would
            // count as over again in each frame and push the index on.
            m_talkCfg = null;
            m_currentIndex++;
            SetTalkGroup();
            return;
        }
        // Visible is still false in the bubble's first frame, so the sound must be started before
        // SetActive to be heard once per bubble.
        if (!Visible && talk.AudioID > 0)
            AudioSys.GameMgr.PlayUISoundEffect((int)talk.AudioID);
        m_dialogObject.SetActive(true);
        var alpha = Math.Clamp(Math.Min(age, left) / FadeTime, 0, 1);
        m_bubbleBg.color = Color.white with { a = alpha };
        m_textDialog.color = s_ink with { a = alpha };
    }

    /// <summary>-1 when nothing has any weight.</summary>
    public static int GetWeightIdx(List<BubbleWeightConfig> rows)
    {
        var total = rows.Sum(static row => row.RandomWeight);
        if (total <= 0)
        {
            DLogger.Warning("Bubble don't have weight");
            return -1;
        }
        var drawn = Random.Shared.Next(total);
        // Takes weights off the drawn number until it falls below zero. With weights 2, 3, 5 a
        // draw of 4 becomes 2, then -1, which picks index 1; a row of weight 0 can't be picked.
        return rows.FindIndex(row => (drawn -= row.RandomWeight) < 0);
    }

    private void SetTalkGroup()
    {
        if (m_currentIndex >= BubbleList.Count || BubbleConfigMgr.Instance.GetTriggerCfgById(BubbleList[m_currentIndex]) is not { } trigger)
            return;
        if (
            BubbleConfigMgr.Instance.GetBubbleWeightConfigsById(trigger.TalkGroupID) is not { Count: > 0 } rows
            || GetWeightIdx(rows) is var drawn && drawn < 0
        )
            return;
        m_talkCfg = BubbleConfigMgr.Instance.GetTalkCfgById(rows[drawn].TalkID);
        if (m_talkCfg is not { } talk)
            return;
        m_startAt = GameTime.time + trigger.DelayTime;
        m_textDialog.text = talk.TalkContent;
        m_bubbleBg.sprite = DResources.FindSprite(talk.BubbleImage) ?? DResources.FindSprite("tooltip");
        m_bubbleBg.flipX = talk.IsRotate == 1;
        // Needs the text that was set above, since the background is cut to its size, with the
        // padding on both sides.
        m_bubbleBg.size = m_textDialog.size / Sprite.PixelsPerUnit + Vector2.one * Padding * 2;
        m_dialogObject!.transform.localPosition = new Vector3(talk.OffSetX, 0, talk.OffSetZ);
    }
}
