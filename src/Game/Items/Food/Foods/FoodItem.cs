using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// Plain food. It browns on a cooker, gives juice its row's <c>bodyColor</c>, and jumps into a blender jug. What turns it into
/// something else is in <c>FoodItem.Changes.cs</c>, and how it is stacked in <c>FoodItem.Stacks.cs</c>.
/// </summary>
[ScriptType(ItemScriptTypeConst.FOOD)]
[ReadsBack(AttributeName.BODY_COLOR)]
public partial class FoodItem : BaseItem
{
    /// <summary>Every so many seconds of heat the tint loses some green and more blue, until it is done.</summary>
    const float BrownTime = 0.6f;
    const int GreenStep = 6, BlueStep = 9, DoneGreen = 190, DoneBlue = 160;

    const float JugTime = 0.35f, JugSize = 0.2f;

    SpriteRenderer? modelSprite;
    float burnTime;

    /// <summary>The tint of its picture: white while it is raw.</summary>
    public Color bodyColor { get; private set; } = Color.White;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        modelSprite = model?.GetComponent<SpriteRenderer>();
        if (data.bodyColor.ToBytes() is not { R: 0, G: 0, B: 0 }) SetColor(data.bodyColor);
        // The record goes on to what the food turns into, and a loaf begins as it is drawn.
        data.bodyColor = default;
    }

    public void SetColor(Color color)
    {
        bodyColor = color;
        modelSprite?.Color = color;
    }

    public override void StartBurn()
    {
        burnTime = 0;
        base.StartBurn();
    }

    public override void Burn(float time)
    {
        burnTime += time;
        if (burnTime > BrownTime) Brown();
        base.Burn(time);
    }

    void Brown()
    {
        burnTime = 0;
        var now = bodyColor.ToBytes();
        if (now.G <= DoneGreen) return;
        SetColor(now.G - GreenStep <= DoneGreen
            ? Color.FromBytes(byte.MaxValue, DoneGreen, DoneBlue)
            : Color.FromBytes(now.R, (byte)(now.G - GreenStep), (byte)Math.Max(now.B - BlueStep, 0)));
    }

    /// <summary>The row's colour, however brown it is, mixed half and half with that of the food on top.</summary>
    public Color GetJuicerColor()
    {
        if (childItems is not [FoodItem top, ..]) return itemData.bodyColor;
        var (own, other) = (itemData.bodyColor.ToBytes(), top.GetJuicerColor().ToBytes());
        return Color.FromBytes((byte)((own.R + other.R) / 2), (byte)((own.G + other.G) / 2), (byte)((own.B + other.B) / 2));
    }

    public override bool ScriptCheckCollsStart()
    {
        foreach (var (_, other, _) in itemColls)
        {
            if (other is WaterDispenserCItem jug && !ContainsChild(jug))
            {
                JumpInto(jug, JugSize, JugTime, () => Dissolve(jug));
                return true;
            }
            if (other is not IceCreamBItem cone || !cone.IsMixFood(this)) continue;
            RemoveSelf();
            return true;
        }
        return false;
    }

    void Dissolve(WaterDispenserCItem jug)
    {
        jug.SetWaterColor(GetJuicerColor());
        RemoveSelf();
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, jug.GetBodyPosition(), seconds: 3, up: 0.4f);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.BODY_COLOR, bodyColor);
    }
}
