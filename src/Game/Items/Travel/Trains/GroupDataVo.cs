/*
 * Switches one landscape as a unit, so that its caller need not know which nodes and belts belong
 * to it. The constructor gathers the belts from the direct children of groupTrans into two arrays,
 * and the later calls act on those arrays. Showing and moving are separate: Show changes only the
 * three nodes and gives the belts no order.
 */
namespace Brambletown.Game;

/// <summary>One landscape of a <see cref="TrainControlItem"/>: its picture on the screen, its sky, and the belts that pass before that.</summary>
public sealed class GroupDataVo
{
    public readonly int id;

    readonly Node? picTrans, groupBgTrans, groupTrans;
    SceneryBelt[] loopLocalMoveObjectKs = [], loopLocalMoveObjectJs = [];

    public GroupDataVo(int id, Node? picTrans, Node? groupBgTrans, Node? groupTrans)
    {
        (this.id, this.picTrans, this.groupBgTrans, this.groupTrans) = (id, picTrans, groupBgTrans, groupTrans);
        InitLoopKs();
        InitLoopJs();
    }

    /// <summary>
    /// Put together anew at each use, so it follows the arrays when InitLoopKs or InitLoopJs has
    /// replaced one.
    /// </summary>
    IEnumerable<SceneryBelt> Belts => loopLocalMoveObjectKs.Concat(loopLocalMoveObjectJs);

    public void InitLoopKs() => loopLocalMoveObjectKs = Collect<LoopLocalMoveObjectK>();

    public void InitLoopJs() => loopLocalMoveObjectJs = Collect<LoopLocalMoveObjectJ>();

    public void Show(bool isShow)
    {
        picTrans.SetObjectActive(isShow);
        groupBgTrans.SetObjectActive(isShow);
        groupTrans.SetObjectActive(isShow);
    }

    public void MoveOrStopLoop(bool isMove, bool immediately)
    {
        foreach (var belt in Belts)
        {
            if (isMove) belt.StartMove();
            else belt.StopMove(immediately);
        }
    }

    /// <summary>A belt always takes a new speed at once, whatever <paramref name="immediately"/> says.</summary>
    public void ChangeSpeed(float speed, bool immediately)
    {
        foreach (var belt in Belts) belt.ChangeSpeed(speed);
    }

    public void InitLoopKsChildPos() => Array.ForEach(loopLocalMoveObjectKs, belt => belt.ResetAllChild());

    public void InitLoopJsChildPos() => Array.ForEach(loopLocalMoveObjectJs, belt => belt.ResetAllChild());

    public void ShowLoopKChilds(bool isShow) => Array.ForEach(loopLocalMoveObjectKs, belt => belt.isShow = isShow);

    public void ShowLoopJChilds(bool isShow) => Array.ForEach(loopLocalMoveObjectJs, belt => belt.isShow = isShow);

    SceneryBelt[] Collect<T>() where T : SceneryBelt
    {
        // Without a groupTrans the array is empty, and orders to the belts then do nothing.
        // Children that lack a T are dropped by OfType.
        SceneryBelt[] belts = [.. (groupTrans?.GetChildren() ?? []).Select(child => child.GetComponent<T>()).OfType<T>()];
        // Comes before any ChangeSpeed, because callers reach the belts only once the array is
        // returned and stored.
        foreach (var belt in belts) belt.SetDefaultSpeed();
        return belts;
    }
}
