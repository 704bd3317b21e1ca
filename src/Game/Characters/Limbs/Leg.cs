namespace Brambletown.Game;

/// <summary>A leg. While its owner is carried, it knows the seats that it touches.</summary>
public sealed partial class Leg : CharacterDressingLeg
{
    public readonly CharacterItem character;

    /// <summary>The seats that it touches.</summary>
    public readonly List<BaseItem> targetList = [];

    public int bodyId;
    public State state;

    public Leg(Node node, Dir dir, CharacterItem character) : base(node, dir, character.type) => this.character = character;

    public void SetBody(int id, string prefix)
    {
    }

    public void SetColor(Color color)
    {
    }

    public void SetVisible(bool val) => transform.SetObjectActive(val);

    /// <summary>With what it wears; the leg itself can still find a seat.</summary>
    public void HideLeg(bool val)
    {
    }

    public void HideLowerLeg(bool val, bool needHideAttachPoint)
    {
    }

    /// <summary>Whether the trousers are tucked into the shoe.</summary>
    public void IsShoesFront(bool val)
    {
    }

    public void SetLowerLegClothingVisible(bool val)
    {
    }

    public void SetLowerLegVisible(bool val)
    {
    }

    public void SetShoesVisible(bool val)
    {
    }

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(transform, val);

    /// <summary>Whether it looks for seats.</summary>
    public void SetTrigerEnabled(bool val)
    {
    }

    public void AddTargetItem(BaseItem item)
    {
    }

    public void RemoveTargetItem(BaseItem item)
    {
    }

    /// <summary>The nearest to the viewer first.</summary>
    public void SortTargetList()
    {
    }

    /// <summary>Bends over a seat, if it does nothing else.</summary>
    public void ChangeToReadyToSit()
    {
    }

    public void ChangeToDefault()
    {
    }

    public void ChangeState(State val) => state = val;

    public void LateTick()
    {
    }

    /// <summary>Movement lets the leg swing.</summary>
    public void SetUpAngle(float val)
    {
    }

    public void SetDownAngle(float val)
    {
    }
}
