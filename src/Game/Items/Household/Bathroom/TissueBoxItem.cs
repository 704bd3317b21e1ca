namespace Brambletown.Game;

/// <summary>A box that always offers one more tissue, and rustles when that is pulled out.</summary>
public class TissueBoxItem : CreateItemBoxItem
{
    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        Sound(AudioConst.PAPER);
    }
}
