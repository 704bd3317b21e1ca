namespace Brambletown.Game;

/// <summary>Coloured shapes that drift across a screen, from its top left to its bottom right.</summary>
public sealed class Confetti
{
    /// <summary>How many there are at first, for each square of a hundred units.</summary>
    const float Density = 0.1f;

    /// <summary>They come and go this far beyond the edges.</summary>
    const float Margin = 50;

    /// <summary>They enter along so much of the left and of the top edge; the others pass by themselves.</summary>
    const float EntryShare = 0.75f;

    static readonly Color[] randomColors =
    [
        Color.FromBytes(195, 242, 151), Color.FromBytes(249, 178, 178), Color.FromBytes(242, 145, 129),
        Color.FromBytes(222, 159, 255), Color.FromBytes(125, 174, 244), Color.FromBytes(69, 193, 255),
        Color.FromBytes(255, 218, 88), Color.FromBytes(255, 176, 57), Color.FromBytes(125, 231, 84),
    ];

    readonly WidgetBox area;
    readonly Node parent;
    readonly Sprite[] shapes;
    readonly List<LoadingViewParticleObj> objs = [];
    float emissionTimer;

    /// <param name="particles">Covers the screen. Its child "Particle" has a picture of each shape, "Objs" will hold them.</param>
    public Confetti(Node particles)
    {
        area = particles.GetComponent<WidgetBox>()!;
        parent = particles.Find("Objs") ?? new Node("Objs", particles);
        shapes = [.. particles.Find("Particle")?.GetComponentsInTree<Image>().Select(image => image.Sprite).OfType<Sprite>() ?? []];
        if (shapes.Length == 0) return;
        var (width, height) = (area.Size.X, area.Size.Y);
        for (var i = (int)(MathF.Floor(width / 100) * MathF.Floor(height / 100) * Density); i > 0; i--)
            Emit(Chance.Range(0, width), Chance.Range(-height, 0));
    }

    /// <summary>Every frame.</summary>
    public void Update()
    {
        if (shapes.Length == 0) return;
        emissionTimer -= Clock.FrameTime;
        if (emissionTimer < 0)
        {
            emissionTimer = Chance.Range(0.8f, 1.2f);
            Emit(-Margin, -Chance.Range(0, area.Size.Y * EntryShare));
            Emit(Chance.Range(0, area.Size.X * EntryShare), Margin);
        }
        foreach (var obj in objs) obj.Update();
    }

    /// <summary>Measured from the top left corner, y up.</summary>
    void Emit(float x, float y)
    {
        var obj = objs.Find(static obj => !obj.isActive);
        if (obj == null) objs.Add(obj = new(parent));
        var corner = new Vector2(area.Shape.Min.X, area.Shape.Max.Y);
        obj.Init(Chance.Pick(shapes), corner + new Vector2(x, y), Chance.Pick(randomColors),
            corner + new Vector2(area.Size.X + Margin, -area.Size.Y - Margin));
    }
}
