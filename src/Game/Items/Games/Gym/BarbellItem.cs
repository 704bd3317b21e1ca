namespace Brambletown.Game;

/// <summary>A loose plate whose family shares one drawing: it takes its picture from the model's sprites, and its size from that.</summary>
[ScriptType(ItemScriptTypeConst.BARBELL)]
public class BarbellItem : BarbellBItem
{
    /// <summary>The height of a plate whose platform lies at the model's 0,0.</summary>
    const float PlatformHeight = 0.48f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (model?.GetComponent<SpriteRenderer>() is not { } picture) return;
        if (model.GetComponent<SpriteAssets>()?.GetSprite(GetBarbellType() + itemData.state) is { } own) picture.Sprite = own;
        if (coll == null || picture.Sprite is not { Size: var size }) return;
        SetModelCollSize(size);
        model.SetLocalY(size.Y / 2);
        if (platforms is [var platform, ..]) platform.SetLocalY((size.Y - PlatformHeight) / 2);
    }
}
