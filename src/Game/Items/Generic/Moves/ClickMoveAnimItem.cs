namespace Brambletown.Game;

/// <summary>
/// A tap sends a part out and back in one go. "scriptParams" has "h" for sideways or "v" for up and down, the part's name, where it
/// begins, where it turns back, and how often it would do all that in a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_MOVE_ANIM)]
public class ClickMoveAnimItem : BaseItem
{
    public enum AnimDir { Vertical, Horizontal }

    AnimDir animDir;
    Node? body;
    float startVal, endVal, speed;
    Countdown move;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count != 5)
        {
            LogBadData("scriptParams should be a direction, a child, a start, an end and a speed");
            return;
        }
        animDir = Params.Text(0, or: "v") == "h" ? AnimDir.Horizontal : AnimDir.Vertical;
        body = Child(Params.Text(1));
        (startVal, endVal, speed) = (Params.Number(2), Params.Number(3), Params.Number(4));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (body != null && !move.IsRunning) move.Start(1 / speed);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!move.IsRunning) return;
        move.Ends();
        var value = float.Lerp(startVal, endVal, MathUtil.GetHatValue(move.Progress));
        if (animDir == AnimDir.Horizontal) body.SetLocalX(value);
        else body.SetLocalY(value);
    }
}
