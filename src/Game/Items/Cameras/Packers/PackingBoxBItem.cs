namespace Brambletown.Game;

/// <summary>A box with a stamp on it: its "Icon" shows the picture of the model's set that <c>scriptParams</c> names.</summary>
[ScriptType(ItemScriptTypeConst.PACKING_BOX_B), Needs("Model/Icon")]
public class PackingBoxBItem : PackingBoxItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var name = Params.Text();
        var sprite = Child<SpriteAssets>("").GetSprite(name);
        if (sprite == null) LogBadData($"the model has no picture \"{name}\"");
        Child<SpriteRenderer>("Icon").Sprite = sprite;
    }
}
