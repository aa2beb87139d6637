namespace Holm.Game;

/// <summary>How the models of battles are put together from the art.</summary>
internal static class BattleModels
{
    private const string Standard = "stone";

    // Rigs are drawn for the windows, where figures are larger.
    private const float MonsterSize = 0.74f;

    private static readonly Dictionary<string, Action<SceneObject>> s_models = new()
    {
        ["Model/Monster/Monster"] = static go => AddCharacter(go).transform.localScale = Vector3.one * MonsterSize,
        ["Model/Pet/Pet"] = static go => AddPicture(go, "display"),
        ["Model/Gun/Turret"] = AddGun,
        // The gunner sits behind the gun, out of sight.
        ["Model/Player/Gunner"] = static _ => { },
        ["Model/Player/ActorShadowCmpt"] = AddShadow,
        ["Model/Wall/Wall"] = AddWall,
        ["Model/Drop/Coin"] = static go => AddLoot(go, "coin", 1),
        ["Model/Drop/CoinPile"] = static go => AddLoot(go, "coin", 1.4f),
        ["Model/Drop/SilverChest"] = static go => AddLoot(go, "chest", 0.7f),
        ["Model/Drop/SkillBox"] = static go => AddLoot(go, "chest", 0.8f),
        ["Model/Drop/Crate"] = static go => AddLoot(go, "chest", 0.7f),
    };

    public static bool Build(string path, SceneObject made)
    {
        if (!s_models.TryGetValue(path, out var build))
            return false;
        build(made);
        return true;
    }

    /// <summary>Models that many kinds share get what makes this kind.</summary>
    public static void Wear(SceneObject made, ModelConfig cfg)
    {
        if (cfg.FrameConfigFile == "")
            return;
        if (cfg.ModelFile == "Model/Monster/Monster")
        {
            var character = made.GetComponentInChildren<SkeletonAnimation>(true)!;
            character.data = DResources.Get<SkeletonData>("monsters/" + cfg.FrameConfigFile);
            character.state!.ClearTracks();
            character.skeleton!.SetToSetupPose();
            character.state.SetAnimation(0, "idle", true);
        }
        else if (cfg.ModelFile == "Model/Pet/Pet")
        {
            made.transform.Find("display")!.GetComponent<SpriteRenderer>()!.sprite = DResources.FindSprite("pets/" + cfg.FrameConfigFile);
        }
    }

    /// <summary>A skin's picture for a stage of damage, 1 to 3. Skins without pictures of their own show stone.</summary>
    public static Sprite? FindWall(string skin, int stage) =>
        skin is "" or Standard
            ? DResources.FindSprite($"wall-{stage}")
            : DResources.FindSprite($"wall-{skin}-{stage}") ?? DResources.FindSprite($"wall-{stage}");

    /// <summary>The land of a battle. Mirrored at its sides it goes on for wide windows.</summary>
    public static bool BuildMap(string path, SceneObject made)
    {
        var name = "ground-" + path["Map/".Length..].ToLowerInvariant();
        if (DResources.FindSprite(name) is not { } ground)
            return false;
        made.AddComponent<MapGround>();
        for (var i = -2; i <= 2; i++)
        {
            var part = AddPicture(made, "land").GetComponent<SpriteRenderer>()!;
            (part.sprite, part.flipX) = (ground, i % 2 != 0);
            (part.transform.localPosition, part.transform.localRotation) = (
                new Vector3(i * ground.size.x / Sprite.PixelsPerUnit, 0, 0),
                WorldObjects.Flat
            );
        }
        return true;
    }

    private static SkeletonAnimation AddCharacter(SceneObject go) =>
        new SceneObject("display", go.transform).AddComponent<SkeletonAnimation>();

    /// <summary>The gunner's place is the middle of the gun, whose base stands on the wall.</summary>
    private static void AddGun(SceneObject go)
    {
        var gun = AddCharacter(go);
        (gun.data, gun.transform.localPosition) = (DResources.Get<SkeletonData>("turret"), new Vector3(0, -0.66f, 0));
        gun.animationName = "idle";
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
        (renderer.sprite, renderer.sortingLayerName) = (DResources.FindSprite("shadow"), "DefaultActorBottom");
        shadow.transform.localScale = new Vector3(1, 0.6f, 1);
    }

    /// <summary>The battlements go on for wide windows. The wall stands on its lower edge.</summary>
    private static void AddWall(SceneObject go)
    {
        for (var i = -2; i <= 2; i++)
        {
            var part = AddPicture(go, i == 0 ? "display" : "side").GetComponent<SpriteRenderer>()!;
            (part.sprite, part.flipX) = (DResources.FindSprite(i == 0 ? "wall-1" : "wall-side"), i % 2 != 0);
            part.transform.localPosition = new Vector3(i * 7.5f, 0.97f, 0);
        }
    }

    private static void AddLoot(SceneObject go, string skeleton, float size)
    {
        var character = go.AddComponent<SkeletonAnimation>();
        character.data = DResources.Get<SkeletonData>(skeleton);
        character.skeleton!.scaleX = character.skeleton.scaleY = size;
    }
}

/// <summary>In high windows the land reaches up to their upper edge.</summary>
internal sealed class MapGround : Behaviour
{
    private const float Height = 13.34f;

    private float m_scale = 1;

    protected override void LateUpdate()
    {
        if (UISys.BattleCamera == null)
            return;
        var scale = Math.Max(UISys.BattleCamera.orthographicSize * 2 / Height, 1);
        if (scale == m_scale)
            return;
        m_scale = scale;
        // Its lower edge stays.
        transform.localScale = Vector3.one * scale;
        transform.localPosition = new Vector3(0, 0, (scale - 1) * Height / 2);
    }
}
