namespace Brambletown.Game;

/// <summary>
/// A tube of juice. It is brought to whoever is thirsty, "Target"; there a touch changes the juice, and the plunger presses it out.
/// </summary>
public class Game6Component : OperationGameComponent
{
    /// <summary>Of the plunger above the tube: when that is empty, and how much higher when it is full.</summary>
    const float EmptyY = 2.33f, PressWay = 1.625f;

    static readonly (Vector2 Least, Vector2 Most) bounds = (new(-2.37f, -3.25f), new(-0.24f, -1.39f));

    static readonly Color[] colors =
    [
        Color.FromBytes(227, 81, 82), Color.FromBytes(255, 151, 57), Color.FromBytes(197, 176, 255),
        Color.FromBytes(45, 170, 173), Color.FromBytes(255, 223, 87), Color.FromBytes(82, 220, 180),
    ];

    Node needleTubing = null!, pole = null!, target = null!;
    FillLevel water = null!;
    int curColorIndex;
    bool isMoveComplete;

    public override void OnCreate()
    {
        (needleTubing, target) = (Node.Find("NeedleTubing")!, Node.Find("Target")!);
        pole = needleTubing.Find("Pole")!;
        water = new(needleTubing.Find("WaterFill")?.GetComponent<SpriteRenderer>()) { Color = colors[0], Value = 1 };
        PutInto(target, bounds);
        EnablePole(false);
    }

    protected override bool Touch(Node part, Vector2 point)
    {
        if (water.IsEmpty) return false;
        if (part == pole) return true;
        if (part != needleTubing) return false;
        if (isMoveComplete) ChangeColor();
        return !isMoveComplete;
    }

    protected override void Pull(Node part, Vector2 way)
    {
        if (part == pole) SetFillAmount(water.Value + MathF.Min(way.Y, 0));
        else if (PullHome(part, way, target.LocalPosition.XY, bounds.Least, bounds.Most))
        {
            isMoveComplete = true;
            EnablePole(true);
        }
    }

    /// <summary>Nothing is pressed out beside the target.</summary>
    void EnablePole(bool val) => pole.GetComponent<Collider>()!.Enabled = val;

    void SetFillAmount(float val)
    {
        water.Value = val;
        pole.SetLocalY(EmptyY + PressWay * water.Value);
        if (!water.IsEmpty) return;
        LetGo();
        Complete(needleTubing.Position);
    }

    void ChangeColor()
    {
        Sound(AudioConst.BTN_1);
        curColorIndex = (curColorIndex + 1) % colors.Length;
        water.Color = colors[curColorIndex];
    }
}
