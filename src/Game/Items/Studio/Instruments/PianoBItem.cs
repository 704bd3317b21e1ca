/*
 * Adds colour to what KeyboardItem does: Press and Release tint a key as fingers come and go,
 * while LateTick lights a random one after each pause. Both paint the same sprites, so the end of
 * a glow spares held keys, which Release whitens later.
 */
namespace Brambletown.Game;

/// <summary>A keyboard whose keys glow under the fingers. It can't wait: now and then one of them lights up by itself.</summary>
[ScriptType(ItemScriptTypeConst.PIANO_B), Needs("Model/Childs")]
public class PianoBItem : KeyboardItem
{
    /// <summary>
    /// The glow is shorter than the shortest pause, 0.5 against 0.8, so one is over before the next
    /// begins.
    /// </summary>
    const float GlowTime = 0.5f, ShortestPause = 0.8f, LongestPause = 1.3f;

    static readonly Color selectColor = Color.FromBytes(251, 167, 220);

    readonly List<Node> selectSprites = [];
    Countdown glow, pause;

    protected override string KeyFolder => "Childs";

    public override void LateTick()
    {
        base.LateTick();
        if (glow.Ends())
        {
            foreach (var key in selectSprites.Where(key => !IsKeyHeld(key))) Paint(key, Color.White);
            selectSprites.Clear();
        }
        if (pause.Lasts() || keys.Length == 0) return;
        var next = Chance.Pick(keys);
        Paint(next, selectColor);
        selectSprites.Add(next);
        glow.Start(GlowTime);
        pause.Start(Chance.Range(ShortestPause, LongestPause));
    }

    protected override void Press(Node key, int at)
    {
        base.Press(key, at);
        // Keys count from 0 but tones from 1: the first key plays PIANO_2 followed by 1.
        Sound(AudioConst.PIANO_2 + (at + 1));
        Paint(key, selectColor);
    }

    protected override void Release(Node key)
    {
        base.Release(key);
        Paint(key, Color.White);
    }

    static void Paint(Node key, Color color)
    {
        foreach (var sprite in key.GetComponentsInTree<SpriteRenderer>()) sprite.Color = color;
    }
}
