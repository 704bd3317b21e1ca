namespace Brambletown.Game;

/// <summary>With a flash, a click and a puff, a photo drops out.</summary>
public abstract class PhotoMakerItem : BaseItem
{
    /// <summary>Makes one of the row's products, shows on it what the camera sees, and drops it.</summary>
    /// <param name="look">Takes the picture; left out, the photo has one of its own.</param>
    /// <param name="id">A photo, or something else, which gets no picture; one of the row's <c>createIds</c>, by chance, if left out.</param>
    /// <param name="at">Where it comes out.</param>
    /// <param name="dropAt">From where it looks for its place. Without such a child it stays where it came out.</param>
    /// <param name="flashes">The whole screen does.</param>
    protected void MakePhoto(Func<Photo>? look = null, string? id = null, string at = "CreatePoint", string dropAt = "DropPoint", bool flashes = true)
    {
        if (!CanMake) return;
        id ??= Chance.Pick(itemData.createIds!);
        // The photo itself, which comes out before the camera, mustn't be in the picture.
        var photo = SceneModel.Instance.GetItemData(id)?.scriptType is ItemScriptTypeConst.IMAGE_DATA or ItemScriptTypeConst.IMAGE_DATA_B
            ? look?.Invoke() : null;
        if (Make(at, id) is not { } product) return;
        if (photo != null) (product as SnapshotItem)?.InitTexture(photo);
        if (flashes) GlobalEventSystem.Fire(new(GameEvent.PLAY_FLASH_ANIM));
        if (model?.Find(dropAt) is { } dropPoint) product.DropDown(dropPoint.Position.XY);
        Sound(AudioConst.TAKE_PHOTO);
        Sound(AudioConst.EXPLODE);
        product.ShowMagic(smokeHeight: 0.4f, blinkHeight: 0.2f);
    }
}
