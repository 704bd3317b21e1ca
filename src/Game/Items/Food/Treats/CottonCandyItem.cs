namespace Brambletown.Game;

/// <summary>
/// A stick on which candyfloss grows for as long as it is held at a machine, up to four seconds. Its design is one of the model's
/// sprites "0", "1"..., by chance.
/// </summary>
[ScriptType(ItemScriptTypeConst.COTTON_CANDY), Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1), Needs("Model/CottonCandy/Sprite")]
public class CottonCandyItem : BaseItem
{
    const float GrowTime = 4;

    /// <summary>The bare stick's collider, around the model's 0,0. It grows upward once the floss has some size.</summary>
    const float StickWidth = 0.25f, StickHeight = 0.83f, MostRise = 0.41f, HiddenGrowth = 0.1f;

    const double BlinkGap = 0.0015;

    /// <summary>The machines that it has set going in this drag.</summary>
    readonly List<CottonCandyMakerItem> collItemList = [];

    Node cottonCandy = null!;
    SpriteRenderer cottonCandySprite = null!;
    SpriteAssets spriteAssets = null!;

    public int cottonCandyIndex => archiveData.state;

    /// <summary>The size of the floss, from 0 to 1.</summary>
    public float progress => archiveData.floatParam1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (spriteAssets, cottonCandy, cottonCandySprite) = (Child<SpriteAssets>(""), Child("CottonCandy"), Child<SpriteRenderer>("CottonCandy/Sprite"));
        SetCottonCandyIndex(data.state);
        SetProgress(data.floatParam1);
    }

    public void SetCottonCandyIndex(int val)
    {
        archiveData.state = val;
        if (spriteAssets.GetSprite($"{val}") is not { } design) return;
        cottonCandySprite.Sprite = design;
        cottonCandySprite.Node.SetLocalXY(0, -design.Bounds.Min.Y);
    }

    public void SetProgress(float val)
    {
        archiveData.floatParam1 = val = Math.Clamp(val, 0, 1);
        cottonCandy.Active = val > 0;
        cottonCandy.LocalScale = new(val, val, 1);
        var grown = MathF.Max(val - HiddenGrowth, 0);
        SetModelCollSize(MathF.Max(val, StickWidth), StickHeight * (1 + grown));
        SetModelCollOffset(0, MostRise * grown);
    }

    public override bool CanEat() => progress > 0 && base.CanEat();

    /// <summary>Floss is so big that it touches a child's mouth from the hand. It goes to the one that the stick is more in line with.</summary>
    public override bool ScriptCheckCollsStart()
    {
        var (toHand, toMouth) = (float.MaxValue, float.MaxValue);
        foreach (var (_, _, slot) in itemCompColls)
        {
            if (slot?.Node.GetComponent<BoxCollider>() is not { } box) continue;
            var aside = MathF.Abs(slot.Node.PointToWorld(box.Offset).X - GetPosition().X);
            if (slot.type is ItemComponentTrigger.Type.Mouth) toMouth = MathF.Min(toMouth, aside);
            if (slot.type is ItemComponentTrigger.Type.LeftHand or ItemComponentTrigger.Type.RightHand) toHand = MathF.Min(toHand, aside);
        }
        return toHand < toMouth && CheckHoldInHand();
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        if (progress >= 1 || collData.item is not CottonCandyMakerItem machine || collItemList.Contains(machine)) return;
        collItemList.Add(machine);
        machine.PlayCottonCandyEfc();
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        if (collData.item is CottonCandyMakerItem machine && collItemList.Remove(machine)) machine.StopCottonCandyEfc();
    }

    /// <summary>However the drag ends, the machines stop.</summary>
    public override void IsDrag(bool val)
    {
        base.IsDrag(val);
        if (val) return;
        foreach (var machine in collItemList) machine.StopCottonCandyEfc();
        collItemList.Clear();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (collItemList.Count > 0 && progress < 1) Grow(Clock.FrameTime / GrowTime);
    }

    /// <summary>Whoever wants a small one takes it away in time.</summary>
    public override void OnLetGo()
    {
        if (progress < 1 && collItemList.Exists(machine => IsOver(machine.coll!))) Grow(1);
    }

    void Grow(float more)
    {
        if (progress <= 0) SetCottonCandyIndex(Chance.Range(0, spriteAssets.GetSpriteCount()));
        SetProgress(progress + more);
        if (progress < 1) return;
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, cottonCandy.Position, seconds: 3, nearer: BlinkGap);
    }
}
