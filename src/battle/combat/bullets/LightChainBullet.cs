namespace Holm.Battle;

/// <summary>Lightning that jumps from target to target, to each once.</summary>
public sealed class LightChainBullet : Bullet
{
    public LightChainVisualInterface VisualInter { get; } = new();
    public SkillElemLightChain m_elemData = null!;

    public override string name => "LightChainBullet";
    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityLightChainBullet;
    public override void SelfDestroy() => FMemPool<LightChainBullet>.Instance.Free(this);

    public bool Create(CreateBulletBaseParam baseParam, CreatLightChainBulletParam lightChainParam) => throw new NotImplementedException();
}

/// <summary>Calls of a light chain's visual. Nodes are numbered from 1.</summary>
public sealed class LightChainVisualInterface
{
    public Action? CreateStartEffect;
    public Action<uint, TSVector>? CreateLightNode;
    public Action<uint, TSVector>? UpdateNodePos;

    public void Clear()
    {
        CreateStartEffect = null;
        CreateLightNode = UpdateNodePos = null;
    }
}

public struct CreatLightChainBulletParam
{
    public SkillElemLightChain elemData;
    public TSVector initPos;
    public ActorEntity? target;
    public ActorEntity? firstSelectActor;
    public FP damageRatio;

    public static CreatLightChainBulletParam CreateParam(SkillElemLightChain elemData) => new() { elemData = elemData, damageRatio = FP.One };
}
