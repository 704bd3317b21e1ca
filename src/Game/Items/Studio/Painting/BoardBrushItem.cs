namespace Brambletown.Game;

/// <summary>A brush that draws on every board over which its tip is dragged.</summary>
public abstract class BoardBrushItem : BaseItem
{
    /// <summary>What is dragged is larger by so much.</summary>
    const float DragZoom = 1.12f;

    readonly List<Collider> touched = [];
    float difX, difY;

    /// <summary>The board that its stroke is on, and the one that was last below its tip.</summary>
    PaintedBoardItem? targetBoard, curTouchBoard;

    protected abstract Color Paint { get; }

    int brushSize => itemData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) (difX, difY) = (Params.Number(0) * DragZoom, Params.Number(1) * DragZoom);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (isDrag) CheckPaintBoard(touchEventData);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        // First, as the base lets it fall.
        EndStroke(touchEventData);
        // Or the next time that it is picked up, anywhere, it would smear that board's edge.
        curTouchBoard = null;
        base.TouchUp(touchEventData);
    }

    /// <summary>Once it has left a board, it paints on along the edge.</summary>
    void CheckPaintBoard(TouchEventData finger)
    {
        var tip = TipFrom(finger);
        Hits.AllAt(finger.curPos + tip, LayerConst.ITEM, touched);
        foreach (var hit in touched)
            if (OwnerOfModel(hit) is PaintedBoardItem board) curTouchBoard = board;
        if (curTouchBoard is { isDestroy: true }) curTouchBoard = null;
        if (curTouchBoard == targetBoard)
        {
            targetBoard?.PaintMove(finger, Paint, brushSize, tip.X, tip.Y);
            return;
        }
        EndStroke(finger);
        targetBoard = curTouchBoard;
        targetBoard?.PaintDown(finger, Paint, brushSize, tip.X, tip.Y);
    }

    void EndStroke(TouchEventData finger)
    {
        var tip = TipFrom(finger);
        if (targetBoard is { isDestroy: false }) targetBoard.PaintUp(finger, Paint, brushSize, tip.X, tip.Y);
        targetBoard = null;
    }

    Vector2 TipFrom(TouchEventData finger) => GetPosition().XY + new Vector2(difX, difY) - finger.curPos;
}
