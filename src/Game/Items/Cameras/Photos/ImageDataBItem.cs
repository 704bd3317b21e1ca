namespace Brambletown.Game;

/// <summary>A strip from the booth, with the same picture four times.</summary>
[ScriptType(ItemScriptTypeConst.IMAGE_DATA_B), Needs("Model/0", "Model/1", "Model/2", "Model/3")]
public class ImageDataBItem : SnapshotItem
{
    protected override string[] Sprites => ["0", "1", "2", "3"];
}
