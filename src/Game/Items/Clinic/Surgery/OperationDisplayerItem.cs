namespace Brambletown.Game;

/// <summary>
/// A large screen that glides down from the ceiling when a button calls it, and up again by its own "BtnUp". It has eight small games
/// for whoever wants to be a toy's doctor. The menu and each game are hidden children of the model; what is played with is a fresh copy.
/// </summary>
[Needs("Model/Main", "Model/Game1", "Model/Game2", "Model/Game3", "Model/Game4", "Model/Game5", "Model/Game6", "Model/Game7", "Model/Game8")]
[Needs("Model/BtnUp/Up", "Model/BtnUp/Down")]
public class OperationDisplayerItem : BaseItem, IBtnAction
{
    public enum State { Closing, Running }

    public enum Type { None, Main, Game1, Game2, Game3, Game4, Game5, Game6, Game7, Game8 }

    /// <summary>Of the model, which is a little higher than half the window.</summary>
    const float OpenY = 4.8f, ClosedY = 14.3f;

    /// <summary>In units a second.</summary>
    const float Speed = 5;

    static readonly System.Type[] components =
    [
        typeof(MainComponent), typeof(Game1Component), typeof(Game2Component), typeof(Game3Component), typeof(Game4Component),
        typeof(Game5Component), typeof(Game6Component), typeof(Game7Component), typeof(Game8Component),
    ];

    Node btnUp = null!;
    Node? selectObj;
    OperationComponent? selectScript;
    float targetY;

    public State state { get; private set; }

    /// <summary>What it shows.</summary>
    public Type type { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btnUp = Button("BtnUp");
        ShowsPress(btnUp);
        targetY = Child("").LocalPosition.Y;
    }

    public void OnBtnDown(BaseItem item)
    {
        if (state == State.Closing) OpenDisplayer();
        else CloseDisplayer();
    }

    public void OpenDisplayer()
    {
        (state, targetY) = (State.Running, OpenY);
        ChangeType(Type.Main);
    }

    public void CloseDisplayer()
    {
        (state, targetY) = (State.Closing, ClosedY);
        ChangeType(Type.None);
    }

    /// <summary>Begins another screen; the one that is shown already goes on.</summary>
    public void ChangeType(Type val)
    {
        if (val == type) return;
        type = val;
        ResetSelectObject();
        if (type == Type.None) return;
        selectObj = Child(type.ToString()).Copy(model);
        foreach (var part in selectObj.GetComponentsInTree<Collider>()) Button(part.Node);
        selectObj.Active = true;
        selectScript = (OperationComponent)selectObj.AddComponent(components[(int)type - 1], made => ((OperationComponent)made).displayer = this);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (state == State.Closing) return;
        if (PartAt(touchEventData) != btnUp)
        {
            selectScript?.TouchDown(touchEventData);
            return;
        }
        CloseDisplayer();
        Sound(AudioConst.BTN_1);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        selectScript?.TouchMove(touchEventData);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        selectScript?.TouchUp(touchEventData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (model != null && model.LocalPosition.Y != targetY)
            model.SetLocalY(MathUtil.Toward(model.LocalPosition.Y, targetY, Speed * Clock.FrameTime));
    }

    /// <summary>What of the screen lies under a finger.</summary>
    internal Node? PartAt(TouchEventData finger) => ButtonAt(finger);

    /// <summary>A loop of the game that is shown. It ends with that.</summary>
    internal void HumInGame(string sound, bool on) => Hum(sound, on);

    void ResetSelectObject()
    {
        if (selectObj == null) return;
        RemoveAudioPlayer();
        // A sparkle that is still there is the pool's.
        foreach (var child in selectObj.GetChildren()) GamePoolManager.Instance.Despawn(child);
        selectObj.Destroy();
        (selectObj, selectScript) = (null, null);
    }
}
