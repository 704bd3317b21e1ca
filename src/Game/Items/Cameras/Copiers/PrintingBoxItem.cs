namespace Brambletown.Game;

/// <summary>A box with a picture on it, which a <see cref="PrintingMachineItem"/> replaces. A new one has that of its scriptParams.</summary>
[ScriptType(ItemScriptTypeConst.PRINTING_BOX), Saves(AttributeName.STATE), Needs("Model/Front/Icon")]
public class PrintingBoxItem : BaseItem
{
    public int curIconIdx { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetIcon(data.state != 0 ? data.state : Params.Int());
    }

    public void SetIcon(int index)
    {
        if (PictureOf(index) == null)
        {
            LogBadData($"\"Icon\" has no picture {index}");
            index = Params.Int();
        }
        curIconIdx = index;
        Child<SpriteRenderer>("Front/Icon").Sprite = PictureOf(index);
    }

    Sprite? PictureOf(int index) => Child<SpriteAssets>("Front/Icon").GetSprite($"tops_icon_{index}");
}
