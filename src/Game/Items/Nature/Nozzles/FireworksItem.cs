/*
 * NozzleItem's LateTick runs the countdown and calls ShootVolley; here the first wait is 0, so a
 * battery that is switched on fires without delay.
 */
namespace Brambletown.Game;

/// <summary>A battery of fireworks: one or two sparks at a time rise from it and burst.</summary>
[ScriptType(ItemScriptTypeConst.FIREWORKS), Needs("Model/Fireworks/Icon", "Model/Fireworks/Stars", "Model/ShootPoint/ShootDir")]
public class FireworksItem : NozzleItem<FireworksParticle>
{
    static readonly Color[] randomColors =
    [
        Color.FromBytes(244, 96, 96), Color.FromBytes(131, 131, 255), Color.FromBytes(0, 178, 157),
        Color.FromBytes(132, 179, 251), Color.FromBytes(255, 208, 11), Color.FromBytes(254, 248, 241),
    ];

    Node fireworks = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        fireworks = Child("Fireworks");
    }

    protected override float FirstWait() => 0;

    protected override float NextWait() => Chance.Range(0.6f, 1);

    protected override void ShootVolley()
    {
        // The upper bound is left out, so this is 1 or 2. Each shot sets the colour anew, because
        // Reset leaves a used spark in its old one.
        for (var left = Chance.Range(1, 3); left > 0; left--)
            Shoot(fireworks, static copy => new(copy), spread: 10, speed: Chance.Range(4f, 8f), lifeTime: Chance.Range(0.3f, 0.4f))
                .SetColor(Chance.Pick(randomColors));
    }
}
