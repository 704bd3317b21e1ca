/*
 * Shifts the model by a new chance offset in each LateTick while characters holds anybody, and
 * puts it back once a rider gets off and none is left.
 */
namespace Brambletown.Game;

/// <summary>It trembles while somebody is on it.</summary>
public class PlaceCharacterShakeItem : RiddenItem
{
    const float Range = 0.01f;

    Vector2 rest;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rest = Child("").LocalPosition.XY;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (characters.Count > 0) Shift(Chance.Range(-Range, Range), Chance.Range(-Range, Range));
    }

    public override bool CanAttatchItem(BaseItem? item) => !(IsRider(item) && IsOutOfReach) && base.CanAttatchItem(item);

    protected override void OnGetOff(CharacterItem character) => CheckShake();

    public void CheckShake()
    {
        if (characters.Count == 0) Shift(0, 0);
    }

    /// <summary>
    /// Counted from rest, not from the present position, so the offsets can't add up: x stays
    /// within 0.01 of rest.X.
    /// </summary>
    void Shift(float x, float y) => model.SetLocalXY(rest.X + x, rest.Y + y);
}
