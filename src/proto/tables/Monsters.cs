using Holm.Core;

namespace ResDef;

/// <summary>One monster.</summary>
[Record, TableKey(nameof(MonsterID))]
public sealed partial class MonsterCfg
{
    public uint MonsterID;
    [References(typeof(ModelConfig))] public uint ModelID; // model (ModelConfig)
    public byte Type; // kind: 2 elite, 3 boss, other values ordinary monsters
    public byte IsShowHp; // 1: the hit-point bar is shown
    public float ModelScale;
    public float DiedDestroyTime; // delay before a dead monster is removed
    public int Atk; // base attack
    public int Hp; // base maximum hit points
    public int HpCount; // number of hit-point bars
    public int DamageReduction;
    public float MoveSpeed;
    [Fixed(7)] public ResAttrImpactData[] DefaultAttr; // further base attributes 
    [Fixed(4), References(typeof(SkillBaseConfg))] public uint[] Skills; // skills (0 for an empty slot)
    [References(typeof(SkillBaseConfg))] public uint AttachSkill; // attached skill
    public uint AITaskID; // AI task tree
    [Fixed(4), References(typeof(BuffConfig))] public uint[] BornBuffID; // buffs put on the monster when it is born
    public uint OutLineWidth; // outline width of the model
    [MaxBytes(32)] public string OutLineColor; // outline colour
    public float HpHeight; // height of the hit-point bar above the monster
    public float HpLengthRatio; // length factor of the hit-point bar
    public float AddMana;
}

/// <summary>One model.</summary>
[Record, TableKey(nameof(ModelID))]
public sealed partial class ModelConfig
{
    public uint ModelID;
    [MaxBytes(256)] public string ModelFile; // model asset used in battle, and in screens unless ShowType says otherwise
    [MaxBytes(256)] public string UIShowModelFile; // model asset used in screens when ShowType is non-zero
    [MaxBytes(256)] public string FrameConfigFile; // name of the frame-animation configuration, an asset under "Config/MonsterSpriteConfig"
    [MaxBytes(256)] public string DeathFrameConfigFile; // frame-animation configuration of the death, empty for none
    public float DeathFrameScale; // size of the death animation sprite
    public float DeathFrameSpeed; // speed of the death animation
    public int ShowType; // non-zero: screens show UIShowModelFile
    public int IsShowShadow; // 0: no shadow
    public float ShadowScaleX; // shadow scale along x
    public float ShadowScaleY; // shadow scale along z
    public float ShadowHeight; // shadow offset along z
    public float ShadowOffsetX; // shadow offset along x
    public float ShadowRotateY; // shadow rotation about y, degrees
    public float ModelScale; // scale in battle
    public float ModelScaleOffsetRatio;
    public float UIScale; // scale in screens
    public float AppearAnimaTime; // length of the appearing animation
    public float BaseMoveSpeed;
    public byte IsOverlapByAABB; // 1: overlap tests use the bounding box
    public float CapsuleRadius; // collision capsule radius
    public float CapsuleHeight; // collision capsule height
    public float BossPushAreaCapsuleRadius; // radius of a boss's push-away area
    public float BossPushAreaCapsuleHeight; // height of a boss's push-away area
    public float WalkRadius;
    public float HitFlashColorR; // hit flash colour, red
    public float HitFlashColorG; // hit flash colour, green
    public float HitFlashColorB; // hit flash colour, blue
    public float HitFullFlashTime; // duration of the full flash
    public float HitFlashTime; // duration of the flash
    public float HitFlashVal; // flash strength
    public float HitFlashBias;
    [MaxBytes(256)] public string HitEffect; // effect asset played on a hit
    public float HintEffectOffsetX; // added to the x of the hit effect's position
    public float HintEffectOffsetY; // added to the y of the hit effect's position
    [References(typeof(CommonEffectConfig))] public uint RelifeEffID; // common effect of a revive (CommonEffectConfig)
    public float DeathFadeOutDurTime; // fade-out time after death
    public ModelEffectConfig DeathEffect;
    public int DeathEffectSound;
    public float MoveRotSpeed; // turn speed while moving
    public float ShootRotSpeed; // turn speed while shooting
    public int HitSoundMatId; // material of the model for hit sounds (target material of SoundSkillHitMatConfig)
    public uint SelfEffectId; // fashion-kind effect id of the model's own effects (FashionKindEffectConfig)
    public GunModelBaseParam GunModelBaseParam; // gun placement in battle 
    public GunModelBaseParam UIGunModelBaseParam; // gun placement in screens 
}

/// <summary>An effect on one of the model's bind points.</summary>
[Record]
public sealed partial class ModelEffectConfig
{
    [MaxBytes(256)] public string Path; // effect asset, empty for none
    [MaxBytes(64)] public string Dummy; // name of the model's bind point the effect sits on
    public float DurTime; // duration
    public float Scale;
}

/// <summary>One weapon-skin model.</summary>
[Record, TableKey(nameof(ModelID))]
public sealed partial class WeaponClothModelConfig
{
    public uint ModelID;
    [MaxBytes(128)] public string ModelFileUI; // model asset used in screens
    public ModelData ModelData; // model used in battle
    public int ModelSortingOrder;
    public byte SkelModel; // non-zero: a skeletal-animation model
    public float UIOffsetX; // position offset in screens
    public float UIOffsetY; // position offset in screens
    public float UIScale; // scale in screens
}

/// <summary>The model of a weapon skin in battle.</summary>
[Record]
public sealed partial class ModelData
{
    [MaxBytes(128)] public string ModelFile; // model asset
    [MaxBytes(64)] public string DummyPoint; // name of the bind point on the character model
    public uint EffectID;
}

/// <summary>The character model of one clothing item for one body type.</summary>
[Record, TableKey(nameof(BodyType), nameof(ClothId))]
public sealed partial class PlayerModelPairConfig
{
    public byte BodyType; // RoleBodyType
    public uint ClothId; // clothing item
    [References(typeof(ModelConfig))] public uint ModelID; // model (ModelConfig)
}

/// <summary>One extra effect of a fashion kind.</summary>
[Record, TableGroup(nameof(ID))]
public sealed partial class FashionKindEffectConfig
{
    public uint ID; // effect group id
    public byte EffectType;
    public byte IsUI; // 0: used in battle, 1: used in screens; other values are never selected
    [MaxBytes(256)] public string Path; // effect asset, empty rows are skipped
    [MaxBytes(64)] public string Dummy; // bind point name; the model root when the point is missing
    public int EffectSortLayer; // sorting layer
    public float Scale;
    [MaxBytes(256)] public string BoneFollow;
    public byte BackEffect;
}

public enum RoleBodyType
{
    ROLE_BODY_NONE = 0, ROLE_BODY_MALE = 1, ROLE_BODY_FEMALE = 2,
}
