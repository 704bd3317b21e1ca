namespace Brambletown.Game;

/// <summary>
/// A bin: what is let go over it is gone. It takes everything, or only what its row names in "scriptParams", with "|" between
/// the ids. A bin with a child "DestroyCheckArea" takes things only there.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRASHCAN)]
public class TrashcanItem : BaseItem
{
    const float SquashTime = 0.2f, Squash = 0.1f;

    /// <summary>So far below its mouth a thing may be let go.</summary>
    const float MouthMargin = 0.2f;

    Node? destroyPoint, checkPoint, destroyCheckArea;
    string[]? canDestroyIds;

    /// <summary>Since it has swallowed something; it is at rest when that is long ago.</summary>
    protected float animTimer = SquashTime;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        destroyPoint = model?.Find("DestroyPoint");
        checkPoint = model?.Find("CheckPoint");
        destroyCheckArea = model?.Find("DestroyCheckArea");
        if (destroyCheckArea != null) ItemComponentTrigger.AddTo(destroyCheckArea, this, ItemComponentTrigger.Type.DestroyCheckArea);
        canDestroyIds = StringUtil.SplitString(itemData.scriptParams, '|');
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animTimer < SquashTime) LateUpdateShakeAnim();
    }

    public override bool CanDestroyItem(BaseItem item, int collType)
    {
        if (canDestroyIds?.Contains(item.itemData.id) == false) return false;
        if (collType == (destroyCheckArea == null ? 1 : 0)) return false;
        var lowestMouth = GetDestroyPoint().Position.Y - MouthMargin;
        if (item.GetPosition().Y >= (checkPoint?.Position.Y ?? lowestMouth)) return true;
        // Held by its middle, a tall thing reaches further down than the bin. What stands on the floor before the bin stays there.
        return item.coll?.Bounds.Center is { } middle && middle.Y >= lowestMouth && coll?.Contains(middle) == true;
    }

    public override Node GetDestroyPoint() => destroyPoint ?? base.GetDestroyPoint();

    public override void PlayDestroyShakeAnim() => animTimer = 0;

    /// <summary>It grows broad and flat for a moment, and back.</summary>
    public virtual void LateUpdateShakeAnim()
    {
        var size = StepSquash();
        SetLocalScale(size.X, size.Y);
    }

    /// <summary>Advances <see cref="animTimer"/> by a frame and gives the scale for it, which ends at (1, 1).</summary>
    protected Vector2 StepSquash()
    {
        animTimer = MathF.Min(animTimer + Clock.FrameTime, SquashTime);
        var squash = Squash * (1 - MathF.Abs(2 * animTimer / SquashTime - 1));
        return new(1 + squash, 1 - squash);
    }

    public override void PlayDestroySound()
    {
        if (itemData.clickSound != null) base.PlayClickSound();
        else AudioManager.Instance.PlaySound(AudioConst.DESTROY_1);
    }

    /// <summary>It only sounds when it swallows something.</summary>
    public override void PlayClickSound() { }
}
