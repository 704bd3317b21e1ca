namespace Brambletown.Game;

/// <summary>
/// A sticker for the face: let go on one, it is gone and leaves a tattoo there, one of those that "scriptParams" lists. It comes off
/// its paper under the finger.
/// </summary>
[ScriptType(ItemScriptTypeConst.TATTOO)]
public class TattooItem : DragModelItem
{
    /// <summary>How far from the middle of a face it still sticks.</summary>
    const float Reach = 0.8f;

    int[] tattooIds = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tattooIds = Params.Ints();
        if (tattooIds.Length == 0) LogBadData("its scriptParams list no tattoos");
    }

    public override bool ScriptCheckCollsStart()
    {
        foreach (var touched in itemCompColls)
            if (touched.trigger is { IsFaceOfCharacter: true, owner: CharacterItem person } face && tattooIds.Length > 0
                && Vector2.Distance(face.Node.Position.XY, GetPosition().XY) <= Reach)
            {
                Stick(person);
                return true;
            }
        return base.ScriptCheckCollsStart();
    }

    void Stick(CharacterItem person)
    {
        person.SetTattoo(Chance.Pick(tattooIds));
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, person.GetHeadPosition(), seconds: 3, up: 0.6f);
        RemoveSelf();
    }
}
