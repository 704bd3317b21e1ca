namespace Brambletown.Game;

/// <summary>
/// Everything in a place that can be touched, from a spoon to a person. It stands on two records: its row, which all things
/// of its kind share, and its own saved record. What a kind does beyond this is a class derived from it, which overrides
/// the operations below and calls the base first.
/// </summary>
public partial class BaseItem : Component
{
    /// <summary>Its saved state. The world keeps it and writes it; the item changes it in place.</summary>
    public ItemArchiveData archiveData = null!;

    /// <summary>The child "Model": the picture, with its colliders, platforms and points.</summary>
    public Node? model;

    /// <summary>The model's children "Front" and "Back", kept just before and behind all that the item carries.</summary>
    public Node? frontMask, backMask;

    /// <summary>All that draws the model, hidden parts included.</summary>
    public Renderer[] renders = [];

    /// <summary>The first box on the model node itself, and all of them.</summary>
    public BoxCollider? coll;
    public BoxCollider[] modelColls = [];

    /// <summary>Where somebody's legs find the seat.</summary>
    public Node? sitCheckArea;

    /// <summary>As in its row, but a few kinds change it.</summary>
    public bool canDrag;

    /// <summary>Upright whatever it stands on, until it is dragged.</summary>
    public bool forceStand;

    /// <summary>Somebody who belongs to the drawer of another place.</summary>
    public bool needHide;

    public bool isUIObj, isDIYObj, isDestroy;

    /// <summary>The row of its kind.</summary>
    public ItemData itemData => archiveData.itemData!;

    /// <summary>Only a picture in a panel.</summary>
    public bool IsUIObj { get => isUIObj; set => isUIObj = value; }

    /// <summary>Only an entry in a list from which things are taken. It takes no step, whatever its kind does otherwise.</summary>
    public bool IsDIYObj { get => isDIYObj; set => Enabled = !(isDIYObj = value); }

    /// <summary>On its way out: nothing can touch it any more.</summary>
    public bool IsDestroy
    {
        get => isDestroy;
        set
        {
            isDestroy = value;
            if (value) SetColliderEnabled(false);
        }
    }

    /// <summary>Sets the item up from its record, right after the scene has made it.</summary>
    public virtual void Init(ItemArchiveData data)
    {
        InitData(data);
        model = Node.Find("Model");
        if (model != null) InitModel(model);
        depthSystem = new(this, ZAxisConst.ITEM_TICKNESS);
        SetCollilderTriggerEnabled(false);
        if (isUIObj)
            foreach (var node in Node.GetTree()) node.Layer = LayerConst.UI;
        if (IsDIY) InitDecoration();
        InitStopPlaceAreas();
        // It only tells how large a decoration is in the list from which it is taken.
        if (!isDIYObj) Node.Find("DIYSize").Destroy();
    }

    public void InitData(ItemArchiveData data)
    {
        archiveData = data;
        forceStand = data.forceStand;
        canDrag = itemData.canDrag;
        if (data.waterHeight == 0 && data.floatY == 0) return;
        (waterHeight, floatY, floatValue, floatRange) = (data.waterHeight, data.floatY, data.floatValue, data.floatRange);
    }

    void InitModel(Node model)
    {
        GenerateModel();
        modelColls = [.. model.GetComponents<BoxCollider>()];
        coll = modelColls.FirstOrDefault();
        // It would meet no mouth, hand or partner, and have no size.
        if (canDrag && coll == null && !IsOnlyShown) LogBadData("what can be dragged needs a rect as a guide of its model");
        renders = [.. model.GetComponentsInTree<Renderer>()];
        UpdateDIYHideObjs();
        FindShadows();
        originalModelOffsetX = curModelOffsetX = targetModelOffsetX = model.LocalPosition.X;
        originalModelOffsetY = curModelOffsetY = targetModelOffsetY = model.LocalPosition.Y;
        model.Layer = LayerConst.ITEM;
        frontMask = model.Find("Front");
        frontMask.SetLocalZ(-ZAxisConst.ITEM_FRONT_GAP);
        backMask = model.Find("Back");
        backMask.SetLocalZ(ZAxisConst.ITEM_BACK_GAP);
        InitPlatform();
        if (!itemData.canSit) return;
        sitCheckArea = model.Find("SitCheckArea");
        if (sitCheckArea != null) sitCheckArea.Layer = LayerConst.ITEM_COMPONENT;
    }

    void InitStopPlaceAreas()
    {
        stopCPA = Node.Find("StopCPA");
        stopIPA = Node.Find("StopIPA");
        if (isDIYObj)
        {
            stopCPA.Destroy();
            stopIPA.Destroy();
            return;
        }
        stopCPA ??= CopyBeside(stopIPA, "StopCPA");
        InitStopPlaceArea(stopCPA);
        InitStopPlaceArea(stopIPA);
    }

    static Node? CopyBeside(Node? node, string name)
    {
        if (node == null) return null;
        var copy = node.Copy(node.Parent);
        copy.Name = name;
        return copy;
    }

    /// <summary>Builds a model that the row describes instead of a drawing.</summary>
    public virtual void GenerateModel()
    {
        if (model == null || itemData is { spriteName: "", spriteParams: "" }) return;
        SpriteModelUtil.GenerateSpriteModel(model, itemData);
        // The sprite itself is mirrored then.
        if (itemData.spriteParams.StartsWith('7') && archiveData.dirX == -1) archiveData.dirX = 1;
    }

    /// <summary>What the item does by itself. A kind calls the base first and then takes its own step, every frame.</summary>
    public override void LateTick()
    {
        if (isUIObj || isDIYObj || isDestroy || archiveData == null || IsAtRest) return;
        LateUpdateDIYRope();
        LateUpdateDIYBtn();
        LateUpdateCheckDrag();
        LateUpdateDrag();
        LateUpdateModelMoveAnim();
        LateUpdateMoveAnim();
        LateUpdateZoomAnim();
        LateUpdateDragMoveAnim();
        LateUpdateDIYTransY();
        LateUpdateDIYModelY(false);
        LateUpdateDragFloatAnim();
        LateUpdateRotateAnim();
        LateUpdateWaterLine();
        LateUpdateCheckDIYPlace();
        LateUpdateRenders();
        UpdateShadows();
        LateUpdateDIYOutlines();
    }

    /// <summary>None of the steps above has anything to do, as with most things at most times.</summary>
    bool IsAtRest =>
        !isWaitCheckDrag && !isDrag && !inWater && !isDiving && !isDIYModel && !IsFlipBtnShown && !isStopDragFloatAnim
        && moveAnimType == MoveAnimType.Static && rotateAnimType == RotateAnimType.Static
        && zoomAnimType == ZoomAnimType.Static && dragMoveAnimType == DragMoveAnimType.Static
        && dragFloatAnimType == DragFloatAnimType.Static && curShaderType == ShaderType.Default && waterLine == null
        && curModelOffsetX == targetModelOffsetX && curModelOffsetY == targetModelOffsetY;
}
