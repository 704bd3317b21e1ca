namespace Brambletown.Game;

/// <summary>The obstacle course's launch pad, which at once throws whatever is put on it far to the left.</summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_G)]
[Needs("Model/Spring", "Model/Platform/Point")]
public class PassGameMachineGItem : LauncherItem
{
    const float WidestLoad = 2.3f;

    protected override float WobbleSize => 0.5f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetParts(Child("Platform/Point"), Child("Platform"), Child("Spring"));
        (liftUpY, speedsX, speedsY, targetsY) = (0.33f, (-4, -2), (5, 7), (-1.8f, -1));
    }

    public override bool CanPlaceOnPoint(BaseItem item) => !IsBusy && item.GetWidth() <= WidestLoad && base.CanPlaceOnPoint(item);

    protected override bool Load(BaseItem item)
    {
        LetFly();
        item.StopMoveAnim();
        return true;
    }

    /// <summary>The point is a child of the pad, and moves with it.</summary>
    protected override void SetSpringVal(float val, bool changeSitPoint) => base.SetSpringVal(val, changeSitPoint: false);
}
