namespace Brambletown.Game;

/// <summary>A frame with one of the sprites "photo_1" to "photo_4". Chance picks it when the frame is new, and then it stays.</summary>
[Saves(AttributeName.STATE)]
public class PhotoItem : SpriteSetItem
{
    const int PhotoCount = 4;

    public int photoId => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (data.state == 0) data.state = Chance.Range(1, PhotoCount + 1);
        ShowSprite($"photo_{photoId}");
    }
}
