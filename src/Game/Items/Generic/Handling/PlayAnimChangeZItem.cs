using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A carpet that a tap rolls out and up again. Items are sorted by their height in the place, so it has one for each state, the
/// two numbers of <c>scriptParams</c>. Its model moves the other way, and the picture stays where it is. As a decoration it
/// keeps the height at which it was put: what lies on the floor of a house is behind everything anyway.
/// </summary>
[ScriptType(ItemScriptTypeConst.PLAY_ANIM_CHANGE_Z), Saves(AttributeName.STATE)]
[Needs("Model/State1", "Model/State2")]
public class PlayAnimChangeZItem : BaseItem
{
    public enum State { A, B }

    FrameAnimation? frameAnim;
    float state1Y, state2Y;
    bool isWaitChange;

    public State state => archiveData.state == 1 ? State.B : State.A;

    float StateY => state == State.B ? state2Y : state1Y;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) (state1Y, state2Y) = (Params.Number(0), Params.Number(1));
        frameAnim = (model?.Find("Anim") ?? model)?.GetComponent<FrameAnimation>();
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState(state);
        if (state == State.A) return;
        frameAnim?.GotoLastFrame();
        TakeHeight();
    }

    public virtual void SetState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(Child(val == State.B ? "State2" : "State1"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (frameAnim is null or { isPlaying: true }) return;
        SetState(state == State.A ? State.B : State.A);
        if (state == State.B) frameAnim.Play(isLoop: false);
        else frameAnim.PlayReversed();
        isWaitChange = true;
    }

    public override void PlayQuicklyClickSound()
    {
        if (itemData.quicklyClickSound is { Length: > 1 } sounds) Sound(sounds, at: (int)state);
        else Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isWaitChange || frameAnim!.isPlaying) return;
        isWaitChange = false;
        TakeHeight();
        depthSystem.SortBaseNode();
    }

    /// <summary>While it rolls it still has the height of the old state, but comes back in the new one.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!isWaitChange || IsDIY) return;
        var position = new Vector2(GetPosition().X, StateY);
        json.Remove(AttributeName.Y);
        PackArchiveData(json, AttributeName.Y, position.Y);
        if (attachType != AttachType.Place) return;
        json.Remove(AttributeName.PLACE_Y);
        PackArchiveData(json, AttributeName.PLACE_Y, Node.Parent!.PointToLocal(position).Y);
    }

    void TakeHeight()
    {
        if (IsDIY) return;
        SetPositionY(StateY);
        model.SetLocalY(originalModelOffsetY - (StateY - state1Y));
        ResetArchiveDataPosition();
    }
}
