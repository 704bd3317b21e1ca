namespace Brambletown.Game;

/// <summary>A scanner that beeps and blinks at whatever is carried past it, but for people.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_SCANNER), Needs("Model/Light/On", "Model/Light/Off")]
public class ItemScannerItem : BaseItem
{
    const float LightTime = 0.1f;

    Glimpse light = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        light = new(Child("Light/On"), unlit: Child("Light/Off"));
    }

    public override void OnOtherItemTriggerEnter(BaseItem item)
    {
        base.OnOtherItemTriggerEnter(item);
        if (item.IsCharacter()) return;
        Sound(AudioConst.DI);
        light.Show(LightTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        light.Step();
    }
}
