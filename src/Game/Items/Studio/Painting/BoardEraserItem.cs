/*
 * Each move wipes, on the first PaintBoardItem found below the finger, a rectangle as large as the
 * sponge's own collider.
 */
namespace Brambletown.Game;

/// <summary>A sponge: it wipes what it is dragged over on a <see cref="PaintBoardItem"/>.</summary>
[ScriptType(ItemScriptTypeConst.BOARD_ERASER)]
public class BoardEraserItem : BaseItem
{
    readonly List<Collider> touched = [];

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (coll == null) return;
        Hits.AllAt(touchEventData.curPos, LayerConst.ITEM, touched);
        foreach (var hit in touched)
        {
            if (OwnerOfModel(hit) is not PaintBoardItem board) continue;
            // The position is the middle of the rectangle's lower edge: 2 wide and 1 high wipes 1
            // to either side and 1 up.
            var (half, height) = (coll.Size.X / 2, coll.Size.Y);
            var position = GetPosition().XY;
            board.Eraser(position - new Vector2(half, 0), position + new Vector2(half, height));
            return;
        }
    }
}
