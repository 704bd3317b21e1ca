namespace Brambletown.Game;

/// <summary>
/// What all containers share. Open or closed is saved, and decides whether the contents can be reached and whether the item
/// takes the collider of its "Open" or of its "Close".
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
public abstract class OpenableItem : GatedItem
{
    public enum State { Close, Open }

    /// <summary>Their boxes are only templates. A class with shapes of its own needs neither.</summary>
    protected Node? open, close;

    public State state { get => (State)archiveData.state; protected set => archiveData.state = (int)value; }

    protected override bool IsShut => state == State.Close;

    protected State OtherState => IsShut ? State.Open : State.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        state = (State)CheckedIndex(data.state, count: 2);
        (open, close) = (model?.Find("Open"), model?.Find("Close"));
        // One that is made in play gets no ResetState, and mustn't take things through its shut door.
        if (IsShut) SwitchContents();
    }

    public override void ResetState()
    {
        base.ResetState();
        if (!IsOnlyShown) platformItems.AddRange([.. FindPlatformItems().Except(platformItems)]);
        SetState(state, update: true);
    }

    public virtual bool IsClose() => IsShut;

    public State GetState() => state;

    /// <summary>Applies a state at once, without a sound.</summary>
    /// <param name="val">The new state.</param>
    /// <param name="update">No move of a door goes with it, as after loading.</param>
    public virtual void SetState(State val, bool update)
    {
        state = val;
        if (IsShut) SetCloseColl();
        else SetOpenColl();
        SwitchContents();
    }

    public virtual void SetOpenColl() => TakeShape(open);

    public virtual void SetCloseColl() => TakeShape(close);

    public virtual void PlayOCSound(bool opening) => DoorSound(itemData.clickSound, opening);

    /// <summary>Asked once, when all items of the place exist.</summary>
    protected virtual IEnumerable<BaseItem> FindPlatformItems() => [];

    /// <summary>The item's box takes the size and the offset of the template's, wherever that node is.</summary>
    protected virtual void TakeShape(Node? template)
    {
        if (BoxOn(template) is not { } box) return;
        SetModelCollSize(box.Size);
        SetModelCollOffset(box.Offset);
    }

    /// <summary>One of the model's boxes takes the template's shape, where that node is.</summary>
    protected void Reshape(BoxCollider? box, Node? template)
    {
        if (box != null && BoxOn(template) is { } shape) ChangeColl(box, shape);
    }

    /// <summary>The door's box, in a model whose first one is the body's and keeps its shape.</summary>
    protected BoxCollider? SecondBox()
    {
        if (modelColls is [_, var second]) return second;
        LogBadData("the model should have two rects as guides", text: "配置错误！");
        return null;
    }

    protected BoxCollider? BoxOn(Node? template)
    {
        var box = template?.GetComponent<BoxCollider>();
        if (box == null) LogBadData("\"Open\" and \"Close\" should each have a rect as their guide");
        return box;
    }
}
