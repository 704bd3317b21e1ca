namespace Brambletown.Game;

/// <summary>A gate that beeps and flashes when somebody is carried through it.</summary>
[ScriptType(ItemScriptTypeConst.CHARACTER_SCANNER)]
public class CharacterScannerItem : BaseItem
{
    const float LightTime = 0.4f;

    Node? lightTrans;
    Countdown lightTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
    }

    public override void OnOtherItemTriggerEnter(BaseItem item)
    {
        base.OnOtherItemTriggerEnter(item);
        if (!item.IsCharacter()) return;
        Sound(AudioConst.DI);
        lightTimer.Start(LightTime);
        lightTrans.SetObjectActive(true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (lightTimer.Ends()) lightTrans.SetObjectActive(false);
    }
}
