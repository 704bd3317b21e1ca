namespace Brambletown.Game;

/// <summary>
/// A platform that two buttons send up and down, from stop to stop. "scriptParams" has the stops' heights, the lowest first. A tap
/// beside the buttons runs its motor on the spot.
/// </summary>
[ScriptType(ItemScriptTypeConst.LIFT_PLATFORM_A), Saves(AttributeName.STATE)]
[Needs("Model/Platform", "Model/Body/BtnUp", "Model/Body/BtnDown")]
public class LiftPlatformAItem : TimedLiftItem
{
    RaisedPart platform, body;
    Node btnUp = null!, btnDown = null!;
    Vector2 originalCollOffset;
    float[] pointYs = [];

    public int pointIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (platform, body) = (new(Child("Platform")), new(Child("Body")));
        (btnUp, btnDown) = (Button("Body/BtnUp"), Button("Body/BtnDown"));
        originalCollOffset = coll?.Offset ?? default;
        pointYs = Params.IsEmpty ? [0] : Params.Numbers();
        pointIndex = Math.Clamp(data.state, 0, pointYs.Length - 1);
    }

    /// <summary>At the first stop it stays as it is drawn.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (pointIndex != 0) ShowAt(pointYs[pointIndex]);
    }

    protected override void ShowAt(float position)
    {
        platform.Raise(position);
        body.Raise(position);
        SetModelCollOffset(originalCollOffset.X, originalCollOffset.Y + position);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (isPlayAnim) return;
        Sound(AudioConst.BTN_1);
        ButtonAt(touchEventData).SetBtnState(true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        btnUp.SetBtnState(false);
        btnDown.SetBtnState(false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        var button = ButtonAt(touchEventData);
        var next = pointIndex + (button == btnUp ? 1 : button == btnDown ? -1 : 0);
        if (next < 0 || next >= pointYs.Length) return;
        Move(pointYs[pointIndex], pointYs[next]);
        pointIndex = next;
        PlayAudio(AudioConst.LIFT_1, isLoop: false);
    }
}
