using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A cable that hangs from where it is to a point of another item, mostly a tool, and follows that. Its <c>scriptParams</c> are
/// the item's id and the point's name, or "None" if somebody else ties it. It is seen only while it is tied.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROPE)]
[ReadsBack(AttributeName.STRING_PARAM)]
public class RopeItem : BaseItem
{
    public const string UsualJoint = "RopeJoint";

    string targetId = "", targetName = "", targetIndex = "";
    Rope? chain;

    /// <summary>The point that it is tied to.</summary>
    Node? target;

    public BaseItem? targetItem { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Whole != "None") (targetId, targetName) = (Params.Text(0), Params.Text(1, or: ""));
        targetIndex = data.stringParam;
        chain = model?.GetComponentInTree<Rope>();
        if (chain == null) LogBadData("its drawing has no Rope");
        Tie(null, null);
    }

    public override void ResetState()
    {
        base.ResetState();
        InitJoint(targetId, null, targetName);
    }

    /// <summary>Ties it to the item that it was saved with, or else to that item, or else to the first one with that id.</summary>
    public void InitJoint(string id, BaseItem? item, string jointName)
    {
        if (IsOnlyShown) return;
        item = (targetIndex == "" ? null : Scene.Instance.GetItem(targetIndex)) ?? item;
        if (item == null && id == "") return;
        item ??= Scene.Instance.GetItemById(id);
        var joint = item?.model?.Find(jointName == "" ? UsualJoint : jointName);
        if (joint == null) Trace.LogWarning($"{itemData.id}无法找到目标物件 (there is no {id} with a joint to tie it to)");
        Tie(joint == null ? null : item, joint);
    }

    void Tie(BaseItem? item, Node? joint)
    {
        (targetItem, target) = (item, joint);
        chain?.End = joint;
        model.SetObjectActive(joint != null);
    }

    /// <summary>Lays the cable out anew, as after its ends have jumped.</summary>
    public void ResetJoint() => chain?.LayOut();

    /// <summary>It is never dragged and never falls: it only stays right behind its tool.</summary>
    public override void LateTick()
    {
        if (targetItem == null) return;
        if (!target.IsAlive() || targetItem.isDestroy) Tie(null, null);
        else if (Math.Abs(Node.Depth - target.Depth - ZAxisConst.ITEM_INSIDE_GAP) > ZAxisConst.ITEM_INSIDE_GAP / 2)
            Node.SetZ(target.Depth + ZAxisConst.ITEM_INSIDE_GAP);
    }

    public override bool CanUpdateZ() => targetItem == null && base.CanUpdateZ();

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (targetItem != null) PackArchiveData(json, AttributeName.STRING_PARAM, targetItem.archiveData.index);
    }
}
