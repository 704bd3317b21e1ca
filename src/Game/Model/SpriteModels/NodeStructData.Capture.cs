/*
 * Turns a live node tree into its description. The constructor copies the node's own placement,
 * hands each component to Capture, which fills the sprite values or adds to the collider and
 * script lists, and then calls itself for the children, so the result mirrors the tree.
 */
namespace Brambletown.Game;

// The other way round: whoever has put a model together by hand gets its description, ready for a row.
public sealed partial class NodeStructData
{
    /// <summary>A node with all below it. What a description doesn't know is logged and left out.</summary>
    public NodeStructData(Node node)
    {
        name = node.Name;
        (x, y, z) = (node.LocalPosition.X, node.LocalPosition.Y, (float)node.LocalPosition.Z);
        (scaleX, scaleY) = (node.LocalScale.X, node.LocalScale.Y);
        (rotationZ, isActive, spriteEnabled) = (node.LocalRotation, node.Active, false);
        // Needs spriteEnabled cleared beforehand: a SpriteRenderer overwrites it with its own
        // state, while a node without one keeps false instead of the field's initial true.
        foreach (var component in node.Components) Capture(component);
        if (node.Children.Count > 0) childs = [.. node.Children.Select(child => new NodeStructData(child))];
    }

    public void AddScript(Component behaviour, string kind) => (scripts ??= []).Add(new(behaviour, kind));

    void Capture(Component component)
    {
        switch (component)
        {
            case SpriteRenderer sprite:
                Capture(sprite);
                break;
            case BoxCollider box:
                (boxColls ??= []).Add(new(box));
                break;
            case PolygonCollider polygon:
                (polygonColls ??= []).Add(new(polygon));
                break;
            case CircleCollider circle:
                (circleColls ??= []).Add(new(circle));
                break;
            default:
                var kind = component.GetType().Name;
                // The match is on the exact runtime type name, so a class derived from a listed
                // behaviour is not taken for it.
                if (ScriptStructData.supportTypes.Contains(kind)) AddScript(component, kind);
                else Log.Error($"{kind}不支持保存！ (a description can't hold it)");
                break;
        }
    }

    void Capture(SpriteRenderer sprite)
    {
        spriteName = sprite.Sprite?.Name ?? DictConst.NONE_SPRITE;
        spriteShaderType = SpriteModelUtil.GetShaderType(sprite.Material?.Shader ?? Shader.Unlit);
        spriteColor = sprite.Color;
        (spriteFlipX, spriteFlipY, spriteEnabled, drawModel) = (sprite.FlipX, sprite.FlipY, sprite.Enabled, sprite.DrawMode);
        // In the other draw modes both sizes stay 0.
        if (drawModel == SpriteDrawMode.Sliced) (drawWidth, drawHeight) = (sprite.DrawnSize.X, sprite.DrawnSize.Y);
    }
}
