namespace Brambletown.Game;

/// <summary>A spray bottle. A tap switches it on: it sprays and hums, shows its "Bubble", and a light runs along the lamps of "Light".</summary>
[ScriptType(ItemScriptTypeConst.BEAUTY_SPRAY), Silent(Hook.DragSound | Hook.DragEffect), Needs("Model/Light/0/0", "Model/Light/0/1", "Model/Bubble")]
public class BeautySprayItem : TapSwitchItem
{
    const float ChaseTime = 0.2f;
    const int NoLight = -1;

    Node lightTrans = null!, bubble = null!;
    Metronome chase;
    int curLightIndex;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (lightTrans, bubble) = (Child("Light"), Child("Bubble"));
        Switch(IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsOn && chase.Every(ChaseTime)) SetCurLightIndex(curLightIndex + 1);
    }

    /// <summary>In the drawer it is off: nobody could reach it there.</summary>
    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (IsOn && InStorageBox()) Switch(false);
    }

    protected override void Switch(bool on)
    {
        bubble.Active = IsOn = on;
        Hum(itemData.dragSound, on);
        RunDragEffect(on, ZAxisConst.ITEM_INSIDE_EFC);
        chase.Reset();
        SetCurLightIndex(on ? 0 : NoLight);
    }

    /// <summary>Each lamp has a dark look, "0", and a bright one, "1".</summary>
    void SetCurLightIndex(int index)
    {
        curLightIndex = index < lightTrans.ChildCount ? index : 0;
        for (var i = 0; i < lightTrans.ChildCount; i++) ShowOnly(lightTrans.Children[i], i == curLightIndex ? 1 : 0);
    }
}
