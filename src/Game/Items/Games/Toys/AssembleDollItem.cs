namespace Brambletown.Game;

/// <summary>
/// A doll of up to three parts, which a double tap takes apart again. It is saved as "1,bodyid|3,headid,0|4,legsid,0": each
/// part's number, item and shift in x. A row's <c>scriptParams</c> in that form make a doll that is whole from the start.
/// </summary>
[ScriptType(ItemScriptTypeConst.ASSEMBLE_DOLL), Saves(AttributeName.STRING_PARAM), Preloads(ByRecord = nameof(PartIdsOf))]
[Needs("Model/Body/1", "Model/Head/1", "Model/Leg/1")]
public class AssembleDollItem : BaseItem
{
    /// <summary>How far before a doll its puff and its sparkle are.</summary>
    public const double MagicGap = 0.0005;

    DollPart body, head, leg;
    SpriteRenderer bodySP = null!, headSp = null!, legSp = null!;

    public DollPart this[BodyPartEnum kind] => kind switch { BodyPartEnum.Head => head, BodyPartEnum.Body => body, _ => leg };

    /// <summary>The items that a doll falls into. They have to be loaded wherever it is taken.</summary>
    public static IEnumerable<string> PartIdsOf(ItemArchiveData data) =>
        TextOf(data).Split('|').Select(part => part.Split(',').ElementAtOrDefault(1) ?? "").Where(id => id != "");

    static string TextOf(ItemArchiveData data) => data.stringParam != "" ? data.stringParam : data.itemData!.scriptParams;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (bodySP, headSp, legSp) = (Child<SpriteRenderer>("Body/1"), Child<SpriteRenderer>("Head/1"), Child<SpriteRenderer>("Leg/1"));
        var parts = new Parameters(this, "the doll's parts", TextOf(data), '|');
        (body, head, leg) = (Read(parts.Piece(0)), Read(parts.Piece(1)), Read(parts.Piece(2)));
        UpdateState();

        static DollPart Read(Parameters part) => new(part.Int(0, or: 0), part.Text(1, or: ""), part.Number(2, or: 0));
    }

    /// <summary>Puts a part in place of the one that is there.</summary>
    public void UpdatePart(BodyPartEnum kind, DollPart part)
    {
        if (kind == BodyPartEnum.Head) head = part;
        else if (kind == BodyPartEnum.Body) body = part;
        else leg = part;
        archiveData.stringParam = FormattableString.Invariant(
            $"{body.Number},{body.ItemId}|{head.Number},{head.ItemId},{head.OffsetX}|{leg.Number},{leg.ItemId},{leg.OffsetX}");
        UpdateState();
    }

    /// <summary>The head stands on the body's upper joint, and the legs hang from its lower one.</summary>
    void UpdateState()
    {
        var link = LinkData.linkDatas[CheckedIndex(Math.Max(body.Number, 0), LinkData.linkDatas.Count)];
        var bodyShape = Show(bodySP, "assemble_doll_body_", body);
        var headShape = Show(headSp, "assemble_doll_head_", head);
        var legShape = Show(legSp, "assemble_doll_leg_", leg);
        headSp.Node.SetLocalXY(link.linkPointHead + new Vector2(head.OffsetX, -headShape.Min.Y));
        legSp.Node.SetLocalXY(link.linkPointLeg + new Vector2(leg.OffsetX, -legShape.Max.Y));
        CalculateCollider(
            link,
            top: head.Number > 0 ? link.linkPointHead.Y + headShape.Size.Y : bodyShape.Max.Y,
            bottom: leg.Number > 0 ? link.linkPointLeg.Y - legShape.Size.Y : bodyShape.Min.Y);
    }

    /// <returns>The picture around its node.</returns>
    static Rect Show(SpriteRenderer picture, string prefix, DollPart part)
    {
        picture.Node.Parent.SetObjectActive(part.Number > 0);
        picture.Sprite = picture.Node.GetComponentAbove<SpriteAssets>()?.GetSprite(prefix + part.Number);
        return picture.Sprite?.Bounds ?? default;
    }

    /// <summary>Whatever parts it has, the doll stands on the item's 0,0.</summary>
    void CalculateCollider(LinkData link, float top, float bottom)
    {
        // Without a body that is known it still has to be found by a finger.
        SetModelCollSize(link == default ? LinkData.linkDatas[1].collSizeX : link.collSizeX, top - bottom);
        SetModelCollOffset(link.collOffsetX, (top + bottom) / 2);
        model.SetLocalX(originalModelOffsetX = curModelOffsetX = targetModelOffsetX = -link.collOffsetX);
        SetModelHeight(-bottom);
    }

    public override void DoubleTouch(TouchEventData touchEventData)
    {
        base.DoubleTouch(touchEventData);
        if (head.ItemId == "" && leg.ItemId == "") return;
        var at = GetPosition();
        string[] ids = [head.ItemId, leg.ItemId, body.ItemId];
        var loose = ids.Where(id => id != "").Select(id => Scene.Instance.CreateItem(id, at.X, at.Y)).ToList();
        if (loose.Contains(null))
        {
            foreach (var part in loose) part?.RemoveSelf();
            Sound(AudioConst.ERROR);
            return;
        }
        DropChildren();
        foreach (var part in loose) part!.DropDown(at.XY - new Vector2(0, 0.1f), isChosen: false);
        ShowChange(gap: MagicGap);
        RemoveSelf();
    }
}
