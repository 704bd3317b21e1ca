/*
 * Drives a Jitter on a child node from the drag state: each frame of a drag kicks it and letting
 * go rests it, while the base class decides when Serve is due.
 */
namespace Brambletown.Game;

/// <summary>A razor: it buzzes while it is dragged, and shaves a head on which it stays.</summary>
[ScriptType(ItemScriptTypeConst.RAZOR)]
public class RazorItem : HeadToolItem
{
    const float Buzz = 0.01f;
    const int Bald = 0;

    Jitter jitter;

    protected override float StayTime => 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(Child(""));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) jitter.Jump(Buzz);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        jitter.Rest();
        base.TouchUp(touchEventData);
    }

    protected override void Serve(CharacterItem person) => Shave(person);

    /// <summary>
    /// Static, and fed with nothing but the person, so other code can shave somebody without having
    /// a razor.
    /// </summary>
    internal static void Shave(CharacterItem person)
    {
        person.SetHair(Bald);
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, person.GetHeadPosition(), seconds: 3, up: 0.4f, nearer: ZAxisConst.ITEM_INSIDE_GAP);
    }
}
