namespace Brambletown.Game;

/// <summary>
/// Trimmings, which unfold to "DragModel" while they are carried. Let go on a fir with the same <c>scriptParams</c>, they go
/// onto it as the look that the row's <c>state</c> names, and those that it had before drop off.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHRISTMAS_TREE_ORNAMENET), Needs("Model/DragModel")]
public class ChristmasTreeOrnamentItem : BaseItem
{
    /// <summary>A is at rest, B carried.</summary>
    public enum State { A, B }

    const float PuffHeight = 1.6f, PuffTime = 3, PuffGap = 0.001f;

    SpriteRenderer modelSprite = null!;
    Node dragModel = null!;
    Vector2 stateACollOffset, stateACollSize;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        modelSprite = Child<SpriteRenderer>("");
        dragModel = Child("DragModel");
        if (coll != null) (stateACollOffset, stateACollSize) = (coll.Offset, coll.Size);
        SetState(State.A);
    }

    public void SetState(State val)
    {
        modelSprite.Enabled = val == State.A;
        dragModel.Active = val == State.B;
        if (val == State.B) FeelLike(dragModel);
        else if (coll != null) (coll.Offset, coll.Size) = (stateACollOffset, stateACollSize);
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        if (isDrag) SetState(State.B);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        // It looks for room with the width that it will have when it has landed.
        if (isDrag && coll != null) (coll.Offset, coll.Size) = (coll.Offset with { X = stateACollOffset.X }, coll.Size with { X = stateACollSize.X });
        base.TouchUp(touchEventData);
        SetState(State.A);
    }

    public override bool ScriptCheckCollsStart()
    {
        if (itemColls.Select(contact => contact.item).OfType<ChristmasTreeItem>().FirstOrDefault(Suits) is not { } tree)
            return base.ScriptCheckCollsStart();
        tree.DropOrnament();
        tree.SetState(itemData.state);
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, tree.GetPosition(), PuffTime, PuffHeight, PuffGap);
        Effect(EffectConst.BLINK_1, tree.GetPosition(), PuffTime, PuffHeight, PuffGap);
        RemoveSelf();
        return true;
    }

    bool Suits(ChristmasTreeItem tree) => tree.itemData.scriptParams == itemData.scriptParams;
}
