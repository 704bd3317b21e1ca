namespace Brambletown.Game;

/// <summary>A screen for the picture of a video camera that stands elsewhere. Without one its "Plane" is hidden.</summary>
[Needs("Model/Plane")]
public abstract class VidiconScreenItem : BaseItem
{
    protected Node Plane { get; private set; } = null!;

    /// <summary>What it shows now, or none.</summary>
    public Texture? texture { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Plane = Child("Plane");
        Plane.Active = false;
    }

    public virtual void SetTexture(Texture? val)
    {
        texture = val;
        Plane.Active = val != null;
        if (val != null) ShowOnPlane(val);
    }
}
