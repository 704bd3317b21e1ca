namespace Brambletown.Game;

/// <summary>
/// A DJ's console. Each tap plays the next of its four tracks, with its button pressed in and a light show that also fills the "Anim" of
/// the item that <c>scriptParams</c> names. The fifth tap switches it off.
/// </summary>
[ScriptType(ItemScriptTypeConst.DJ_ANIMA_CTRL), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Anima")]
public class DJAnimaCtrlItem : BaseItem
{
    const int Tracks = 4, Off = Tracks;

    Node animaBox = null!;

    /// <summary>The track from 0, or <see cref="Off"/>.</summary>
    public int curShowIdx { get => archiveData.state; private set => archiveData.state = value; }

    bool IsOn => curShowIdx != Off;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        animaBox = Child("Anima");
        if (itemData.dragSound is not { Length: >= Tracks }) LogBadData($"dragSound should have {Tracks} tracks");
        if (curShowIdx is < 0 or > Off) curShowIdx = Off;
        ShowState();
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        curShowIdx = (curShowIdx + 1) % (Tracks + 1);
        SetState();
        Sound(AudioConst.BTN_1);
    }

    void SetState()
    {
        ShowState();
        RunDragEffect(IsOn);
        if (IsOn && itemData.dragSound?.ElementAtOrDefault(curShowIdx) is { } track)
            AudioManager.Instance.PlayAudio(track, isLoop: true, GetAudioPlayer(is3DAudio: false, HearingRange));
        else RemoveAudioPlayer();
        if (!Params.IsEmpty) Partner<BaseItem>(Params.Whole)?.model?.Find("Anim").SetObjectActive(IsOn);
    }

    /// <summary>A button that is pressed in is gone, and what lies behind it glows.</summary>
    void ShowState()
    {
        for (var i = 0; i < Tracks; i++) model?.Find("BtnSp" + i).SetObjectActive(i != curShowIdx);
        animaBox.Active = IsOn;
        if (IsOn && !Params.IsEmpty) model?.Find(Params.Whole).SetObjectActive(true);
    }
}
