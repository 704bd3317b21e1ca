namespace Brambletown.Game;

/// <summary>
/// A suitcase to pack and to carry. Shut, it is the model's own picture and box, with "CloseState"; open, it is "Open".
/// <c>scriptParams</c> may say where a hand holds it while it is open: "x,y".
/// </summary>
[ScriptType(ItemScriptTypeConst.SUITCASE), Needs("Model/Open", "Model/CloseState")]
public class SuitcaseItem : HidingCaseItem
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
        ShowEither(IsShut, Child("CloseState"), Child("Open"));
        if (IsShut)
        {
            SetModelCollSize(closeCollSize);
            SetModelCollOffset(closeCollOffset);
        }
        else FeelLike(Child("Open"));
        UpdateHoldPosition();
    }
}
