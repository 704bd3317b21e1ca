namespace Brambletown.Game;

/// <summary>
/// Its picture "Back" and its "Platform" slowly rise and sink, with all that stands there. Both are drawn with the same 0,0, and
/// "scriptParams" has the lowest and the highest y for it.
/// </summary>
[ScriptType(ItemScriptTypeConst.UP_DOWN_ANIM)]
[Needs("Model/Back", "Model/Platform")]
public class UpAndDownAnimItem : BaseItem
{
    const float Speed = 0.3f;

    Node back = null!, platform = null!;
    float minY, maxY;
    DirEnum dirState = DirEnum.Up;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (back, platform) = (Child("Back"), Child("Platform"));
        (minY, maxY) = (Params.Number(0), Params.Number(1, or: 2.14f));
    }

    public override void LateTick()
    {
        base.LateTick();
        var y = back.LocalPosition.Y;
        if (dirState == DirEnum.Up && y >= maxY) (dirState, y) = (DirEnum.Down, maxY);
        else if (dirState == DirEnum.Down && y <= minY) (dirState, y) = (DirEnum.Up, minY);
        else y += (dirState == DirEnum.Up ? Speed : -Speed) * Clock.FrameTime;
        back.SetLocalY(y);
        platform.SetLocalY(y);
    }
}

/// <summary>It rises and sinks in just the same way.</summary>
public class UpAndDownAnimContainerItem : UpAndDownAnimItem;
