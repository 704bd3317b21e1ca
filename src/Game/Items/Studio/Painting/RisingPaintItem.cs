namespace Brambletown.Game;

/// <summary>Something to paint with that rises a little while it is chosen. It has a fixed place, and is never carried.</summary>
[Saves(AttributeName.STATE, AttributeName.COLOR)]
public abstract class RisingPaintItem : BaseItem
{
    /// <summary>Units a second.</summary>
    const float MOVE_SPEED = 1.6f;

    Node riser = null!;
    float originalY, upY, curY;

    public enum State { Default, Up }

    public State state => (State)archiveData.state;

    public Color paintColor => archiveData.color;

    /// <summary>For <c>Init</c>.</summary>
    /// <param name="node">What rises.</param>
    /// <param name="height">By how much.</param>
    protected void Rises(Node node, float height)
    {
        (riser, originalY) = (node, node.LocalPosition.Y);
        upY = originalY + height;
        archiveData.state = CheckedIndex(archiveData.state, 2);
        riser.SetLocalY(curY = Goal);
    }

    public void SetState(int val) => archiveData.state = val;

    float Goal => state == State.Up ? upY : originalY;

    /// <summary>Whatever else things do by themselves, it doesn't.</summary>
    public override void LateTick()
    {
        if (curY != Goal) riser.SetLocalY(curY = MathUtil.Toward(curY, Goal, MOVE_SPEED * Clock.FrameTime));
    }
}
