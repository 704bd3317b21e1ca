namespace Brambletown.Game;

/// <summary>An extinguisher: while it is dragged it sprays ("DragModel"), and puts out the fire that its "CheckArea" stays on.</summary>
[ScriptType(ItemScriptTypeConst.EXTINGUISHER)]
[Needs("Model/CheckArea", "Model/DragModel")]
public class ExtinguisherItem() : SecondPictureItem("DragModel")
{
    const float AimTime = 1.5f;

    FireAim aim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, Child<BoxCollider>("CheckArea"), AimTime);
    }

    public override void CheckState() => ShowSecond(isDrag && childItems.Count == 0);

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) aim.Step();
    }

    public override void OnLetGo() => aim.PutOut();

    public void RemoveTarget() => aim.RemoveTarget();
}
