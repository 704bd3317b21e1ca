namespace Brambletown.Game;

/// <summary>
/// A big screen that shows live what a <see cref="CameraIItem"/> elsewhere sees, in the shape that is drawn as its "Model". While that
/// is off, "BG" covers it.
/// </summary>
[ScriptType(ItemScriptTypeConst.DISPLAYER_DATA), Needs("Model/BG")]
public class DisplayerDataItem : BaseItem
{
    Node bg = null!;
    SpriteRenderer? spriteRenderer;
    Sprite? maskSprite;

    public TextureCamera? targetCamera { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        bg = Child("BG");
        spriteRenderer = model?.GetComponent<SpriteRenderer>();
        maskSprite = spriteRenderer?.Sprite;
        if (maskSprite == null) LogBadData("its model has no picture, which is the shape of the screen");
    }

    /// <summary>Shows what that camera sees from now on. The last one that asks is seen.</summary>
    public void SetCamera(TextureCamera camera)
    {
        targetCamera = camera;
        if (spriteRenderer == null || camera.Target == null) return;
        spriteRenderer.Sprite = maskSprite;
        ShowOnSprite(camera.Target, spriteRenderer);
    }

    public void HandleCameraActivation(bool isActive) => bg.Active = !isActive;
}
