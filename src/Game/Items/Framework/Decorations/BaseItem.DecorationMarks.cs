namespace Brambletown.Game;

// While a house is being furnished, a thing shows what may be done with it: an outline in the colour of its state, a rope
// down to where it hangs, and a button that turns it.
public partial class BaseItem
{
    static readonly Color placeFailColor = Color.FromBytes(255, 50, 20), canDestroyColor = Color.FromBytes(255, 206, 68);

    /// <summary>Made when they are first seen.</summary>
    List<DIYOutlineData>? diyOutlines;

    bool diyOutlinesVisible;
    Color diyOutlinesColor;

    /// <summary>Where the outlines hang: those of a thing on a table hang behind the table, or they would lie over it.</summary>
    Node? diyOutlinesParent;

    /// <summary>The rope of a hanging decoration, and the share of its length that it has.</summary>
    Node? diyRopePoint, diyRope;
    SpriteRenderer? diyRopeSprite;
    float diyRopeScale;

    /// <summary>To its full length in a seventh of a second.</summary>
    const float RopeSpeed = 7;

    DIYFlipBtn? btnDIYFlip;

    /// <summary>From the middle of the button to the item.</summary>
    const float FlipBtnGap = 0.6f;

    bool IsFlipBtnShown => btnDIYFlip is { trans.Active: true };

    /// <summary>
    /// Shows the state of a thing that can be moved now. Call it, too, when a part was shown or hidden: so is its outline.
    /// </summary>
    public void UpdateDIYState()
    {
        if (!isDIYModel || isDestroy)
        {
            SetDIYOutlineVisible(false, Color.White, model ?? Node);
            return;
        }
        var color = isDIYCanDestroy ? canDestroyColor : isDIYPlaceSuccess ? Color.White : placeFailColor;
        if (diyRopeSprite != null) diyRopeSprite.Color = color;
        SetDIYOutlineVisible(true, color, model ?? Node);
    }

    /// <summary>The same for all that stands on it and can't be moved by itself now.</summary>
    public void SetDIYOutlineVisible(bool val, Color color, Node parent)
    {
        if (!val && !diyOutlinesVisible) return;
        // One that isn't seen hangs at its own thing: the table may be thrown away before it is needed again.
        if (!val) parent = model ?? Node;
        (diyOutlinesVisible, diyOutlinesColor) = (val, color);
        if (diyOutlines == null) MakeOutlines(parent);
        else if (parent != diyOutlinesParent)
            foreach (var outline in diyOutlines) outline.trans.SetParent(parent, keepWorld: false);
        diyOutlinesParent = parent;
        UpdateDIYOutlines();
    }

    /// <summary>Draws the outlines anew, after the item has turned.</summary>
    public void UpdateDIYOutlines()
    {
        foreach (var outline in diyOutlines ?? [])
        {
            if (diyOutlinesVisible) outline.Reset();
            outline.SetVisible(diyOutlinesVisible, diyOutlinesColor);
        }
        foreach (var child in childItems)
            if (!child.IsFurniture) child.SetDIYOutlineVisible(diyOutlinesVisible, diyOutlinesColor, diyOutlinesParent!);
    }

    /// <summary>What is put on a table while the house is being furnished gets its outline, and loses it when it is taken away.</summary>
    void FollowOutlineOf(BaseItem? furniture)
    {
        if (!isDIYModel || IsFurniture) return;
        if (furniture is { diyOutlinesVisible: true }) SetDIYOutlineVisible(true, furniture.diyOutlinesColor, furniture.diyOutlinesParent!);
        else SetDIYOutlineVisible(false, Color.White, model ?? Node);
    }

    /// <summary>
    /// The last step of <see cref="LateTick"/>. A plant sways on while the house is being furnished, and what was let go over a table is
    /// still falling there.
    /// </summary>
    void LateUpdateDIYOutlines()
    {
        if (!diyOutlinesVisible) return;
        foreach (var outline in diyOutlines!) outline.Reset();
    }

    void MakeOutlines(Node parent)
    {
        diyOutlines = [];
        if (itemData.diyOutline == null && IsFurniture) diyOutlines.AddRange(PicturesOfModel().Select(part => NewOutline(part, parent)).OfType<DIYOutlineData>());
        foreach (var path in itemData.diyOutline ?? [])
        {
            var part = Node.Find(path);
            if (part == null) Log.Error($"{itemData.id} 的DIY描边 {path} 配置错误1！ (there is no such part)");
            else if (NewOutline(part, parent) is { } outline) diyOutlines.Add(outline);
            else Log.Error($"{itemData.id} 的DIY描边 {path} 配置错误2！ (the part is no picture)");
        }
    }

    /// <summary>Furniture whose row names no parts has them all outlined, but for its shadow and its light, which would be a solid disc.</summary>
    List<Node> PicturesOfModel()
    {
        var pictures = new List<Node>();
        if (model != null) Add(model);
        return pictures;

        void Add(Node part)
        {
            if (part.Name is "Shadow" or "Light" or "Glow" or "Beam") return;
            if (part.GetComponent<SkeletalAnimation>() != null || part.GetComponent<SpriteRenderer>()?.Sprite != null) pictures.Add(part);
            foreach (var below in part.Children) Add(below);
        }
    }

    static DIYOutlineData? NewOutline(Node part, Node parent)
    {
        if (part.GetComponent<SpriteRenderer>() is { } picture)
        {
            var node = NewOutLineObj(parent);
            return new(part, node, node.AddComponent<SpriteRenderer>(), picture);
        }
        if (part.GetComponent<SkeletalAnimation>() is { } figure)
        {
            var node = NewOutLineObj(parent);
            return new(part, node, node.AddComponent<SkeletalAnimation>(copy => copy.Data = figure.Data), figure);
        }
        return null;
    }

    static Node NewOutLineObj(Node parent) => new("OutLine", parent) { LocalPosition = new(0, 0, ZAxisConst.OUTLINE_LOCAL_Z) };

    public bool NeedDIYBtn() => itemData.diyFlip;

    /// <summary>The button that turns it; only the thing that was touched last has one.</summary>
    public void SetDIYBtnVisible(bool val)
    {
        if (!NeedDIYBtn()) return;
        val &= isDIYModel;
        if (val && btnDIYFlip == null && CreateDIYBtn(Scene.Instance.GetHouseDIYBtnFlip(), 0) is { } button) btnDIYFlip = new(button);
        btnDIYFlip?.SetScale(val ? 1 : 0);
    }

    /// <summary>Below what hangs, and above everything else.</summary>
    Node? CreateDIYBtn(Node? demo, float x)
    {
        if (demo == null || model == null) return null;
        var (middle, reach) = (coll?.Offset ?? default, (coll?.Size.Y ?? 0) / 2 + FlipBtnGap);
        var hangs = itemData.diyType is ItemData.DIY_TYPE.WALL or ItemData.DIY_TYPE.WALL_FRONT || itemData.hadDIYModelRange;
        var button = demo.Copy(model);
        button.Name = "BtnDIYFlip";
        button.SetLocalXY(middle.X + x, middle.Y + (hangs ? -reach : reach));
        button.Active = true;
        return button;
    }

    /// <summary>While a lamp is dragged, a rope shows where in the room it hangs.</summary>
    public void SetDIYRopeVisible(bool val)
    {
        if (val && diyRope == null && Scene.Instance.GetHouseDIYRope() is { } demo)
        {
            diyRopePoint ??= model?.Find("DIYRopePoint");
            diyRopePoint.SetLocalZ(ZAxisConst.DIY_ROPE_LOCAL_Z);
            if (diyRopePoint != null)
            {
                diyRope = demo.Copy(diyRopePoint);
                diyRopeSprite = diyRope.GetComponent<SpriteRenderer>();
                UpdateDIYRopeState();
            }
        }
        diyRope.SetObjectActive(val);
        if (val || diyRope == null) return;
        // The box may be shut in the middle of a drag: the next time it isn't to be seen at once.
        diyRopeScale = 0;
        UpdateDIYRopeState();
    }

    /// <summary>The first step of <see cref="LateTick"/>: the rope grows while the item is dragged. Not called at rest.</summary>
    public virtual void LateUpdateDIYRope()
    {
        if (diyRope == null || !isDIYModel) return;
        diyRopeScale = MathUtil.Toward(diyRopeScale, isDrag ? 1 : 0, RopeSpeed * Clock.FrameTime);
        UpdateDIYRopeState();
    }

    void UpdateDIYRopeState()
    {
        var length = MathF.Max(diyRopePoint!.Position.Y - GetPosition().Y, 0) * diyRopeScale;
        diyRope.SetLocalScaleY(length);
        diyRope.SetLocalPosition(new(0, -length / 2, 0));
    }

    /// <summary>A step of <see cref="LateTick"/>, which goes on until the button has shrunk away.</summary>
    void LateUpdateDIYBtn() => btnDIYFlip?.Update();
}
