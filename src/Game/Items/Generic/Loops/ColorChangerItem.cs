/*
 * Runs colours along a row of bulbs on one shared timer. Init parses the colours and builds the
 * bulbs from them. Switch puts each bulb on its starting colour, and LateTick moves them along
 * while it is on.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A tap switches on the bulbs in "Light", and colours run along them. "scriptParams" has the colours: "255,111,97|255,201,60".
/// </summary>
[ScriptType(ItemScriptTypeConst.COLOR_CHANGER), Needs("Model/Light")]
public class ColorChangerItem : TapSwitchItem
{
    const float StepTime = 0.5f;

    readonly List<Color> colors = [];
    ColorChangerLight[] lights = [];
    float animTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var all = Params.Split('|');
        for (var i = 0; i < all.Count; i++)
        {
            if (all.Piece(i).Ints() is [>= 0 and < 256, >= 0 and < 256, >= 0 and < 256] rgb) colors.Add(Color.FromBytes((byte)rgb[0], (byte)rgb[1], (byte)rgb[2]));
            else LogBadData($"colour {i} should be three numbers from 0 to 255", text: "颜色配置错误！");
        }
        // Switch and the bulbs take remainders by this count, so it must not be zero.
        if (colors.Count == 0) colors.Add(Color.White);
        lights = [.. Child("Light").Children.Select(bulb => new ColorChangerLight(bulb, colors))];
        Switch(IsOn);
    }

    public void IsPlayAnim(bool val)
    {
        if (val != IsOn) Switch(val);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOn) return;
        animTimer += Clock.FrameTime / StepTime;
        foreach (var light in lights) light.Update(animTimer);
        // Taken off only after each bulb has seen the 1 and stepped on. The rest carries over: 0.9
        // plus a frame of 0.1 s gives 1.1, which leaves 0.1.
        if (animTimer >= 1) animTimer--;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.STATE] = archiveData.state;
    }

    protected override void Switch(bool on)
    {
        Child("Light").Active = IsOn = on;
        animTimer = 0;
        // With two colours, bulbs 0 to 3 start on colours 0, 1, 0, 1.
        for (var i = 0; i < lights.Length; i++) lights[i].SetColorIndex(i % colors.Count);
    }
}
