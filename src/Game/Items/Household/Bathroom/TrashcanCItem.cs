namespace Brambletown.Game;

/// <summary>A bin whose lid swings open and shut: "Anim" is a flip-book or a skeleton. It keeps still when it swallows.</summary>
[ScriptType(ItemScriptTypeConst.TRASHCAN_C)]
public class TrashcanCItem : LiddedTrashcanItem
{
    QvAnimation? ocAnim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (model?.Find("Anim") is { } lid) ocAnim = new(lid);
        if (IsOpen) ocAnim?.GotoLastFrame();
        else ocAnim?.GotoFirstFrame();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (ocAnim?.IsPlaying() == true) return;
        ToggleLid();
        if (IsOpen) ocAnim?.Play();
        else ocAnim?.PlayReversed();
        Sound(AudioConst.CLOSESTOOL_OPEN_CLOSE);
    }

    public override void PlayDestroyShakeAnim() { }
}
