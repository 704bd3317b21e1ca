namespace Brambletown.Game;

/// <summary>
/// The night sky that goes with a <see cref="SunItem"/>: copies of the large "Star1" and the small "Star2", which twinkle.
/// Each night the scene has them strewn anew.
/// </summary>
public class StarItem : BaseItem
{
    /// <summary>The sky is filled in strips of this width, between these heights.</summary>
    public const float EACH_WIDTH = 5.12f, START_Y = 7, END_Y = 10;

    readonly List<StarData> star1s = [], star2s = [];
    Node star1 = null!, star2 = null!;
    float width;

    public bool isVisible { get; private set; } = true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (star1, star2) = (Child("Star1"), Child("Star2"));
        star1.Active = star2.Active = false;
    }

    public void InitWidth(float layerWidth) => width = layerWidth;

    public void InitStars()
    {
        Strew(star1, star1s, fewest: 0, most: 2);
        Strew(star2, star2s, fewest: 2, most: 5);
    }

    void Strew(Node template, List<StarData> stars, int fewest, int most)
    {
        var count = 0;
        for (var start = 0f; start < width; start += EACH_WIDTH)
        {
            for (var left = Chance.Range(fewest, most + 1); left > 0; left--)
            {
                // A last strip that is cut short gets as many fewer.
                var x = start + Chance.Range(0, EACH_WIDTH);
                if (x > width) continue;
                if (count == stars.Count) stars.Add(new(CreateStar(template)));
                var star = stars[count++];
                star.Init();
                star.Node.SetLocalXYZ(x, Chance.Range(START_Y, END_Y), 0);
            }
        }
        for (var i = 0; i < stars.Count; i++) stars[i].Node.Active = i < count;
    }

    public Node CreateStar(Node template)
    {
        var star = template.Copy(model);
        star.Active = true;
        return star;
    }

    public void SetStarVisible(bool val) => model.SetObjectActive(isVisible = val);

    /// <summary>Without the base: it is never dragged.</summary>
    public override void LateTick()
    {
        if (!isVisible) return;
        UpdateStartState(star1s);
        UpdateStartState(star2s);
    }

    static void UpdateStartState(List<StarData> stars)
    {
        foreach (var star in stars)
            if (star.Node.Active) star.Twinkle();
    }
}
