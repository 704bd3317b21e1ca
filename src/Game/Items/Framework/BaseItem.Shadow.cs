namespace Brambletown.Game;

// What a drawing names "Shadow" lies on the floor, so it is seen only while the item stands on something.
public partial class BaseItem
{
    Node[] shadows = [];
    bool areShadowsHidden;

    /// <summary>Set by a parent while it holds the item up in the air, as a claw or a rope does, and by what flies.</summary>
    public bool IsHoisted
    {
        get;
        set
        {
            field = value;
            UpdateShadows();
        }
    }

    bool IsOffTheFloor => (IsDIY ? !isDIYPlaceSuccess : isDrag) || IsHoisted || moveAnimType == MoveAnimType.FreeFallLocalPoint || attachType
        is AttachType.LeftHandTake or AttachType.RightHandTake or AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint
        or AttachType.PutHead or AttachType.PutFace or AttachType.PutBody or AttachType.Wear
        or AttachType.PutLeftHand or AttachType.PutRightHand or AttachType.PutLeftLeg or AttachType.PutRightLeg
        || attachType is AttachType.Place or AttachType.PlacePoint && parentItem!.IsType(ItemTypeConst.HANGER);

    /// <summary>Also beside the model, where one lies still while the model turns or bobs.</summary>
    void FindShadows() => shadows = [.. Node.GetTree().Where(node => node is { Name: "Shadow", Active: true })];

    void UpdateShadows()
    {
        if (shadows.Length == 0 || areShadowsHidden == IsOffTheFloor) return;
        areShadowsHidden = !areShadowsHidden;
        foreach (var shadow in shadows) shadow.SetObjectActive(!areShadowsHidden);
    }
}
