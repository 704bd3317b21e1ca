namespace Brambletown.Game;

/// <summary>An elephant that marches for as long as somebody rides it.</summary>
[ScriptType(ItemScriptTypeConst.PLAY_SPINE_ATTACH)]
public class PlaySpineAttachItem : RiddenSpineItem
{
    protected override bool GoesOn => characters.Count > 0;

    protected override void OnGetOn(CharacterItem character, bool isRestored) => Run();
}
