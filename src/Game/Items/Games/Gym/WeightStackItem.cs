namespace Brambletown.Game;

/// <summary>
/// A machine that lifts a stack of three plates by a cable, from where "WeightPlates" is drawn up to "TPoint". A tap on a
/// plate chooses how many go up, and the more there are the slower it goes. Cables are sliced sprites around their middle.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/WeightPlates", "Model/WeightPlates1", "Model/WeightPlates2", "Model/LineBack", "Model/TPoint", "Model/MPoint", "Model/MPullPoint")]
public abstract class WeightStackItem : ExerciseMachineItem
{
    /// <summary>From the top. The first one is the carriage, which takes the chosen ones along.</summary>
    Node[] plates = [];
    SpriteRenderer lineBack = null!;
    float topY, bottomY, cableTopY;

    public int weightPlatesIndex => archiveData.state;

    public float animSpeed => 1 - 0.25f * weightPlatesIndex;

    protected override float Rate => 3 * animSpeed;

    Node Carriage => plates[0];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        plates = [Child("WeightPlates"), Child("WeightPlates1"), Child("WeightPlates2")];
        lineBack = Child<SpriteRenderer>("LineBack");
        (topY, bottomY, cableTopY) = (Child("TPoint").LocalPosition.Y, Carriage.LocalPosition.Y, Child("MPoint").LocalPosition.Y);
        foreach (var (index, plate) in plates.Index()) OnTap(plate, () => Choose(index));
        SetWeightPlatesIndex(CheckedIndex(data.state, plates.Length));
    }

    void Choose(int index)
    {
        if (!CanPlayAnim()) return;
        SetWeightPlatesIndex(index);
        Sound(AudioConst.BTN_1);
    }

    void SetWeightPlatesIndex(int val)
    {
        archiveData.state = val;
        for (var i = 0; i < plates.Length; i++)
        {
            plates[i].SetBtnState(i == val);
            if (i > 0) plates[i].SetParent(i <= val ? Carriage : model);
        }
    }

    protected override void ChangeCharacterState(CharacterItem rider, bool changeToDefault)
    {
        base.ChangeCharacterState(rider, changeToDefault);
        if (!changeToDefault) rider.actionSpeed = animSpeed;
    }

    /// <summary>Moves the carriage and its cable, and gives how far it has risen since the last call.</summary>
    protected float SetWeightPlates(float val)
    {
        var (before, y) = (Carriage.LocalPosition.Y, float.Lerp(topY, bottomY, (val + 1) / 2));
        Carriage.SetLocalY(y);
        StretchSprite(lineBack, cableTopY - y);
        return y - before;
    }

    /// <summary>The top edge stays where it is.</summary>
    protected static void StretchSprite(SpriteRenderer cable, float newHeight)
    {
        newHeight = MathF.Max(0, newHeight);
        cable.Node.SetLocalY(cable.Node.LocalPosition.Y - (newHeight - cable.DrawnSize.Y) / 2);
        cable.DrawnSize = cable.DrawnSize with { Y = newHeight };
    }
}
