namespace Brambletown.Game;

/// <summary>A gun that blows copies of its "Bubble", one at a time.</summary>
[ScriptType(ItemScriptTypeConst.BUBBLE_GUN), Needs("Model/Bubble", "Model/ShootPoint/ShootDir")]
public class BubbleGunItem : NozzleItem<BubbleGunBubble>
{
    Node bubble = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        bubble = Child("Bubble");
    }

    protected override float NextWait() => Chance.Range(0.1f, 0.6f);

    protected override void ShootVolley() =>
        Shoot(bubble, static copy => new(copy), spread: 8, speed: Chance.Range(0.8f, 1.6f), lifeTime: Chance.Range(2f, 3f));
}
