namespace Brambletown.Game;

/// <summary>One drawing for things of many sizes: its collider is as large as the sprite that "scriptParams" names, and stands on its lower edge.</summary>
[ScriptType(ItemScriptTypeConst.SPRITE_ID_B)]
public class SpriteIdBItem : SpriteIdItem
{
    protected override void ShowSprite(SpriteRenderer renderer, string name)
    {
        var node = renderer.Node;
        renderer.Sprite = SpriteModelUtil.GetSprite(name, itemData, node.GetComponent<SpriteAssets>());
        if (renderer.Sprite is not { } sprite || node.GetComponent<BoxCollider>() is not { } box) return;
        (box.Size, box.Offset) = (sprite.Size, (new Vector2(0.5f) - sprite.Pivot) * sprite.Size);
        node.SetLocalY(sprite.Pivot.Y * sprite.Size.Y);
    }
}
