using Holm.Core;

namespace ResDef;

/// <summary>One monster.</summary>
[Record, TableKey(nameof(MonsterID))]
public sealed partial class MonsterCfg
{
    [InBattle]
    public uint MonsterID;

    [InBattle, References(typeof(ModelConfig))]
    public uint ModelID;

    [InBattle]
    public byte Type; // 2 elite, 3 boss, else ordinary
    public byte IsShowHp; // 1: has a health bar

    [InBattle]
    public float ModelScale;

    [InBattle]
    public float DiedDestroyTime; // Seconds until a dead one is removed

    [InBattle]
    public int Atk;

    [InBattle]
    public int Hp;

    [InBattle]
    public int HpCount; // Health bars

    [InBattle]
    public int DamageReduction;

    [InBattle]
    public float MoveSpeed;

    [InBattle, Fixed(7)]
    public ResAttrImpactData[] DefaultAttr;

    [InBattle, Fixed(4), References(typeof(SkillBaseConfg))]
    public uint[] Skills;

    [InBattle, References(typeof(SkillBaseConfg))]
    public uint AttachSkill;

    [InBattle, References("AITaskConfig")]
    public uint AITaskID; // AI task tree

    [InBattle, Fixed(4), References(typeof(BuffConfig))]
    public uint[] BornBuffID;
    public uint OutLineWidth;

    [MaxBytes(32)]
    public string OutLineColor;
    public float HpHeight; // The health bar hangs 1.2 and half of this above the monster's feet
    public float HpLengthRatio; // Of the health bar

    [InBattle]
    public float AddMana;
}

/// <summary>One model.</summary>
[Record, TableKey(nameof(ModelID))]
public sealed partial class ModelConfig
{
    [InBattle]
    public uint ModelID;

    [MaxBytes(256)]
    public string ModelFile; // In battle, and in screens unless ShowType says otherwise

    [MaxBytes(256)]
    public string UIShowModelFile; // In screens when ShowType is not 0

    [MaxBytes(256)]
    public string FrameConfigFile; // Frame animations, below "Config/MonsterSpriteConfig"

    [MaxBytes(256)]
    public string DeathFrameConfigFile; // Empty: none
    public float DeathFrameScale;
    public float DeathFrameSpeed;
    public int ShowType;
    public int IsShowShadow; // 0: no shadow
    public float ShadowScaleX;
    public float ShadowScaleY;
    public float ShadowHeight;
    public float ShadowOffsetX;
    public float ShadowRotateY; // Degrees

    [InBattle]
    public float ModelScale; // In battle

    [InBattle]
    public float ModelScaleOffsetRatio;
    public float UIScale; // In screens

    [InBattle]
    public float AppearAnimaTime;

    [InBattle]
    public float BaseMoveSpeed;

    [InBattle]
    public byte IsOverlapByAABB; // 1: overlap tests use the bounding box

    [InBattle]
    public float CapsuleRadius;

    [InBattle]
    public float CapsuleHeight;

    [InBattle]
    public float BossPushAreaCapsuleRadius; // How far a boss pushes others away

    [InBattle]
    public float BossPushAreaCapsuleHeight;

    [InBattle]
    public float WalkRadius;
    public float HitFlashColorR;
    public float HitFlashColorG;
    public float HitFlashColorB;
    public float HitFullFlashTime;
    public float HitFlashTime;
    public float HitFlashVal; // Strength
    public float HitFlashBias;

    [MaxBytes(256)]
    public string HitEffect;
    public float HintEffectOffsetX; // Of the hit effect
    public float HintEffectOffsetY;

    [References(typeof(CommonEffectConfig))]
    public uint RelifeEffID; // Effect of a revive

    [InBattle]
    public float DeathFadeOutDurTime;
    public ModelEffectConfig DeathEffect;

    [References(typeof(SoundBaseConfig))]
    public int DeathEffectSound;

    [InBattle]
    public float MoveRotSpeed; // Turning while it moves

    [InBattle]
    public float ShootRotSpeed; // Turning while it shoots
    public int HitSoundMatId; // TargetMatId of SoundSkillHitMatConfig

    [References(typeof(FashionKindEffectConfig))]
    public uint SelfEffectId; // The model's own effects
    public GunModelBaseParam GunModelBaseParam; // In battle
    public GunModelBaseParam UIGunModelBaseParam; // In screens
}

/// <summary>An effect on one of the model's bind points.</summary>
[Record]
public sealed partial class ModelEffectConfig
{
    [MaxBytes(256)]
    public string Path; // Empty: none

    [MaxBytes(64)]
    public string Dummy; // Bind point of the model
    public float DurTime; // Seconds
    public float Scale;
}

/// <summary>One weapon-skin model.</summary>
[Record, TableKey(nameof(ModelID))]
public sealed partial class WeaponClothModelConfig
{
    [InBattle]
    public uint ModelID;

    [MaxBytes(128)]
    public string ModelFileUI; // In screens
    public ModelData ModelData; // In battle
    public int ModelSortingOrder;
    public byte SkelModel; // Not 0: skeletal animation
    public float UIOffsetX;
    public float UIOffsetY;
    public float UIScale;
}

/// <summary>The model of a weapon skin in battle.</summary>
[Record]
public sealed partial class ModelData
{
    [MaxBytes(128)]
    public string ModelFile;

    [MaxBytes(64)]
    public string DummyPoint; // Bind point of the character
    public uint EffectID;
}

/// <summary>The character model of one clothing item for one body type.</summary>
[Record, TableKey(nameof(BodyType), nameof(ClothId))]
public sealed partial class PlayerModelPairConfig
{
    public byte BodyType; // RoleBodyType
    public uint ClothId;

    [References(typeof(ModelConfig))]
    public uint ModelID;
}

/// <summary>One extra effect of a fashion kind.</summary>
[Record, TableGroup(nameof(ID))]
public sealed partial class FashionKindEffectConfig
{
    public uint ID;
    public byte EffectType;
    public byte IsUI; // 0: in battle; 1: in screens

    [MaxBytes(256)]
    public string Path;

    [MaxBytes(64)]
    public string Dummy; // Bind point; empty: the root
    public int EffectSortLayer;
    public float Scale;

    [MaxBytes(256)]
    public string BoneFollow;
    public byte BackEffect;
}

/// <summary>The player's figure.</summary>
public enum RoleBodyType
{
    ROLE_BODY_NONE = 0,
    ROLE_BODY_MALE = 1,
    ROLE_BODY_FEMALE = 2,
}
