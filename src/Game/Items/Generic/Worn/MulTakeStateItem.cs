using Style = Brambletown.Game.ItemData.HOLD_HAND_STATE;

namespace Brambletown.Game;

/// <summary>
/// Something heavy or long: held low when its top is brought to a hand, and raised otherwise. The parameter "t" is a
/// <see cref="TakeItemType"/>. "holds", and "cholds" for children, say where it lies in the hand in its states 0 and 1:
/// "0+x+y+angle=1+x+y+angle", with x and y in thousandths of a unit.
/// </summary>
[ScriptType(ItemScriptTypeConst.MUL_TAKE_STATE), Saves(AttributeName.STATE, AlwaysState = true)]
public class MulTakeStateItem : BaseItem
{
    /// <summary>A is for one hand, and low in the take state 1. B is for both, and low in the take state 0.</summary>
    public enum TakeItemType { A, B }

    public readonly record struct TakeItemHoldData(float x, float y, int angle);

    TakeItemType takeItemType;
    Dictionary<int, TakeItemHoldData> holdData = [], cHoldData = [];

    public int takeState { get => archiveData.state; private set => archiveData.state = value; }

    /// <summary>So much of its height counts as its top.</summary>
    protected virtual float Top => 0.2f;

    protected virtual TakeItemType DefaultType => TakeItemType.A;

    /// <summary>Otherwise it is held as its row says, like any other item.</summary>
    protected virtual bool ChoosesHold => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        takeItemType = Params.Key("t").Choice<TakeItemType>(or: DefaultType);
        (holdData, cHoldData) = (ReadHolds(Params.Key("holds", '=')), ReadHolds(Params.Key("cholds", '=')));
    }

    /// <summary>Each entry is "state+x+y+angle", with x and y in thousandths. Of two for one state the later counts.</summary>
    public static Dictionary<int, TakeItemHoldData> ReadHolds(Parameters entries)
    {
        var holds = new Dictionary<int, TakeItemHoldData>();
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries.Piece(i, '+');
            holds[entry.Int(0)] = new(entry.Int(1) / 1000f, entry.Int(2) / 1000f, entry.Int(3));
        }
        return holds;
    }

    public override bool IsTowHandTakeState() => takeItemType == TakeItemType.B || base.IsTowHandTakeState();

    public override float GetHoldX(int parentType) => FindHold(parentType)?.x ?? base.GetHoldX(parentType);

    public override float GetHoldY(int parentType) => FindHold(parentType)?.y ?? base.GetHoldY(parentType);

    public override int GetHoldAngle(int parentType) => FindHold(parentType)?.angle ?? base.GetHoldAngle(parentType);

    TakeItemHoldData? FindHold(int parentType) =>
        parentType == 1 && cHoldData.TryGetValue(takeState, out var hold) || holdData.TryGetValue(takeState, out hold) ? hold : null;

    public override void CheckHoldState(Node handNode, bool isLeftHand)
    {
        base.CheckHoldState(handNode, isLeftHand);
        if (!ChoosesHold || coll is not BoxCollider box || parentItem is not CharacterItem holder) return;
        var isLow = GetLocalPosition().Y < Top - box.Size.Y;
        takeState = isLow == (takeItemType == TakeItemType.A) ? 1 : 0;
        PoseHands(holder, isLeftHand);
        // The hand has taken it at the angle of the other grip, from which it would have to swing round.
        SetLocalRotationZ(GetHoldAngle(holder.IsChild() ? 1 : 0));
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        if (ChoosesHold && updatePosition && Holder is CharacterItem holder) PoseHands(holder, attachType == AttachType.LeftHandTake);
    }

    void PoseHands(CharacterItem holder, bool isLeftHand)
    {
        if (takeItemType == TakeItemType.A)
        {
            holder.SetHandTakeState(isLeftHand, takeState == 1 ? Style.TakeState1 : Style.TakeState2);
            return;
        }
        var style = takeState == 1 ? Style.TwoHand1 : Style.TwoHand8;
        holder.SetHandTakeState(isLeftHand, style);
        holder.SetHandTakeState(!isLeftHand, style);
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        takeState = 0;
    }

    /// <summary>In a hand its "Back" is behind whoever holds it.</summary>
    public override void UpdateBackDepth()
    {
        base.UpdateBackDepth();
        var owner = Holder ?? this;
        backMask.SetZ(owner.Node.Depth + owner.depthSystem.GetBackThickness());
    }

    BaseItem? Holder => IsHeld ? parentItem : null;
}
