namespace Brambletown.Game;

/// <summary>Where a sound of the place comes from. Its sounds are the row's <c>dragSound</c>, which no drag begins or ends.</summary>
[Silent(Hook.DragSound)]
public abstract class AmbientSoundItem : BaseItem
{
    /// <summary>From how far it is heard.</summary>
    protected float range = 30;

    protected string? FirstSound => itemData.dragSound?.FirstOrDefault();

    public override AudioPlayer GetAudioPlayer(bool is3DAudio, float range) => base.GetAudioPlayer(is3DAudio, this.range);
}
