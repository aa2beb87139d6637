namespace Holm.Game;

using DummyPoint = Holm.Battle.DummyPoint;

/// <summary>How the models of battles are put together from the art.</summary>
internal static class BattleModels
{
    public const string Ground = "bkg",
        GunnerInWindow = "Model/Player/GunnerUI";

    // Over what burns or freezes on the ground lies the loot, and over that fall the shadows.
    public const int LootOrder = 1;
    private const int ShadowOrder = 2;

    // Rigs are drawn for the windows, where figures are larger.
    private const float MonsterSize = 0.74f,
        BagSize = 0.46f,
        PetSize = 0.39f;

    // In a window he leaves so much room for his gun.
    private const float BesideGun = 0.13f;

    // Which folder of rigs holds the kinds of a model.
    private static readonly Dictionary<string, string> s_rigs = new()
    {
        ["Model/Monster/Monster"] = "monsters/",
        ["Model/Player/Gunner"] = "gunners/",
        ["Model/Bag/Bag"] = "bags/",
        ["Model/Pet/Pet"] = "pets/",
    };

    private static readonly Dictionary<string, Action<SceneObject>> s_models = new()
    {
        ["Model/Monster/Monster"] = static go => AddCharacter(go).transform.localScale = Vector3.one * MonsterSize,
        ["Model/Monster/Frames"] = static go => AddPicture(go, "display"),
        ["Model/Pet/Pet"] = static go => AddCharacter(go).transform.localScale = Vector3.one * PetSize,
        ["Model/Player/Gunner"] = static go => AddGunner(go, new Vector3(-0.98f, -0.3f, 0), 0.52f),
        [GunnerInWindow] = static go => AddGunner(go, new Vector3(-BesideGun, 0, 0), 0.345f),
        ["Model/Bag/Bag"] = static go => AddCharacter(go).transform.localScale = Vector3.one * BagSize,
        ["Model/Player/ActorShadowCmpt"] = AddShadow,
        ["Model/Wall/Wall"] = AddWall,
        ["Model/Drop/Coin"] = static go => AddLoot(go, "coin", 1),
        ["Model/Drop/CoinPile"] = static go => AddLoot(go, "coin", 1.4f),
        ["Model/Drop/SilverChest"] = static go => AddLoot(go, "chest", 0.8f, "silver"),
        ["Model/Drop/SkillBox"] = static go => AddLoot(go, "chest", 1, "gold"),
        ["Model/Drop/Crate"] = static go => AddLoot(go, "chest", 0.7f),
    };

    public static bool Build(string path, SceneObject made)
    {
        if (path.Split('/') is [_, ("Gun" or "GunUI") and var place, var gun])
            AddGun(made, gun, isInWindow: place == "GunUI");
        else if (s_models.TryGetValue(path, out var build))
            build(made);
        else
            return false;
        return true;
    }

    /// <summary>The resource path of the joints and drawings of this kind; empty for a model that has none of its own.</summary>
    public static string FindRig(ModelConfig cfg) =>
        cfg.FrameConfigFile != "" && s_rigs.TryGetValue(cfg.ModelFile, out var rigs) ? $"skeletal/{rigs}{cfg.FrameConfigFile}" : "";

    /// <summary>Models that many kinds share get what makes this kind.</summary>
    public static void Wear(SceneObject made, ModelConfig cfg)
    {
        if (cfg.FrameConfigFile == "")
            return;
        if (s_rigs.TryGetValue(cfg.ModelFile, out var rigs))
        {
            var character = made.GetComponentInChildren<SkeletonAnimation>(true)!;
            character.data = DResources.Get<SkeletonData>(rigs + cfg.FrameConfigFile);
            character.state!.ClearTracks();
            character.skeleton!.SetToSetupPose();
            character.state.SetAnimation(0, "idle", true);
        }
        else if (cfg.ModelFile == "Model/Wall/Wall")
        {
            foreach (var part in made.transform)
                if (part.name != "display" && FindWall(cfg.FrameConfigFile, part.name == Ground ? "ground" : "side") is { } sprite)
                    part.GetComponent<SpriteRenderer>()!.sprite = sprite;
        }
    }

    /// <summary>He stands on the side of the gun where his pets don't.</summary>
    public static void PlaceGunner(SceneObject? model, bool isRightOfGun)
    {
        if (model != null && model.transform.Find("display") is { } figure)
            figure.localPosition = figure.localPosition with { x = Math.Abs(figure.localPosition.x) * (isRightOfGun ? 1 : -1) };
    }

    /// <summary>Without a gun he stands in the middle.</summary>
    public static void PlaceGunnerInWindow(SceneObject model, bool hasGun)
    {
        var figure = model.transform.Find("display")!;
        figure.localPosition = figure.localPosition with { x = hasGun ? -BesideGun : 0 };
    }

    /// <summary>A picture of a wall skin: a stage of damage from 1 to 3, its side or its ground. What a skin lacks is of stone.</summary>
    public static Sprite? FindWall(string skin, string part) =>
        DResources.FindSprite($"wall-{skin}-{part}") ?? DResources.FindSprite($"wall-{part}");

    /// <summary>What a monster is drawn with; of one that is a head on a body, the head.</summary>
    public static Sprite? FindFace(ModelConfig cfg) =>
        DResources.FindSprite($"bosses/{cfg.FrameConfigFile}") ?? DResources.FindSprite($"monsters/{cfg.FrameConfigFile}");

    /// <summary>The land of a battle, and for wide windows the country on both sides of it, which is mirrored beyond its end.</summary>
    public static bool BuildMap(string path, SceneObject made)
    {
        var name = "ground-" + path["Map/".Length..].ToLowerInvariant();
        if (DResources.FindSprite(name) is not { } ground)
            return false;
        made.AddComponent<MapGround>().Width = ground.size.x / Sprite.PixelsPerUnit;
        for (var i = -2; i <= 2; i++)
        {
            var part = AddPicture(made, i == 0 ? name : name + (i < 0 ? "-left" : "-right")).GetComponent<SpriteRenderer>()!;
            part.sprite = i == 0 ? ground : null;
            part.flipX = Math.Abs(i) == 2;
            part.transform.localPosition = new Vector3(i * ground.size.x / Sprite.PixelsPerUnit, 0, 0);
            part.transform.localRotation = WorldObjects.Flat;
        }
        AddLife(path["Map/".Length..].ToLowerInvariant(), made);
        return true;
    }

    /// <summary>What moves in that land alone, as the sails of its mills, in the same places as on its drawing.</summary>
    private static void AddLife(string land, SceneObject made)
    {
        if (DResources.Find<ParticleEffect>("land/" + land) is not { } life)
            return;
        var moving = new SceneObject("life", made.transform)
        {
            transform = { localRotation = WorldObjects.Flat },
        }.AddComponent<ParticleSystem>();
        (moving.effect, moving.sortingOrder) = (life, 1);
    }

    private static SkeletonAnimation AddCharacter(SceneObject go) =>
        new SceneObject("display", go.transform).AddComponent<SkeletonAnimation>();

    /// <summary>The player's place is the middle of his gun; he himself stands beside it.</summary>
    private static void AddGunner(SceneObject go, Vector3 feet, float size)
    {
        _ = new SceneObject(nameof(DummyPoint.DM_ACTOR_R_WEAPON), go.transform);
        var figure = AddCharacter(go).transform;
        figure.localPosition = feet;
        figure.localScale = Vector3.one * size;
    }

    /// <summary>On the wall its place is the middle of its base. In a window it stands on its lower edge and points a little aside.</summary>
    private static void AddGun(SceneObject go, string skin, bool isInWindow)
    {
        var gun = AddCharacter(go);
        gun.data = DResources.Get<SkeletonData>("guns/" + skin);
        gun.animationName = "idle";
        if (isInWindow)
            gun.transform.Find(nameof(DummyPoint.DM_ACTOR_WEAPON_TARGET))!.localPosition += new Vector3(0.3f, 0, 0);
        else
            gun.transform.localPosition = new Vector3(0, -0.66f, 0);
    }

    private static SceneObject AddPicture(SceneObject go, string name)
    {
        var picture = new SceneObject(name, go.transform);
        picture.AddComponent<SpriteRenderer>();
        return picture;
    }

    private static void AddShadow(SceneObject go)
    {
        var shadow = AddPicture(go, "display");
        shadow.transform.localRotation = WorldObjects.Flat;
        var renderer = shadow.GetComponent<SpriteRenderer>()!;
        renderer.sprite = DResources.FindSprite("monster-shadow");
        (renderer.sortingLayerName, renderer.sortingOrder) = ("DefaultActorBottom", ShadowOrder);
        shadow.transform.localScale = new Vector3(1, 0.6f, 1);
    }

    /// <summary>The battlements go on for wide windows. The wall stands on its lower edge.</summary>
    private static void AddWall(SceneObject go)
    {
        // The middle comes last: so the sides, which have one picture, are drawn together.
        foreach (var i in (ReadOnlySpan<int>)[-2, -1, 1, 2, 0])
        {
            var part = AddPicture(go, i == 0 ? "display" : "side").GetComponent<SpriteRenderer>()!;
            (part.sprite, part.flipX) = (DResources.FindSprite(i == 0 ? "wall-1" : "wall-side"), i % 2 != 0);
            part.transform.localPosition = new Vector3(i * 7.5f, 0.97f, 0);
            var ground = AddPicture(go, Ground).GetComponent<SpriteRenderer>()!;
            (ground.flipX, ground.sortingLayerName) = (part.flipX, "DefaultActorBottom");
            ground.transform.localPosition = new Vector3(i * 7.5f, 2.02f, 0);
        }
    }

    private static void AddLoot(SceneObject go, string skeleton, float size, string skin = "default")
    {
        var character = go.AddComponent<SkeletonAnimation>();
        character.data = DResources.Get<SkeletonData>(skeleton);
        character.skeleton!.scaleX = character.skeleton.scaleY = size;
        DSkel.SetSkin(go, skin);
    }
}

/// <summary>In high windows the land reaches up to their upper edge. What lies beside it comes with the first window that is wide enough to show it.</summary>
internal sealed class MapGround : Behaviour
{
    private const float Height = 13.34f,
        Rounding = 0.01f;

    private float m_scale = 1;
    private bool m_isWide;

    /// <summary>Of the land without what lies beside it.</summary>
    public float Width { get; set; }

    protected override void LateUpdate()
    {
        if (UISys.BattleCamera == null)
            return;
        var height = UISys.BattleCamera.orthographicSize * 2;
        var scale = Math.Max(height / Height, 1);
        if (!m_isWide && height * UISys.BattleCamera.aspect > Width * scale + Rounding)
        {
            m_isWide = true;
            ShowSides();
        }
        if (scale == m_scale)
            return;
        m_scale = scale;
        // Its lower edge stays.
        transform.localScale = Vector3.one * scale;
        transform.localPosition = new Vector3(0, 0, (scale - 1) * Height / 2);
    }

    private void ShowSides()
    {
        foreach (var part in transform)
            if (part.GetComponent<SpriteRenderer>() is { } picture && picture.sprite == null)
                picture.sprite = DResources.FindSprite(part.name);
    }
}
