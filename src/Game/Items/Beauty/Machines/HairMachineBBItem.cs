namespace Brambletown.Game;

/// <summary>
/// The hood of a hair machine in three parts, for grown-ups only. A touch anywhere gives whoever sits below it the style and the
/// colour of the <see cref="HairMachineBAItem"/> that names it.
/// </summary>
[Needs("Model/HeadCover/ConfirmBtn")]
public class HairMachineBBItem : HairHoodItem
{
    const float UP_POSITION = 7.5f, DOWN_POSITION = 4.84f, BACK_UP_POSITION = 2.6f, BACK_DOWN_POSITION = 2.14f;

    HairMachineBAItem? compA;

    protected override float MoveTime => 1;
    protected override float WorkTime => 0.65f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Child("HeadCover/ConfirmBtn"));
    }

    public void SetCompA(HairMachineBAItem display) => compA = display;

    /// <summary>Shows the colour on the display.</summary>
    public void SetHairColor(Color color) => compA?.SetHairColor(color);

    public override void TouchDown(TouchEventData touchEventData)
    {
        if (state != State.Static) return;
        base.TouchDown(touchEventData);
        Confirm();
    }

    protected override Heights ReadHeights(float drawn) => new(UP_POSITION, DOWN_POSITION, BACK_UP_POSITION, BACK_DOWN_POSITION);

    protected override CharacterItem? FindCustomer() => compA?.HasStyles == true ? FindSeated(static person => person.IsAdult()) : null;

    protected override void GiveHair(CharacterItem person)
    {
        if (compA != null) person.InitHair(compA.GetHairId(), compA.hairColor);
    }
}
