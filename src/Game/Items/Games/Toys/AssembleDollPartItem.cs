namespace Brambletown.Game;

/// <summary>
/// A doll's head, body or legs. Dropped on a doll it takes its place there, and a body makes a new doll with a loose head or
/// loose legs: the first of the body's <c>createIds</c>. The <c>scriptParams</c> are its kind, its number and perhaps a shift in x.
/// </summary>
[ScriptType(ItemScriptTypeConst.ASSEMBLE_DOLL_PART)]
public class AssembleDollPartItem : BaseItem
{
    /// <summary>How far below the doll the part that it had comes off.</summary>
    const float ShedBelow = 0.5f;

    public BodyPartEnum curBodyPart { get; private set; }

    DollPart part;

    bool IsBody => curBodyPart == BodyPartEnum.Body;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        curBodyPart = Params.Choice<BodyPartEnum>(0, or: BodyPartEnum.Head);
        part = new(Params.Int(1, or: 0), itemData.id, Params.Number(2, or: 0));
    }

    public override bool ScriptCheckCollsStart()
    {
        foreach (var touched in itemColls)
            if (Fits(touched.item)) return CreateItem(touched.item);
        return base.ScriptCheckCollsStart();
    }

    bool Fits(BaseItem item) => !item.isDestroy && (item is AssembleDollItem || item is AssembleDollPartItem other && other.IsBody != IsBody);

    /// <summary>Joins a doll or another part. False if something can't be made: all stays as it was then.</summary>
    public bool CreateItem(BaseItem targetItem)
    {
        var doll = targetItem is AssembleDollPartItem other ? MakeDollWith(other) : PutOn((AssembleDollItem)targetItem);
        if (doll == null) Sound(AudioConst.ERROR);
        else doll.ShowChange(gap: AssembleDollItem.MagicGap);
        return doll != null;
    }

    AssembleDollItem? PutOn(AssembleDollItem doll)
    {
        var below = doll.GetPosition().XY - new Vector2(0, ShedBelow);
        var oldId = doll[curBodyPart].ItemId;
        var shed = oldId == "" ? null : Scene.Instance.CreateItem(oldId, below.X, below.Y);
        if (oldId != "" && shed == null) return null;
        GoInto(doll);
        shed?.DropDown(below, isChosen: false);
        return doll;
    }

    AssembleDollItem? MakeDollWith(AssembleDollPartItem other)
    {
        var (body, at) = (IsBody ? this : other, other.GetPosition().XY);
        var made = body.itemData.createIds is [var id, ..] ? Scene.Instance.CreateItem(id, at.X, at.Y) : null;
        if (made is not AssembleDollItem doll)
        {
            body.LogBadData("the first of a body's createIds should be a doll");
            made?.RemoveSelf();
            return null;
        }
        other.GoInto(doll);
        GoInto(doll);
        doll.DropDown(at);
        return doll;
    }

    void GoInto(AssembleDollItem doll)
    {
        doll.UpdatePart(curBodyPart, part);
        DropChildren();
        RemoveSelf();
    }
}
