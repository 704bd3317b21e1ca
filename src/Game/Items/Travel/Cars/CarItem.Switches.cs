namespace Brambletown.Game;

// The parts that a tap switches. A car may lack any of them.
public partial class CarItem
{
    Node? lamp, lightTrans, animTran, doorTrans;
    FrameAnimation? lampAnim, frameAnim;
    QvAnimation? doorAnim;

    /// <summary>The siren has a player of its own, as the item's is taken by the drag sound.</summary>
    AudioPlayer? lampAudioPlayer;

    public bool isPlayLampAnim { get; private set; }

    public bool isShowLight { get; private set; }

    public bool isPlayAnim => archiveData.state == 1;

    public bool isDoorOpen { get => archiveData.floatParam1 >= 1; private set => archiveData.floatParam1 = value ? 1 : -1; }

    void InitAnim()
    {
        animTran = ButtonIfAny(model?.GetTree().LastOrDefault(node => node.Name == "Anim"));
        frameAnim = animTran?.GetComponent<FrameAnimation>();
    }

    void InitSwitches(Node front)
    {
        lamp = ButtonIfAny(front.Find("Lamp"));
        lampAnim = lamp?.GetComponent<FrameAnimation>();
        lightTrans = ButtonIfAny(front.Find("Light"));
        IsShowLight(true);
        doorTrans = ButtonIfAny(front.Find("Door"));
        doorAnim = doorTrans == null ? null : new(doorTrans.Find("DAnim"));
        isDoorOpen = doorTrans != null && isDoorOpen;
        if (isDoorOpen) doorAnim?.GotoLastFrame();
        else doorAnim?.GotoFirstFrame();
    }

    Node? ButtonIfAny(Node? part) => part == null ? null : Button(part);

    /// <summary>A tap on the animated part is also a tap on the car; one on the lamp, the light or the door isn't.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (ButtonAt(touchEventData) is { } part)
        {
            Switch(part);
            Sound(AudioConst.BTN_1);
            if (part != animTran) return;
        }
        if (isCharing) Sound(AudioConst.ERROR);
        else base.QuicklyTouch(touchEventData);
    }

    void Switch(Node part)
    {
        if (part == lamp) IsPlayLampAnim(!isPlayLampAnim);
        else if (part == lightTrans) IsShowLight(!isShowLight);
        else if (part == animTran) IsPlayAnim(!isPlayAnim);
        else if (part == doorTrans)
        {
            isDoorOpen = !isDoorOpen;
            PlayDoorAnim();
        }
    }

    public void IsShowLight(bool val)
    {
        isShowLight = val;
        lightTrans?.Find("Object").SetObjectActive(val);
    }

    public void IsPlayLampAnim(bool val)
    {
        if (lamp == null || val == isPlayLampAnim) return;
        isPlayLampAnim = val;
        if (!val)
        {
            lampAnim?.Rewind();
            AudioManager.Instance.StopAudio(lampAudioPlayer);
            return;
        }
        lampAnim?.Play(isLoop: true);
        if (itemData.clickSound is not [var siren, ..]) return;
        lampAudioPlayer ??= AudioManager.Instance.CreateAudioPlayer(lamp, true, HearingRange);
        AudioManager.Instance.PlayAudio(siren, true, lampAudioPlayer);
    }

    public void IsPlayAnim(bool val)
    {
        archiveData.state = val ? 1 : 0;
        if (val) frameAnim?.Continue();
        else StopAnim();
        Hum(itemData.dragSound, val);
    }

    public void StopAnim() => frameAnim?.Stop();

    /// <summary>The end of a drag doesn't silence a part that still runs: both have the same sound.</summary>
    public override void StopDragSound()
    {
        if (!isPlayAnim) base.StopDragSound();
    }

    public void PlayDoorAnim()
    {
        if (isDoorOpen) doorAnim?.Play();
        else doorAnim?.PlayReversed();
    }

    public override void OnScriptDestroy()
    {
        base.OnScriptDestroy();
        if (lampAudioPlayer != null) AudioManager.Instance.RemoveAudio(lampAudioPlayer);
        lampAudioPlayer = null;
    }
}
