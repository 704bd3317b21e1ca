namespace Brambletown.Game;

/// <summary>
/// A hat box whose lid pops open or shut at a tap: "Front/Open" and "Front/Close" are its two looks. The model's first box is
/// its body, the second takes the shapes "OpenColl" and "CloseColl".
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_J)]
[Needs("Model/Front/Open", "Model/Front/Close", "Model/OpenColl", "Model/CloseColl")]
public class ContainerJItem : OpenableItem
{
    Node openObj = null!, closeObj = null!;
    BoxCollider? containerColl;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (openObj, closeObj) = (Child("Front/Open"), Child("Front/Close"));
        (open, close) = (Child("OpenColl"), Child("CloseColl"));
        containerColl = SecondBox();
        SetState(state, update: true);
    }

    /// <summary>Unlike that of other containers, its <c>clickSound</c> is no pair of door sounds.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        PlayClickSound();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(OtherState, update: true);
        Sound(AudioConst.BTN_1);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        ShowEither(IsShut, closeObj, openObj);
    }

    protected override void TakeShape(Node? template) => Reshape(containerColl, template);
}
