/*
 * Builds a battle from three tables in OnCreate: land and wall, then monsters, shots and numbers,
 * and at last the turret with its flash. Add, AddSkeleton and AddNumber hang their objects on this
 * one through Place, and the order constants decide what covers what. Update turns Space into a
 * run animation and a press outside the canvas into a Fire routine, which aims the turret, flies a
 * bullet and leaves a hit and a number for a moment. Places travel between the methods in this
 * object's local space. A GalleryStage must stand among the parents before OnCreate runs, since
 * its camera is needed later.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>
/// A moment of a battle, drawn by renderers of the world. Places are pixels of the design from its upper left corner. Space lets the
/// monsters run, and a press on the field fires at it.
/// </summary>
internal sealed class BattleGallery : Behaviour
{
    private const float FlightTime = 0.2f,
        NumberTime = 0.8f;

    // In the order of drawing; monsters stand between the ground and the shots, the lower ones in front.
    private const int Ground = 0,
        Effects = 1,
        Monsters = 2,
        Shots = 2000,
        Numbers = 2010,
        Wall = 2020;

    /// <summary>
    /// The place is that of the feet, size scales the figure and its bar, and health is a share
    /// from 0 to 1, where 0 means that no bar is drawn. The row's position gives the order of
    /// drawing, not y, so a new monster belongs among its neighbours in height.
    /// </summary>
    private static readonly (string kind, float x, float y, float size, float health)[] s_monsters =
    [
        ("bat", 214, 262, 70, 1),
        ("bat", 560, 250, 70, 1),
        ("goblin", 320, 292, 78, 1),
        ("skeleton", 636, 330, 78, 1),
        ("goblin", 168, 372, 84, 0.9f),
        ("ogre-king", 420, 446, 184, 0),
        ("wolf", 260, 470, 88, 0.6f),
        ("pumpkin", 600, 470, 88, 0.45f),
        ("skeleton", 545, 640, 90, 0.5f),
        ("imp", 300, 640, 84, 0.35f),
        ("snail", 172, 660, 78, 0.8f),
        ("goblin", 420, 752, 84, 0.2f),
    ];

    private static readonly (string sprite, float x, float y, float width, float turn)[] s_shots =
    [
        ("fx-bullet", 392, 800, 28, 4),
        ("fx-blast", 304, 635, 164, 0),
        ("fx-hit", 428, 712, 88, 0),
        ("weapons/rocket", 250, 826, 54, -28),
        ("weapons/boomerang", 560, 806, 56, 30),
        ("weapons/axe", 630, 716, 54, -60),
        ("items/gold", 336, 752, 36, 0),
        ("items/gold", 366, 770, 32, 0),
        ("items/gold", 312, 780, 30, 0),
    ];

    private static readonly (string number, float x, float y, bool isCritical, string color)[] s_numbers =
    [
        ("1,240", 486, 232, true, "FFD84A"),
        ("486", 304, 548, true, "FFD84A"),
        ("92", 312, 386, false, "FFFFFF"),
        ("64", 650, 352, false, "FFFFFF"),
        ("118", 600, 530, false, "8FE0FF"),
        ("75", 222, 590, false, "B4F05A"),
        ("130", 478, 660, false, "FFFFFF"),
    ];

    private readonly List<SkeletonAnimation> m_monsters = [];
    private SkeletonAnimation m_gun = null!;
    private GalleryStage m_stage = null!;
    private Transform m_land = null!;

    protected override void OnCreate()
    {
        m_stage = GetComponentInParent<GalleryStage>()!;
        // The pivot lies in the middle of the lower edge, so that LateUpdate stretches the land
        // upwards and its foot stays where it is. A view 1667 pixels high gives a scale of 1.25.
        m_land = Place("land", At(375, 1334)).transform;
        // Mirrored at its sides, the land goes on for wide windows.
        for (var i = -2; i <= 2; i++)
        {
            var ground = Add("ground-meadow", At(375 + i * 750, 667), 750, Ground);
            // The remainder of -1 is -1 in C#, so a test for 1 would leave the tile at the left
            // unmirrored.
            ground.flipX = i % 2 != 0;
            ground.transform.SetParent(m_land);
            Add("wall-2", At(375 + i * 750, 1040), 750, Wall).flipX = i % 2 != 0;
        }
        Add("fx-frost", At(545, 605), 210, Effects).color = new Color(1, 1, 1, 0.9f);
        for (var i = 0; i < s_monsters.Length; i++)
            AddMonster(i);
        foreach (var (sprite, x, y, width, turn) in s_shots)
            Add(sprite, At(x, y), width, Shots).transform.localEulerAngles = new Vector3(0, 0, -turn);
        foreach (var (number, x, y, isCritical, color) in s_numbers)
            AddNumber(number, At(x, y), isCritical).color = Color.Parse(color);

        m_gun = AddSkeleton("turret", At(375, 1080), Wall + 1);
        Aim(At(382.8f, 828));
        Add("fx-flash", At(388, 828), 84, Wall + 2);
    }

    protected override void Update()
    {
        if (Input.GetKeyDown(KeyCode.Space))
            foreach (var monster in m_monsters)
                monster.animationName = "run";
        // The press goes from the screen to the world and then into local space, which is what
        // Fire and Aim expect.
        if (Input.pointerDown && !Pointers.IsOverCanvas(Input.pointerPosition))
            StartRoutine(Fire(transform.InverseTransformPoint(m_stage.view.ScreenToWorldPoint(Input.pointerPosition))));
    }

    // High windows see more land above.
    protected override void LateUpdate() =>
        m_land.localScale = Vector3.one * (m_stage.view.orthographicSize * 2 * Sprite.PixelsPerUnit / 1334);

    /// <summary>
    /// Each press runs a routine of its own with its own target and objects, so shots may overlap.
    /// They share the turret, which turns to the latest target.
    /// </summary>
    private IEnumerator Fire(Vector3 target)
    {
        Aim(target);
        m_gun.state!.SetAnimation(0, "skill", false);
        // A frame passes so that the skeleton can take up the new aim before the muzzle's place
        // and rotation are read.
        yield return null;
        var muzzle = m_gun.transform.Find("DM_FIRE")!;
        var shot = Add("fx-bullet", transform.InverseTransformPoint(muzzle.position), 28, Shots).sceneObject;
        shot.transform.rotation = muzzle.rotation;
        Tween.MoveLocal(shot, target, FlightTime);
        // As long as the tween above, so the bullet goes when it has arrived and the hit takes its
        // place.
        yield return new WaitForSeconds(FlightTime);
        Destroy(shot);

        var hit = Place("hit", target).AddComponent<ParticleSystem>();
        (hit.effect, hit.sortingOrder) = (DResources.Get<ParticleEffect>("hit"), Shots);
        var number = AddNumber("256", target + new Vector3(0, 0.6f, 0), true);
        number.color = Color.Parse("FFD84A");
        var animator = number.sceneObject.AddComponent<Animator>();
        animator.controller = DResources.Get<AnimatorController>("damage");
        animator.Play("critical");
        yield return new WaitForSeconds(NumberTime);
        Destroy(hit.sceneObject);
        Destroy(number.sceneObject);
    }

    /// <summary>
    /// The bone sits deep in the turret's own hierarchy, so the local target is set as a world
    /// position.
    /// </summary>
    private void Aim(Vector3 target) => m_gun.transform.Find("DM_ACTOR_WEAPON_TARGET")!.position = transform.TransformPoint(target);

    private void AddMonster(int index)
    {
        var (kind, x, y, size, health) = s_monsters[index];
        // Four orders for each monster: shadow, figure, frame and fill. The twelfth starts at 2 +
        // 4 * 11 = 46 and ends at 49, far below Shots.
        var (feet, order) = (At(x, y), Monsters + 4 * index);
        // Replaces the even scale that Add has set by a flat one: size 96 gives 1 by 0.6.
        Add("shadow", feet, size, order).transform.localScale = new Vector3(size / 96, 0.3f * size / 48, 1);
        var monster = AddSkeleton("monsters/" + kind, feet, order + 1);
        monster.transform.localScale = Vector3.one * (size / 120);
        m_monsters.Add(monster);
        if (health == 0)
            return;

        // Heads on a body reach higher than whole figures.
        var above = monster.data!.FindBone("head") < 0 ? 1.12f : 1.36f;
        var (width, top) = (0.76f * size, y - above * size);
        Add("bar-frame", At(x, top + 7.5f), width, order + 2, 15);
        // The frame keeps 2 pixels free at either end. For the wolf, width is 66.88 and the fill
        // 62.88 * 0.6 = 37.73; its middle lies half of that right of the inner left edge, so the
        // bar empties towards the left.
        var fill = (width - 4) * health;
        Add("bar-fill-hp-low", At(x - width / 2 + 2 + fill / 2, top + 7.5f), fill, order + 3, 11);
    }

    private SkeletonAnimation AddSkeleton(string name, Vector3 place, int order)
    {
        var figure = Place(name, place).AddComponent<SkeletonAnimation>();
        (figure.data, figure.animationName, figure.sortingOrder) = (DResources.Get<SkeletonData>(name), "idle", order);
        return figure;
    }

    private MeshText AddNumber(string number, Vector3 place, bool isCritical)
    {
        var text = Place(number, place).AddComponent<MeshText>();
        (text.text, text.font, text.fontSize, text.sortingOrder) = (number, Font.Find("display"), isCritical ? 52 : 34, Numbers);
        (text.outlineWidth, text.shadowDistance, text.outlineColor) = (isCritical ? 6 : 4.5f, isCritical ? 3 : 2, Color.Parse("1B1F45"));
        return text;
    }

    /// <summary>A sprite with its middle on a place and as wide as told; a strip also as high as told.</summary>
    private SpriteRenderer Add(string sprite, Vector3 place, float width, int order, float height = 0)
    {
        var renderer = Place(sprite, place).AddComponent<SpriteRenderer>();
        (renderer.sprite, renderer.sortingOrder) = (DResources.Get<Sprite>(sprite), order);
        // Without a height the whole sprite is scaled evenly. A strip is sliced instead, so that
        // its ends keep their shape when a fill is short.
        if (height == 0)
            renderer.transform.localScale = Vector3.one * (width / renderer.sprite.size.x);
        else
            (renderer.drawMode, renderer.size) = (SpriteDrawMode.Sliced, new Vector2(width, height) / Sprite.PixelsPerUnit);
        return renderer;
    }

    private SceneObject Place(string name, Vector3 place) => new(name, transform) { transform = { localPosition = place } };

    /// <summary>
    /// The middle of the design, 375 and 667, becomes zero, and y is turned over because it grows
    /// downwards in the design and upwards in the world.
    /// </summary>
    private static Vector3 At(float x, float y) => new((x - 375) / Sprite.PixelsPerUnit, (667 - y) / Sprite.PixelsPerUnit, 0);
}
