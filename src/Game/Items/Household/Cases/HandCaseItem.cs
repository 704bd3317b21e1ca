using System.Numerics;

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

    public override float GetHoldX(int parentType) => GetHold(parentType).X;

    public override float GetHoldY(int parentType) => GetHold(parentType).Y;

    /// <summary>
    /// What a hand turns far is measured by its box (<see cref="BaseItem.CalculateModelOffset"/>), which grows when the lid goes up.
    /// The hand stays at the handle.
    /// </summary>
    Vector2 GetHold(int parentType)
    {
        if (!IsShut && openHold is { } given) return given;
        var hold = new Vector2(base.GetHoldX(parentType), base.GetHoldY(parentType));
        var angle = GetHoldAngle(parentType);
        if (IsShut || coll == null || GetLyingDir(angle) is not (0 or 1)) return hold;
        var grown = (coll.Size - closeCollSize) / 2;
        var moved = new Vector2(MathF.Sign(angle) * grown.X - coll.Offset.X + closeCollOffset.X, -grown.Y);
        if (itemData.holdFlip == ItemData.HOLD_FLIP.LeftFlip) moved.X = -moved.X;
        return hold - Vector2.Transform(moved, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
    }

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
