/*
 * Shows how much health a monster has left, as a bar hung on its head point. Each health event
 * works out the share that is left and drops out if it equals the last one. The bar is made at the
 * first real change, hidden at zero and shown again if health returns.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The small bar over a monster that has been hit.</summary>
public sealed class MonsterHpBar : ActorCmpt
{
    private const float Width = 0.64f,
        Height = 0.15f,
        Rim = 0.02f,
        AboveHead = 0.1f;

    private static readonly int s_layer = SortingLayer.NameToID("DefaultActorTop");

    private SceneObject? m_bar;
    private SpriteRenderer? m_fill;
    /// <summary>
    /// Starts full, so an event at full health makes no bar.
    /// </summary>
    private float m_shown = 1;

    public override void Awake() => AddEntityEventListener(EntityVisualEvent.ACTOR_HP_CHANGE, OnHpChange);

    public override void OnDestroy() => m_fill = null;

    private void OnHpChange(EntityVisualEvent eventId)
    {
        if (Entity == null || Entity.ActorData.MaxHp <= 0)
            return;
        var left = Math.Clamp((float)Entity.ActorData.Hp / Entity.ActorData.MaxHp, 0, 1);
        if (left == m_shown)
            return;
        m_shown = left;
        if (m_bar == null)
            Make();
        m_bar!.SetActive(left > 0);
        if (left == 0)
            return;
        // Never narrower than Height: at a tenth left, 0.6 * 0.1 = 0.06 becomes 0.15.
        var width = Math.Max((Width - 2 * Rim) * left, Height);
        m_fill!.size = new Vector2(width, Height - 2 * Rim);
        // Keeps the left end at -0.3 while the width changes: at half, the fill is 0.3 wide with
        // its middle at -0.15.
        m_fill.transform.localPosition = new Vector3(Rim - Width / 2 + width / 2, 0, 0);
    }

    private void Make()
    {
        m_bar = new SceneObject(nameof(MonsterHpBar), OwnActor.Display!.ActorDummy.GetDummyPoint(DummyPoint.DM_ACTOR_S_HEAD));
        (m_bar.transform.localPosition, m_bar.transform.localRotation) = (new Vector3(0, 0, AboveHead), WorldObjects.Flat);
        Add("bar-frame", 0).size = new Vector2(Width, Height);
        m_fill = Add("bar-fill-hp-low", 1);
    }

    private SpriteRenderer Add(string sprite, int order)
    {
        var part = new SceneObject(sprite, m_bar!.transform).AddComponent<SpriteRenderer>();
        (part.sprite, part.drawMode, part.sortingLayerID, part.sortingOrder) = (
            DResources.FindSprite(sprite),
            SpriteDrawMode.Sliced,
            s_layer,
            order
        );
        return part;
    }
}
