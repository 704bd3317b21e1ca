namespace Brambletown.Game;

/// <summary>
/// A lamp with levels: each tap shows the next child of "Light", and the one after the last makes it dark. "scriptParams" is
/// its share of light, the same at every level.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true)]
public class LampCItem : SwitchedLampItem
{
    /// <summary>The level, counted from 1; 0 is dark.</summary>
    public int lightState => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        lightVal = Params.Number();
        SetState(data.state);
    }

    protected override void ShowLight(bool isLit)
    {
        base.ShowLight(isLit);
        for (var i = 0; i < lightTrans?.ChildCount; i++) lightTrans.Children[i].Active = i == lightState - 1;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (IsSwitchedOn && lightState < lightTrans?.ChildCount)
        {
            Sound(AudioConst.LAMP_OPEN_CLOSE);
            SetState(lightState + 1);
        }
        else Toggle();
    }
}
