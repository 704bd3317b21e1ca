namespace Brambletown.Game;

/// <summary>A tap starts it, like a tin robot, and while it runs the sprites in "Light" blink by turns.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_L), Needs("Model/Light")]
public class ClickChangerLItem : PausingLoopItem
{
    const float BlinkTime = 0.5f, DimAlpha = 0.4f;

    SpriteRenderer[] lights = [];
    Metronome blink;
    bool isFirstDim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lights = [.. Child("Light").GetComponentsInTree<SpriteRenderer>()];
    }

    public override void IsPlayAnim(bool val)
    {
        base.IsPlayAnim(val);
        Child("Light").Active = val;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim || !blink.Every(BlinkTime)) return;
        var isDim = isFirstDim = !isFirstDim;
        foreach (var light in lights)
        {
            light.Color = Color.White.WithAlpha(isDim ? DimAlpha : 1);
            isDim = !isDim;
        }
    }
}
