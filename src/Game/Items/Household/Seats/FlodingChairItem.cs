namespace Brambletown.Game;

/// <summary>A chair that folds up in a holder which names its very <c>placeType</c>. Nobody can sit on it then.</summary>
public class FlodingChairItem : BaseItem
{
    public enum State { Open, Close }

    public State state { get; private set; }

    public override bool CanSit(BaseItem item) => state == State.Open && base.CanSit(item);

    public void SetState(State val)
    {
        if (val == state) return;
        state = val;
        if (model?.Find("Open") is { } open && model.Find("Close") is { } close) FeelLike(ShowEither(val == State.Open, open, close));
    }

    protected override void OnParentChange(bool updatePosition) =>
        SetState(parentItem?.itemData.canPlaceTypes?.Contains((short)itemData.placeType) == true ? State.Close : State.Open);
}
