namespace Brambletown.Game;

/// <summary>
/// A button that hoists the bunting out of sight and lets another kind down: the children "1" and "2" of its own model, and of
/// a second stretch elsewhere in the place.
/// </summary>
[ScriptType(ItemScriptTypeConst.BUNTING_TOGGLE), Saves(AttributeName.STATE), Needs("Model/Btn", "Model/1", "Model/2")]
public class BuntingToggleItem : BaseItem
{
    enum Swap { None, Up, Down }

    const string SecondStretch = "s113bunting2";
    const float MAX_Y = 1.5f, HalfTime = 1 / 1.5f;

    Node? secondStretch;
    Stages<Swap> swap;

    /// <summary>Which kind hangs or moves: 1 or 2.</summary>
    public int group { get => archiveData.state; private set => archiveData.state = value; }

    int OtherGroup => 3 - group;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (group != 1) group = 2;
        ShowsAnyPress(Child("Btn"));
        Hang();
    }

    public override void ResetState()
    {
        base.ResetState();
        secondStretch = Partner<BaseItem>(SecondStretch)?.model;
        Hang();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var isBusy = swap.Now != Swap.None;
        Sound(isBusy ? AudioConst.ERROR : AudioConst.BTN_1);
        if (!isBusy) swap.Go(Swap.Up);
    }

    public override void LateTick()
    {
        base.LateTick();
        var stage = swap.Step();
        if (stage == Swap.None) return;
        var share = swap.Progress(HalfTime);
        Hoist(group, MAX_Y * (stage == Swap.Up ? share : 1 - share));
        if (share < 1) return;
        if (stage == Swap.Up) group = OtherGroup;
        swap.Go(stage == Swap.Up ? Swap.Down : Swap.None);
    }

    void Hang()
    {
        Hoist(group, 0);
        Hoist(OtherGroup, MAX_Y);
    }

    void Hoist(int kind, float y)
    {
        var name = kind == 1 ? "1" : "2";
        Child(name).SetLocalY(y);
        if (secondStretch.IsAlive()) secondStretch.Find(name).SetLocalY(y);
    }
}
