namespace Brambletown.Game;

/// <summary>A piano: the row's <c>clickSound</c> has a tone for each key, and with it comes the row's <c>effect</c>.</summary>
[ScriptType(ItemScriptTypeConst.PIANO), Silent(Hook.PlayClickSound), Needs("Model/Keys")]
public class PianoItem : KeyboardItem
{
    const float EffectTime = 3;

    protected override string KeyFolder => "Keys";

    /// <summary>A key without a tone is dumb.</summary>
    protected override void Press(Node key, int at)
    {
        base.Press(key, at);
        if (itemData.clickSound?.ElementAtOrDefault(at) is not { Length: > 0 } tone) return;
        Sound(tone);
        Effect(itemData.effect, key.Position, EffectTime, nearer: 0.0005);
    }
}
