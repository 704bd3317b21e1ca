namespace Brambletown.Game;

/// <summary>
/// The screen of a <see cref="BodyScannerItem"/>. "Game1" is a stomach, in which a pill turns, shrinks and is gone while half of the
/// juice is used up. "Game2" is a gut: each bite travels along it, a copy of its "Anim/Copy".
/// </summary>
[Needs("Model/Displayer/Game1/WaterFill", "Model/Displayer/Game1/WaterLine", "Model/Displayer/Game1/Pill", "Model/Displayer/Game1/PillEfc")]
[Needs("Model/Displayer/Game2")]
public class BodyScannerDisplayerItem : BaseItem
{
    public enum View { None, Game1, Game2 }

    enum Anim { Static, Appear, Dissolve }

    const float AppearTime = 1, DissolveTime = 4, TurnSpeed = 360, Rest = 0.5f;

    /// <summary>Of the juice's surface: for an empty stomach, and up to a full one.</summary>
    const float LowestLine = -1.04f, LineHeight = 1.5f;

    /// <summary>The bends of the gut.</summary>
    static readonly List<Vector3> gut =
    [
        new(-0.487f, 0.895f, 0), new(0.894f, 0.895f, 0), new(0.894f, 0.433f, 0), new(-0.904f, 0.433f, 0), new(-0.904f, 0.012f, 0),
        new(0.867f, 0.012f, 0), new(0.867f, -0.45f, 0), new(-0.897f, -0.45f, 0), new(-0.897f, -0.932f, 0), new(0.54f, -0.932f, 0),
        new(0.54f, -1.128f, 0),
    ];

    readonly List<Node> bites = [];

    Node game1 = null!, game2 = null!, surface = null!, pillEfc = null!;
    SpriteRenderer pill = null!;
    Sprite? drawnPill;
    FillLevel juice = null!;
    Stages<Anim> anim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (game1, game2) = (Child("Displayer/Game1"), Child("Displayer/Game2"));
        (surface, pillEfc) = (Child("Displayer/Game1/WaterLine"), Child("Displayer/Game1/PillEfc"));
        pill = Child<SpriteRenderer>("Displayer/Game1/Pill");
        drawnPill = pill.Sprite;
        juice = new(Child<SpriteRenderer>("Displayer/Game1/WaterFill"));
    }

    /// <summary>Begins anew.</summary>
    public void SetDisplayerType(View view)
    {
        foreach (var bite in bites)
            if (bite.IsAlive()) bite.Destroy();
        bites.Clear();
        anim.Go(Anim.Static);
        (game1.Active, game2.Active) = (view == View.Game1, view == View.Game2);
        if (view != View.Game1) return;
        ShowPill(share: 1, alpha: 0);
        pillEfc.Active = false;
        SetEffectLoop(pillEfc, false);
    }

    /// <summary>Somebody has swallowed a pill that looks like that; one that moves looks like the drawn one.</summary>
    public void PlayGame1Anim(SpriteRenderer? looks)
    {
        pill.Sprite = looks?.Sprite ?? drawnPill;
        ShowPill(share: 1, alpha: 0);
        pillEfc.Active = true;
        SetEffectLoop(pillEfc, true);
        anim.Go(Anim.Appear);
    }

    /// <summary>Somebody has taken a bite. Several may be on their way.</summary>
    public void PlayGame2Anim()
    {
        if (game2.Find("Anim/Copy") is not { } template) return;
        var bite = template.Copy(template.Parent);
        bites.Add(bite);
        bite.Active = true;
        var way = bite.AddComponent<MoveAnimAObject>();
        way.SetPoints(gut);
        way.PlayAnim();
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (anim.Step())
        {
            case Anim.Appear:
                ShowPill(share: 1, alpha: anim.Progress(AppearTime));
                if (anim.Time >= AppearTime) anim.Go(Anim.Dissolve);
                break;
            case Anim.Dissolve:
                var share = 1 - anim.Progress(DissolveTime);
                ShowPill(share, alpha: share);
                if (share > 0) break;
                SetEffectLoop(pillEfc, false);
                anim.Go(Anim.Static);
                break;
        }
    }

    /// <param name="share">What is left of the pill, which turns as it shrinks.</param>
    /// <param name="alpha">How much of it is seen.</param>
    void ShowPill(float share, float alpha)
    {
        pill.SetSpriteColor(Color.White.WithAlpha(alpha));
        pill.Node.SetLocalScale(share);
        pill.Node.SetLocalRotationZ((1 - share) * DissolveTime * TurnSpeed);
        juice.Value = float.Lerp(Rest, 1, share);
        surface.SetLocalY(LowestLine + LineHeight * juice.Value);
    }
}
