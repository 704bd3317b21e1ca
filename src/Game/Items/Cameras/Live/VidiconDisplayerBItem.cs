namespace Brambletown.Game;

/// <summary>A second screen: it shows the same as the <see cref="VidiconDisplayerItem"/> that <c>scriptParams</c> names.</summary>
public class VidiconDisplayerBItem : VidiconScreenItem
{
    public override void ResetState()
    {
        base.ResetState();
        Partner<VidiconDisplayerItem>(Params.Whole)?.SetTargetVidiconDisplayerB(this);
    }
}
