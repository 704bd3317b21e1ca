namespace Brambletown.Game;

/// <summary>
/// A column of lamps, the children of "Light" from the bottom up, that counts bounces. When it is full, "Lamp" flashes. Two
/// seconds after the last bounce the lamps go out one by one.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRAMPOLINE_B_LAMP), Silent(Hook.DragSound)]
[Needs("Model/Lamp", "Model/Light")]
public class TrampolineBLampItem : BaseItem
{
    const int FullAbove = 12;
    const float HoldTime = 2, FadeInterval = 0.1f;

    FrameAnimation? lamp;
    Node[] lights = [];
    Countdown hold;
    Metronome fading;

    public int curLightNum { get; private set; }

    /// <summary>From the moment when it is full until it is dark again; it counts nothing meanwhile.</summary>
    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lamp = Child<FrameAnimation>("Lamp");
        lights = [.. Child("Light").Children];
        ShowLights(0);
    }

    public void AddLightNum(int val)
    {
        if (isPlayAnim)
        {
            if (hold.IsRunning) hold.Start(HoldTime);
            return;
        }
        ShowLights(curLightNum + val);
        hold.Start(HoldTime);
        PlayAudio(AudioConst.TRAMPOLINE_2_LIGHT, isLoop: false);
        if (curLightNum <= FullAbove) return;
        isPlayAnim = true;
        fading.Reset();
        lamp?.Play(isLoop: true);
        Sound(AudioConst.TRAMPOLINE_2);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (curLightNum == 0) return;
        if (hold.Ends())
        {
            lamp?.Stop();
            lamp?.GotoFirstFrame();
        }
        else if (!hold.IsRunning && fading.Every(FadeInterval)) ShowLights(curLightNum - 1);
        if (curLightNum == 0) isPlayAnim = false;
    }

    void ShowLights(int count)
    {
        curLightNum = count;
        for (var i = 0; i < lights.Length; i++) lights[i].SetObjectActive(i < count);
    }
}
