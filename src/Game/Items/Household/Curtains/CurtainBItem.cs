/*
 * Moves the blind by as much as the finger has moved since its last event, and keeps the height in
 * the saved record, held between the limits by SetCurY. Init finds the blind before the limits,
 * because a missing limit falls back to the blind's own height.
 */
namespace Brambletown.Game;

/// <summary>A roller blind: a finger pulls its model up and down between "MinY" and "MaxY", behind its "Mask". It is never dragged.</summary>
[Saves(AttributeName.MODEL_Y), Needs("MinY", "MaxY")]
public class CurtainBItem : BaseItem
{
    const double Nearer = 0.00001;

    Node blind = null!;
    float minY, maxY, lastTouchY;

    public float curY => archiveData.modelY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        blind = Child("");
        (minY, maxY) = (Limit("MinY"), Limit("MaxY"));
        Node.Find("Mask").SetLocalZ(-Nearer);
        // A saved 0 counts as no height and leaves the blind where the model has it.
        if (curY != 0) SetCurY(curY);
    }

    public override void TouchDown(TouchEventData touchEventData) => lastTouchY = touchEventData.curPos.Y;

    public override void TouchMove(TouchEventData touchEventData)
    {
        SetCurY(blind.LocalPosition.Y + touchEventData.curPos.Y - lastTouchY);
        // Kept up to date even at a limit, so the blind follows as soon as the finger turns back.
        lastTouchY = touchEventData.curPos.Y;
    }

    public void SetCurY(float y) => blind.SetLocalY(archiveData.modelY = MathF.Min(MathF.Max(y, minY), maxY));

    float Limit(string name)
    {
        if (Node.Find(name) is { } limit) return limit.LocalPosition.Y;
        LogBadData($"it has no \"{name}\" beside its model");
        return blind.LocalPosition.Y;
    }
}
