namespace Brambletown.Game;

/// <summary>
/// Bakes what is dropped into it for three seconds, smoking at "Efc", and then lets it pop up. Taking something out makes it
/// ready again. What is in it stands on the 0,0 of its "Platform".
/// </summary>
[ScriptType(ItemScriptTypeConst.BREAD_MAKER), Saves(AttributeName.STATE, AlwaysState = true)]
public class BreadMakerItem : BaseItem
{
    public enum BreadState { Static, Completed }

    public enum Anim { Static, Up }

    public const float UP_POSITION = 0.3f;

    const float BakeTime = 3, PopTime = 0.2f;

    /// <summary>It browns so many times faster than a grill.</summary>
    const float Heat = 2.5f;

    Anim anim;

    /// <summary>Seconds of baking, and then of popping up.</summary>
    float animTimer;

    public BreadState breadState { get => (BreadState)archiveData.state; private set => archiveData.state = (int)value; }

    /// <summary>It smokes, which goes on after the bread has popped up.</summary>
    public bool isBurn { get; private set; }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item!.CanBurn())
        {
            IsBurn(true);
            item.StartBurn();
            if (!updatePosition) Sound(AudioConst.BREAD_MAKER_1);
        }
        (anim, animTimer) = (Anim.Static, 0);
        if (updatePosition && breadState == BreadState.Completed)
        {
            item.SetLocalPosition(0, UP_POSITION);
            // Saved on its way up, it would return to that height.
            item.archiveData.resetPlace = false;
        }
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        if (item.CanBurn()) IsBurn(false);
        (breadState, anim) = (BreadState.Static, Anim.Static);
        base.ReleaseAttachItem(item);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (anim == Anim.Up) PopUp();
        else if (isBurn && breadState != BreadState.Completed) Bake();
    }

    public void IsBurn(bool val) => LoopEffect(itemData.effect, model?.Find("Efc"), on: isBurn = val);

    void Bake()
    {
        BurnChildren(Heat * Clock.FrameTime);
        if ((animTimer += Clock.FrameTime) < BakeTime) return;
        (breadState, anim, animTimer) = (BreadState.Completed, Anim.Up, 0);
        Sound(AudioConst.BREAD_MAKER_2);
    }

    void PopUp()
    {
        var progress = MathF.Min((animTimer += Clock.FrameTime) / PopTime, 1);
        foreach (var child in childItems)
            if (child.CanBurn()) child.SetLocalPosition(0, progress * UP_POSITION);
        if (progress == 1) anim = Anim.Static;
    }
}
