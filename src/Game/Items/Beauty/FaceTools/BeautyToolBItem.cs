namespace Brambletown.Game;

/// <summary>Make-up that goes on for as long as it is held to a face, so that one style follows another. Not for babies.</summary>
[ScriptType(ItemScriptTypeConst.BEAUTY_TOOL_B), Needs("Model/CheckArea")]
public class BeautyToolBItem : BeautyToolItem
{
    protected override bool HasCheckArea => true;

    protected override bool Suits(ItemComponentTrigger slot) => base.Suits(slot) && slot.owner.IsScriptType(ItemScriptTypeConst.CHARACTER);
}
