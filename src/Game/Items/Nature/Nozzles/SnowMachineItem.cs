/*
 * Throws flakes in volleys: NextWait draws the pause between two, and ShootVolley picks a kind and
 * a lifetime for each flake and hands both to Shoot.
 */
namespace Brambletown.Game;

/// <summary>A snow cannon. It throws the three children of "Particles": some of the first, few of the second, many of the third.</summary>
[ScriptType(ItemScriptTypeConst.SNOW_MACHINE), Needs("Model/Particles", "Model/RotateObj/ShootPoint/ShootDir")]
public class SnowMachineItem : NozzleItem<SnowMachineParticle>
{
    const int Kinds = 3, ShortLivedKind = 1;

    Node[] flakes = [];

    protected override string ShootPointPath => "RotateObj/ShootPoint";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        flakes = Child("Particles").GetChildren();
        if (flakes.Length < Kinds) LogBadData("\"Particles\" should have three children");
    }

    protected override float NextWait() => Chance.Range(0.1f, 0.3f);

    protected override void ShootVolley()
    {
        // Init only logs a node with too few children, so without this check flakes[kind] could
        // run past the end of the array.
        if (flakes.Length < Kinds) return;
        for (var left = Chance.Range(3, 9); left > 0; left--)
        {
            // The draw weights the kinds: 5 gives child 1, which lives under about a second, 20
            // gives child 0 and 60 gives child 2.
            var kind = Chance.Range(0, 100) switch { < 8 => ShortLivedKind, < 24 => 0, _ => 2 };
            var lifeTime = kind == ShortLivedKind ? Chance.Range(0.6f, 1) : Chance.Range(2f, 3f);
            Shoot(flakes[kind], static copy => new(copy), spread: 8, speed: Chance.Range(1.5f, 2), lifeTime);
        }
    }
}
