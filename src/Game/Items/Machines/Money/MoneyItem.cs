using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A banknote. Let go over a cash machine that takes notes, it shrinks and jumps in.</summary>
[ScriptType(ItemScriptTypeConst.MONEY)]
public class MoneyItem : BaseItem
{
    const float JumpTime = 0.35f, JumpHeight = 0.6f, SmallSize = 0.2f;

    /// <summary>Into which it jumps at the moment.</summary>
    ATMBItem? goal;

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
        goal = machine;
        SetAllCollidersEnabled(false);
        // It would go on shrinking to its size before the drag.
        (zoomAnimType, zoomTime) = (ZoomAnimType.Static, 0);
        Tween.Scale(Node, new(MathF.CopySign(SmallSize, Node.LocalScale.X), SmallSize, 1), JumpTime);
        var slot = machine.GetDestroyPoint().Position;
        Tween.Jump(Node, slot with { Z = slot.Z - ZAxisConst.ITEM_GAP }, JumpHeight, JumpTime, () => Arrive(machine));
    }

    void Arrive(ATMBItem machine)
    {
        goal = null;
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

    /// <summary>A jump that was cut short by the end of the game has missed: the note lies before the machine.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!goal.IsAlive()) return;
        PackArchiveData(json, AttributeName.X, goal.GetPosition().X);
        PackArchiveData(json, AttributeName.Y, goal.GetPosition().Y);
    }
}
