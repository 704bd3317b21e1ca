namespace Brambletown.Game;

/// <summary>
/// A fir in the ground. A saw fells it once: "Tree" goes, and the first of its <c>createIds</c> falls from "CreatePoint". At the next visit it has
/// grown again, unless there are as many of those as its <c>createAmount</c> says, or what has become of them.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHRISTMAS_TREE_B), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Tree", "Model/CreatePoint")]
public class ChristmasTreeBItem : BaseItem, ICollAction
{
    /// <summary>Without a tree that can be carried it stays standing, or it would be gone for good.</summary>
    string? movableId;

    public bool isCut => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (itemData.createIds is [var id, ..] && SceneModel.Instance.GetItemData(id)?.scriptType == ItemScriptTypeConst.CHRISTMAS_TREE) movableId = id;
        else LogBadData("the first of its createIds should be a CHRISTMAS_TREE");
        if (isCut && IsBelowLimit) archiveData.state = 0;
        if (isCut) LeaveStump();
    }

    public bool CanColl() => !isCut && movableId != null;

    public void OnCollAction(BaseItem item)
    {
        if (!CanColl()) return;
        var at = Child("CreatePoint").Position.XY;
        if (Scene.Instance.CreateItem(movableId!, at.X, at.Y) is not ChristmasTreeItem tree)
        {
            movableId = null;
            Sound(AudioConst.ERROR);
            return;
        }
        AddCreateItem(tree);
        archiveData.state = 1;
        LeaveStump();
        depthSystem.SortBaseNode();
        tree.isFall = true;
        tree.DropDown(at - new Vector2(0, 1));
        Bang(GetPosition(), up: 0.4f, nearer: 0.0005);
    }

    void LeaveStump()
    {
        Child("Tree").Active = false;
        SetColliderEnabled(false);
        stopIPA.SetObjectActive(false);
        stopCPA.SetObjectActive(false);
    }
}
