namespace Brambletown.Game;

/// <summary>
/// A surfboard with a second look, "PlaceState", for its rack: that is whatever names the board's <c>placeType</c> first among
/// its <c>canPlaceTypes</c>. Nothing can be put on it there.
/// </summary>
[Needs("Model/NormalState", "Model/PlaceState")]
public class SurfboardBItem : SurfboardItem
{
    public enum State { Normal, Place }

    public State state { get; private set; }

    public override bool CanAttatchItem(BaseItem? item) => state == State.Normal && base.CanAttatchItem(item);

    public void SetState(State val)
    {
        if (val == state) return;
        state = val;
        FeelLike(ShowEither(val == State.Normal, Child("NormalState"), Child("PlaceState")));
        SetPlatformEnabled(val == State.Normal);
    }

    protected override void OnParentChange(bool updatePosition)
    {
        var isStored = childItems.Count == 0 && parentItem?.itemData.canPlaceTypes is [var first, ..] && first == itemData.placeType;
        SetState(isStored ? State.Place : State.Normal);
    }
}
