namespace Brambletown.Game;

/// <summary>The wipe station of the car wash: it whirls the brushes, which take the mud off a car, and runs the belt under the whole line.</summary>
[ScriptType(ItemScriptTypeConst.CLEAN_CAR_MACHINE_WIPE)]
public class CleanCarMachineWipeItem : BaseItem
{
    const string BrushId = "s102cleancarwipewater1a", ConveyorId = "s102cleancarconveyor1";

    /// <summary>To both sides of a brush.</summary>
    const float BristleLength = 0.7f;

    List<BaseItem> listItems = [];
    List<FrameAnimation> frameAnimationList = [];
    ConveyorItem? conveyorItem;

    public bool isOPen { get; private set; }

    public void InitFrameAnimationAndConveyorItem()
    {
        listItems = Partners<BaseItem>(BrushId);
        var parts = listItems.SelectMany(brush => brush.model?.GetChildren() ?? []);
        frameAnimationList = [.. parts.Select(part => part.GetComponent<FrameAnimation>()).OfType<FrameAnimation>()];
        conveyorItem = Partner<ConveyorItem>(ConveyorId);
    }

    /// <summary>Only what moves, without foam and sound.</summary>
    public void IsOPenByMachine(bool isOPenVal)
    {
        isOPen = isOPenVal;
        foreach (var bristles in frameAnimationList)
        {
            if (isOPen) bristles.Play(isLoop: true);
            else bristles.Rewind();
        }
        conveyorItem?.SetMoveState(isOPen);
    }

    public void IsOPen(bool isOPenVal)
    {
        IsOPenByMachine(isOPenVal);
        Hum(itemData.dragSound, isOPen);
        foreach (var brush in listItems) brush.RunDragEffect(isOPen);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOPen || conveyorItem == null) return;
        foreach (var car in conveyorItem.childItems)
            foreach (var stain in car.childItems)
                if (stain is RubbishItem mud && IsBrushed(mud.GetPosition().X)) mud.Clean();
    }

    bool IsBrushed(float x)
    {
        foreach (var brush in listItems)
            if (MathF.Abs(brush.GetPosition().X - x) < BristleLength) return true;
        return false;
    }
}
