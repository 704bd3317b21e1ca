namespace Brambletown.Game;

/// <summary>
/// A case to pack and to carry. Shut, it is the model's own picture and box; open, it is "Open". <c>scriptParams</c> may say where
/// a hand holds it while it is open: "x,y".
/// </summary>
[Needs("Model/Open")]
public abstract class HandCaseItem : HidingCaseItem
{
    SpriteRenderer? modelSprite;
    Vector2 closeCollSize, closeCollOffset;
    Vector2? openHold;

    public override float GetHoldX(int parentType) => !IsShut && openHold is { } hold ? hold.X : base.GetHoldX(parentType);

    public override float GetHoldY(int parentType) => !IsShut && openHold is { } hold ? hold.Y : base.GetHoldY(parentType);

    protected override void FindParts()
    {
        if (!Params.IsEmpty) openHold = Params.Point();
        modelSprite = model?.GetComponent<SpriteRenderer>();
        if (coll != null) (closeCollSize, closeCollOffset) = (coll.Size, coll.Offset);
    }

    protected override void ShowState()
    {
        base.ShowState();
        modelSprite?.Enabled = IsShut;
        Child("Open").Active = !IsShut;
        if (IsShut)
        {
            SetModelCollSize(closeCollSize);
            SetModelCollOffset(closeCollOffset);
        }
        else FeelLike(Child("Open"));
        UpdateHoldPosition();
    }
}
