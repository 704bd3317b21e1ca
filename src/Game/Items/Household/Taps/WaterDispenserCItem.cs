namespace Brambletown.Game;

/// <summary>A jug with a spout. Its juice, in the white "Body" and in the stream, has the colour of the last food that went in.</summary>
[ScriptType(ItemScriptTypeConst.WATER_DISPENSER_C), Saves(AttributeName.BODY_COLOR), Needs("Model/Body", "Model/DestroyPoint")]
public class WaterDispenserCItem : WaterDispenserItem
{
    SpriteRenderer body = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        body = Child<SpriteRenderer>("Body");
        SetWaterColor(data.bodyColor);
    }

    public void SetWaterColor(Color color) => archiveData.bodyColor = waterSprite.Color = body.Color = color;

    public override Color GetBodyColor() => waterSprite.Color;

    public Vector3 GetBodyPosition() => body.Node.Position;
}
