namespace Brambletown.Game;

/// <summary>Its row's tap sound is heard when somebody gets on it, or is found there on entering the place, and not at a tap.</summary>
[ScriptType(ItemScriptTypeConst.PLACE_CHARACTER_PLAY_SOUND), Silent(Hook.PlayQuicklyClickSound)]
public class PlaceCharacterPlaySoundItem : RiddenItem
{
    protected override void OnGetOn(CharacterItem character, bool isRestored) => PlayQuicklyClickSound();
}
