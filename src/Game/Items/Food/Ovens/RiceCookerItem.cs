namespace Brambletown.Game;

/// <summary>A pot that hides things under its lid, "Close", and never gets hot.</summary>
[ScriptType(ItemScriptTypeConst.RICE_COOKER), Needs("Model/Open", "Model/Close")]
public class RiceCookerItem : DoorCookerItem
{
    Node close = null!;

    protected override void FindParts() => close = Child("Close");

    protected override void ShowDoor() => close.Active = !IsOpen;

    protected override bool Counts(BaseItem item) => false;
}
