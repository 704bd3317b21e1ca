namespace Brambletown.Game;

/// <summary>A seat in the water: whoever is dropped onto it makes a splash.</summary>
[ScriptType(ItemScriptTypeConst.WATER_CHAIR)]
public class WaterChairItem : RiddenItem
{
    const float SplashTime = 3;

    /// <summary>The splash waits until their depth has been sorted.</summary>
    CharacterItem? waitItem;

    public override void LateTick()
    {
        base.LateTick();
        if (waitItem == null) return;
        if (model?.Find("SitPoint")?.Position is { } seat)
        {
            Sound(AudioConst.FALL_INTO_WATER_1);
            Effect(EffectConst.WATER_FALL, new(seat.X, seat.Y, waitItem.Node.Depth), SplashTime);
        }
        waitItem = null;
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored)
    {
        if (!isRestored) waitItem = character;
    }

    protected override void OnGetOff(CharacterItem character)
    {
        if (character == waitItem) waitItem = null;
    }
}
