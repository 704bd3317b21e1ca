namespace Brambletown.Game;

/// <summary>A hat whose "Show" is seen only while somebody wears it.</summary>
[ScriptType(ItemScriptTypeConst.PUT_HEAD_SHOW)]
[Needs("Model/Show")]
public class PutHeadShowItem : BaseItem
{
    Node showTrans = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        showTrans = Child("Show");
        showTrans.Active = false;
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        showTrans.Active = attachType == AttachType.PutHead;
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        showTrans.Active = false;
    }
}
