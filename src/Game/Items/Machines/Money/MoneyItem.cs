namespace Brambletown.Game;

/// <summary>A banknote. Let go over a cash machine that takes notes, it shrinks and jumps in.</summary>
[ScriptType(ItemScriptTypeConst.MONEY)]
public class MoneyItem : BaseItem
{
    const float JumpTime = 0.35f, JumpHeight = 0.6f, SmallSize = 0.2f;

    public override bool ScriptCheckCollsMiddle()
    {
        foreach (var (_, other, _) in itemColls)
        {
            if (other is not ATMBItem machine) continue;
            JumpInto(machine);
            return true;
        }
        return base.ScriptCheckCollsMiddle();
    }

    void JumpInto(ATMBItem machine)
    {
        SetAllCollidersEnabled(false);
        // It would go on shrinking to its size before the drag.
        (zoomAnimType, zoomTime) = (ZoomAnimType.Static, 0);
        Tween.Scale(Node, new(MathF.CopySign(SmallSize, Node.LocalScale.X), SmallSize, 1), JumpTime);
        var slot = machine.GetDestroyPoint().Position;
        Tween.Jump(Node, slot with { Z = slot.Z - ZAxisConst.ITEM_GAP }, JumpHeight, JumpTime, () => Arrive(machine));
    }

    void Arrive(ATMBItem machine)
    {
        if (machine.IsAlive() && !machine.isDestroy && machine.AttachItem(this, DepthType.Front, AttachType.Place, updatePosition: false, -1))
        {
            SetVisible(false);
            Sound(AudioConst.SAVE_MONEY);
            return;
        }
        // The machine has gone in the meantime.
        SetLocalScale(1, 1);
        SetAllCollidersEnabled(true);
        DropDown(GetPosition().XY);
    }
}
