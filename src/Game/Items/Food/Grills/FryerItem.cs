namespace Brambletown.Game;

/// <summary>
/// A deep fryer that a tap switches. While it is on, it fries what floats in it, the row's <c>dragSound</c> and <c>dragEfc</c> run,
/// and the children of "Bubble" pop between the parameters "l", "r", "u" and "d".
/// </summary>
[ScriptType(ItemScriptTypeConst.FRYER), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound | Hook.DragEffect)]
[Needs("Model/Front/Btn/Open", "Model/Front/Btn/Close")]
public class FryerItem : MovableWaterVatItem
{
    readonly List<FryerItemBubbleData> bubbles = [];
    Node btn = null!;
    float bubbleUBorder, bubbleDBorder, bubbleLBorder, bubbleRBorder;

    public bool isOpen { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = Child("Front/Btn");
        foreach (var bubble in model?.Find("Bubble")?.Children ?? []) bubbles.Add(new(bubble));
        (bubbleUBorder, bubbleDBorder, bubbleLBorder, bubbleRBorder) = (Border("u"), Border("d"), Border("l"), Border("r"));
        if (!isDIYObj) IsOpen(data.state == 1);

        float Border(string key) => Params.Key(key).Number(or: 0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        IsOpen(!isOpen);
    }

    public void IsOpen(bool val)
    {
        isOpen = val;
        archiveData.state = val ? 1 : 0;
        RunDragEffect(val);
        Hum(itemData.dragSound, val);
        ShowEither(val, btn.Find("Open"), btn.Find("Close"));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOpen) return;
        BurnChildren(Clock.FrameTime);
        foreach (var bubble in bubbles)
        {
            if ((bubble.timer -= Clock.FrameTime) > 0) continue;
            if (bubble.isShow) bubble.Hide();
            else bubble.Show(new(Chance.Range(bubbleLBorder, bubbleRBorder), Chance.Range(bubbleDBorder, bubbleUBorder)));
        }
    }
}
