namespace Brambletown.Game;

/// <summary>Five to seven pins stick in "Wound1", "Wound2" and so on, which are hidden without one. Each is pulled out.</summary>
public class Game7Component : OperationGameComponent
{
    public override void OnCreate()
    {
        foreach (var needle in Deal("Needle", "Wound", Chance.Range(5, 8)))
        {
            needle.SetLocalXYZ(0, 0.437f, -ZAxisConst.ITEM_INSIDE_GAP);
            needle.AddComponent<NeedleObject>(made => made.component = this);
        }
    }

    public bool IsHeld(Node needle) => held == needle;

    protected override bool Touch(Node part, Vector2 point)
    {
        if (part.GetComponent<NeedleObject>() == null) return false;
        Sound(AudioConst.BTN_1);
        return true;
    }

    protected override void Pull(Node part, Vector2 way)
    {
        if (!part.GetComponent<NeedleObject>()!.AddProgress(way)) return;
        LetGo();
        Sound(AudioConst.EMBED);
    }
}
