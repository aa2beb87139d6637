/*
 * Draws chain lightning for a LightChainBullet, which drives it through three hooks that OnCreate
 * sets on the bullet's VisualInter: one for the start flash, one for a new link and one for moving
 * a link's end. A link becomes up to three pooled line nodes that share its id, and a position
 * update finds them by that id. The same update moves the flash, so it stays at the head of the
 * chain. OnDestroy gives back the nodes, the flash and the places they took in the shared
 * line-effect limit.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>One line of a link of lightning.</summary>
public sealed class LightChainNodeVisual : IMemPoolObject
{
    private readonly LineRenderTransformBinder m_lineRenderBinder = new();
    private SceneObject? m_go;

    public uint m_nodeId { get; private set; }

    public void InitFromPool() { }

    public bool NeedCallClearPool() => false;

    public void OnClearPool() { }

    public void Destroy()
    {
        m_lineRenderBinder.Destroy();
        WorldObjects.Free(m_go);
        m_go = null;
    }

    public void Init(uint nodeId, SceneObject go, Vector3 startPos)
    {
        (m_nodeId, m_go) = (nodeId, go);
        // Start and end are the same point, so the line has no length until SetEndPostion gives it
        // a destination.
        m_lineRenderBinder.Create(startPos, startPos, BattleCoreUtil.SmoothDeltaTime);
        m_lineRenderBinder.AddTrans(go.transform);
    }

    public void SetEndPostion(Vector3 endPos) => m_lineRenderBinder.SetTargetDestPos(endPos);
}

/// <summary>Lightning that jumps from target to target: a flash that rides on its head, and up to three lines for each link.</summary>
public sealed class LightChainBulletVisual : BulletVisual<LightChainBullet>
{
    private readonly List<LightChainNodeVisual> m_listNode = [];
    private readonly Action m_onStart;
    private readonly Action<uint, TSVector> m_onNode,
        m_onNodePos;
    private SceneObject? m_go;

    public LightChainBulletVisual()
    {
        m_onStart = CreateStartEffect;
        m_onNode = CreateLightNode;
        m_onNodePos = UpdateNodePos;
    }

    protected override IEntityTransformBinder CreateTransformBinder(IEntityTransformBinder? known) => MakeBinder(known, Entity, false);

    protected override void OnCreate()
    {
        Entity.VisualInter.CreateStartEffect = m_onStart;
        Entity.VisualInter.CreateLightNode = m_onNode;
        Entity.VisualInter.UpdateNodePos = m_onNodePos;
    }

    protected override void OnDestroy()
    {
        foreach (var node in m_listNode)
        {
            GameMemPool<LightChainNodeVisual>.Instance.Free(node);
            // Matches the single AddCnt that AddNode makes for each node; a missed one would leave
            // the shared limit too full for later lines.
            EffectSys.Instance.EffectNumLimitCtrl.DecCnt(EffectNumLimitType.LineSkillEffect);
        }
        m_listNode.Clear();
        WorldObjects.Free(m_go);
        m_go = null;
    }

    private void CreateStartEffect()
    {
        var effect = Entity.m_elemData.m_chainData.m_startEffect;
        m_go = Alloc(effect);
        if (m_go == null)
            return;
        m_go.transform.position = BattleCoreUtil.TsToGround(Entity.transform.position);
        m_go.transform.localScale = Vector3.one * effect.m_scale.AsFloat;
    }

    private void CreateLightNode(uint nodeId, TSVector startPos)
    {
        // The limit is asked once for the whole link, while AddNode counts each line, so one
        // passed check can add three to the count.
        if (!EffectSys.Instance.EffectNumLimitCtrl.CheckCnt(EffectNumLimitType.LineSkillEffect))
            return;
        var chain = Entity.m_elemData.m_chainData;
        AddNode(nodeId, chain.m_lightingEffect, startPos);
        // The third line is tried only when the second could be made; the result of the first is
        // not looked at.
        if (!AddNode(nodeId, chain.m_lightingEffect2, startPos))
            return;
        AddNode(nodeId, chain.m_lightingEffect3, startPos);
    }

    private bool AddNode(uint nodeId, SkillBulletEffect effect, TSVector startPos)
    {
        if (Alloc(effect) is not { } line)
            return false;
        var node = GameMemPool<LightChainNodeVisual>.Instance.Alloc();
        node.Init(nodeId, line, BattleCoreUtil.TsToGround(startPos));
        m_listNode.Add(node);
        EffectSys.Instance.EffectNumLimitCtrl.AddCnt(EffectNumLimitType.LineSkillEffect);
        return true;
    }

    private void UpdateNodePos(uint nodeId, TSVector endPos)
    {
        var end = BattleCoreUtil.TsToGround(endPos);
        // The search goes on after a match, because the lines of one link all carry the same id.
        foreach (var node in m_listNode)
            if (node.m_nodeId == nodeId)
                node.SetEndPostion(end);
        if (m_go != null)
            m_go.transform.position = end;
    }

    private SceneObject? Alloc(SkillBulletEffect effect)
    {
        var path = SkillConfigMgr.Instance.FindGroupPath(effect, SkillId, Entity.m_caster);
        var go = WorldObjects.Alloc(path, BattleSys.Instance.TransBattleRoot);
        ActorSortingMgr.RefreshEffectOrder(go, EffectUtil.GetEffectSortingLayer(effect, Entity.m_caster));
        return go;
    }
}
