namespace Brambletown.Game;

/// <summary>
/// A sponge: held to a face for two seconds, it wipes off all make-up, but no tattoo. One whose row has the <c>state</c> 1 takes off
/// the tattoo and nothing else.
/// </summary>
[ScriptType(ItemScriptTypeConst.REMOVER_TOOL), Needs("Model/CheckArea")]
public class RemoverToolItem : HeadToolItem
{
    public enum RemoverType { All, Tattoo }

    protected override float StayTime => 2;

    protected override bool HasCheckArea => true;

    public RemoverType type => itemData.state == (int)RemoverType.Tattoo ? RemoverType.Tattoo : RemoverType.All;

    protected override bool Suits(ItemComponentTrigger slot) =>
        slot.IsFaceOfCharacter && (type == RemoverType.All || slot.owner is CharacterItem person && person.GetTattooId() != 0);

    protected override void Serve(CharacterItem person)
    {
        if (type == RemoverType.Tattoo) person.SetTattoo(0);
        else person.RecoverFace();
        Sparkle(person);
    }
}
