/*
 * Answers only characters that enter its trigger: each one sets off the sound and shows the light
 * for 0.4 seconds.
 */
namespace Brambletown.Game;

/// <summary>A gate that beeps and flashes when somebody is carried through it.</summary>
[ScriptType(ItemScriptTypeConst.CHARACTER_SCANNER)]
public class CharacterScannerItem : BaseItem
{
    const float LightTime = 0.4f;

    Glimpse light = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        light = new(model?.Find("Light"));
    }

    public override void OnOtherItemTriggerEnter(BaseItem item)
    {
        base.OnOtherItemTriggerEnter(item);
        if (!item.IsCharacter()) return;
        Sound(AudioConst.DI);
        light.Show(LightTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        // Runs on each frame, as the light's time is kept by the Glimpse and not here.
        light.Step();
    }
}
