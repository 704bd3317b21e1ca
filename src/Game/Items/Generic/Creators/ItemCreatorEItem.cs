namespace Brambletown.Game;

/// <summary>
/// A dispenser that takes its time: the product drops <c>scriptParams</c> seconds after the tap. With a "ReleasePoint" it falls
/// at that point's depth, behind the machine's front, until it has passed the point.
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_E)]
public class ItemCreatorEItem : DispenserItem
{
    readonly List<BaseItem> waitReleaseItems = [];
    Node? releasePoint;
    float waitTime;
    Countdown timer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waitTime = Params.Number();
        releasePoint = model?.Find("ReleasePoint");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (timer.IsRunning) return;
        if (!CanMake)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        timer.Start(waitTime);
        Sound(itemData.quicklyClickSound);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitReleaseItems.Count > 0) HoldOrRelease(releasePoint!.Position);
        if (!timer.Ends() || DropProduct() is not { } product) return;
        if (releasePoint != null)
        {
            waitReleaseItems.Add(product);
            product.SetPositionZ(releasePoint.Position.Z);
        }
        ShowEffectOn(product);
    }

    void HoldOrRelease(Vector3 point)
    {
        var needSort = false;
        for (var i = waitReleaseItems.Count - 1; i >= 0; i--)
        {
            var item = waitReleaseItems[i];
            // One that a finger has caught belongs before everything, wherever it is.
            if (item.IsAlive() && !item.isDrag && item.GetPosition().Y > point.Y)
            {
                item.SetPositionZ(point.Z);
                continue;
            }
            waitReleaseItems.RemoveAt(i);
            needSort = true;
        }
        if (needSort) depthSystem.SortBaseNode();
    }
}
