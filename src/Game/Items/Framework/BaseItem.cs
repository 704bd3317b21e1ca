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

    /// <summary>Only an entry in a list from which things are taken.</summary>
    public bool IsDIYObj { get => isDIYObj; set => isDIYObj = value; }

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
    }

    /// <summary>Builds a model that the row describes instead of a drawing.</summary>
    public virtual void GenerateModel()
    {
    }

    public override void LateTick()
    {
    }
}
