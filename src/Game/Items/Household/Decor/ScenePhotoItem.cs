namespace Brambletown.Game;

/// <summary>A picture of a place: the parameters "3,2" choose the sprite "scene_3_photo_2".</summary>
public class ScenePhotoItem : SpriteSetItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2 && model?.GetComponent<SpriteAssets>() != null) ShowSprite($"scene_{Params.Int(0)}_photo_{Params.Int(1)}");
        else Log.Error($"ScenePhoto配置错误{itemData.id} (it needs two numbers in scriptParams, and a SpriteAssets)");
    }
}
