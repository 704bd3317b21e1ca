namespace Brambletown.Game;

/// <summary>
/// A roll of paper. In its holder a finger pulls a sheet off it, and drags that away at once. When as many sheets are about as it
/// has, only its core is left. Loose, it can just be carried.
/// </summary>
[ScriptType(ItemScriptTypeConst.PRINT_PAPER_TUBES), Needs("Model/state1", "Model/state2", "Model/CreatePoint")]
public class PrintPaperTubesItem : BaseItem
{
    /// <summary>In the holder the core lies higher, and fingers reach it from further above.</summary>
    const float StickRise = 0.045f, Reach = 0.3f;

    static readonly string[] parentIds = ["s95itembox1"];

    Node outSideTrans = null!, stickTrans = null!;
    float originalStickY;

    /// <summary>It is in its holder.</summary>
    public bool isCanClick => parentItem != null && parentIds.Contains(parentItem.itemData.id);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (outSideTrans, stickTrans) = (Child("state1"), Child("state2"));
        originalStickY = stickTrans.LocalPosition.Y;
        CheckState();
    }

    public override bool CanDrag() => !isCanClick && base.CanDrag();

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (!isCanClick || isDrag || Make() is not { } sheet) return;
        PutUnderFinger(touchEventData, sheet);
        Sound(AudioConst.BTN_1);
    }

    protected override void OnProductsChange() => CheckState();

    /// <summary>So it also looks right after a holder has pushed it out.</summary>
    protected override void OnParentChange(bool updatePosition) => CheckState();

    public void CheckState()
    {
        stickTrans.SetLocalY(originalStickY + (isCanClick ? StickRise : 0));
        FeelLike(ShowEither(IsBelowLimit, outSideTrans, stickTrans));
        if (isCanClick && coll != null) SetModelCollSize(coll.Size + new Vector2(0, Reach));
    }
}
