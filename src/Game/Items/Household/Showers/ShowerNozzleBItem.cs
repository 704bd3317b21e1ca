namespace Brambletown.Game;

/// <summary>
/// A push switch. It works the shower whose id is its <c>scriptParams</c>, or else runs water of its own. "Anim" shows the
/// push, forward for on and backward for off, and ends as it begins.
/// </summary>
[ScriptType(ItemScriptTypeConst.SHOWER_NOZZLE_B), Needs("Model/Anim")]
public class ShowerNozzleBItem : ShowerItem
{
    QvAnimation anim = null!;
    Node? btn;

    public State state => StateOf(archiveData.state == (int)State.Open);

    ShowerNozzleItem? targetItem => Partner<ShowerNozzleItem>(itemData.scriptParams);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = OptionalButton();
        anim = new QvAnimation(Child("Anim"));
        anim.GotoLastFrame();
    }

    /// <summary>A linked shower is left alone: it saves its own state, and may have been tapped since the last push.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (targetItem == null) SetEffState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim.IsPlaying() || !IsOnButton(btn, touchEventData)) return;
        archiveData.state = (int)StateOf(state == State.Close);
        Sound(AudioConst.BTN_1);
        OnControllerState();
    }

    void OnControllerState()
    {
        if (targetItem is { } shower) shower.SetState(state, updateRotation: false);
        else SetEffState();
        if (state == State.Open) anim.Play();
        else anim.PlayReversed();
    }

    void SetEffState() => RunWater(state == State.Open);
}
