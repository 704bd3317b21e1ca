/*
 * Sends off one puff per volley, in a colour drawn anew for each, so a single stick gives mixed
 * shades. Init settles the colour type, and NozzleItem does the timing, the flight and the reuse.
 */
namespace Brambletown.Game;

/// <summary>A stick that gives off coloured smoke. "scriptParams" from 2 to 6 chooses another colour than red.</summary>
[ScriptType(ItemScriptTypeConst.SMOKE_STICK), Needs("Model/Smoke", "Model/ShootPoint/ShootDir")]
public class SmokeStickItem : NozzleItem<SmokeStickParticle>
{
    /// <summary>Red, orange, green, blue, violet, and all sorts.</summary>
    public enum ColorType { A, B, C, D, E, F }

    static readonly Color pale = Color.FromBytes(242, 242, 242);

    static readonly Color[] randomColors =
    [
        Color.FromBytes(230, 230, 230), Color.FromBytes(242, 210, 210), Color.FromBytes(248, 122, 122), Color.FromBytes(255, 183, 75),
        Color.FromBytes(111, 141, 78), Color.FromBytes(27, 62, 146), Color.FromBytes(147, 85, 165),
    ];

    Node smoke = null!;

    public ColorType colorType { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Base Init may already have started the countdown, but puffs are shot from LateTick, so
        // the template is there in time.
        smoke = Child("Smoke");
        // '2' gives 1, which is B, and '6' gives 5, which is F. Any other text leaves the default,
        // A.
        if (itemData.scriptParams is [>= '2' and <= '6' and var digit]) colorType = (ColorType)(digit - '1');
    }

    /// <summary>
    /// With lives up to 2.6 seconds, about 2.6 / 0.05 = 52 puffs can be in the air at once.
    /// </summary>
    protected override float NextWait() => 0.05f;

    protected override void ShootVolley() =>
        Shoot(smoke, static copy => new(copy), spread: 8, speed: Chance.Range(1f, 2f), lifeTime: Chance.Range(1.6f, 2.6f)).SetColor(GetColor());

    Color GetColor() => colorType switch
    {
        ColorType.B => Paled(242, 145, 0),
        ColorType.C => Paled(0, 172, 0),
        ColorType.D => Paled(0, 128, 204),
        ColorType.E => Paled(140, 70, 160),
        ColorType.F => Chance.Pick(randomColors),
        _ => Reddish(rest: (byte)Chance.Range(39, 242)),
    };

    /// <summary>Somewhere between that colour and almost white.</summary>
    static Color Paled(byte r, byte g, byte b) => Color.Lerp(Color.FromBytes(r, g, b), pale, Chance.Range(0f, 1f));

    /// <summary>
    /// Green and blue share one value: 39 gives a strong red, 240 something almost white.
    /// </summary>
    static Color Reddish(byte rest) => Color.FromBytes((byte)Chance.Range(204, 242), rest, rest);
}
