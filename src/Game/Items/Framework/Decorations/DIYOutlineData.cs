namespace Brambletown.Game;

/// <summary>The outline of one part of a thing: the same picture once more right behind it, a little larger and in one colour.</summary>
public sealed class DIYOutlineData
{
    public readonly Node originalObj, trans;
    public readonly SpriteRenderer? sprite, sourceSprite;
    public readonly SkeletalAnimation? spine, sourceSpine;

    public DIYOutlineData(Node originalObj, Node trans, SpriteRenderer sprite, SpriteRenderer sourceSprite)
    {
        (this.originalObj, this.trans) = (originalObj, trans);
        (this.sprite, this.sourceSprite) = (sprite, sourceSprite);
        sprite.Material = BundleManager.Instance.GetMaterial(BundleManager.Instance.GetShader(ShaderConst.OUTLINE));
    }

    public DIYOutlineData(Node originalObj, Node trans, SkeletalAnimation spine, SkeletalAnimation sourceSpine)
    {
        (this.originalObj, this.trans) = (originalObj, trans);
        (this.spine, this.sourceSpine) = (spine, sourceSpine);
        spine.ChangeSpineShader(BundleManager.Instance.GetShader(ShaderConst.OUTLINE));
    }

    /// <summary>Looks like its part again, which has moved or shows something else.</summary>
    public void Reset()
    {
        if (sprite != null && sourceSprite != null)
        {
            sprite.Sprite = sourceSprite.Sprite;
            (sprite.DrawMode, sprite.DrawnSize) = (sourceSprite.DrawMode, sourceSprite.DrawnSize);
            (sprite.FlipX, sprite.FlipY) = (sourceSprite.FlipX, sourceSprite.FlipY);
        }
        else if (sourceSpine?.Skeleton is { } pose) spine?.Skeleton?.CopyPose(pose);
        trans.Rotation = originalObj.Rotation;
        trans.SetLossyScaleXY(originalObj.Scale.X, originalObj.Scale.Y);
        trans.SetXY(originalObj.Position.XY);
        // What stands behind the thing that carries it would be hidden by an outline before it.
        var behind = originalObj.Position.Z - trans.Parent!.Position.Z;
        if (behind > ZAxisConst.ITEM_TICKNESS / 2) trans.SetLocalZ(behind + ZAxisConst.ITEM_BACK_GAP);
    }

    /// <summary>A part that is hidden itself has no outline.</summary>
    public void SetVisible(bool val, Color color)
    {
        trans.Active = val && originalObj.IsShown;
        if (!trans.Active) return;
        if (sprite != null) GameUtil.SetRendererMaterialColor(sprite, ShaderConst.PARAM_OUTLINE_COLOR, color);
        else spine.ChangeShaderColor(ShaderConst.PARAM_OUTLINE_COLOR, color);
    }
}
