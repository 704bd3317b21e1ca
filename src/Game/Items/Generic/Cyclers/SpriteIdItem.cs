namespace Brambletown.Game;

/// <summary>One drawing for many things: it shows the sprite of the model's set that "scriptParams" names.</summary>
[ScriptType(ItemScriptTypeConst.SPRITE_ID)]
public class SpriteIdItem : BaseItem
{
    /// <summary>Here, as the item takes its model's box and height for granted afterwards.</summary>
    public override void GenerateModel()
    {
        base.GenerateModel();
        if (Params.IsEmpty) LogBadData("scriptParams should name a sprite");
        else if (model?.GetComponent<SpriteRenderer>() is { } renderer) ShowSprite(renderer, Params.Whole);
    }

    protected virtual void ShowSprite(SpriteRenderer renderer, string name) => renderer.Sprite = Child<SpriteAssets>("").GetSprite(name);
}
