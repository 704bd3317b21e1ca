namespace Brambletown.Game;

/// <summary>
/// A fir that can be carried and trimmed. The children of "Light" are its trimmings, each named by the <c>state</c> of an
/// ornament's row. The row lists all those ornaments in <c>createIds</c>, so that they are loaded when one drops off.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHRISTMAS_TREE), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Light")]
public class ChristmasTreeItem : BaseItem
{
    const int LyingAngle = -90;
    const float DropSpacing = 0.95f;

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

    /// <summary>A fleece may be spun or dyed, and its trimmings are no wool.</summary>
    public override void OnChange()
    {
        base.OnChange();
        DropOrnament();
        archiveData.state = 0;
    }

    public void DropOrnament()
    {
        if (SceneModel.Instance.GetItemDataByChristmasTreeOrnamentId(GetStateId(), itemData.scriptParams) is not { } row) return;
        // Each look drops off under, right or left of the trunk, so that one box doesn't hide another.
        var at = GetPosition().XY + new Vector2((row.state % 3 - 1) * DropSpacing, 0);
        Scene.Instance.CreateItem(row.id, at.X, at.Y + 1)?.DropDown(at - new Vector2(0, 0.3f), isChosen: false);
    }
}
