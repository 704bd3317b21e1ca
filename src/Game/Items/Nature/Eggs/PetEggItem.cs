namespace Brambletown.Game;

/// <summary>An egg. Warmed in an incubator for the seconds in <c>scriptParams</c>, it becomes one of its <c>changeIds</c>.</summary>
[ScriptType(ItemScriptTypeConst.PET_EGG)]
public class PetEggItem : BaseItem
{
    const float UsualTime = 60;

    public float HatchingTime => Params.Number(or: 0) is > 0 and var seconds ? seconds : UsualTime;

    public void CreatePet()
    {
        if (itemData.changeIds is [_, ..] pets) ChangeInPlace(Chance.Pick(pets), smokeHeight: 0.6f, gap: 1, updatePosition: true);
    }
}
