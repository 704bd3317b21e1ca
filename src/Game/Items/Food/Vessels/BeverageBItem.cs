/*
 * Keeps the cover in the saved state, so a drink that was popped loads open. Init applies that
 * state to the model again, and a tap changes it just once. CanDrink passes it on to the base's
 * CanServe, which also wants some drink left.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A drink that gives nothing until a tap has popped its "Cover" off, for good.</summary>
[Saves(AttributeName.STATE), Needs("Model/Cover")]
public class BeverageBItem : BeverageItem
{
    public enum State { HadCover, Nncover }

    const float PopHeight = 0.4f;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        Child("Cover").Active = val == State.HadCover;
    }

    public override bool CanDrink() => state != State.HadCover;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (state != State.HadCover) return;
        SetState(State.Nncover);
        Sound(AudioConst.EXPLODE);
        ShowMagic(PopHeight, PopHeight);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        // A full drink packs 0, a half-empty one -0.5.
        PackArchiveData(json, AttributeName.FLOAT_PARAM_1, fillAmount - 1);
    }
}
