/*
 * Takes a reading at the first contact with a character's skin or a pet, then lets it wander every
 * half second while contact lasts. The trigger hooks start this through Measure, and LateTick
 * continues it from the contact lists. With contact gone the last number stays, and it is kept in
 * the saved state.
 */
namespace Brambletown.Game;

/// <summary>A thermometer. Held against somebody, or a pet, it beeps, and shows how warm they are for as long as it stays there.</summary>
[ScriptType(ItemScriptTypeConst.THERMOMETER), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Num/0", "Model/Num/1")]
public class ThermometerItem : BaseItem
{
    const int Least = 32, Most = 44, MostAtFirst = 43;
    const float Interval = 0.5f;

    Reading reading = null!;
    Metronome ticks;

    public int temprature { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        reading = new(DigitsOn("Num"), Least, Most);
        StaysReadable(Child("Num"));
        // Readings start from 32, so a stored 0 stands for no measurement yet.
        if (data.state != 0) reading.Show(data.state);
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        // The new contact is in the list already, so a count above 1 means other skin is still
        // touched: reaching the face while on the hand starts no new reading.
        if (!IsSkin(collData) || itemCompColls.Count(IsSkin) > 1) return;
        Measure();
        Sound(AudioConst.DI);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (IsPet(collData) && itemColls.Count(IsPet) == 1) Measure();
    }

    public override void LateTick()
    {
        base.LateTick();
        // The interval is asked only during contact, since the test before it returns first.
        if (!itemCompColls.Exists(IsSkin) && !itemColls.Exists(IsPet) || !ticks.Every(Interval)) return;
        reading.Wander(1);
        temprature = reading.Value;
    }

    void Measure()
    {
        ticks.Reset();
        reading.Begin(Least, MostAtFirst);
        temprature = reading.Value;
    }

    /// <summary>Anybody's but for the legs.</summary>
    static bool IsSkin(ColliderData touched) => touched.item.IsCharacter() && touched.trigger?.type is
        ItemComponentTrigger.Type.LeftHand or ItemComponentTrigger.Type.RightHand or ItemComponentTrigger.Type.Mouth or
        ItemComponentTrigger.Type.Head or ItemComponentTrigger.Type.Face or ItemComponentTrigger.Type.Body;

    static bool IsPet(ColliderData touched) => touched.item.IsAnimal();
}
