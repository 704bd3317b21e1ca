/*
 * Keeps the switch in the archived state and makes the picture follow it, on loading as well as
 * after each tap.
 */
namespace Brambletown.Game;

/// <summary>A mirror that a tap switches on and off.</summary>
[ScriptType(ItemScriptTypeConst.MIRROR_B), Saves(AttributeName.STATE)]
public class MirrorBItem : MirrorItem
{
    public bool isOpen => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        // This has to come first: it sets myCamera, without which IsOpen hides the picture even at
        // state 1.
        base.Init(data);
        IsOpen(isOpen);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        IsOpen(!isOpen);
        Sound(AudioConst.BTN_1);
    }

    public void IsOpen(bool val)
    {
        archiveData.state = val ? 1 : 0;
        ShowPicture(val && myCamera != null);
    }
}
