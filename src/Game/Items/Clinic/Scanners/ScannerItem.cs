namespace Brambletown.Game;

/// <summary>
/// The head of a scanner. A finger pushes it up and down, and sideways along the arm from which it hangs, "Pole". The stand is drawn
/// beside the model. The row needs <c>lockCamera</c>, or the view goes along.
/// </summary>
[ScriptType(ItemScriptTypeConst.SCANNER), Saves(AttributeName.MODEL_X, AttributeName.MODEL_Y), Needs("Model/Pole")]
[Silent(Hook.PlayQuicklyClickSound)]
public class ScannerItem : BaseItem
{
    /// <summary>How far it goes from where it is drawn.</summary>
    static readonly Vector2 Least = new(-1, -0.42f), Most = new(0, 1.72f);

    Node head = null!, pole = null!;
    Vector2 start;
    float poleX;
    SlidingFinger finger;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (head, pole) = (Child(""), Child("Pole"));
        (start, poleX) = (head.LocalPosition.XY, pole.LocalPosition.X);
        if (data.modelX != 0 || data.modelY != 0) SetModelPosition(new(data.modelX, data.modelY));
    }

    // Neither calls its base: the scanner itself is never dragged.
    public override void TouchDown(TouchEventData touchEventData)
    {
        finger.Begin(touchEventData);
        Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    public override void TouchMove(TouchEventData touchEventData) => SetModelPosition(head.LocalPosition.XY + finger.Step(touchEventData));

    /// <summary>The arm goes up and down with the head, but not sideways.</summary>
    void SetModelPosition(Vector2 to)
    {
        var place = Vector2.Clamp(to, start + Least, start + Most);
        head.SetLocalXY(place);
        pole.SetLocalX(poleX + start.X - place.X);
        (archiveData.modelX, archiveData.modelY) = (place.X, place.Y);
    }
}
