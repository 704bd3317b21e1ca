using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A tap lets the flip-book "Anim" run on, with the row's drag sound, and the next one halts it where it is, or on its first
/// frame if "scriptParams" is "1". It also halts while a house is being furnished.
/// </summary>
[Silent(Hook.DragSound), Needs("Model/Anim")]
public abstract class PausingLoopItem : BaseItem
{
    FrameAnimation anim = null!;
    bool isStopInFirstFrame;

    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        isStopInFirstFrame = Params.Whole == "1";
        IsPlayAnim(data.state == 1);
    }

    public virtual void IsPlayAnim(bool val)
    {
        isPlayAnim = val;
        if (!val)
        {
            StopAnim();
            return;
        }
        anim.Continue();
        Hum(itemData.dragSound, on: true);
    }

    /// <summary>Halts it, and leaves <see cref="isPlayAnim"/> as it is.</summary>
    public virtual void StopAnim()
    {
        if (isStopInFirstFrame) anim.Rewind();
        else anim.Stop();
        Hum(itemData.dragSound, on: false);
    }

    /// <summary>Without the base: no tap sound of the row, and it doesn't pack itself.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        Sound(AudioConst.BTN_1);
        IsPlayAnim(!isPlayAnim);
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        if (val) StopAnim();
        else IsPlayAnim(isPlayAnim);
        base.IsDIYModel(val, resetPlaceResult);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.STATE] = isPlayAnim ? 1 : 0;
    }
}
