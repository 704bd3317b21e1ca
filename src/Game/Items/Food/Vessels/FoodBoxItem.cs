/*
 * Goes through its three looks by SetBoxState, which a tap and OnBite both call. HasFood holds for
 * Full as well as Open, so a mouth can empty a box that was never tapped. The state is a plain
 * field, and Init shows the look it starts with.
 */
namespace Brambletown.Game;

/// <summary>A box of treats, "Full". A tap shows it "Open", and a mouth leaves it "Empty", until the place is entered again.</summary>
[ScriptType(ItemScriptTypeConst.FOOD_BOX), Needs("Model/Full", "Model/Open", "Model/Empty")]
public class FoodBoxItem : FeedingItem
{
    public enum BoxState { Full, Open, Empty }

    Node[] looks = [];

    public BoxState boxState { get; private set; }

    protected override bool HasFood => boxState != BoxState.Empty;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // In the order of BoxState, whose number is the index here.
        looks = [Child("Full"), Child("Open"), Child("Empty")];
        // SetBoxState(Full) would return at once, as Full is the field's default.
        ShowLook();
    }

    public void SetBoxState(BoxState state)
    {
        if (state == boxState) return;
        boxState = state;
        ShowLook();
        FeelLike(looks[(int)state]);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (boxState != BoxState.Full) return;
        SetBoxState(BoxState.Open);
        Sound(AudioConst.BTN_1);
    }

    protected override void OnBite() => SetBoxState(BoxState.Empty);

    void ShowLook()
    {
        for (var i = 0; i < looks.Length; i++) looks[i].Active = i == (int)boxState;
    }
}
