/*
 * The saved state is the index of the chosen stop; SetSize stores it and passes it to the
 * PaintBoardBItem partners that the row's parameters name. A drag moves the knob freely and picks
 * a stop on release, while a tap on a stop picks it at once. Snap has to follow SetSize, as it
 * reads the stored index.
 */
namespace Brambletown.Game;

/// <summary>A knob that climbs to one of three stops: the higher, the broader the lines on the big boards.</summary>
[ScriptType(ItemScriptTypeConst.BRUSH_SIZE_TOOL), Saves(AttributeName.STATE)]
[Needs("Model/Pole", "Model/0", "Model/1", "Model/2", "Model/3", "Model/4")]
public class BrushSizeToolItem : BaseItem
{
    /// <summary>So much below a stop the knob still goes up to it.</summary>
    const float Pull = 0.26f;

    Node pole = null!;
    Node[] stops = [];

    /// <summary>Which finger has the knob.</summary>
    TouchEventData? knobFinger;

    public int curSizeIdx => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Button("Pole");
        stops = [Button("0"), Button("1"), Button("2")];
        // Snap and the boards' table of sizes index with this unchecked.
        data.state = CheckedIndex(data.state, stops.Length);
    }

    public override void ResetState()
    {
        base.ResetState();
        SetSize(curSizeIdx);
        Snap();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        // The first finger keeps the knob until it lifts; a second one can't take it over.
        if (ButtonAt(touchEventData) == pole) knobFinger ??= touchEventData;
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        // Math.Clamp throws if "4" stands above "3".
        if (touchEventData == knobFinger) pole.SetY(Math.Clamp(touchEventData.curPos.Y, Child("4").Position.Y, Child("3").Position.Y));
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (touchEventData != knobFinger) return;
        var height = pole.Position.Y;
        // Tested from the top, so the highest stop within reach wins: with stops 1 and 2 at
        // heights 1 and 2, 1.8 gives 2, 1.7 gives 1 and 0.7 gives 0.
        SetSize(height >= stops[2].Position.Y - Pull ? 2 : height >= stops[1].Position.Y - Pull ? 1 : 0);
        Snap();
        knobFinger = null;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        var stop = Array.IndexOf(stops, ButtonAt(touchEventData));
        if (stop < 0 || stop == curSizeIdx) return;
        SetSize(stop);
        Snap();
    }

    void SetSize(int idx)
    {
        archiveData.state = idx;
        foreach (var id in Params.Texts()) Partner<PaintBoardBItem>(id)?.SetBrushSize(idx);
    }

    void Snap()
    {
        var stop = stops[curSizeIdx].Position;
        pole.Position = pole.Position with { X = stop.X, Y = stop.Y };
    }
}
