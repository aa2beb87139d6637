[assembly: TemplateElement("StarRow", typeof(Holm.Game.StarRow))]

namespace Holm.Game;

/// <summary>Stars that were earned, among those that can be. Its first child is the pattern for the others.</summary>
public sealed class StarRow : Behaviour
{
    public int Most { get; set; } = 5;

    public void Set(int earned) => Set(earned, Most);

    public void Set(int earned, int most)
    {
        Most = most;
        while (transform.childCount < most)
            transform.GetChild(0).sceneObject.Clone(transform);
        for (var i = 0; i < transform.childCount; i++)
        {
            var star = transform.GetChild(i);
            star.sceneObject.SetActive(i < most);
            UICommonCfg.SetSprite(star.GetComponent<Image>(), i < earned ? "star-on" : "star-off");
        }
    }

    /// <summary>Lets a star that was just earned, counted from 1, come down on its place.</summary>
    public void Stamp(int star, float delay = 0)
    {
        if (star < 1 || star > transform.childCount)
            return;
        var earned = transform.GetChild(star - 1);
        earned.localScale = Vector3.one * 2;
        Tween.Scale(earned.sceneObject, Vector3.one, 0.26f).SetDelay(delay).SetEase(Ease.OutBack).SetIgnoreTimeScale();
    }
}
