namespace Brambletown.Game;

/// <summary>Scissors that snip while they are dragged, and cut a grown-up's hair. "Left" and "Right" are drawn open.</summary>
[ScriptType(ItemScriptTypeConst.SCISSOR), Needs("Model/Left", "Model/Right")]
public class ScissorItem : HairToolItem
{
    const float SnipTime = 0.4f, LargestAngle = 10;

    Node left = null!, right = null!;
    float snip;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (left, right) = (Child("Left"), Child("Right"));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        snip = (snip + Clock.FrameTime) % SnipTime;
        SetScissorAngle(LargestAngle * (1 - MathF.Abs(2 * snip / SnipTime - 1)));
    }

    /// <summary>Without styles they only snip.</summary>
    protected override bool Suits(ItemComponentTrigger slot) =>
        base.Suits(slot) && hairIds.Length > 0 && slot.owner is CharacterItem { type: CharacterItem.Type.Adult };

    protected override void OnDragChange()
    {
        base.OnDragChange();
        SetScissorAngle(snip = 0);
    }

    void SetScissorAngle(float angle)
    {
        left.SetLocalRotationZ(-angle);
        right.SetLocalRotationZ(angle);
    }
}
