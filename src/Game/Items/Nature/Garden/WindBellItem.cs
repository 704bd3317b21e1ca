namespace Brambletown.Game;

/// <summary>A wind bell: a tap makes it swing and ring, once.</summary>
[ScriptType(ItemScriptTypeConst.WIND_BELL), Silent(Hook.PlayDragSound)]
public class WindBellItem : BaseItem
{
    FrameAnimation? frameAnim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        frameAnim = model?.GetComponent<FrameAnimation>();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (frameAnim is null or { isPlaying: true }) return;
        // A bell with a sound of its own has rung when the finger came down.
        if (itemData.clickSound == null) PlayAudio(AudioConst.WIND_BELL, isLoop: false);
        frameAnim.Play(isLoop: false);
    }
}
