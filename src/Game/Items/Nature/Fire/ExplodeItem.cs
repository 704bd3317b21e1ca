namespace Brambletown.Game;

/// <summary>
/// A charge: a tap lights its fuse (the row's <c>dragEfc</c> and <c>dragSound</c>), another one puts it out. Left alone for two
/// seconds it goes off at "Efc", sets one fire spot in its "CheckArea" on fire, and is back two seconds later.
/// </summary>
[ScriptType(ItemScriptTypeConst.EXPLODE), Silent(Hook.PlayQuicklyClickSound | Hook.DragEffect | Hook.DragSound)]
[Needs("Model/CheckArea")]
public class ExplodeItem : BaseItem
{
    const float FuseTime = 2, GoneTime = 2, BlastTime = 3;

    BoxCollider checkColl = null!;
    Node efcTrans = null!;
    Node? efcExplode;
    Countdown fuse, gone, blast;

    public bool IsArmed => fuse.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkColl = Child<BoxCollider>("CheckArea");
        efcTrans = model?.Find("Efc") ?? Child("");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (gone.IsRunning) return;
        Sound(AudioConst.BTN_1);
        SetFuse(!IsArmed);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (IsArmed) fuse.Start(FuseTime);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (IsArmed) fuse.Start(FuseTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (blast.IsRunning) KeepBlastInFront();
        if (gone.Ends()) SetThere(true);
        if (IsArmed && !isDrag && !isDestroy && moveAnimType == MoveAnimType.Static && fuse.Ends()) Explode();
    }

    void SetFuse(bool isLit)
    {
        if (isLit) fuse.Start(FuseTime);
        else fuse.Stop();
        RunDragEffect(isLit);
        Hum(itemData.dragSound, isLit);
    }

    void Explode()
    {
        var sparks = dragEfc;
        SetFuse(false);
        // Hidden with the model, the last sparks would wait for its return.
        GamePoolManager.Instance.Despawn(sparks);
        efcExplode = EffectManager.Instance.ShowEffect(itemData.effect, efcTrans.Position, BlastTime);
        blast.Start(BlastTime);
        KeepBlastInFront();
        PlayQuicklyClickSound();
        NearestIn<FirePointItem>(Area.Upright(checkColl), static spot => !spot.IsBurning)?.SetState(FireItem.State.Show);
        gone.Start(GoneTime);
        SetThere(false);
    }

    /// <summary>Every drop sorts the depths anew, while the blast stands in the world by itself.</summary>
    void KeepBlastInFront()
    {
        if (!blast.Ends()) efcExplode.SetLocalZ(efcTrans.Depth - ZAxisConst.ITEM_INSIDE_EFC);
    }

    void SetThere(bool isThere)
    {
        SetModelVisible(isThere);
        SetAllCollidersEnabled(isThere && !IsShutIn);
    }
}
