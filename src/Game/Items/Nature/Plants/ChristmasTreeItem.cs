namespace Brambletown.Game;

/// <summary>
/// A fir that can be carried and trimmed. The children of "Light" are its trimmings, each named by the <c>state</c> of an
/// ornament's row. The row lists all those ornaments in <c>createIds</c>, so that they are loaded when one drops off.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHRISTMAS_TREE), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Light")]
public class ChristmasTreeItem : BaseItem
{
    const int LyingAngle = -90;

    /// <summary>It has just been felled, and lies on its side until it is picked up. "Foot", with its shadow, is hidden meanwhile.</summary>
    public bool isFall
    {
        get;
        set
        {
            field = value;
            model?.Find("Foot").SetObjectActive(!value);
        }
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (data.state != 0) SetState(data.state);
    }

    public int GetStateId() => archiveData.state;

    public void SetState(int val) => ShowOnly(Child("Light"), archiveData.state = val);

    public override int CalculateAngle() => isFall ? LyingAngle : base.CalculateAngle();

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        isFall = false;
    }
}
