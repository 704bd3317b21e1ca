/*
 * Names "Sprite" as the one child that shows SnapshotItem's picture.
 */
namespace Brambletown.Game;

/// <summary>A photo.</summary>
[ScriptType(ItemScriptTypeConst.IMAGE_DATA), Needs("Model/Sprite")]
public class ImageDataItem : SnapshotItem
{
    protected override string[] Sprites => ["Sprite"];
}
