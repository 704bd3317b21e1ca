namespace Brambletown.Game;

/// <summary>Put into a nut box, it vanishes with a pop among the nuts that are drawn there. A finger can pull it out again.</summary>
[ScriptType(ItemScriptTypeConst.NUT)]
public class NutItem : BaseItem
{
    SpriteRenderer modelSprite = null!;

    bool IsInBox => parentItem?.IsType(ItemTypeConst.NUT_BOX) == true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        modelSprite = Child<SpriteRenderer>("");
    }

    public void CheckState() => modelSprite.Enabled = !IsInBox;

    protected override void OnParentChange(bool updatePosition) => CheckState();

    public override void LateTick()
    {
        base.LateTick();
        if (IsStatic() || !IsInBox) return;
        StopMoveAnim();
        SetLocalPosition(moveEndPoint.X, moveEndPoint.Y);
        Sound(AudioConst.EXPLODE);
        ShowMagic(smokeHeight: 0.4f, blinkHeight: 0.4f, gap: -ZAxisConst.ITEM_GAP);
    }
}
